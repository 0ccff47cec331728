import { Component, type Node } from "#engine";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { UITool } from "../../core/UITool.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { type ShelfCell, ShopDaliyCell, ShopDiamondCell, ShopGoldCell } from "./ShelfCells.ts";
import type { ShopChapterGiftPanel } from "./ShopChapterGiftPanel.ts";

/** The shelves: what hears of a purchase, the list of goods, and their cell. */
const shelves = [
  [GameEvent.SHOP_DIAMOND_UPDATE, ShopList.DIAMONDS, ShopDiamondCell],
  [GameEvent.SHOP_GOLD_UPDATE, ShopList.GOLD, ShopGoldCell],
  [GameEvent.SHOP_DALIY_UPDATE, ShopList.DAILY, ShopDaliyCell],
] as const;

/** Gifts of the chapters, goods of the day, diamonds and gold: all on shelves. */
export class ShopGiftPanel extends Component {
  chapterGiftPanel!: ShopChapterGiftPanel;
  /** In the order above; the first thing on each is the pattern of the others. */
  cellPar!: Node[];

  override onLoad() {
    for (const [event] of shelves) FEvent.inst.on(event, this.updateInfo, this);
  }
  override onEnable() {
    this.updateInfo();
  }

  updateInfo() {
    if (!this.live) return; // shown again, it looks anew
    this.chapterGiftPanel.updateInfo();
    shelves.forEach(([, shop, cell], i) => {
      const goods = StaticShopProxy.getShopTypeById(shop).filter(id => ModuleUnLockHelper.isUnLockShop(id));
      UITool.RefreshScrollView(
        this.cellPar[i],
        (node, i) => node.get<ShelfCell>(cell).updateInfo(goods[i]),
        goods.length,
      );
    });
  }
}
