import { Component, type Label, type Node, type Skeleton } from "#engine";
import { promise, showPrice } from "../../blocks/index.ts";
import { showPet } from "../../cells/figures.ts";
import { RewardItem } from "../../cells/RewardItem.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { UITool } from "../../core/UITool.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { petModel } from "./petModel.ts";

const VOUCHERS = [130, 131, 132, 133];

/** The pet market: what failed merges left behind buys pets, a shelf for each kind of voucher. */
export class PetExchangePanel extends Component {
  keepers: Skeleton[] = [];
  owned: Label[] = [];
  petExchanges: readonly number[] = [];

  override onLoad() {
    [9037, 9007, 9017].forEach((pet, i) => {
      showPet(this.keepers[i]!, pet);
    });
    FEvent.inst.on(GameEvent.PET_UPDATE, this.refresh, this);
    this.refresh();
  }

  refresh() {
    const has = (item: number) => CommonUtils.instance.getHasNum(item);
    this.petExchanges = StaticShopProxy.getShopTypeById(ShopList.PET_EXCHANGE) ?? [];
    this.owned.forEach((label, i) => {
      label.text = String(has(VOUCHERS[i]!));
    });
    UITool.RefreshScrollView(
      this.node.at("bg/ScrollView/view/content"),
      (cell, i) => this.draw(cell, this.petExchanges[i]!, has),
      this.petExchanges.length,
    );
  }

  private draw(cell: Node, goods: number, has: (item: number) => number) {
    const { cost_item_id, cost_num, get_reward } = StaticShopProxy.getDataById(goods);
    const cost = cell.at("ItemIcon-001").get(RewardItem);
    cost.setLootData({ type: 1, prop_id: cost_item_id, arg1: cost_num });
    cost.frame.picture = "ui/pill"; // a price tag
    cost.num.node.layout({ pin: { right: 10, bottom: 20 } });
    const isEnough = showPrice(cost.num, has(cost_item_id), cost_num);
    const prize = StaticRewardProxy.getRewardById(get_reward);
    if (prize) cell.at("ItemIcon").get(RewardItem).setLootData(prize);
    promise(cell.at("BtnBuy"), "go", isEnough);
    cell.at("BtnBuy").onTap(() => petModel.exchange(goods));
  }
}
