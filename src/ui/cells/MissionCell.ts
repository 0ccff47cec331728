import { Component, type Label, type Node, type ProgressBar } from "#engine";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { CData } from "../../state/CData.ts";
import { MissionStatus } from "../../state/rules/missions.ts";
import type { RewardItem } from "./RewardItem.ts";
import { showRewards } from "./showRewards.ts";

/** One task of an event, with its rewards and the score that it adds. */
export class MissionCell extends Component {
  nameLabel!: Label;
  rewardCell!: RewardItem[];
  progress!: ProgressBar;
  progressLabel!: Label;
  getNode!: Node;
  jumpNode!: Node;
  maskNode!: Node;
  scoreLab!: Label;
  scoreNode!: Node;

  updateInfo(missionId: number, score: number) {
    const row = StaticMissionProxy.getMissionById(missionId)!;
    const { progress = 0, status = 0 } = CData.playerInfo.missions[missionId] ?? {};
    const count = status >= MissionStatus.DONE ? row.argx : progress;
    this.nameLabel.text = row.desc;
    this.progress.value = count / row.argx;
    this.progressLabel.text = `${count}/${row.argx}`;
    showRewards(this.rewardCell, row.reward);
    this.jumpNode.active = status === MissionStatus.RUNNING;
    this.getNode.active = status === MissionStatus.DONE;
    this.maskNode.active = status === MissionStatus.CLAIMED;
    this.scoreLab.text = `+${score}`;
    this.scoreNode.active = score > 0;
  }
}

/** To be claimed first, claimed ones last. */
export const inOrder = (one: number, other: number) => {
  const rank = (id: number) => [1, 1, 0, 2][CData.playerInfo.missions[id]?.status ?? 0]!;
  return rank(one) - rank(other) || one - other;
};
