import { part, prefab, Skeleton } from "#engine";
import { Box, colours, Figure, List, Nothing, StageWindow, sizes, TabBar, Text } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Bracket } from "../rank/Bracket.tsx";
import { RankItem } from "../rank/RankItem.tsx";
import { InfinityRankRewardCell } from "./InfinityRankRewardCell.ts";
import { InfintyRankPanel } from "./InfintyRankPanel.ts";

/** Where the best three stand, the second and third behind the first. */
const places = [
  [0, 0, 0.86],
  [-196, 16, 0.62],
  [196, 16, 0.62],
] as const;

export default prefab("GameUI", "stagePanel/fire/FireRank", InfintyRankPanel, panel => (
  <StageWindow
    ground="infinity/BG"
    stage={250}
    title="无限火力排行"
    height="84%"
    figures={[
      <Figure path="light/shine7" y={150} scale={1.1} />,
      ...[2, 1, 0].map(i => {
        const [x, y, scale] = places[i];
        return <node name={`hero${i + 1}`} x={x} y={y} scale={scale} use={part(Skeleton, {}, panel.best[i])} />;
      }),
    ]}
    use={part(UiOpenAnim)}
  >
    <TabBar tabs={{ rank: "排行", reward: "奖励预览" }} layout={{ margin: { bottom: -16 } }} ref={panel.switchNodes} />
    <Box name="line" picture="ui/white" color={colours.paper} layout={{ height: 4, margin: [0, -20] }} />
    <node name="ranking" layout={{ grow: 1, shrink: 1, basis: 0, gap: 10 }} node={panel.rankNode}>
      <List row={104} picture={null} layout={{ padding: 0 }} cell={<RankItem />} ref={panel.layout} />
      <Nothing name="nobody" text="虚位以待" node={panel.nobody} />
      <Text text="我的排名" size={sizes.small} color={colours.cream} layout={{ margin: { bottom: -10 } }} />
      <RankItem name="RankItem_2" ref={panel.ownCell} />
    </node>
    <node name="rewardDesc" layout={{ grow: 1, shrink: 1, basis: 0 }} node={panel.rewardDescNode}>
      <List
        row={176}
        picture={null}
        layout={{ padding: 0 }}
        cell={<Bracket cell={part(InfinityRankRewardCell)} />}
        ref={panel.rewardPar}
      />
    </node>
  </StageWindow>
));
