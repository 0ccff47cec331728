import { StaticShopProxy } from "../config/accessors/StaticShopProxy.ts";
import { DateManager } from "../core/DateManager.ts";
import { GameConfig } from "../core/GameConfig.ts";
import { Text_ch } from "../core/Text_ch.ts";
import { CData } from "./CData.ts";
import { isForSale, Period, purchasesLeft } from "./rules/shop.ts";
import { isReleased, isUnlocked } from "./rules/unlocks.ts";

/** For goods that are sold so many times in a season of the element tower, others say "每期限购". */
const labels = [...Text_ch.Shop_Limit_Texts.slice(0, -1), "赛季剩余"];

/** What is open to the player: features and goods. */
export class ModuleUnLockHelper {
  static isUnLock(feature: number) {
    return isUnlocked(CData.playerInfo, feature, GameConfig.isDev);
  }

  /** Whether the game has a feature, be it open or not. */
  static isShow(feature: number) {
    return isReleased(feature, GameConfig.isDev);
  }

  /** Whether a feature is open, and has been for no more than some hours, counted in calendar days. */
  static isUnLockDiffDay(feature: number, hours: number) {
    if (!ModuleUnLockHelper.isUnLock(feature)) return false;
    return DateManager.instance.getDayDiffTimes(CData.playerInfo.unlocks[feature].unlockTime) <= hours / 24;
  }

  static isUnLockShop(goods: number) {
    return isForSale(CData.playerInfo, goods, GameConfig.isDev);
  }

  /** How many of some goods can still be bought, and over what time that is counted. Nothing where nobody counts. */
  static shopBuyLimit(goods: number): [left: number | undefined, label: string] {
    const { limit } = StaticShopProxy.getDataById(goods);
    return limit === Period.NONE ? [undefined, ""] : [purchasesLeft(CData.playerInfo, goods), labels[limit - 1]];
  }
}
