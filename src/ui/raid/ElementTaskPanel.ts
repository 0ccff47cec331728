import { Component, type Node, type RecyclingList, type ToggleGroup } from "#engine";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { isClaimable } from "../../state/rules/missions.ts";
import { inOrder, SevenMissionCell } from "../events/SevenMissionCell.ts";

const classes = [8, 9];

/** The tower's tasks and achievements. */
export class ElementTaskPanel extends Component {
  tabs!: ToggleGroup;
  reds: Node[] = [];
  list!: RecyclingList;

  override onLoad() {
    this.tabs.onCheck = (_, i) => this.refresh(i);
    this.refresh(0);
  }

  refresh(page: number) {
    const ids = classes.map(wanted => StaticMissionProxy.getIdsByType(wanted) ?? []);
    this.reds.forEach((red, i) => {
      red.active = ids[i]!.some(id => isClaimable(CData.playerInfo, id));
    });
    const shown = ids[page]!.toSorted(inOrder);
    this.list.show(shown.length, (row, i) =>
      row.get(SevenMissionCell).updateInfo({ mission_id: shown[i]!, score: 0 }, GameEvent.Refresh_elmTask_redpoint),
    );
  }
}
