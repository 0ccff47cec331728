import { Component, type Label, type Node, type Sprite, type ToggleGroup } from "#engine";
import type { Countdown } from "../../blocks/index.ts";
import { RewardItem } from "../../cells/RewardItem.ts";
import { StaticPushFaceProxy } from "../../config/accessors/StaticPushFaceProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { UITool } from "../../core/UITool.ts";
import { type DueOffer, PushFaceHelper } from "../../state/PushFaceHelper.ts";
import { buy, payFor } from "../shop/buy.ts";

export class PageMark extends Component {
  number!: Label;
}

/** Offers that are good for a short time, one a page. */
export class PushFacePanel extends Component {
  nameLabel!: Label;
  discountLab!: Label;
  downLabel!: Countdown;
  contentNode!: Node;
  costIcon!: Sprite;
  priceLab!: Label;
  leftNode!: Node;
  rightNode!: Node;
  /** One page for each offer, made from the first. */
  switchNodes!: ToggleGroup;
  private offers: readonly DueOffer[] = [];

  override onLoad() {
    this.switchNodes.onCheck = () => this.refreshData();
    FEvent.inst.on(GameEvent.PUSE_FACE_REFRESH, this.updateInfo, this);
    this.updateInfo();
  }

  updateInfo() {
    this.offers = PushFaceHelper.instance.getData();
    const { length } = this.offers;
    if (!length) return this.node.destroy();
    PushFaceHelper.instance.markSeen();
    const { node, toggles, index } = this.switchNodes;
    for (let i = toggles.length; i < length; i++) {
      node.add(toggles[0].node.clone()).get(PageMark).number.text = `${i + 1}`;
    }
    this.switchNodes.toggles.forEach((page, i) => {
      page.node.active = length > 1 && i < length;
    });
    if (index >= length) this.switchNodes.index = 0;
    this.leftNode.active = this.rightNode.active = length > 1;
    this.refreshData();
  }

  private get offer() {
    const { id, end_at } = this.offers[this.switchNodes.index];
    const { last_hour, shop_config_id } = StaticPushFaceProxy.getData()[id];
    return { end_at, last_hour, shop: StaticShopProxy.getDataById(shop_config_id) };
  }

  private refreshData() {
    const { end_at, last_hour, shop } = this.offer;
    this.nameLabel.text = shop.name;
    this.discountLab.text = `超值\n${shop.percent}%`;
    this.downLabel.most = 3600 * last_hour;
    this.downLabel.show(end_at);
    this.costIcon.picture = `item/${shop.cost_item_id}`;
    this.priceLab.text = `${shop.cost_num}`;
    const lines = StaticRewardProxy.getRIdsByConfId(shop.get_reward);
    UITool.RefreshScrollView(
      this.contentNode,
      (cell, i) => cell.get(RewardItem).setLootData(StaticRewardProxy.getRewardByIndex(lines[i])),
      lines.length,
    );
  }

  leftClick() {
    this.turn(-1);
  }
  rightClick() {
    this.turn(1);
  }
  private turn(by: number) {
    const { length } = this.offers;
    this.switchNodes.index = (this.switchNodes.index + by + length) % length;
    this.refreshData();
  }

  buyClick() {
    const { shop } = this.offer; // another may show when the player has answered
    payFor(shop, () => buy(shop.config_id, GameEvent.PUSE_FACE_REFRESH));
  }
}
