import { Component, type Label, type Node, type Skeleton, type Slider, type Sprite } from "#engine";
import { short, showFigure } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { type Action, runAction } from "../../core/Handler.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";

/** How many of one thing the player wants to buy. */
export class ItemBuy extends Component {
  nameLabel!: Label;
  descLabel!: Label;
  itemCell!: RewardItem;
  light!: Skeleton;
  sliderTool!: Slider;
  addNode!: Node;
  reduceNode!: Node;
  buyNode!: Node;
  selLabel!: Label;
  allLabel!: Label;
  costIcon!: Sprite;
  costLabel!: Label;
  selNum = 1;
  maxNum = 1;
  costNum = 0;
  hasCost = "";
  buyHandler?: Action<[count: number]>;

  override onLoad() {
    this.addNode.onTap(() => this.choose(this.selNum + 1));
    this.reduceNode.onTap(() => this.choose(this.selNum - 1));
    this.buyNode.onTap(() => {
      runAction(this.buyHandler, this.selNum);
      this.node.destroy();
    });
    this.sliderTool.onSlide = position => this.choose(Math.round(position * this.maxNum));
    showFigure(this.light, "light/shine5");
  }

  updateInfo(id: number, max: number, bought?: Action<[count: number]>) {
    const { name, cost_item_id, cost_num, get_reward } = StaticShopProxy.getDataById(id);
    const line = StaticRewardProxy.getRewardById(get_reward)!;
    this.maxNum = max;
    this.buyHandler = bought;
    this.itemCell.setLootData(line);
    this.nameLabel.text = name;
    this.descLabel.text = CommonUtils.instance.getLootData(line.type, line.prop_id).desc;
    this.hasCost = short(CommonUtils.instance.getHasNum(cost_item_id));
    this.costNum = cost_num;
    this.costIcon.picture = `item/${cost_item_id}`;
    this.choose(1);
  }

  private choose(count: number) {
    this.selNum = Math.min(Math.max(count, 1), this.maxNum);
    this.sliderTool.position = this.selNum / this.maxNum;
    this.selLabel.text = String(this.selNum);
    this.allLabel.text = `/${this.maxNum}`;
    this.costLabel.text = `${short(this.costNum * this.selNum)}/${this.hasCost}`;
  }
}
