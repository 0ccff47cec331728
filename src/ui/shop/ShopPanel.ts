import { Component, type Node, type Toggle, type ToggleGroup } from "#engine";
import { Pages } from "../../blocks/index.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { MonthHelper } from "../../state/MonthHelper.ts";
import { hasFreeGoods, hasSupplyBox } from "../../state/rules/shop.ts";
import { Feature } from "../../state/rules/unlocks.ts";

const paths = ["shopPanel/shopGacha", "shopPanel/shopGift", "shopPanel/shopPay", "shopPanel/shopStar"] as const;
const [DRAWS, GIFTS, RECHARGE, STARS] = [0, 1, 2, 3] as const;
/** The pages that jumps ask for: by the plus of the diamonds, of the gold, of the tickets. */
const jumps: Record<number, number> = { 0: DRAWS, 4: GIFTS, 5: GIFTS, 6: RECHARGE };

/** What may light the dots on the tabs. */
const events = [
  GameEvent.SHOP_GOLD_UPDATE,
  GameEvent.SHOP_EQUIP_UPDATE,
  GameEvent.SHOP_DALIY_UPDATE,
  GameEvent.SHOP_DIAMOND_UPDATE,
  GameEvent.PROP_UPDATE,
  GameEvent.SWICTH_PANEL,
] as const;

/** The shop: its awning is the row of tabs. Each tab's page is made when it is first shown, and looks anew whenever it is. */
export class ShopPanel extends Component {
  tabs!: ToggleGroup;
  switchNode!: Node[];
  toggleNodes!: Toggle[];
  tagNodes!: Node[];
  contentNode!: Node;
  private pages!: Pages;
  typeId: number = DRAWS;

  override onLoad() {
    this.pages = new Pages(this.contentNode, paths);
    this.switchNode[RECHARGE].active = MonthHelper.isShowPay();
    this.switchNode[STARS].active = ModuleUnLockHelper.isUnLock(Feature.STAR_SHOP);
    this.tabs.onCheck = (_, index) => this.switchClick(index);
  }

  override onEnable() {
    for (const event of events) FEvent.inst.on(event, this.refreshTag, this);
    this.updataInfo();
  }
  override onDisable() {
    for (const event of events) FEvent.inst.off(event, this.refreshTag, this);
  }

  switchClick(index: number) {
    if (index === this.typeId) return;
    this.typeId = index;
    this.updataInfo();
  }

  goShop(code = 0) {
    this.nextFrame(() => {
      const page = jumps[code];
      if (page !== undefined && (page !== RECHARGE || MonthHelper.isShowPay())) this.switchClick(page);
    });
  }

  updataInfo() {
    this.pages.show(this.typeId);
    this.toggleNodes[this.typeId].isChecked = true;
    this.refreshTag();
  }

  /** A tab whose goods wait for nothing but a tap wears a red dot, until it is open. */
  refreshTag() {
    this.tagNodes[DRAWS].active = this.typeId !== DRAWS && hasSupplyBox(CData.playerInfo);
    this.tagNodes[GIFTS].active = this.typeId !== GIFTS && hasFreeGoods(CData.playerInfo);
  }
}
