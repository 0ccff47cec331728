import { Component, type Label, type Node, type Sprite } from "#engine";
import { promise, sizes } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { showRewards } from "../../cells/showRewards.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { Prop } from "../../config/general/Prop.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { purchasesLeft } from "../../state/rules/shop.ts";
import { buy, mostAtOnce, payFor } from "../shop/buy.ts";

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
  private shopId = 0;

  updateInfo(shopId: number) {
    this.shopId = shopId;
    const row = StaticShopProxy.getDataById(shopId);
    const left = purchasesLeft(CData.playerInfo, shopId);
    const isFree = !row.cost_item_id;
    const [name, ...note] = row.name.split(/(?=（)/); // what it may hold stands below
    this.nameLabel.text = [name, ...note].join("\n");
    this.nameLabel.size = note.length ? sizes.small : sizes.body;
    showRewards(this.rewardCell, row.get_reward);
    this.limitNode.active = row.limit > 0;
    this.limitLabel.text = Text_ch.Shop_Limit_Texts[row.limit - 1] ?? "";
    this.progressLabel.text = `${left}/${row.limit_arg}`;
    this.getNode.active = left > 0;
    // whoever lacks tickets is offered some
    promise(this.getNode, "go", row.cost_item_id !== Prop.DIAMOND || CData.playerInfo.player.diamond >= row.cost_num);
    this.maskNode.active = !left;
    this.costSprite.node.active = !isFree;
    this.costSprite.picture = isFree ? null : `item/${row.cost_item_id}`;
    this.costLab.text = isFree ? "免费" : `x${row.cost_num}`;
  }

  getClick() {
    // The row may show another pack when the player has answered.
    const { shopId } = this;
    const row = StaticShopProxy.getDataById(shopId);
    const left = purchasesLeft(CData.playerInfo, shopId);
    if (!left) return shell.showMsgLabel("今日购买已达上限");
    const sellers =
      row.shop_id === ShopList.ORBS
        ? [GameEvent.INFINITY_REFRESH]
        : [GameEvent.ACTIVE_SKILL_UPDATE, GameEvent.THUNDER_REFRESH];
    const send = (count: number) => buy(shopId, sellers, count);
    payFor(row, () => {
      if (row.shop_id !== ShopList.SKILL_LEARNING || row.cost_item_id !== Prop.DIAMOND) return send(1);
      shell.showTopPanel("common/ItemBuy", chooser => chooser.updateInfo(shopId, mostAtOnce(row, left), send));
    });
  }
}
