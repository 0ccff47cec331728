import type { AggregatorSDK } from "../../net/platform/AggregatorPage.ts";
import { StandIn } from "./StandIn.ts";

/** The channel aggregator's page around the game. */
export class AggregatorStandIn extends StandIn {
  readonly buildType = 4;
  readonly questions = ["login", "payment"] as const;
  /** Who plays. */
  override readonly query = { user_id: "12", game_appid: "g", channelExt: "a&b", sdkloginmodel: "m", sign: "s" };

  readonly objects = {
    aggregatorSDK: this.overhear<AggregatorSDK>({
      initSDK() {},
      h5paySdk: (order, answered) =>
        this.answer("payment", {
          paid: () => {
            answered({ code: 1 });
            this.paid((order as { amount: number }).amount / 100);
          },
          cancelled: () => answered({ code: 0 }),
        }),
      jointCreateRole() {},
    }),
  };

  override services() {
    return {
      ...super.services(),
      "/payclient/jh_login": this.answers.login === "ok" ? "success" : "fail",
      "/payclient/cpsign": "0123456789abcdef0123456789abcdef",
    };
  }
}
