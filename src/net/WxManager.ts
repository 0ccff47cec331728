import { type Action, runAction } from "../core/Handler.ts";
import { host } from "../core/host.ts";
import { GameMainManager } from "../core/Shell.ts";
import { CData } from "../state/CData.ts";
import { hasLastingRight } from "../state/rules/monthCards.ts";

/** The first month card; who ever bought it sees no advertisements. */
const basicCard = 1;

/** What the game offers through the runtime that it lives in, and how it makes do in a plain browser. */
export class WxManager {
  static readonly inst = new WxManager();

  /** `ok` runs when the advertisement was watched to its end, `fail` when the player left it. */
  showRewardedAd(ok?: Action<[watched: true]>, fail?: Action) {
    const runtime = host.wechat ?? host.bytedance ?? host.android;
    if (hasLastingRight(CData.playerInfo, basicCard)) {
      GameMainManager.instance.showMsgLabel("已解锁月卡，自动跳过广告");
      runAction(ok, true);
    } else if (runtime) runtime.showAd(ok, fail);
    else {
      GameMainManager.instance.hideLoading();
      GameMainManager.instance.showVirtualAdv(() => runAction(ok, true), fail);
    }
  }
}
