import { Component, type RecyclingList, type Skeleton } from "#engine";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { showHero } from "../cells/figures.ts";
import { SkillGiftCell } from "./SkillGiftCell.ts";
import { soldLast } from "./soldLast.ts";

const INFINITY = 15;
/** Who sells the orbs. */
const MERCHANT = 6007;

/** The shop tab: orbs and artifacts. */
export class InfinityShopPanel extends Component {
  merchant!: Skeleton;
  content!: RecyclingList;

  override onLoad() {
    showHero(this.merchant, MERCHANT);
    this.updateInfo();
  }

  updateInfo() {
    const goods = StaticShopProxy.getShopTypeById(INFINITY)!.toSorted(soldLast);
    this.content.show(goods.length, (row, i) => row.get(SkillGiftCell).updateInfo(goods[i]!));
  }
}
