import { part, prefab } from "#engine";
import { colours, List, sizes, Text, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { RankItem } from "./RankItem.tsx";
import { RankPanel } from "./RankPanel.ts";
import { Winners } from "./Winners.tsx";

export default prefab("GameUI", "stagePanel/Rank", RankPanel, panel => (
  <Window tap="close" title="排行榜" close="btn_back" height="88%" tallest={1400} use={part(UiOpenAnim)}>
    <Winners layout={{ height: "36%", margin: { top: -20, left: -14, right: -14 } }} ref={panel.podium} />
    <List row={104} cell={<RankItem />} layout={{ margin: { left: -10, right: -10 } }} ref={panel.layout} />
    <node name="own" layout={{ gap: 2, margin: { left: -6, right: -6, bottom: -14 } }}>
      <node name="caption" layout={{ row: true, justify: "between", padding: [0, 16] }}>
        <Text text="我的排名" size={sizes.small} color={colours.cream} />
        <Text name="area" size={sizes.small} color={colours.soft} ref={panel.areaLabel[0]} />
      </node>
      <RankItem name="RankItem_2" ref={panel.ownItem} />
    </node>
  </Window>
));
