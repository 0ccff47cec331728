import { storage } from "#engine";
import { DateManager } from "../core/DateManager.ts";
import { type Action, runAction } from "../core/Handler.ts";
import { host } from "../core/host.ts";
import { GameMainManager } from "../core/Shell.ts";
import { CData } from "../state/CData.ts";
import { ModuleUnLockHelper } from "../state/ModuleUnLockHelper.ts";
import { hasLastingRight } from "../state/rules/monthCards.ts";
import { Feature } from "../state/rules/unlocks.ts";

/** The first month card; who ever bought it sees no advertisements. */
const basicCard = 1;

/** In the storage: when the player was last told that a month card spares the advertisements. */
export const LAST_TIP = "lastAdTime";

/** Once a day, and never in a battle. */
const isTipDue = () =>
  !CData.isBattle &&
  ModuleUnLockHelper.isUnLock(Feature.MONTH_CARDS) &&
  !DateManager.instance.isSameDay(Number(storage.get(LAST_TIP)));

/** What the game offers through the runtime that it lives in, and how it makes do in a plain browser. */
export class WxManager {
  static readonly inst = new WxManager();

  /** `ok` runs when the advertisement was watched to its end, `fail` when the player left it. */
  showRewardedAd(ok?: Action<[watched: true]>, fail?: Action) {
    const runtime = host.wechat ?? host.bytedance ?? host.android;
    if (hasLastingRight(CData.playerInfo, basicCard)) {
      GameMainManager.instance.showMsgLabel("已解锁月卡，自动跳过广告");
      runAction(ok, true);
    } else if (isTipDue()) GameMainManager.instance.showTopPanel("shopPanel/ad_tips", tip => tip.updateInfo(ok, fail));
    else if (runtime) runtime.showAd(ok, fail);
    else {
      GameMainManager.instance.hideLoading();
      GameMainManager.instance.showVirtualAdv(() => runAction(ok, true), fail);
    }
  }
}
