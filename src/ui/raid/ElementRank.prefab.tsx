import { part, prefab, Sprite } from "#engine";
import { List, Nothing, sizes, TabBar, Text } from "../blocks/index.ts";
import { ItemIcon } from "../cells/ItemIcon.tsx";
import { RankItem } from "../rank/RankItem.tsx";
import { BracketCell, ElementRankPanel } from "./ElementRankPanel.ts";
import { TowerWindow } from "./tower.tsx";

/** A bracket hangs from its ribbon. */
const Bracket = () => {
  const cell = part(BracketCell);
  return (
    <node name="bracket" layout={{ padding: [4, 4] }} use={cell}>
      <node
        name="reward"
        layout={{
          row: true,
          grow: 1,
          gap: 18,
          margin: { top: 20 },
          padding: { top: 34, bottom: 8 },
          align: "center",
          justify: "center",
        }}
        use={part(Sprite, { picture: "ui/row" })}
      >
        {[0, 1, 2, 3].map(i => (
          <ItemIcon name={`ItemIcon${i + 1}`} size={92} ref={cell.rewards[i]!} />
        ))}
      </node>
      <node
        name="title"
        layout={{ pin: { left: 150, right: 150, top: 0 }, height: 60, align: "center", justify: "center" }}
        use={part(Sprite, {}, cell.ribbon)}
      >
        <Text name="title" size={sizes.small} align="center" ref={cell.title} />
        <node
          name="mine"
          layout={{
            pin: { right: -132, top: 12 },
            height: 36,
            padding: { left: 14, right: 14, bottom: 3 },
            justify: "center",
          }}
          use={part(Sprite, { picture: "ui/tag" })}
          node={cell.mine}
          hidden
        >
          <Text name="text" text="当前奖励" size={sizes.least} />
        </node>
      </node>
    </node>
  );
};

export default prefab("GameUI", "stagePanel/element/ElementRank", ElementRankPanel, panel => (
  <TowerWindow title="元素之塔">
    <TabBar name="ToggleGroup" tabs={{ Toggle1: "排行榜", Toggle2: "奖励预览" }} ref={panel.tabs} />
    <node name="rank" layout={{ grow: 1, shrink: 1, basis: 0, gap: 12, margin: { top: -16 } }} node={panel.rank}>
      <node name="player" layout={{ grow: 1, shrink: 1, basis: 0 }}>
        <List row={104} cell={<RankItem />} ref={panel.list} />
        <Nothing name="nobody" text="虚位以待" node={panel.nobody} />
      </node>
      <RankItem name="RankItem_2" ref={panel.own} />
    </node>
    <node name="reward" layout={{ grow: 1, shrink: 1, basis: 0, margin: { top: -16 } }} node={panel.reward}>
      <List row={176} cell={<Bracket />} ref={panel.brackets} />
    </node>
  </TowerWindow>
));
