import { type Node, soundFile, stage } from "#engine";
import { AudioManager, type SoundContext } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import type { ClubButton, Order, WeChat } from "../../core/host.ts";
import { log } from "../../core/log.ts";
import { shell } from "../../core/Shell.ts";
import { settings } from "../../core/settings.ts";
import { Platform } from "../../proto/gen/pro_platform_pb.ts";
import { CData } from "../../state/CData.ts";
import { visitGameClub } from "../../state/changes/platform.ts";
import { ask } from "../ask.ts";
import { CNet } from "../CNet.ts";
import { HttpUtil, readAnswer } from "../HttpUtil.ts";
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
  setMessageToFriendQuery(asked: { shareMessageToFriendScene: 1; query: string }): void;
  shareAppMessage(share: Share): void;
  createGameClubButton(look: {
    type: string;
    text: string;
    icon: string;
    style: object;
  }): ClubButton & { onTap(tapped: () => void): void };
  getGameClubData(asked: { dataTypeList: { type: number }[] } & Answer<{ encryptedData: string; iv: string }>): void;
  requirePrivacyAuthorize(asked: Answer): void;
  restartMiniProgram(asked: object): void;
  createInnerAudioContext(made: { useWebAudioImplement: boolean }): SoundContext & { src: string };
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
  /** The player has left for the game club. */
  private isWxChatClub = false;
  private session_id = "";

  constructor() {
    super((globalThis as unknown as { wx: WeChatRuntime }).wx, settings.wechatAd);
    this.aggregator.host = settings.aggregatorHost;
    this.aggregator.init(settings.productCode);
    AudioManager.inst.host = async (path, useWebAudioImplement) =>
      Object.assign(this.runtime.createInnerAudioContext({ useWebAudioImplement }), { src: soundFile(path) });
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
  doWxGc() {
    if (this.isIos) this.runtime.triggerGC();
  }

  // ---- The launch, and coming back

  initPlatformOpt() {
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
    shell.resetBgMusic();
    if (this.isWxChatClub) this.getWxGameClubData();
    this.isWxChatClub = false;
  }

  /** Whoever starts the game from it is counted as a friend of this player's. */
  private invitation(): Share {
    const { id, url } = settings.shareImage;
    const query = `playerID=${CData.loginInfo?.playerId ?? -1}`;
    return { title: "点开即玩，无需下载", imageUrlId: id, imageUrl: url, query };
  }

  invite() {
    this.runtime.setMessageToFriendQuery({ shareMessageToFriendScene: 1, query: "playerID" });
    this.runtime.shareAppMessage(this.invitation());
  }

  // ---- The game club

  clubButton(over: Node) {
    const type = GameConfig.isDev ? "image" : "text";
    const { left, top, width, height } = stage.onPage!(over);
    const style = { left, top, width, height };
    const button = this.runtime.createGameClubButton({ type, text: "", icon: "white", style });
    button.onTap(() => {
      FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
      this.doWxGc();
      this.isWxChatClub = true;
      button.hide();
      this.doWxGc();
    });
    return button;
  }

  /** What the player did in the club. The aggregator can read it. */
  private getWxGameClubData() {
    const failed = (text: string) => {
      shell.showMsgLabel(text);
      FEvent.emit(GameEvent.WX_CLUB_REFRESH); // the way into the club opens again
    };
    const { host, productCode, channelCode } = this.aggregator;
    this.runtime.getGameClubData({
      dataTypeList: [{ type: 1 }, { type: 4 }, { type: 8 }],
      success: ({ encryptedData: encryptData, iv }) => {
        const asked = { encryptData, sessionKey: this.session_id, productCode, channelCode, iv };
        HttpUtil.POST(`${host}/wxmini/guestDecodeData`, asked, (isRead, answer) => {
          const { dataList } = readAnswer<{ data: { dataList?: { value?: number }[] } }>(answer).data ?? {};
          if (!isRead || !dataList) return failed("获取游戏圈数据失败");
          this.visited((dataList[0]?.value ?? 0) > 0, dataList[1]?.value ?? 0);
        });
      },
      fail: ({ errMsg }) => failed(errMsg),
    });
  }

  private visited(isFollow: boolean, likeNum: number) {
    const done = { isFollow, likeNum };
    const told = () => {
      visitGameClub(CData.playerInfo, done);
      FEvent.emit(GameEvent.WX_CLUB_REFRESH);
    };
    ask(Platform.method.performWxYxq, done, told);
  }

  // ---- Through the aggregator

  login(done: (user?: User) => void) {
    this.aggregator.login(user => {
      this.session_id = user?.sessionKey ?? "";
      done(user);
    });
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
