import { storage } from "#engine";
import { StaticPayProxy } from "../config/accessors/StaticPayProxy.ts";
import { MonthCard } from "../config/shop/MonthCard.ts";
import type { PayRow } from "../config/shop/st_pay.ts";
import { DateManager } from "../core/DateManager.ts";
import { GameConfig } from "../core/GameConfig.ts";
import { type Action, runAction } from "../core/Handler.ts";
import { host } from "../core/host.ts";
import { log } from "../core/log.ts";
import { shell } from "../core/Shell.ts";
import { CData } from "../state/CData.ts";
import { ModuleUnLockHelper } from "../state/ModuleUnLockHelper.ts";
import { hasLastingRight } from "../state/rules/monthCards.ts";
import { Feature } from "../state/rules/unlocks.ts";
import { HttpUtil, readAnswer } from "./HttpUtil.ts";

/** In the storage: when the player was last told that a month card spares the advertisements. */
export const LAST_TIP = "lastAdTime";

const failed = "充值失败，请稍后再试";

/** Once a day, and never in a battle. */
const isTipDue = () =>
  !CData.isBattle &&
  ModuleUnLockHelper.isUnLock(Feature.MONTH_CARDS) &&
  !DateManager.instance.isSameDay(Number(storage.get(LAST_TIP)));

/** What the game offers through the runtime that it lives in, and how it makes do in a plain browser. */
export class WxManager {
  static readonly inst = new WxManager();
  private isPaying = false;

  /** Buys a recharge tier, in the way of the place that the game runs in. The tickets come by push. */
  doBuyDiamond(quantity: number, payConfigId: number) {
    log("doBuyDiamond:", quantity, payConfigId);
    if (this.isPaying) return;
    this.isPaying = true;
    shell.showLoading();
    const runtime = host.bytedance ?? host.wechat ?? host.android ?? host.aggregator;
    const tier = StaticPayProxy.getDataById(payConfigId);
    const userId = CData.sAuthVerify?.userId ?? "";
    if (!runtime) return this.payWithoutMoney(userId, tier);
    const ordered = async (isOrdered: boolean, answer?: string) => {
      shell.hideLoading();
      const { orderno } = readAnswer<{ orderno: string }>(answer);
      try {
        if (isOrdered && orderno) await runtime.pay({ id: orderno, tier });
        else shell.showMsgLabel(failed);
      } finally {
        this.isPaying = false;
      }
    };
    HttpUtil.POST(`${GameConfig.httpUrl}cporder`, { user_id: userId }, ordered, HttpUtil.patience);
  }

  /** A browser has no payment: at home and for developers the server takes the order without money. */
  private payWithoutMoney(userId: string, { name, price_cn: yuan }: PayRow) {
    const orders = `${GameConfig.httpUrl}order`;
    const answered = (goOn?: () => void) => (isAccepted: boolean, answer?: string) => {
      this.isPaying = false;
      shell.hideLoading();
      if (isAccepted) return goOn?.();
      const hasFailed = !answer || answer === "Bad Request";
      shell.showMsgLabel(hasFailed ? failed : "网页版暂不支持充值");
    };
    const pay = () => {
      if (this.isPaying) return;
      this.isPaying = true;
      shell.showLoading();
      // a browser sends it again by itself when the line breaks over the answer: the number tells that it is the same
      const order = `userId=${encodeURIComponent(userId)}&yuan=${yuan}&number=${Date.now()}`;
      HttpUtil.POST(`${orders}?${order}`, {}, answered(), HttpUtil.patience);
    };
    const question = `模拟支付：${yuan}元购买${name}\n不会真正扣款，是否继续？`;
    HttpUtil.GET(
      orders,
      {},
      answered(() => shell.showConfirmPanel(question, pay)),
      HttpUtil.patience,
    );
  }

  /** `ok` runs when the advertisement was watched to its end, `fail` when the player left it. */
  showRewardedAd(ok?: Action<[watched: true]>, fail?: Action) {
    const runtime = host.wechat ?? host.bytedance ?? host.android;
    if (hasLastingRight(CData.playerInfo, MonthCard.SMALL)) {
      shell.showMsgLabel("已解锁月卡，自动跳过广告", "news");
      runAction(ok, true);
    } else if (isTipDue()) shell.showTopPanel("shopPanel/ad_tips", tip => tip.updateInfo(ok, fail));
    else if (runtime) runtime.showAd(ok, fail);
    else {
      shell.hideLoading();
      shell.showVirtualAdv(() => runAction(ok, true), fail);
    }
  }
}
