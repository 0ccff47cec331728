import { Component, type Label, type Node, type Sprite } from "#engine";
import { colours, short } from "../../blocks/index.ts";
import type { LootRow, RewardItem } from "../../cells/RewardItem.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import type { ShopRow } from "../../config/economy/st_shop.ts";
import type { Refresh } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { WxManager } from "../../net/WxManager.ts";
import { CData } from "../../state/CData.ts";
import { Period, purchasesLeft } from "../../state/rules/shop.ts";
import { buy, mostAtOnce, payFor } from "./buy.ts";

/** Something on a shelf, with its price on a tag. A tap on it buys. */
export abstract class ShelfCell extends Component {
  /** Tells that goods of this kind were bought. */
  protected abstract readonly event: Refresh;
  id = 0;
  goods!: Sprite;
  amount!: Label;
  tag!: Sprite;
  costIcon!: Sprite;
  cost!: Label;
  limitNode!: Node;
  limit!: Label;

  protected get row(): ShopRow {
    return StaticShopProxy.getDataById(this.id);
  }
  protected get left() {
    return purchasesLeft(CData.playerInfo, this.id);
  }

  updateInfo(id: number) {
    this.id = id;
    const { row, left } = this;
    const isLimited = row.limit !== Period.NONE;
    const isFree = !row.cost_item_id;
    this.limitNode.active = isLimited;
    this.limit.text = `${left}${Text_ch.Count_Text}`;
    this.tag.picture = `shop-ui/tag${left ? (isFree ? "-free" : "") : "-grey"}`;
    this.costIcon.picture = isFree ? "sign/ad" : `item/${row.cost_item_id}`;
    this.cost.text = isFree ? `${Text_ch.Free_Text}(${left})` : `x${row.cost_num}`;
    this.cost.color = isFree || !left ? colours.white : "#5a2438";
    this.goods.grey = this.costIcon.grey = !left;
    this.show(row, StaticRewardProxy.getRewardById(row.get_reward)!);
  }

  protected abstract show(row: ShopRow, reward: LootRow): void;

  buyClick() {
    const { row, left } = this;
    const isFree = !row.cost_item_id;
    if (!left) shell.showMsgLabel(isFree ? Text_ch.AD_Limit : Text_ch.Buy_Max_Text);
    else if (isFree) WxManager.inst.showRewardedAd(() => this.buy());
    else this.pay(row);
  }

  protected pay(row: ShopRow) {
    payFor(row, () => this.buy());
  }

  protected buy(num = 1) {
    buy(this.id, this.event, num);
  }
}

/** Diamonds for tickets. */
export class ShopDiamondCell extends ShelfCell {
  protected readonly event = GameEvent.SHOP_DIAMOND_UPDATE;
  percent!: Label;

  protected show({ icon, percent }: ShopRow, { arg1 }: LootRow) {
    this.goods.picture = `shop/gem${icon}`;
    this.amount.text = `x${arg1}`;
    this.percent.text = `${Text_ch.Discount_Text}\n${percent}%`;
  }
}

/** Hours of gold for diamonds. */
export class ShopGoldCell extends ShelfCell {
  protected readonly event = GameEvent.SHOP_GOLD_UPDATE;
  nameLab!: Label;

  protected show({ icon, name }: ShopRow, { arg1 }: LootRow) {
    const perMinute = CData.lastPassStage?.stageCfg.minute_gold ?? 0;
    this.goods.picture = `shop/gold${icon}`;
    this.nameLab.text = name.replace(/(\d+小时)(金币)/g, "$1\n$2");
    this.amount.text = `x${short(Math.floor(perMinute * arg1 * 60))}`;
  }
}

/** Goods of the day, as many at once as the player wants and can pay. */
export class ShopDaliyCell extends ShelfCell {
  protected readonly event = GameEvent.SHOP_DALIY_UPDATE;
  itemCell!: RewardItem;

  protected show(_: ShopRow, reward: LootRow) {
    this.itemCell.setLootData(reward);
    this.itemCell.icon.grey = this.itemCell.frame.grey = this.goods.grey;
  }

  protected override pay(row: ShopRow) {
    payFor(row, () => {
      const most = mostAtOnce(row, this.left);
      shell.showTopPanel("common/ItemBuy", choice => choice.updateInfo(this.id, most, num => this.buy(num)));
    });
  }
}
