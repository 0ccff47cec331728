import { create } from "@bufbuild/protobuf";
import { GameConfig } from "../../core/GameConfig.ts";
import type { ByteDance, Order } from "../../core/host.ts";
import { log } from "../../core/log.ts";
import { shell } from "../../core/Shell.ts";
import { settings } from "../../core/settings.ts";
import { PayDataSchema } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { HttpUtil, readAnswer } from "../HttpUtil.ts";
import { type Answer, MiniGame, type Runtime } from "./MiniGame.ts";

interface Codes {
  code?: string;
  anonymousCode: string;
}
interface Payment {
  data?: { out_order_no: string; timestamp: number };
}

/** The runtime's own object. */
export interface ByteDanceRuntime extends Runtime {
  onShow(shown: (result: { location?: string }) => void): void;
  login(asked: { force: true; success(codes: Codes): void; fail(codes: Codes): void }): void;
  getUserInfo(asked: Answer<{ userInfo: { nickName: string } }>): void;
  openCustomerServiceConversation(asked: { type: 1 }): void;
  checkScene(asked: { scene: "sidebar" } & Answer<{ isExist: boolean }>): void;
  navigateToScene(asked: { scene: "sidebar" }): void;
  reportAnalytics(event: string, data: { [name: string]: number }): void;
  requestGamePayment(asked: { [name: string]: unknown } & Answer & { complete(result: Payment): void }): void;
  restartMiniProgramSync(): void;
}

export class ByteDanceGame extends MiniGame<ByteDanceRuntime> implements ByteDance {
  constructor() {
    super((globalThis as unknown as { tt: ByteDanceRuntime }).tt, settings.bytedanceAd);
  }

  initPlatformOpt() {}
  restart() {
    this.runtime.restartMiniProgramSync();
  }
  playerArrived() {
    this.initRewardAd();
  }
  onShow(shown: (location?: string) => void) {
    this.runtime.onShow(({ location }) => shown(location));
  }
  copy(data: string, copied: () => void) {
    this.runtime.setClipboardData({ data, success: copied });
  }
  login(done: (codes: Codes) => void) {
    const refused = ({ anonymousCode }: Codes) => done({ anonymousCode });
    this.runtime.login({ force: true, success: done, fail: refused });
  }
  userInfo(done: (user?: { nickName: string }) => void) {
    this.runtime.getUserInfo({ success: ({ userInfo }) => done(userInfo), fail: () => done() });
  }
  openService() {
    this.runtime.openCustomerServiceConversation({ type: 1 });
  }
  findSideBar(found: (isThere: boolean) => void) {
    this.runtime.checkScene({ scene: "sidebar", success: ({ isExist }) => found(isExist), fail: () => found(false) });
  }
  openSideBar() {
    this.runtime.navigateToScene({ scene: "sidebar" });
  }
  reportAnalytics(event: string, data: { [name: string]: number }) {
    this.runtime.reportAnalytics(event, data);
  }

  pay({ id, tier }: Order) {
    const { config_id, price_cn } = tier;
    const extra = JSON.stringify({ user_id: CData.sAuthVerify?.userId, amount: price_cn, product_id: config_id });
    // The runtime reports success and completion apart, in any order.
    let isPaid = false;
    let payment: Payment["data"];
    const payTimes = 1 + (CData.playerInfo.pays[config_id]?.payTimes ?? 0);
    const confirm = () => {
      if (isPaid && payment) this.confirm(id, extra, payment, { configId: config_id, payTimes });
    };
    this.runtime.requestGamePayment({
      mode: "game",
      env: 0,
      currencyType: "CNY",
      platform: "android",
      buyQuantity: 10 * price_cn,
      zoneId: "1",
      customId: id,
      extraInfo: extra,
      success: () => {
        log("调用函数成功");
        isPaid = true;
        confirm();
      },
      fail: ({ errMsg }) => {
        log("调用函数失败");
        shell.showMsgLabel(errMsg);
      },
      complete: ({ data }) => {
        log("调用完成");
        payment = data;
        confirm();
      },
    });
  }

  /** Tells the order service of a payment; the tickets come by push. */
  private confirm(
    cporderno: string,
    extra: string,
    payment: NonNullable<Payment["data"]>,
    pay: { configId: number; payTimes: number },
  ) {
    const { out_order_no: orderno, timestamp } = payment;
    HttpUtil.POST(`${GameConfig.httpUrl}tiktok`, { orderno, cporderno, extra, timestamp }, (isAnswered, answer) => {
      if (!isAnswered) return;
      const { ret, msg = "充值失败，请稍后再试" } = readAnswer<{ ret: number; msg: string }>(answer);
      if (ret !== 0) return shell.showMsgLabel(msg);
      shell.showMsgLabel("购买成功", "news");
      // The push may have counted it already.
      const { pays } = CData.playerInfo;
      const counted = pays[pay.configId]?.payTimes ?? 0;
      if (counted < pay.payTimes) pays[pay.configId] = create(PayDataSchema, pay);
    });
  }
}
