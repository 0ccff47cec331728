import type { Order, WeChat } from "../../core/host.ts";
import { log } from "../../core/log.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { settings } from "../../core/settings.ts";
import { CData } from "../../state/CData.ts";
import { CNet } from "../CNet.ts";
import { type Answer, MiniGame, type Runtime } from "./MiniGame.ts";

interface User {
  uid: string;
  token: string;
  openId: string;
  sessionKey: string;
}
type Query = { readonly [name: string]: string };
interface Share {
  title: string;
  imageUrlId: string;
  imageUrl: string;
  query: string;
}

/** The runtime's own object. */
export interface WeChatRuntime extends Runtime {
  getAccountInfoSync(): { miniProgram: { envVersion: string } };
  getLaunchOptionsSync(): { query: Query };
  getUpdateManager(): { onUpdateReady(ready: () => void): void; applyUpdate(): void };
  showModal(asked: { title: string; content: string } & Answer<{ confirm: boolean }>): void;
  onShow(shown: (result: { query?: Query }) => void): void;
  onHide(hidden: () => void): void;
  onMemoryWarning(warned: () => void): void;
  triggerGC(): void;
  showShareMenu(asked: object): void;
  onShareAppMessage(share: () => Share): void;
  requirePrivacyAuthorize(asked: Answer): void;
  restartMiniProgram(asked: object): void;
}

/** The aggregator's object, through which WeChat players log in and pay. */
export interface Aggregation {
  host: string;
  productCode: string;
  channelCode: string;
  init(productCode: string): void;
  login(done: (user?: User) => void): void;
  pay(order: object): void;
  role(info: object): void;
  checkMessage(
    text: string,
    scene: "1",
    checked: (answer?: { data?: { errcode: number; result?: { suggest: string } } }) => void,
  ): void;
}

/** The player that shared the link, by its query. */
const sharer = (query?: Query) => Number(query?.playerID) || 0;

export class WeChatGame extends MiniGame<WeChatRuntime> implements WeChat {
  private aggregator = (globalThis as unknown as { QGManager: Aggregation }).QGManager;
  private isFirstShow = true;

  constructor() {
    super((globalThis as unknown as { wx: WeChatRuntime }).wx, settings.wechatAd);
    this.aggregator.host = settings.aggregatorHost;
    this.aggregator.init(settings.productCode);
  }

  get isRelease() {
    return this.runtime.getAccountInfoSync().miniProgram.envVersion === "release";
  }
  get launchQuery() {
    return this.runtime.getLaunchOptionsSync().query;
  }
  restart() {
    this.runtime.restartMiniProgram({});
  }
  copy(data: string, copied: () => void) {
    this.runtime.setClipboardData({ data, success: copied });
  }
  askPrivacy(agreed: () => void) {
    this.runtime.requirePrivacyAuthorize({ success: agreed });
  }
  collectGarbage() {
    if (this.isIos) this.runtime.triggerGC();
  }

  // ---- The launch, and coming back

  launched() {
    this.checkUpdate();
    CData.wxSharedPlayerID = sharer(this.launchQuery);
    this.runtime.onShow(result => this.onWxinGameShow(result));
    this.runtime.onHide(() => log("onWxinGameHide"));
    this.runtime.onMemoryWarning(() => {
      log("onMemoryWarningReceive");
      this.runtime.triggerGC();
    });
    this.runtime.showShareMenu({});
    this.runtime.onShareAppMessage(() => this.invitation());
  }

  private checkUpdate() {
    const updates = this.runtime.getUpdateManager();
    const asked = { title: "更新提示", content: "新版本已经准备好，是否重启应用？" };
    updates.onUpdateReady(() =>
      this.runtime.showModal({ ...asked, success: ({ confirm }) => confirm && updates.applyUpdate() }),
    );
  }

  private onWxinGameShow({ query }: { query?: Query }) {
    log("onWxinGameShow");
    if (this.isFirstShow) CData.wxSharedPlayerID = sharer(query);
    else if (!CNet.isConnect) CNet.reConnect();
    this.isFirstShow = false;
    GameMainManager.instance.resetBgMusic();
  }

  /** Whoever starts the game from it is counted as a friend of this player's. */
  private invitation(): Share {
    const { id, url } = settings.shareImage;
    const query = `playerID=${CData.loginInfo?.playerId ?? -1}`;
    return { title: "点开即玩，无需下载", imageUrlId: id, imageUrl: url, query };
  }

  // ---- Through the aggregator

  login(done: (user?: User) => void) {
    this.aggregator.login(done);
  }

  checkText(text: string, checked: (isFit: boolean) => void) {
    this.aggregator.checkMessage(text, "1", answer => {
      const { errcode, result } = answer?.data ?? {};
      checked(errcode === 0 && result?.suggest === "pass");
    });
  }

  playerArrived() {
    this.initRewardAd();
    const { name, level } = CData.playerInfo.player;
    this.aggregator.role({
      userRoleId: String(CData.loginInfo?.playerId),
      userRoleName: name,
      userLevel: String(level),
      serverId: "1",
      serverName: "1",
      userRoleBalance: 1,
    });
  }

  pay({ id, tier }: Order) {
    const userId = CData.sAuthVerify?.userId;
    this.aggregator.pay({
      cpOrderNo: id,
      subject: tier.name,
      desc: tier.desc,
      goodsId: tier.config_id,
      amount: tier.price_cn,
      extrasParams: tier.config_id,
      userRoleId: userId,
      userRoleName: userId,
      serverId: "1",
      serverName: "1",
      userLevel: CData.playerInfo.player.level,
      callbackUrl: "",
    });
  }

  /** An advertisement is often there already. */
  protected override async play(ad: Parameters<MiniGame<WeChatRuntime>["play"]>[0]) {
    try {
      await ad.show();
      return undefined;
    } catch {
      return super.play(ad);
    }
  }
}
