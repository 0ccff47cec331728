import { Component, type Label, type Node, type Sprite } from "#engine";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import type { ShopRow } from "../../config/economy/st_shop.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { Period, purchasesLeft } from "../../state/rules/shop.ts";
import { colours, short } from "../blocks/index.ts";
import type { RewardItem } from "../cells/RewardItem.ts";

/** Something on a shelf, with its price on a tag. */
abstract class ShelfCell extends Component {
  id = 0;
  goods!: Sprite;
  amount!: Label;
  tag!: Sprite;
  costIcon!: Sprite;
  cost!: Label;
  limitNode!: Node;
  limit!: Label;

  updateInfo(id: number) {
    this.id = id;
    const row = StaticShopProxy.getDataById(id)!;
    const left = purchasesLeft(CData.playerInfo, id);
    const isLimited = row.limit !== Period.NONE;
    const isSoldOut = isLimited && !left;
    const isFree = !row.cost_item_id;
    this.limitNode.active = isLimited;
    this.limit.text = `${left}${Text_ch.Count_Text}`;
    this.tag.picture = `shop-ui/tag${isSoldOut ? "-grey" : isFree ? "-free" : ""}`;
    this.costIcon.picture = isFree ? "sign/ad" : `item/${row.cost_item_id}`;
    this.cost.text = isFree ? `${Text_ch.Free_Text}(${left})` : `x${row.cost_num}`;
    this.cost.color = isFree || isSoldOut ? colours.white : "#5a2438";
    this.goods.grey = this.costIcon.grey = isSoldOut;
    this.show(row, StaticRewardProxy.getRewardById(row.get_reward)!);
  }

  protected abstract show(row: ShopRow, reward: { type: number; prop_id: number; arg1: number }): void;
}

/** Diamonds for tickets. */
export class ShopDiamondCell extends ShelfCell {
  badge!: Node;
  percent!: Label;

  protected show({ icon, percent }: ShopRow, { arg1 }: { arg1: number }) {
    this.goods.picture = `shop/gem${icon}`;
    this.amount.text = `x${arg1}`;
    this.percent.text = `${Text_ch.Discount_Text}\n${percent}%`;
  }
}

/** Hours of gold for diamonds. */
export class ShopGoldCell extends ShelfCell {
  nameLab!: Label;

  protected show({ icon, name }: ShopRow, { arg1 }: { arg1: number }) {
    const perMinute = CData.lastPassStage?.stageCfg.minute_gold ?? 0;
    this.goods.picture = `shop/gold${icon}`;
    this.nameLab.text = name;
    this.amount.text = `x${short(Math.floor(perMinute * arg1 * 60))}`;
  }
}

/** Goods of the day. */
export class ShopDaliyCell extends ShelfCell {
  itemCell!: RewardItem;

  protected show(_: ShopRow, reward: { type: number; prop_id: number; arg1: number }) {
    this.itemCell.setLootData(reward);
    this.itemCell.icon.grey = this.itemCell.frame.grey = this.goods.grey;
  }
}
