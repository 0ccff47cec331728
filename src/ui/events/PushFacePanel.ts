import { Component, type Label, type Node, type Sprite, type ToggleGroup } from "#engine";
import { StaticPushFaceProxy } from "../../config/accessors/StaticPushFaceProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { UITool } from "../../core/UITool.ts";
import type { Countdown } from "../blocks/index.ts";
import { RewardItem } from "../cells/RewardItem.ts";

const due = [4, 3, 9];

/** Offers that are good for a short time, one a page. */
export class PushFacePanel extends Component {
  nameLabel!: Label;
  discountLab!: Label;
  downLabel!: Countdown;
  contentNode!: Node;
  buyNode!: Node;
  costIcon!: Sprite;
  priceLab!: Label;
  leftNode!: Node;
  rightNode!: Node;
  switchNodes!: ToggleGroup;

  override onLoad() {
    const turn = (by: number) => {
      this.switchNodes.index = (this.switchNodes.index + by + due.length) % due.length;
      this.refreshData();
    };
    this.leftNode.on("touchEnd", () => turn(-1));
    this.rightNode.on("touchEnd", () => turn(1));
    this.switchNodes.onCheck = () => this.refreshData();
    this.refreshData();
  }

  refreshData() {
    const offer = StaticPushFaceProxy.getData()[due[this.switchNodes.index]!]!;
    const shop = StaticShopProxy.getDataById(offer.shop_config_id)!;
    this.nameLabel.text = shop.name;
    this.discountLab.text = `超值\n${shop.percent}%`;
    this.downLabel.show(DateManager.instance.nowTimestamp + 47 * 3600);
    this.costIcon.picture = `item/${shop.cost_item_id}`;
    this.priceLab.text = `${shop.cost_num}`;
    const lines = StaticRewardProxy.getRIdsByConfId(shop.get_reward) ?? [];
    UITool.RefreshScrollView(
      this.contentNode,
      (cell, i) => cell.get(RewardItem).setLootData(StaticRewardProxy.getRewardByIndex(lines[i]!)!),
      lines.length,
    );
  }
}
