import { type Part, part, prefab, Sprite } from "#engine";
import {
  Button,
  colours,
  Figure,
  Float,
  Guarantee,
  List,
  PageBar,
  Podium,
  PriceButton,
  Stage,
  StageScreen,
  share,
  sizes,
  Text,
  TimeLeft,
} from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { heroEventBar } from "../../state/rules/events.ts";
import { ActivityThunderPanel } from "./ActivityThunderPanel.ts";
import { EventHead } from "./EventHead.tsx";
import { EventMission, EventPack } from "./EventRows.tsx";
import { EventScore } from "./EventScore.tsx";

const GROUND = "event/BG";
const CELL = 84;

/** The prizes stand round the great one, which is on the podium. */
const Prizes = ({ panel }: { panel: Part<ActivityThunderPanel> }) => (
  <node
    name="prizes"
    layout={{ pin: { left: 18, right: 18, bottom: "100%" }, margin: { bottom: 190 }, row: true, justify: "between" }}
  >
    <node name="left" layout={{ gap: 12 }}>
      {[0, 1, 2, 3, 4].map(i => (
        <ItemIcon size={CELL} ref={panel.rewards[i]} />
      ))}
    </node>
    <node name="right" layout={{ gap: 12 }}>
      <node name="big" layout={{ width: CELL, height: CELL }}>
        <Figure path="light/reward" animation="animation" />
        <ItemIcon size={CELL} ref={panel.bigReward} />
      </node>
      {[5, 6, 7, 8].map(i => (
        <ItemIcon size={CELL} ref={panel.rewards[i]} />
      ))}
    </node>
  </node>
);

const DrawPage = ({ panel }: { panel: Part<ActivityThunderPanel> }) => (
  <node
    name="extract"
    layout={{ gap: 14, padding: { left: 20, right: 20, top: 12, bottom: 8 } }}
    node={panel.panels[2]}
  >
    <Prizes panel={panel} />
    <Guarantee tip={panel.floorTipLab} bar={panel.floorProgress} count={panel.floorLab} />
    <node name="btn" layout={{ row: true, gap: 18 }}>
      <PriceButton
        layout={share}
        name="one"
        text="召唤1次"
        look="go"
        node={panel.drawOne}
        tap={panel.oneClick}
        ref={panel.oneLabel}
        icon={panel.costIcon[0]}
      />
      <PriceButton
        layout={share}
        name="free"
        text="免费(1)"
        picture="sign/ad"
        look="go"
        node={panel.advNode}
        tap={panel.advClick}
      />
      <PriceButton
        layout={share}
        name="ten"
        text="召唤10次"
        look="claim"
        node={panel.drawTen}
        tap={panel.tenClick}
        ref={panel.tenLabel}
        icon={panel.costIcon[1]}
      />
    </node>
    <node name="count" layout={{ row: true, align: "center", margin: { bottom: 18 } }}>
      <Text name="num" size={sizes.least} color={colours.soft} ref={panel.drawTimesLab} />
      <Text text="，活动结束后计数清空" size={sizes.least} color={colours.soft} layout={{ grow: 1 }} />
      <Button name="btn_rate" text="概率公示" look="quiet" size="small" tap={panel.rateClick} />
    </node>
  </node>
);

export default prefab("GameUI", "stagePanel/activity_thunder", ActivityThunderPanel, panel => (
  <StageScreen ground={GROUND}>
    <Stage picture={GROUND} layout={{ minHeight: "29%", grow: 1, basis: 0 }}>
      <Podium tall={390} most={1.5} ref={panel.hero}>
        <node
          name="weapon"
          x={0}
          y={190}
          width={260}
          height={260}
          use={[part(Sprite, { keep: true }, panel.weapon), part(Float, { up: 12, seconds: 3.5 })]}
        />
      </Podium>
    </Stage>
    <EventScore score={panel.scoreLaB} bar={panel.progress} steps={panel.itemCells} prizes={heroEventBar(1)} />
    <node name="mission" layout={{ grow: 100, shrink: 1, basis: 0, padding: [0, 14] }} node={panel.panels[0]}>
      <List
        row={128}
        picture={null}
        cell={<EventMission name="activity_thunder_item" jumpsAhead />}
        ref={panel.missions}
      />
    </node>
    <node name="gift" layout={{ grow: 100, shrink: 1, basis: 0, padding: [0, 14] }} node={panel.panels[1]}>
      <List row={128} picture={null} cell={<EventPack name="activity_thunder_gift_item" />} ref={panel.gifts} />
    </node>
    <DrawPage panel={panel} />
    <PageBar
      tabs={{
        mission: ["sign/mission", "任务"],
        gift: ["entry/btn_gift", "礼包"],
        extract: ["entry/btn_gacha1000", "召唤"],
      }}
      red={panel.switchTagNodes}
      ref={panel.tabs}
    />
    <EventHead>
      <node
        name="title"
        layout={{ width: 440, height: 103, self: "center", margin: { top: 40 } }}
        use={part(Sprite, {}, panel.title)}
      />
      <TimeLeft layout={{ pin: { left: 14, top: 132 } }} ref={panel.downTimeLab} />
      <Button
        name="btn_preview"
        text="英雄预览"
        look="quiet"
        size="small"
        layout={{ pin: { right: 14, top: 126 } }}
        node={panel.heroDescNode}
        tap={panel.heroPreviewClick}
      />
    </EventHead>
  </StageScreen>
));
