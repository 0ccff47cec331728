import { Component, type Label, type Node } from "#engine";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import type { RewardItem } from "../cells/RewardItem.ts";

/** One step of an event's score. */
export class SevenItemCell extends Component {
  /** What shows while the step can be claimed; the last one takes the tap. */
  lightNode!: Node[];
  itemCell!: RewardItem;
  progressLabel!: Label;
  getNode!: Node;
  canGet = false;

  draw(threshold: number, score: number, isClaimed: boolean, reward: number) {
    const isReached = score >= threshold;
    this.canGet = isReached && !isClaimed;
    for (const node of this.lightNode) node.active = this.canGet;
    this.getNode.active = isReached && isClaimed;
    this.progressLabel.text = `${threshold}`;
    this.itemCell.openTip = !this.canGet;
    this.itemCell.setLootData(StaticRewardProxy.getRewardById(reward)!);
  }
}
