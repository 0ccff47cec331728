import { Component, type Node, type Toggle, type ToggleGroup } from "#engine";
import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { MonthHelper } from "../../state/MonthHelper.ts";
import { purchasesLeft } from "../../state/rules/shop.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { Pages } from "../blocks/index.ts";

const paths = ["shopPanel/shopGacha", "shopPanel/shopGift", "shopPanel/shopPay", "shopPanel/shopStar"] as const;
const [GOLD, DAILY] = [2, 3];
/** What a jump to the tickets asks for. */
const TICKETS = 6;

/** The shop: its awning is the row of tabs, and each tab's panel is made when it is first shown. */
export class ShopPanel extends Component {
  tabs!: ToggleGroup;
  switchNode!: Node[];
  toggleNodes!: Toggle[];
  tagNodes!: Node[];
  contentNode!: Node;
  private pages!: Pages;
  typeId = 0;

  override onLoad() {
    this.pages = new Pages(this.contentNode, paths);
    this.switchNode[3]!.active = ModuleUnLockHelper.isUnLock(Feature.STAR_SHOP);
    this.tabs.onCheck = (_, index) => {
      FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
      this.switchClick(index);
    };
    this.updataInfo();
  }

  switchClick(index: number) {
    this.typeId = index;
    this.updataInfo();
  }

  /** Opens the page that a jump asks for: 4 and 5 are the offers, 6 the tickets. */
  goShop(code = 0) {
    this.nextFrame(() => {
      if (code === TICKETS && !MonthHelper.isShowPay()) return;
      const page = { 0: 0, 4: 1, 5: 1, 6: 2 }[code];
      if (page !== undefined && page !== this.typeId) this.switchClick(page);
    });
  }

  updataInfo() {
    this.pages.show(this.typeId);
    this.toggleNodes[this.typeId]!.isChecked = true;
    this.refreshTag();
  }

  /** A tab whose goods wait for nothing but a tap wears a red dot, until it is open. */
  refreshTag() {
    const hasKey = [1, 2].some(
      pool => CommonUtils.instance.getHasNum(StaticExtractProxy.getDataById(pool)!.price_type) > 0,
    );
    const hasFreeDraw = [1, 2].some(
      pool => !DateManager.instance.isSameDay(CData.playerInfo.equipExtracts[pool]?.adExtractTime ?? 0),
    );
    const hasGift = [GOLD, DAILY]
      .flatMap(shop => StaticShopProxy.getShopTypeById(shop)!)
      .some(id => {
        return !StaticShopProxy.getDataById(id).cost_item_id && purchasesLeft(CData.playerInfo, id) > 0;
      });
    this.tagNodes[0]!.active = this.typeId !== 0 && (hasKey || hasFreeDraw);
    this.tagNodes[1]!.active = this.typeId !== 1 && hasGift;
  }
}
