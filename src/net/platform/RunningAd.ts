import { AudioManager } from "../../core/AudioManager.ts";
import { type Action, runAction } from "../../core/Handler.ts";
import { shell } from "../../core/Shell.ts";
import { CNet } from "../CNet.ts";

type Watched = Action<[watched: true]>;

/** A host's advertisement, behind which the game waits in silence. It is rewarded once, whatever the host reports. */
export class RunningAd {
  private rewardAdSucessHandler?: Watched;
  private rewardAdFailHandler?: Action;

  begin(ok?: Watched, fail?: Action) {
    shell.showLoading();
    AudioManager.inst.pause();
    this.rewardAdSucessHandler = ok;
    this.rewardAdFailHandler = fail;
  }

  /** Nobody waits for it any more. Returns whom to tell how it went. */
  end() {
    shell.hideLoading();
    AudioManager.inst.resume();
    const handlers = { ok: this.rewardAdSucessHandler, fail: this.rewardAdFailHandler };
    this.rewardAdSucessHandler = this.rewardAdFailHandler = undefined;
    return handlers;
  }

  watched() {
    const { ok } = this.end();
    CNet.whenBack(() => runAction(ok, true));
  }
  left() {
    runAction(this.end().fail);
  }
}
