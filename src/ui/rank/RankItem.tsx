import { part, type Slot, Sprite } from "#engine";
import { colours, Portrait, share, sizes, Text } from "../../blocks/index.ts";
import { type Common, outer } from "../../blocks/parts.ts";
import { RankCell } from "./RankCell.ts";

/** A row of any ranking: place, face, name, and how far he has come. */
export const RankItem = ({ ref, ...rest }: Common & { ref?: Slot<RankCell> }) => {
  const cell = part(RankCell, {}, ref);
  return (
    <node {...outer(rest, "RankItem", { height: 100, padding: [3, 4] }, cell)}>
      <node
        name="bg"
        layout={{ row: true, grow: 1, gap: 14, padding: { left: 8, right: 26 }, align: "center" }}
        use={part(Sprite, {}, cell.bg)}
      >
        <Text name="rank" size={sizes.large} align="center" layout={{ width: 84 }} ref={cell.rankLabel} />
        <Portrait size={78} icon={cell.heroIcon} tap={cell.descClick} />
        <Text name="name" layout={share} ref={cell.nameLabel} />
        <Text name="stage" color={colours.gold} align="right" ref={cell.stageLabel} />
      </node>
    </node>
  );
};
