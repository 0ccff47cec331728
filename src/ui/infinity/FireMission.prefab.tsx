import { part, prefab, Skeleton } from "#engine";
import { Figure, List, Stage, Stand, Title, whole } from "../../blocks/index.ts";
import { MissionType } from "../../config/economy/MissionType.ts";
import type { MissionRow } from "../../config/economy/st_mission.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { EventMission } from "../events/EventRows.tsx";
import { InfinityMissionPanel } from "./InfinityMissionPanel.ts";
import { Page } from "./InfinityPanel.ts";

/** They are done on other pages of the hub. */
const go = ({ mission_type }: MissionRow) =>
  FEvent.emit(GameEvent.SwitchTo_InfinityPage, mission_type === MissionType.ARTIFACT_DRAW ? Page.DRAWS : Page.FIGHT);

export default prefab("GameUI", "stagePanel/fire/FireMission", InfinityMissionPanel, panel => (
  <node layout={whole}>
    <Stage picture="infinity/BG" layout={{ height: "38%" }}>
      <Stand name="waves" tall={340} below={60} most={0.9} layout={{ pin: { left: 0, right: 0, top: 120, bottom: 0 } }}>
        <Figure path="light/shine7" x={-176} y={130} scale={1.1} />
        <node name="hero" x={-176} y={0} scale={0.86} use={part(Skeleton, {}, panel.hero)} />
        {[
          [266, 90, 1.5],
          [176, 36, 2],
          [40, -8, 2.2],
        ].map(([x, y, scale], i) => (
          <node name={`monster${i + 1}`} x={x} y={y} scale={scale} use={part(Skeleton, {}, panel.monsters[i])} />
        ))}
      </Stand>
      <Title text="无限火力任务" layout={{ margin: { top: 32 } }} />
    </Stage>
    <List
      row={128}
      picture={null}
      layout={{ basis: 0, padding: [0, 14], margin: { top: 10 } }}
      cell={<EventMission name="infinity_task_item" goes={go} />}
      ref={panel.content}
    />
  </node>
));
