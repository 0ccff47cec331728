import { Component, type Label, type Node } from "#engine";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { CData } from "../../state/CData.ts";
import { MissionStatus } from "../../state/rules/missions.ts";
import type { RewardItem } from "../cells/RewardItem.ts";

/** The mission of the main line that the player works on. One tap claims it. */
export class MainTask extends Component {
  reward!: RewardItem;
  missionName!: Label;
  desc!: Label;
  /** Shown once it can be claimed. */
  rewardspine!: Node;

  override onLoad() {
    this.updateView();
  }

  updateView() {
    const { missions } = CData.playerInfo;
    const row = StaticMissionProxy.getMainTaskMissions().find(({ config_id }) =>
      [MissionStatus.RUNNING, MissionStatus.DONE].includes(missions[config_id]?.status ?? 0),
    );
    this.node.active = !!row;
    if (!row) return;
    const { progress = 0, status } = missions[row.config_id]!;
    this.missionName.text = row.name;
    this.desc.text = `${row.desc}(${progress}/${row.argx})`;
    this.reward.setLootData(StaticRewardProxy.getRewardById(row.reward)!);
    this.rewardspine.active = status === MissionStatus.DONE;
  }
}
