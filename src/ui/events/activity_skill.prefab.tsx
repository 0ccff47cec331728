import { part, prefab, Sprite } from "#engine";
import { Float, List, PageBar, Podium, Stage, StageScreen, TimeLeft } from "../../blocks/index.ts";
import { skillLearningBar } from "../../state/rules/events.ts";
import { ActivitySkillPanel } from "./ActivitySkillPanel.ts";
import { EventHead } from "./EventHead.tsx";
import { EventMission, EventPack } from "./EventRows.tsx";
import { EventScore } from "./EventScore.tsx";

const GROUND = "event/BG";
const list = { grow: 0, height: 5 * 128 + 16, padding: [0, 14] } as const;

/** The signs of the five elements, in an arc over the reader. */
const signs = [
  [-232, 120],
  [-206, 256],
  [-112, 366],
  [128, 366],
  [226, 256],
] as const;

export default prefab("GameUI", "stagePanel/activity_skill", ActivitySkillPanel, panel => (
  <StageScreen ground={GROUND}>
    <Stage picture={GROUND} layout={{ minHeight: "27%", grow: 1, basis: 0 }}>
      <Podium tall={400} most={1.4} ref={panel.hero}>
        {signs.map(([x, y], i) => (
          <node
            name={`sign${i + 1}`}
            x={x}
            y={y}
            width={84}
            height={84}
            use={[part(Sprite, { picture: `skill/skill_${i + 1}`, keep: true }), part(Float, { up: 8, seconds: 3.5 })]}
          />
        ))}
      </Podium>
    </Stage>
    <EventScore score={panel.allScore} bar={panel.bar} steps={panel.skillCells} prizes={skillLearningBar(1)} />
    <node name="task" layout={{}} node={panel.taskNode}>
      <List
        row={128}
        picture={null}
        layout={list}
        cell={<EventMission name="activity_thunder_item" jumpsAhead />}
        ref={panel.taskParNode}
      />
    </node>
    <node name="gift" layout={{}} node={panel.giftNode}>
      <List
        row={128}
        picture={null}
        layout={list}
        cell={<EventPack name="activity_thunder_gift_item" />}
        ref={panel.giftParNode}
      />
    </node>
    <PageBar
      tabs={{
        daily: ["entry/btn_7days", "日常"],
        task: ["sign/mission", "任务"],
        gift: ["entry/btn_gift", "礼包"],
      }}
      red={panel.tags}
      ref={panel.tabs}
    />
    <EventHead title="魔法研习">
      <TimeLeft layout={{ pin: { left: 14, top: 132 } }} ref={panel.downTimeLab} />
    </EventHead>
  </StageScreen>
));
