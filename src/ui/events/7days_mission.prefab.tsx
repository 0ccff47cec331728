import { type Part, part, prefab, Sprite, Toggle, ToggleGroup } from "#engine";
import {
  Box,
  Button,
  Icon,
  List,
  Podium,
  RedDot,
  Stage,
  StageScreen,
  sizes,
  Text,
  TimeLeft,
} from "../../blocks/index.ts";
import { sevenDaysBar } from "../../state/rules/events.ts";
import { EventHead } from "./EventHead.tsx";
import { EventMission } from "./EventRows.tsx";
import { EventScore } from "./EventScore.tsx";
import { SevenDaysPanel } from "./SevenDaysPanel.ts";

const GROUND = "event/BG";

/** A day is a flag on the rod: the chosen one is red, those to come are locked. */
const Day = ({ panel, day }: { panel: Part<SevenDaysPanel>; day: number }) => {
  const toggle = part(Toggle);
  const face = (bottom: number) => ({ pin: { left: 0, right: 0, top: 0, bottom } }) as const;
  return (
    <node name={`day${day + 1}`} layout={{ grow: 1, basis: 0, align: "center" }} use={toggle}>
      <node name="off" layout={face(12)} node={toggle.blank} use={part(Sprite, { picture: "ui/pennant" })} />
      <node name="on" layout={face(0)} node={toggle.mark} use={part(Sprite, { picture: "ui/pennant-on" })} />
      <Text
        name="text"
        text={`第${day + 1}天`}
        size={sizes.small}
        layout={{ margin: { top: 26 } }}
        ref={panel.daysLabel[day]}
      />
      <Icon
        name="icon_lock_2"
        picture="sign/lock"
        size={36}
        layout={{ pin: { bottom: 4 }, self: "center" }}
        node={panel.daysLock[day]}
      />
      <RedDot name="redpoint" layout={{ pin: { right: -4, top: 6 } }} node={panel.dayTags[day]} />
    </node>
  );
};

export default prefab("GameUI", "stagePanel/7days_mission", SevenDaysPanel, panel => (
  <StageScreen ground={GROUND}>
    <Stage picture={GROUND} layout={{ minHeight: "30%", grow: 1, basis: 0 }}>
      <Icon name="treasure" picture="chest/2" size={104} layout={{ pin: { left: 44, bottom: 30 } }} />
      <Icon name="treasure" picture="chest/3-open" size={104} layout={{ pin: { right: 44, bottom: 30 } }} />
      <Podium tall={390} ref={panel.hero} />
    </Stage>
    <EventScore score={panel.allScore} bar={panel.bar} steps={panel.rewardCell} prizes={sevenDaysBar()} />
    <node
      name="days"
      layout={{ row: true, gap: 5, height: 112, padding: [0, 18], margin: { top: 16, bottom: -2 } }}
      use={part(ToggleGroup, {}, panel.tabs)}
    >
      {[0, 1, 2, 3, 4, 5, 6].map(day => (
        <Day panel={panel} day={day} />
      ))}
      <Box name="rod" picture="ui/rod" layout={{ pin: { left: 4, right: 4, top: -12 }, height: 30 }} />
    </node>
    <List
      row={128}
      picture={null}
      layout={{ grow: 0, height: 5 * 128 + 12, padding: [0, 14] }}
      cell={<EventMission name="7days_task_item" />}
      ref={panel.missions}
    />
    <EventHead title="七日任务">
      <TimeLeft layout={{ pin: { left: 14, top: 132 } }} ref={panel.downTime} />
      <Button
        name="btn_preview"
        text="英雄预览"
        look="quiet"
        size="small"
        layout={{ pin: { right: 14, top: 126 } }}
        tap={panel.heroDescClick}
      />
    </EventHead>
  </StageScreen>
));
