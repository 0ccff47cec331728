import type { MonthCard } from "../config/shop/MonthCard.ts";
import { GameConfig } from "../core/GameConfig.ts";
import { host } from "../core/host.ts";
import { CData } from "./CData.ts";
import { hasLastingRight, isCardActive } from "./rules/monthCards.ts";

/** What the player holds of month cards. */
export class MonthHelper {
  static isActive(card: MonthCard) {
    return isCardActive(CData.playerInfo, card);
  }

  static isPerpetualRight(card: MonthCard) {
    return hasLastingRight(CData.playerInfo, card);
  }

  /** Whether this host lets the game sell anything. */
  static isShowPay() {
    return !host.bytedance?.isIos && !(host.wechat?.isIos && GameConfig.isIosWxForCheck);
  }
}
