import { part, prefab, Sprite } from "#engine";
import { Box, colours, Icon, sizes, Text, Tip } from "../../blocks/index.ts";
import { DragonRewardPanel } from "./DragonRewardPanel.ts";
import { DragonWindow } from "./DragonWindow.tsx";

/** The steps of the hoard, from its top down: the places, the ground, and how broad it is. */
const steps = [
  ["第1名", "rank/bottom_ranking_1", 480],
  ["第2~3名", "rank/bottom_ranking_2~3", 512],
  ["第4~7名", "rank/bottom_ranking_4~10", 548],
  ["第8~11名", "rank/bottom_ranking_10+", 584],
  ["第12~15名", "rank/bottom_ranking_10+", 616],
] as const;

export default prefab("GameUI", "raidPanel/DragonReward", DragonRewardPanel, panel => {
  const Prize = ({ name, num, at }: { name: string; num: string; at: number }) => (
    <node name="prize" layout={{ row: true, gap: 4, width: 166, align: "center" }}>
      <Icon name={name} size={78} ref={panel.icons[at]} />
      <Text name={num} size={sizes.small} ref={panel.nums[at]} />
    </node>
  );
  const Step = ({ i }: { i: number }) => {
    const [text, picture, width] = steps[i];
    return (
      <node
        name={`bottom_reward_${i + 1}`}
        layout={{
          row: true,
          width,
          grow: 1,
          minHeight: 108,
          maxHeight: 150,
          self: "center",
          padding: { left: 24, right: 14 },
          align: "center",
        }}
        use={part(Sprite, { picture })}
      >
        <Text name="rank" text={text} size={i ? sizes.body : sizes.large} layout={{ grow: 1 }} />
        <Prize name="icon" num="num" at={2 * i} />
        <Prize name="icon_2" num="num_2" at={2 * i + 1} />
        <node
          name="current"
          layout={{
            pin: { left: 16, top: -12 },
            height: 36,
            padding: { left: 14, right: 14, bottom: 3 },
            align: "center",
            justify: "center",
          }}
          use={part(Sprite, { picture: "ui/tag" })}
          node={panel.current[i]}
          hidden
        >
          <Text name="text" text="当前奖励" size={sizes.least} />
        </node>
      </node>
    );
  };
  return (
    <DragonWindow title="奖励预览">
      <node name="tier" layout={{ row: true, gap: 10, align: "center", justify: "center" }}>
        <Icon name="emblem" size={104} ref={panel.emblem} />
        <Text name="name" size={sizes.large} color={colours.gold} ref={panel.tierLabel} />
      </node>
      <Box name="layout" picture={null} layout={{ grow: 1, gap: 10, justify: "center" }}>
        {steps.map((_, i) => (
          <Step i={i} />
        ))}
      </Box>
      <Tip text="结算后奖励发送至邮件" />
    </DragonWindow>
  );
});
