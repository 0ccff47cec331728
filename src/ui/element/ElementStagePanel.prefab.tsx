import { Cover, type Label, type Method, type Node, part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import {
  Box,
  Button,
  colours,
  Figure,
  Icon,
  mainBars,
  PageBar,
  Scene,
  SignButton,
  sizes,
  Text,
  TimeLeft,
  whole,
} from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { GeneralBar } from "../main/bars.tsx";
import { ElementFightPanel } from "./ElementFightPanel.ts";
import { ElementStagePanel } from "./ElementStagePanel.ts";

/** The spirits of the elements hover round whoever guards the floor. */
const spirits = [
  [1022, -236, -40],
  [1023, -212, 116],
  [1024, 0, 336],
  [1026, 212, 116],
  [1025, 236, -40],
] as const;

interface WayProps {
  name: string;
  title: string;
  look: "go" | "plain";
  button: string;
  text?: string;
  node?: Slot<Node>;
  textLabel?: Slot<Label>;
  cost: Slot<Label>;
  buttonNode: Slot<Node>;
  rewards: readonly Slot<RewardItem>[];
  tap: Method<() => void>;
}

/** One of the two ways to win something here. */
const Way = ({ name, title, look, button, text, node, textLabel, cost, buttonNode, rewards, tap }: WayProps) => (
  <Box
    name={name}
    layout={{ grow: 1, basis: 0, maxWidth: 330, padding: [12, 14], gap: 10, align: "center" }}
    {...(node && { node })}
  >
    <Text name="head" text={title} size={sizes.small} color={look === "go" ? colours.gold : colours.cream} />
    <node name={name} layout={{}}>
      <node name="patrolloot" layout={{ row: true, gap: 12 }}>
        <ItemIcon name="ItemIcon1" size={92} ref={rewards[0]} />
        <ItemIcon name="ItemIcon2" size={92} ref={rewards[1]} />
      </node>
    </node>
    <Button
      name={button}
      look={look}
      layout={{ row: false, gap: 0, height: 96, self: "stretch" }}
      node={buttonNode}
      tap={tap}
    >
      <Text name="text" text={text ?? ""} size={sizes.body} align="center" {...(textLabel && { ref: textLabel })} />
      <node name="cost" layout={{ row: true, gap: 4, align: "center" }}>
        <Icon name="icon" picture="item/6" size={34} />
        <Text name="num" size={sizes.small} ref={cost} />
      </node>
    </Button>
  </Box>
);

const Fight = ({ page: slot }: { page: Slot<ElementFightPanel> }) => {
  const page = part(ElementFightPanel, {}, slot);
  return (
    <node name="ElementFight" layout={{ ...whole }} use={page}>
      <Scene picture="element/spire">
        {spirits.map(([model, x, y]) => (
          <Figure name="spirit" path={`assets/spine/${model}/${model}`} x={x} y={y} scale={0.8} />
        ))}
        <node name="stage" x={0} y={0}>
          <node name="sp" x={0} y={-150} use={part(Skeleton, {}, page.boss)} />
        </node>
      </Scene>
      <node
        name="bottom_stage"
        layout={{ pin: { left: 0, right: 0, top: mainBars.top + 16 }, align: "center", gap: 2 }}
      >
        <node
          name="ribbon"
          layout={{ height: 76, minWidth: 380, padding: [0, 60], align: "center", justify: "center" }}
          use={part(Sprite, { picture: "ui/ribbon" })}
        >
          <Text name="name" size={sizes.title} ref={page.floorName} />
        </node>
        <TimeLeft name="time" label="time" ref={page.time} />
        <TimeLeft name="wait" label="time" ref={page.wait} />
      </node>
      <node name="btn_rank" layout={{ pin: { left: 16, top: 200 } }}>
        <Icon name="icon" picture="sign/rank" size={84} touchable tap={page.showRanking} />
      </node>
      <node name="btn_tips" layout={{ pin: { right: 16, top: 200 } }}>
        <node
          name="icon"
          layout={{ width: 64, height: 64, align: "center", justify: "center" }}
          touchable
          tap={page.showHelp}
        >
          <Icon name="sign" picture="sign/help" size={48} />
        </node>
      </node>
      <node name="space" layout={{ grow: 1 }} />
      <Button
        name="Button_choose"
        text="选择难度"
        look="quiet"
        size="small"
        layout={{ self: "end", margin: { right: 20, bottom: 14 } }}
        node={page.choose}
        tap={page.chooseFloor}
      />
      <Box
        name="sheet"
        picture="ui/sheet"
        layout={{ row: true, gap: 16, justify: "center", padding: { left: 20, right: 20, top: 22, bottom: 140 } }}
      >
        <Way
          name="patrol"
          title="巡逻奖励"
          look="plain"
          button="Button_patrol"
          text="巡 逻"
          node={page.patrol}
          cost={page.patrolCost}
          buttonNode={page.patrolBtn}
          rewards={page.patrolRewards}
          tap={page.patrolClick}
        />
        <Way
          name="fight"
          title="挑战奖励"
          look="go"
          button="Button_fight"
          textLabel={page.fightText}
          cost={page.fightCost}
          buttonNode={page.fightBtn}
          rewards={page.fightRewards}
          tap={page.fightClick}
        />
      </Box>
    </node>
  );
};

const pages = {
  fight: ["tab/stage", "挑战"],
  badge: ["entry/btn_passport", "徽章"],
  resonance: ["entry/btn_activity_skill", "共鸣"],
  task: ["sign/mission", "任务"],
  shop: ["tab/shop", "商店"],
} as const;

export default prefab("GameUI", "stagePanel/element/ElementStagePanel", ElementStagePanel, panel => (
  <node layout={whole} touchable use={[part(Sprite, { picture: "ui/white", color: colours.panel }), part(Cover)]}>
    {/* what stays in sight when the first page fades before a battle */}
    <Scene picture="element/spire" />
    <node name="uiRoot" layout={whole} node={panel.uiRoot}>
      <Fight page={panel.fightPage} />
    </node>
    <node
      name="top"
      layout={{ pin: { left: 0, right: 0, top: 0 }, height: mainBars.top + 8 }}
      use={part(Sprite, { picture: "ui/top" })}
      node={panel.top}
    >
      <GeneralBar ofElements ref={panel.bar} />
    </node>
    <SignButton
      name="btn_back"
      picture="sign/back"
      look="quiet"
      layout={{ pin: { left: 16, top: mainBars.top + 20 } }}
      node={panel.back}
      tap={panel.leave}
    />
    <PageBar
      name="Toggle"
      tabs={pages}
      layout={{ pin: { left: 0, right: 0, bottom: 0 } }}
      red={panel.reds}
      ref={panel.tabs}
    />
  </node>
));
