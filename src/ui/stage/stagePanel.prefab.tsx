import { type Node, type Part, part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import {
  Box,
  Breathe,
  Button,
  colours,
  Entry,
  Fit,
  Float,
  Icon,
  RedDot,
  Shine,
  SignButton,
  sizes,
  TabScreen,
  Text,
  Title,
} from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { Marquee } from "../../cells/Marquee.tsx";
import { MainTask } from "./MainTask.ts";
import { offers } from "./offers.ts";
import { BOSS_SCALE, StagePanel } from "./StagePanel.ts";
import { OfferButton, StageRBtnPanel } from "./StageRBtnPanel.ts";
import { StageRewardItem } from "./StageRewardItem.ts";
import { StageTBtnPanel } from "./StageTBtnPanel.ts";

const middle = { self: "center" } as const;

const Cloud = ({ i, x, y, scale, phase }: { i: number; x: number; y: number; scale: number; phase: number }) => (
  <node
    name="cloud"
    x={x}
    y={y}
    width={320}
    height={320}
    scale={scale}
    opacity={225}
    use={[
      part(Sprite, { picture: `main/cloud_${i}`, keep: true }),
      part(Float, { across: 34, up: 3, seconds: 24, phase }),
    ]}
  />
);

/** The land of the stage, its ruler and who else comes from there. */
const Island = ({ panel }: { panel: Part<StagePanel> }) => {
  const fit = part(Fit, { wide: 700, tall: 520 });
  const [far, near] = [
    [
      [-184, 40],
      [190, 42],
    ],
    [
      [-136, -46],
      [150, -50],
    ],
  ] as const;
  const small = ([x, y]: readonly [number, number], i: number) => (
    <node name="place" x={x} y={y} scale={0.62}>
      <node name="monster" use={part(Skeleton, {}, panel.company[i])} />
    </node>
  );
  return (
    <node name="stage" layout={{ grow: 1, shrink: 1, basis: 0 }} use={fit}>
      <node name="view" x={0} y={0} node={fit.content}>
        <node name="light" x={0} y={20}>
          <Shine size={760} x={0} y={0} />
        </node>
        <Cloud i={1} x={-250} y={150} scale={0.6} phase={0} />
        <Cloud i={2} x={270} y={40} scale={0.8} phase={0.4} />
        <node name="hover" x={0} y={-76} use={part(Float, { up: 6, seconds: 6 })}>
          <node
            name="island"
            x={0}
            y={0}
            width={720 / BOSS_SCALE}
            height={560 / BOSS_SCALE}
            scale={BOSS_SCALE}
            use={part(Sprite, {}, panel.island)}
          />
          {far.map(small)}
          <node name="ruler" x={0} y={34} scale={BOSS_SCALE}>
            <node name="sp" use={part(Skeleton, {}, panel.sp)} />
          </node>
          {near.map((place, i) => small(place, i + 2))}
          <Text name="name" size={sizes.body} color={colours.cream} x={0} y={-112} ref={panel.ruler} />
        </node>
        <Cloud i={3} x={-196} y={-236} scale={0.8} phase={0.7} />
        <Cloud i={1} x={214} y={-256} scale={0.7} phase={0.2} />
      </node>
    </node>
  );
};

const Chest = ({ i, text, field }: { i: number; text: string; field: Slot<StageRewardItem> }) => {
  const chest = part(StageRewardItem, {}, field);
  return (
    <node name={`stageRewarItem${i}`} layout={{ width: 170, height: 130, align: "center" }} touchable use={chest}>
      <node name="shining" x={0} y={20} node={chest.shining}>
        <Shine size={150} x={0} y={0} color="#ffe27a" />
      </node>
      <Icon name="icon" size={76} ref={chest.icon} />
      <Icon name="star" size={40} layout={{ pin: { left: 65, top: 64 } }} ref={chest.star} />
      <Icon name="get" picture="sign/check" size={40} layout={{ pin: { right: 34, top: 26 } }} node={chest.got} />
      <Text
        name="name"
        text={text}
        size={sizes.least}
        align="center"
        layout={{ pin: { left: 0, right: 0, bottom: 0 } }}
        ref={chest.caption}
      />
      <Box
        name="tips-item"
        picture="ui/sunk"
        layout={{ pin: { left: 25, top: -124 }, width: 120, height: 120, align: "center", justify: "center" }}
        hidden
        node={chest.tip}
      >
        <ItemIcon size={92} ref={chest.reward} />
      </Box>
    </node>
  );
};

/** What the stage pays, star by star. */
const Rewards = ({ panel }: { panel: Part<StagePanel> }) => (
  <node name="reward" layout={{ ...middle, row: true, width: 560, height: 130, justify: "center" }}>
    <node
      name="plate"
      layout={{
        pin: { left: -34, right: -34, top: 40, bottom: -6 },
        padding: { left: 20, bottom: 2 },
        justify: "center",
      }}
      use={part(Sprite, { picture: "ui/shade", color: "#1d164088" })}
    >
      <Text name="title" text="通关奖励" size={sizes.small} color={colours.cream} wrap layout={{ width: 50 }} />
    </node>
    <node
      name="track"
      layout={{ pin: { left: 104, top: 76 }, width: 352, height: 20 }}
      use={part(Sprite, { picture: "ui/track" })}
    />
    <node
      name="exp"
      x={-170}
      y={-21}
      width={0}
      height={12}
      anchor={[0, 0.5]}
      node={panel.exp}
      use={part(Sprite, { picture: "ui/bar/gold" })}
    />
    <Chest i={1} text="首次通关" field={panel.chests[0]} />
    <Chest i={2} text="50%血量通关" field={panel.chests[1]} />
    <Chest i={3} text="100%血量通关" field={panel.chests[2]} />
  </node>
);

const Mission = ({ node }: { node: Slot<Node> }) => {
  const task = part(MainTask);
  return (
    <Box
      name="reward"
      picture="ui/row"
      layout={{
        row: true,
        height: 84,
        margin: [0, 14],
        padding: { left: 12, right: 16, bottom: 6 },
        align: "center",
        justify: "between",
      }}
      touchable
      node={node}
      use={task}
    >
      <ItemIcon name="icon" size={68} openTip={false} ref={task.reward} />
      <Text
        name="name"
        size={sizes.small}
        color={colours.gold}
        layout={{ pin: { left: 94, right: 150, top: 9 } }}
        ref={task.missionName}
      />
      <Text name="desc" size={sizes.small} layout={{ pin: { left: 94, right: 150, bottom: 13 } }} ref={task.desc} />
      <Box
        name="rewardspine"
        picture="ui/button/claim"
        layout={{ width: 120, height: 60, padding: { bottom: 6 }, align: "center", justify: "center" }}
        node={task.rewardspine}
      >
        <Text text="领 取" size={sizes.small} />
      </Box>
    </Box>
  );
};

const Offers = () => {
  const column = part(StageRBtnPanel);
  return (
    <node name="StageRBtnPanel" layout={{ pin: { right: 14, top: 64, bottom: 388 }, align: "end" }} use={column}>
      <node
        name="bg"
        layout={{ row: true, wrap: true, gap: 8, width: 92 }}
        node={column.bg}
        use={part(Sprite, {}, column.tray)}
      >
        {Object.entries(offers).map(([name, offer], i) => {
          const button = part(OfferButton, { offer }, column.buttons[i]);
          return (
            <Entry name={name} icon={button.icon} ref={button.label} red={button.red} tap={button.open} use={button} />
          );
        })}
      </node>
      <node
        name="Button"
        layout={{ width: 92, height: 64, align: "center", justify: "center" }}
        node={column.switch}
        tap={column.fold}
      >
        <Icon name="arrow" picture="sign/left" size={40} node={column.arrow} />
        <RedDot name="redpoint" layout={{ pin: { right: 14, top: 2 }, width: 28, height: 28 }} node={column.red} />
      </node>
    </node>
  );
};

/** Post, bag, ranking; then the ways to other battles. */
const Ways = ({ panel }: { panel: Part<StagePanel> }) => {
  const bar = part(StageTBtnPanel);
  return (
    <node name="ways" layout={{ pin: { left: 14, top: 64 }, gap: 8 }}>
      <node name="StageTBtnPanel" layout={{ gap: 8 }} use={bar}>
        <Entry
          name="btn_invite"
          picture="sign/friends"
          text="邀请"
          node={bar.invite}
          red={bar.inviteRed}
          tap={bar.inviteClick}
        />
        <Entry
          name="btn_wechat"
          picture="sign/chat"
          text="游戏圈"
          node={bar.club}
          red={bar.clubRed}
          tap={bar.wxClick}
        />
        <Entry
          name="btn_email"
          picture="common/icon_mail"
          text="邮件"
          node={bar.mail}
          red={bar.mailRed}
          tap={bar.emailClick}
        />
        <Entry name="btn_rank" picture="sign/rank" text="排行榜" node={bar.rank} tap={bar.rankClick} />
        <Entry name="bag" picture="sign/bag" text="背包" node={bar.bag} red={bar.bagRed} tap={bar.bagClick} />
      </node>
      <Entry
        name="btn_fire"
        picture="entry/infinity"
        text="无限火力"
        node={panel.endlessFireNode}
        red={panel.endlessFireRed}
        tap={panel.endlessClick}
        hidden
      />
      <Entry
        name="btn_element"
        picture="entry/element"
        text="元素之塔"
        node={panel.elementNode}
        red={panel.elementRed}
        tap={panel.elementClick}
      />
      <Entry
        name="btn_chapter"
        picture="entry/chapter"
        text="关卡礼包"
        node={panel.chapterGiftNode}
        tap={panel.chapterGiftClick}
      />
      <Entry
        name="btn_douyin"
        picture="common/icon_gift"
        text=""
        node={panel.sideBarNode}
        red={panel.sideBarRed}
        tap={panel.dySliderClick}
        hidden
      />
    </node>
  );
};

export default prefab("GameUI", "stagePanel/stagePanel", StagePanel, panel => (
  <TabScreen hold="bottom" ground={panel.sky}>
    <node name="content" layout={{ grow: 1, gap: 10, padding: { bottom: 36 } }} node={panel.content}>
      <Marquee layout={{ margin: { top: 8 } }} />
      <node name="chapter" layout={{ grow: 1, shrink: 1, gap: 10 }}>
        <Title name="bottom_stage" label="name" layout={{ minWidth: 280 }} ref={panel.stageName} />
        <SignButton
          name="left"
          picture="sign/left"
          look="quiet"
          layout={{ pin: { left: 142, top: 8 } }}
          node={panel.left}
          tap={panel.onLeft}
        />
        <SignButton
          name="right"
          picture="sign/right"
          look="quiet"
          layout={{ pin: { right: 142, top: 8 } }}
          node={panel.right}
          tap={panel.onRight}
        />
        <Island panel={panel} />
        <node name="shortcuts" layout={{ pin: { left: 128, top: 86 } }} use={part(Float, { up: 4, seconds: 2 })}>
          <Entry
            name="btn_getreward"
            picture="chest/3"
            text="前往领取"
            node={panel.getRewardNode}
            tap={panel.getRewardClick}
          />
          <Entry name="btn_jump" picture="sign/star" text="完美通关挑战" node={panel.jumpNode} tap={panel.jumpClick} />
        </node>
        <Rewards panel={panel} />
        <Button
          name="btn_fight"
          look="main"
          size="large"
          layout={{ ...middle, row: false, gap: 0, width: 360, height: 112 }}
          use={part(Breathe)}
          node={panel.fight}
          tap={panel.onStage}
        >
          <Text name="label" text="开始战斗" size={sizes.title} />
          <Text name="num" size={sizes.small} layout={{ margin: { left: 36 } }} ref={panel.cost} />
          <Icon name="energy" picture="item/5" size={34} layout={{ pin: { left: 146, bottom: 16 } }} />
        </Button>
        <Entry
          name="btn_patrol"
          picture="sign/patrol"
          text="巡逻"
          size={76}
          layout={{ pin: { left: 66, bottom: 4 } }}
          node={panel.patrol}
          red={panel.patrolRed}
          tap={panel.onPatrol}
        />
        <Entry
          name="btn_tips"
          picture="sign/magnifier"
          text="情报"
          size={76}
          layout={{ pin: { right: 66, bottom: 4 } }}
          node={panel.tips}
          tap={panel.stageDescClick}
        />
      </node>
      <Mission node={panel.mission} />
      <Ways panel={panel} />
      <Offers />
    </node>
  </TabScreen>
));
