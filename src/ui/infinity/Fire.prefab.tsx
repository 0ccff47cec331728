import { part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import {
  Box,
  Button,
  colours,
  Figure,
  Icon,
  PageBar,
  Scroll,
  SignButton,
  Stage,
  StageScreen,
  Stand,
  share,
  sizes,
  TabSheet,
  Text,
  TimeLeft,
  whole,
} from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { InfinityFightPanel } from "./InfinityFightPanel.ts";
import { InfinityPanel } from "./InfinityPanel.ts";

const GROUND = "infinity/BG";

/** The steps in their picture: where somebody stands, how large, and how far below his name is. */
const steps = [
  { x: 0, y: 138, scale: 0.66, name: 4 },
  { x: -218, y: 82, scale: 0.54, name: -48 },
  { x: 218, y: 58, scale: 0.54, name: -72 },
] as const;

const Fight = ({ field }: { field: Slot<InfinityFightPanel> }) => {
  const fight = part(InfinityFightPanel, {}, field);
  return (
    <node name="fight" layout={whole} use={fight}>
      <Stage picture={GROUND} ref={fight.ground} layout={share}>
        <Stand name="ruler" tall={420} most={1.2} layout={{ pin: { left: 0, right: 0, top: 130, bottom: 580 } }}>
          <Figure path="light/shine7" y={190} scale={1.3} />
          <node name="monster" x={0} y={0} use={part(Skeleton, {}, fight.ruler)} />
        </Stand>
        <node
          name="title"
          layout={{ pin: { top: 14 }, self: "center", width: 400, height: 109 }}
          use={part(Sprite, {}, fight.titleSprite)}
        />
        <node
          name="victors"
          layout={{ pin: { bottom: 8 }, self: "center", width: 680, height: 300 }}
          use={part(Sprite, { picture: "infinity/steps" })}
        >
          {steps.map(({ x, y, scale }, i) => (
            <node name={`hero${i + 1}`} x={x} y={y} scale={scale} use={part(Skeleton, {}, fight.playIcons[i])} />
          ))}
          {steps.map(({ x, name }, i) => (
            <node name={`words${i + 1}`} x={x} y={name - 16} width={200} height={64} layout={{ align: "center" }}>
              <Text name="name" size={sizes.least} ref={fight.nameLabs[i]} />
              <Text name="score" size={sizes.small} color={colours.gold} ref={fight.scoreLabs[i]} />
            </node>
          ))}
        </node>
        <TimeLeft layout={{ pin: { left: 14, top: 130 } }} ref={fight.downLab} />
        <SignButton
          name="btn_rank"
          picture="sign/rank"
          look="quiet"
          layout={{ pin: { right: 14, top: 96 } }}
          tap={fight.rankClick}
        />
        <SignButton
          name="btn_help"
          picture="sign/help"
          look="quiet"
          layout={{ pin: { right: 14, top: 172 } }}
          tap={fight.tipClick}
        />
      </Stage>
      <TabSheet tabs={{ normal: "普通", hard: "困难" }} layout={{ grow: 0, shrink: 0 }} ref={fight.modes}>
        <Box
          name="own"
          picture="ui/sunk"
          layout={{ row: true, height: 60, gap: 12, padding: [0, 24], align: "center" }}
        >
          <Text text="我的排名" size={sizes.small} color={colours.soft} />
          <Text name="rank" layout={{ grow: 1 }} ref={fight.ownRankLab} />
          <Text text="我的积分" size={sizes.small} color={colours.soft} />
          <Text name="score" color={colours.gold} ref={fight.ownScoreLab} />
        </Box>
        <node name="loot" layout={{ row: true, height: 96, gap: 14, align: "center" }}>
          <Text text="巡逻奖励" size={sizes.small} color={colours.cream} />
          <Scroll horizontal layout={{ height: 96 }} rows={{ gap: 10, align: "center" }} ref={fight.rewards}>
            <ItemIcon size={86} />
          </Scroll>
        </node>
        <node name="btn" layout={{ row: true, gap: 18 }}>
          <Button
            name="btn_patrol"
            look="quiet"
            layout={{ width: 220, height: 92 }}
            node={fight.switchNode}
            tap={fight.swtichClick}
          >
            <Icon name="fight" picture="sign/attack" size={48} node={fight.battleNode} />
            <Icon name="patrol" picture="sign/patrol" size={48} node={fight.partolNode} />
            <Text text="巡逻模式" size={sizes.small} />
          </Button>
          <Button
            name="btn_fight"
            text="开始战斗"
            look="go"
            size="large"
            layout={{ grow: 1 }}
            node={fight.fightNode}
            tap={fight.fightClick}
          >
            <node name="cost" layout={{ row: true, gap: 4, align: "center" }} node={fight.costNode}>
              <Icon picture="item/2" size={44} />
              <Text name="num" ref={fight.costLab} />
            </node>
          </Button>
          <Button
            name="btn_ad"
            text="开始战斗"
            look="go"
            size="large"
            layout={{ grow: 1 }}
            node={fight.adNode}
            tap={fight.adClick}
          >
            <Icon picture="sign/ad" size={48} />
          </Button>
        </node>
        <node name="tip" layout={{ self: "center", margin: { bottom: 14 } }} node={fight.tipLabNode}>
          <Text name="text" size={sizes.least} color={colours.soft} ref={fight.tipLab} />
        </node>
      </TabSheet>
    </node>
  );
};

export default prefab("GameUI", "stagePanel/fire/Fire", InfinityPanel, panel => (
  <StageScreen ground={GROUND}>
    <node name="par" layout={{ grow: 1, shrink: 1, basis: 0 }} node={panel.parNode}>
      <Fight field={panel.fightPanel} />
    </node>
    <PageBar
      tabs={{
        fight: ["tab/stage", "挑战"],
        passport: ["entry/btn_passport", "战令"],
        gacha: ["item/120", "召唤"],
        mission: ["sign/mission", "任务"],
        shop: ["tab/shop", "商店"],
      }}
      red={panel.tagNodes}
      ref={panel.tabs}
    />
    <SignButton name="btn_back" picture="ui/close" look="grey" layout={{ pin: { right: 14, top: 14 } }} tap="close" />
  </StageScreen>
));
