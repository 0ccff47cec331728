import { part, prefab, Skeleton } from "#engine";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Box, colours, Figure, List, Nothing, StageWindow, sizes, TabBar, Text } from "../blocks/index.ts";
import { ItemIcon } from "../cells/ItemIcon.tsx";
import { RankItem } from "../rank/RankItem.tsx";
import { InfinityRankRewardCell } from "./InfinityRankRewardCell.ts";
import { InfintyRankPanel } from "./InfintyRankPanel.ts";

/** Where the best three stand, the second and third behind the first. */
const places = [
  [0, 0, 0.86],
  [-196, 16, 0.62],
  [196, 16, 0.62],
] as const;

const Bracket = () => {
  const cell = part(InfinityRankRewardCell);
  return (
    <node name="reward" layout={{ padding: [4, 0] }} use={cell}>
      <Box
        name="bg"
        picture="ui/row"
        layout={{ row: true, grow: 1, gap: 12, padding: { left: 10, right: 16, bottom: 5 }, align: "center" }}
      >
        <node name="title" layout={{ width: 226, align: "center" }}>
          <Box name="ribbon" picture="raid/bottom_reward_9" layout={{ width: 204, height: 72 }} ref={cell.titleBg} />
          <Text name="rank" size={sizes.small} layout={{ margin: { top: -4 } }} ref={cell.rankLab} />
        </node>
        <node name="rewards" layout={{ row: true, gap: 8, grow: 1, justify: "end" }}>
          {[0, 1, 2, 3].map(i => (
            <ItemIcon size={84} ref={cell.rewards[i]!} />
          ))}
        </node>
      </Box>
      <Box
        name="now"
        picture="ui/tag"
        layout={{ pin: { left: 12, top: -4 }, height: 36, padding: [0, 14], align: "center", justify: "center" }}
        node={cell.nowRank}
      >
        <Text text="当前奖励" size={sizes.least} />
      </Box>
    </node>
  );
};

export default prefab("GameUI", "stagePanel/fire/FireRank", InfintyRankPanel, panel => (
  <StageWindow
    ground="infinity/BG"
    stage={250}
    title="无限火力排行"
    height="84%"
    figures={[
      <Figure path="light/shine7" y={150} scale={1.1} />,
      ...[2, 1, 0].map(i => {
        const [x, y, scale] = places[i]!;
        return <node name={`hero${i + 1}`} x={x} y={y} scale={scale} use={part(Skeleton, {}, panel.best[i]!)} />;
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
      <List row={124} picture={null} layout={{ padding: 0 }} cell={<Bracket />} ref={panel.rewardPar} />
    </node>
  </StageWindow>
));
