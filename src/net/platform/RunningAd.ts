import { after } from "#engine";
import { AudioManager } from "../../core/AudioManager.ts";
import { type Action, runAction } from "../../core/Handler.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { GameCmd } from "../../proto/GameCmd.ts";
import { CNet } from "../CNet.ts";

type Watched = Action<[watched: true]>;

/** Seconds between two looks whether the session is back. */
const adRetry = 0.3;

/** A host's advertisement, behind which the game waits in silence. It is rewarded once, whatever the host reports. */
export class RunningAd {
  private rewardAdSucessHandler?: Watched;
  private rewardAdFailHandler?: Action;

  begin(ok?: Watched, fail?: Action) {
    GameMainManager.instance.showLoading();
    AudioManager.inst.pause();
    this.rewardAdSucessHandler = ok;
    this.rewardAdFailHandler = fail;
  }

  /** Nobody waits for it any more. Returns whom to tell how it went. */
  end() {
    GameMainManager.instance.hideLoading();
    AudioManager.inst.resume();
    const handlers = { ok: this.rewardAdSucessHandler, fail: this.rewardAdFailHandler };
    this.rewardAdSucessHandler = this.rewardAdFailHandler = undefined;
    return handlers;
  }

  watched() {
    getAdSucess(this.end().ok);
  }
  left() {
    runAction(this.end().fail);
  }
}

/** The reward is asked for once the session is back: it may have been lost behind the advertisement. */
function getAdSucess(ok?: Watched) {
  const isBack = CNet.isConnect && CNet._socketClient?.isOpen && !CNet.isAwaited(GameCmd.ReconnectCmd);
  if (isBack) runAction(ok, true);
  else after(adRetry, () => getAdSucess(ok));
}
