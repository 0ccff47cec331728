import { prefab } from "#engine";
import { List } from "../../blocks/index.ts";
import { EventMission } from "../events/EventRows.tsx";
import { DragonMissionPanel } from "./DragonMissionPanel.ts";
import { DragonWindow } from "./DragonWindow.tsx";

export default prefab("GameUI", "raidPanel/DragonMission", DragonMissionPanel, panel => (
  <DragonWindow title="巨龙任务">
    <List row={128} cell={<EventMission name="mission" />} ref={panel.list} />
  </DragonWindow>
));
