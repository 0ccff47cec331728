import { Component, type Label, type Node, type ScrollView, type Skeleton } from "#engine";
import { promise, showPrice } from "../../blocks/index.ts";
import { showPet } from "../../cells/figures.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { UITool } from "../../core/UITool.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { petModel } from "./petModel.ts";

export const VOUCHERS = [130, 131, 132, 133];

const owned = (item: number) => CommonUtils.instance.getHasNum(item);

/** A pet for vouchers. */
export class PetOfferCell extends Component {
  prize!: RewardItem;
  cost!: RewardItem;
  buyNode!: Node;
  private goods = 0;

  show(goods: number) {
    this.goods = goods;
    const { cost_item_id, cost_num, get_reward } = StaticShopProxy.getDataById(goods);
    const { cost } = this;
    cost.setLootData({ type: 1, prop_id: cost_item_id, arg1: cost_num });
    cost.frame.picture = "ui/pill"; // a price tag
    cost.num.node.layout({ pin: { right: 10, bottom: 20 } });
    promise(this.buyNode, "go", showPrice(cost.num, owned(cost_item_id), cost_num));
    const prize = StaticRewardProxy.getRewardById(get_reward);
    if (prize) this.prize.setLootData(prize);
  }

  exchange() {
    petModel.exchange(this.goods);
  }
}

/** The pet market: what failed merges left behind buys pets, a shelf for each kind of voucher. */
export class PetExchangePanel extends Component {
  keepers: Skeleton[] = [];
  owned: Label[] = [];
  list!: ScrollView;
  petExchanges: readonly number[] = [];

  override onLoad() {
    [9037, 9007, 9017].forEach((pet, i) => {
      showPet(this.keepers[i], pet);
    });
    FEvent.inst.on(GameEvent.PET_UPDATE, this.refresh, this);
    this.refresh();
  }

  refresh() {
    this.petExchanges = StaticShopProxy.getShopTypeById(ShopList.PET_EXCHANGE) ?? [];
    this.owned.forEach((label, i) => {
      label.text = String(owned(VOUCHERS[i]));
    });
    UITool.RefreshScrollView(
      this.list.content,
      (cell, i) => cell.get(PetOfferCell).show(this.petExchanges[i]),
      this.petExchanges.length,
    );
  }
}
