import { Component, type Label, type Node, type ProgressBar } from "#engine";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { showRewards } from "../../cells/showRewards.ts";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import type { MissionRow } from "../../config/economy/st_mission.ts";
import type { Refresh } from "../../core/FEvent.ts";
import { Mission } from "../../proto/gen/pro_mission_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimMission } from "../../state/changes/missions.ts";
import { isClaimable, MissionStatus } from "../../state/rules/missions.ts";
import { goToMission, isWayOpen } from "../main/JumpHelper.ts";
import { request } from "../shell/request.ts";

/** One mission of an event, with its rewards and the score that it adds. */
export class SevenMissionCell extends Component {
  nameLabel!: Label;
  rewardCell!: RewardItem[];
  progress!: ProgressBar;
  progressLabel!: Label;
  getNode!: Node;
  jumpNode!: Node;
  buttons!: Node;
  maskNode!: Node;
  scoreLab!: Label;
  scoreNode!: Node;
  /** Leads there even before the server has given the mission. */
  jumpsAhead = false;
  /** Leads there, for missions that aren't done behind one of the main tabs. */
  goes?: (mission: MissionRow) => void;
  private missionId = 0;
  private event!: Refresh;

  /** `event` is told when the mission was claimed. */
  updateInfo({ mission_id: missionId, score }: { mission_id: number; score: number }, event: Refresh) {
    Object.assign(this, { missionId, event });
    const row = StaticMissionProxy.getMissionById(missionId);
    const { progress = 0, status = 0 } = CData.playerInfo.missions[missionId] ?? {};
    const count = status >= MissionStatus.DONE ? row.argx : progress;
    this.nameLabel.text = row.desc;
    this.progress.value = count / row.argx;
    this.progressLabel.text = `${count}/${row.argx}`;
    showRewards(this.rewardCell, row.reward);
    this.jumpNode.active = status
      ? status === MissionStatus.RUNNING && (!!this.goes || isWayOpen(row))
      : this.jumpsAhead;
    this.getNode.active = status === MissionStatus.DONE;
    this.maskNode.active = status === MissionStatus.CLAIMED;
    this.buttons.active = this.jumpNode.active || status >= MissionStatus.DONE;
    this.scoreLab.text = `${score}`;
    this.scoreNode.active = score > 0;
  }

  /** Leads to where the mission is done. */
  jumpClick() {
    const go = this.goes ?? goToMission;
    go(StaticMissionProxy.getMissionById(this.missionId));
  }

  getClick() {
    // The row may show another mission when the reply comes.
    const { missionId, event } = this;
    if (isClaimable(CData.playerInfo, missionId))
      request(Mission.method.claimMissionReward, { missionId }, claimMission, event);
  }
}

/** To be claimed first, claimed ones last. */
export const inOrder = (one: number, other: number) => {
  const rank = (id: number) => [1, 1, 0, 2][CData.playerInfo.missions[id]?.status ?? 0];
  return rank(one) - rank(other) || one - other;
};
