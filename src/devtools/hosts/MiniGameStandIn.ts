import type { Runtime } from "../../net/platform/MiniGame.ts";
import { StandIn } from "./StandIn.ts";

/** What WeChat and ByteDance have in common. */
export abstract class MiniGameStandIn extends StandIn {
  /** The player has finished typing on the runtime's keyboard. */
  typed = (_text: string) => {};
  /** An advertisement was closed. Old runtimes don't say whether it was watched. */
  adClosed = (_result?: { isEnded?: boolean }) => {};

  protected readonly common: Runtime = {
    getSystemInfoSync: () => ({ platform: "android" }),
    createRewardedVideoAd: () =>
      this.overhear({
        load: async () => this.failIf("none there"),
        show: async () => {
          this.failIf("none there", "can't be shown");
          this.answer("advertisement", {
            watched: () => this.adClosed({ isEnded: true }),
            "left early": () => this.adClosed({ isEnded: false }),
          });
        },
        onClose: (closed: (result?: { isEnded?: boolean }) => void) => {
          this.adClosed = closed;
        },
        onError() {},
      }),
    setClipboardData: ({ success }) => success?.({}),
    onKeyboardComplete: heard => {
      this.typed = value => heard({ value });
    },
    offKeyboardComplete: () => {
      this.typed = () => {};
    },
  };

  private failIf(...problems: string[]) {
    if (problems.includes(this.answers.advertisement)) throw new Error(this.answers.advertisement);
  }
}
