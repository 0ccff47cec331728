import { Component, type RecyclingList, type Skeleton } from "#engine";
import { showHero } from "../../cells/figures.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { SkillGiftCell } from "../events/SkillGiftCell.ts";
import { soldLast } from "../events/soldLast.ts";

/** Who sells the orbs. */
const MERCHANT = 6007;

/** The shop tab: orbs and artifacts. */
export class InfinityShopPanel extends Component {
  merchant!: Skeleton;
  content!: RecyclingList;

  override onLoad() {
    showHero(this.merchant, MERCHANT);
    FEvent.inst.on(GameEvent.INFINITY_REFRESH, this.updateInfo, this);
    this.updateInfo();
  }

  updateInfo() {
    const goods = StaticShopProxy.getShopTypeById(ShopList.ORBS)
      .filter(id => ModuleUnLockHelper.isUnLockShop(id))
      .sort(soldLast);
    this.content.show(goods.length, (row, i) => row.get(SkillGiftCell).updateInfo(goods[i]));
  }
}
