import { Component, type Label, type Node, type Sprite } from "#engine";
import { qualityColours } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { rewardLook } from "../../cells/rewardLook.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";

/** What a reward is, and how much of it the player has. */
export class ItemDescTip extends Component {
  glow!: Sprite;
  rays!: Sprite;
  rewardCell!: RewardItem;
  nameLab!: Label;
  hasNode!: Node;
  hasLab!: Label;
  /** What followers are is told by their names alone. */
  about!: Node;
  descLab!: Label;

  setData(type: RewardType, id: number, amount = 1) {
    const { name = "", has, desc } = CommonUtils.instance.getLootData(type, id);
    this.hasNode.active = type === RewardType.PROP;
    this.nameLab.text = name;
    this.hasLab.text = has;
    this.descLab.text = type === RewardType.ARTIFACT_CHIP ? "可用于对应圣物解锁或者升级" : desc;
    this.about.active = this.descLab.text !== "";
    this.rewardCell.setLootData({ type, prop_id: id, arg1: amount });
    this.glow.color = this.rays.color = qualityColours[(rewardLook(type, id, amount)?.quality ?? 1) - 1];
  }
}
