import type { Action } from "../../core/Handler.ts";
import { log } from "../../core/log.ts";
import { shell } from "../../core/Shell.ts";
import { RunningAd } from "./RunningAd.ts";

/** How the runtimes answer. */
export interface Answer<T = unknown> {
  success?(result: T): void;
  fail?(error: { errMsg: string }): void;
}

/** What both mini-game runtimes offer under the same names. */
export interface Runtime {
  getSystemInfoSync(): { platform: string };
  createRewardedVideoAd(unit: { adUnitId: string; progressTip: boolean }): RewardedAd;
  setClipboardData(asked: { data: string } & Answer): void;
  onKeyboardComplete(typed: (result: { value: string }) => void): void;
  offKeyboardComplete(typed: (result: { value: string }) => void): void;
}

interface RewardedAd {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  onClose(closed: (result?: { isEnded?: boolean }) => void): void;
  onError(failed: () => void): void;
}

/** What WeChat and ByteDance have in common. */
export abstract class MiniGame<R extends Runtime> {
  readonly isIos: boolean;
  private currentRewardAd?: RewardedAd;
  private ad = new RunningAd();

  constructor(
    protected readonly runtime: R,
    private adUnitId: string,
  ) {
    this.isIos = runtime.getSystemInfoSync().platform === "ios";
  }

  onTyped(typed: (text: string) => void) {
    const heard = ({ value }: { value: string }) => typed(value);
    this.runtime.onKeyboardComplete(heard);
    return () => this.runtime.offKeyboardComplete(heard);
  }

  // ---- Advertisements

  protected initRewardAd() {
    if (this.currentRewardAd) return;
    this.currentRewardAd = this.runtime.createRewardedVideoAd({ adUnitId: this.adUnitId, progressTip: true });
    this.currentRewardAd.onClose(result => this.onRewardedAdClose(result));
    this.currentRewardAd.onError(() => {}); // showing or loading it fails then
  }

  async showAd(ok?: Action<[watched: true]>, fail?: Action) {
    this.initRewardAd();
    this.ad.begin(ok, fail);
    const problem = await this.play(this.currentRewardAd!);
    if (!problem) return;
    this.ad.end();
    shell.showMsgLabel(problem);
  }

  /** Returns what went wrong. */
  protected async play(ad: RewardedAd) {
    try {
      await ad.load();
    } catch {
      return "广告拉取失败";
    }
    try {
      await ad.show();
    } catch {
      log("onshow fail!");
      return "广告显示失败";
    }
    return undefined;
  }

  private onRewardedAdClose(result?: { isEnded?: boolean }) {
    if (!result || result.isEnded) this.ad.watched();
    else this.ad.left();
  }
}
