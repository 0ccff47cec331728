import type { ByteDanceRuntime } from "../../net/platform/ByteDanceGame.ts";
import { MiniGameStandIn } from "./MiniGameStandIn.ts";

/** ByteDance, which reports a payment in two steps. */
export class ByteDanceStandIn extends MiniGameStandIn {
  readonly buildType = 3;
  readonly questions = ["login", "names", "payment", "advertisement"] as const;
  private shown = (_from: { location?: string }) => {};

  readonly objects = {
    tt: this.overhear({
      ...this.common,
      getLaunchOptionsSync: () => ({}),
      onShow: shown => {
        this.shown = shown;
      },
      login: ({ success, fail }) =>
        this.answer("login", {
          ok: () => success({ code: "c", anonymousCode: "a" }),
          refused: () => fail({ anonymousCode: "a" }),
        }),
      getUserInfo: ({ success }) => {
        const call = (nickName: string) => () => success?.({ userInfo: { nickName } });
        this.answer("names", { fit: call("小明"), unfit: call("<b>小明</b>") });
      },
      openCustomerServiceConversation() {},
      checkScene: ({ success }) => success?.({ isExist: true }),
      navigateToScene: () => this.later(this.acts["come in by the side bar"]),
      reportAnalytics() {},
      requestGamePayment: ({ buyQuantity, success, fail, complete }) =>
        this.answer("payment", {
          paid: () => {
            success?.({});
            complete({ data: { out_order_no: "paid-1", timestamp: 1 } });
            this.paid(Number(buyQuantity) / 10);
          },
          cancelled: () => {
            fail?.({ errMsg: "requestGamePayment:fail cancel" });
            complete({});
          },
        }),
      restartMiniProgramSync: () => this.restart(),
    } satisfies ByteDanceRuntime & { getLaunchOptionsSync(): object } as ByteDanceRuntime),
  };
  override readonly acts = {
    "come back": () => this.shown({}),
    "come in by the side bar": () => this.shown({ location: "sidebar_card" }),
  };

  override services() {
    return { ...super.services(), "/payclient/tiktok": '{"ret":0}', "/version/tiktok": "" };
  }
}
