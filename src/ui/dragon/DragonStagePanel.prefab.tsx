import { part, prefab, Skeleton } from "#engine";
import {
  Box,
  Button,
  colours,
  Entry,
  Icon,
  Scene,
  SignButton,
  sizes,
  Text,
  TimeLeft,
  Title,
  whole,
} from "../../blocks/index.ts";
import { dragon } from "../../core/figures/dragon.ts";
import { DragonPanel } from "./DragonPanel.ts";
import { Embers } from "./Embers.ts";

/** It has come out of its gate and fills the cave. */
const awake = dragon({ x: 0, y: 400, sway: 190, windings: 1.2, near: 1, far: 0.16, segments: 24 });

export default prefab("GameUI", "raidPanel/DragonStagePanel", DragonPanel, panel => {
  const Buff = ({ i }: { i: number }) => (
    <node name={`buff${i + 1}`} layout={{ width: 116, align: "center", gap: 2 }} touchable node={panel.buffNode[i]}>
      <Icon size={76} ref={panel.iconSprite[i]} />
      <Text name="name" size={sizes.least} color={colours.cream} align="center" ref={panel.iconName[i]} />
    </node>
  );

  return (
    <node layout={whole} touchable>
      <Scene picture="raid/lair">
        <node name="dragon" x={0} y={-96} use={part(Skeleton, { puppet: awake }, panel.dragon)} />
        <node name="embers" x={0} y={0} use={part(Embers)} />
      </Scene>

      <node name="top" layout={{ gap: 0, padding: [16, 0], align: "center" }}>
        <Title text="巨龙试炼" />
        <TimeLeft name="season" label="time" ref={panel.downTime} />
      </node>
      <SignButton
        name="Button_back"
        picture="sign/back"
        look="quiet"
        layout={{ pin: { left: 16, top: 16 } }}
        tap="close"
      />
      <node name="rank" layout={{ pin: { left: 12, top: 118 }, width: 132, align: "center" }}>
        <Icon name="emblem" size={124} ref={panel.rankSprite} />
        <Text text="当前段位" size={sizes.least} color={colours.soft} />
        <Text name="name" size={sizes.body} color={colours.gold} ref={panel.rankLabel} />
      </node>
      <node name="sides" layout={{ pin: { right: 12, top: 118 }, gap: 12 }}>
        <Entry name="btn_rank" text="积分排名" picture="sign/rank" size={78} tap={panel.rankClick} />
        <Entry name="btn_reward" text="奖励预览" picture="chest/3" size={78} tap={panel.rewardClick} />
        <Entry
          name="btn_mission"
          text="巨龙任务"
          picture="sign/mission"
          size={78}
          red={panel.missionTag}
          tap={panel.missionClick}
        />
      </node>

      <node name="stage" layout={{ grow: 1 }} />
      <Box
        name="sheet"
        picture="ui/sheet"
        layout={{ gap: 20, padding: { left: 24, right: 24, top: 24, bottom: 36 }, align: "center" }}
      >
        <node name="facts" layout={{ row: true, gap: 16, self: "stretch" }}>
          <Box name="buffs" layout={{ grow: 1, height: 172, padding: [12, 4], gap: 10, align: "center" }}>
            <Text name="head" text="BOSS强化" size={sizes.small} color={colours.gold} />
            <node name="list" layout={{ row: true, gap: 2, justify: "center" }}>
              <Buff i={0} />
              <Buff i={1} />
              <Buff i={2} />
            </node>
          </Box>
          <Box
            name="daily"
            layout={{ width: 296, height: 172, padding: [12, 12], gap: 4, align: "center" }}
            node={panel.dailyReward}
          >
            <Text name="head" text="每日奖励" size={sizes.small} color={colours.gold} />
            <Text name="condition" text="挑战1次巨龙试炼" size={sizes.least} color={colours.soft} />
            <node name="prize" layout={{ row: true, gap: 8, height: 72, align: "center" }}>
              <Icon size={64} ref={panel.dailyIcon} />
              <Text name="num" ref={panel.dailyNum} />
              <Button
                name="btn_get"
                text="领 取"
                look="claim"
                size="small"
                node={panel.dailyGet}
                tap={panel.dailyClick}
              />
            </node>
          </Box>
        </node>
        <Button
          name="btn_battle"
          text="开始战斗"
          look="go"
          size="large"
          layout={{ width: 380 }}
          tap={panel.battleClick}
        >
          <Icon name="costIcon" picture="item/2" size={48} node={panel.costIcon} />
          <Text name="cost" ref={panel.costLabel} />
        </Button>
      </Box>
    </node>
  );
});
