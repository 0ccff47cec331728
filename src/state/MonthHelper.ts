import { GameConfig } from "../core/GameConfig.ts";
import { host } from "../core/host.ts";
import { CData } from "./CData.ts";
import { hasLastingRight, isCardActive } from "./rules/monthCards.ts";

/** The month cards: 1 the small one, 2 the big one, 3 the one for good. */
export class MonthHelper {
  static isActive(card: number) {
    return isCardActive(CData.playerInfo, card);
  }

  static isPerpetualRight(card: number) {
    return hasLastingRight(CData.playerInfo, card);
  }

  /** Whether this host lets the game sell anything. */
  static isShowPay() {
    return !host.bytedance?.isIos && !(host.wechat?.isIos && GameConfig.isIosWxForCheck);
  }
}
