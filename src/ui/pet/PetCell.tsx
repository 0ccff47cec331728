import { Component, part } from "#engine";
import { type Cell, CellIcon } from "../../blocks/index.ts";

export class PetCell extends Component {
  icon!: Cell;
}

/** A pet in a list. */
export const PetInList = () => {
  const cell = part(PetCell);
  return (
    <node layout={{ align: "center", justify: "center" }} use={cell}>
      <CellIcon name="EquipIcon" size={96} ref={cell.icon} />
    </node>
  );
};
