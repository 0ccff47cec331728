import { Component, type Label, type Node, type Sprite } from "#engine";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { CData } from "../../state/CData.ts";
import { purchasesLeft } from "../../state/rules/shop.ts";
import type { RewardItem } from "./RewardItem.ts";
import { showRewards } from "./showRewards.ts";

const FREE = 0;
const LIMITS = ["", "永久限购", "今日限购", "本周限购", "本月限购", "每期限购"];

/** One pack of an event, with its price and how often it can still be bought. */
export class SkillGiftCell extends Component {
  nameLabel!: Label;
  rewardCell!: RewardItem[];
  limitNode!: Node;
  limitLabel!: Label;
  progressLabel!: Label;
  getNode!: Node;
  costSprite!: Sprite;
  costLab!: Label;
  maskNode!: Node;

  updateInfo(shopId: number) {
    const row = StaticShopProxy.getDataById(shopId)!;
    const left = purchasesLeft(CData.playerInfo, shopId);
    const isSold = left === 0;
    this.nameLabel.text = row.name;
    showRewards(this.rewardCell, row.get_reward);
    this.limitNode.active = row.limit > 0;
    this.limitLabel.text = LIMITS[row.limit]!;
    this.progressLabel.text = `${left}/${row.limit_arg}`;
    this.getNode.active = !isSold;
    this.maskNode.active = isSold;
    this.costSprite.node.active = row.cost_item_id !== FREE;
    this.costSprite.picture = row.cost_item_id === FREE ? null : `item/${row.cost_item_id}`;
    this.costLab.text = row.cost_item_id === FREE ? "免费" : `x${row.cost_num}`;
  }
}
