import { Component, type Node, type Toggle, type ToggleGroup } from "#engine";
import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import gacha from "./ShopGacha.prefab.tsx";
import gift from "./ShopGift.prefab.tsx";
import pay from "./ShopPay.prefab.tsx";
import star from "./ShopStar.prefab.tsx";

const STAR_SHOP = 40;
const [GOLD, DAILY] = [2, 3];

/** The shop: its awning is the row of tabs, and each tab's panel is made when it is first shown. */
export class ShopPanel extends Component {
  tabs!: ToggleGroup;
  switchNode!: Node[];
  toggleNodes!: Toggle[];
  tagNodes!: Node[];
  contentNode!: Node;
  prefabs = [gacha, gift, pay, star];
  panels: Node[] = [];
  typeId = 0;

  override onLoad() {
    this.switchNode[3]!.active = ModuleUnLockHelper.isUnLock(STAR_SHOP);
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

  updataInfo() {
    const { typeId, panels } = this;
    panels[typeId] ??= this.contentNode.add(this.prefabs[typeId]!.create());
    panels.forEach((panel, i) => {
      panel.active = i === typeId;
    });
    this.toggleNodes[typeId]!.isChecked = true;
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
        const { cost_item_id, limit_arg } = StaticShopProxy.getDataById(id)!;
        return !cost_item_id && UITool.todayShopBuyTime(id) < limit_arg;
      });
    this.tagNodes[0]!.active = this.typeId !== 0 && (hasKey || hasFreeDraw);
    this.tagNodes[1]!.active = this.typeId !== 1 && hasGift;
  }
}
