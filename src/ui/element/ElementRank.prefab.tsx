import { prefab } from "#engine";
import { List, Nothing, TabBar } from "../../blocks/index.ts";
import { Bracket } from "../rank/Bracket.tsx";
import { RankItem } from "../rank/RankItem.tsx";
import { ElementRankPanel } from "./ElementRankPanel.ts";
import { TowerWindow } from "./tower.tsx";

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
