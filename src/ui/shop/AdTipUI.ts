import { Component, type Skeleton, storage } from "#engine";
import { showHero } from "../../cells/figures.ts";
import type { Action } from "../../core/Handler.ts";
import { shell } from "../../core/Shell.ts";
import { LAST_TIP, WxManager } from "../../net/WxManager.ts";
import { now } from "../../state/clock.ts";

/** Once a day, before an advertisement: the month card would spare it for good. */
export class AdTipUI extends Component {
  holder!: Skeleton;
  successHandler?: Action<[watched: true]>;
  failHandler?: Action;

  override onLoad() {
    showHero(this.holder, 6001);
    storage.set(LAST_TIP, String(now()));
  }

  updateInfo(ok?: Action<[watched: true]>, fail?: Action) {
    this.successHandler = ok;
    this.failHandler = fail;
  }

  watchClick() {
    this.node.destroy();
    WxManager.inst.showRewardedAd(this.successHandler, this.failHandler);
  }

  jumpClick() {
    shell.showMonthCards();
  }
}
