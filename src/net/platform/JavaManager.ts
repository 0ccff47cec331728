import { after } from "#engine";
import { type Action, runAction } from "../../core/Handler.ts";
import type { Android, Order, UpdateScene } from "../../core/host.ts";
import { log } from "../../core/log.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { CNet } from "../CNet.ts";
import { HeartBeatManger } from "../HeartBeatManger.ts";
import { readAnswer } from "../HttpUtil.ts";
import { type AssetsManager, HotUpdate } from "./HotUpdate.ts";
import { RunningAd } from "./RunningAd.ts";

/** What the Android app puts into its page as `quarnelApp`, before the game starts. */
export interface AndroidApp {
  isInitSDK(): boolean;
  send(message: "login" | "initAD" | "pay" | "uploadRoleInfo" | "copy", text?: string): void;
  restart(): void;
  end(): void;
  readonly files: AssetsManager;
}

/** The game's side of the Android app, which calls the methods of `JavaManager.inst` by their names. */
export class JavaManager implements Android {
  private static instance?: JavaManager;

  static get inst() {
    log(JavaManager.instance ? "JavaManager instance already exists" : "Creating new JavaManager instance");
    JavaManager.instance ??= new JavaManager();
    Object.assign(globalThis, { JavaManager });
    return JavaManager.instance;
  }

  isAd = false;
  loginData = "";
  private ad = new RunningAd();
  private scene?: UpdateScene;
  private update?: HotUpdate;
  private loggedIn?: (user: { userId: string; token: string }) => void;

  private get app() {
    return (globalThis as unknown as { quarnelApp: AndroidApp }).quarnelApp;
  }

  isInitSDK() {
    return this.app.isInitSDK();
  }
  restart() {
    this.app.restart();
  }
  copy(text: string) {
    this.app.send("copy", text);
  }

  // ---- Logging in

  /** The app asks for it too. */
  hotUpdate(scene = this.scene) {
    log("hotUpdate....");
    this.scene = scene;
    this.update ??= new HotUpdate(this.app.files, {
      progress: part => this.scene?.setProgressBar(part, 2),
      ready: () => {
        this.scene?.upToDate();
        this.app.send("login");
      },
      restart: () => this.restart(),
      exitGame: () => this.app.end(),
    });
    this.update.checkUpdate();
    return this.update.getVersion();
  }

  onLogin(done: (user: { userId: string; token: string }) => void) {
    this.loggedIn = done;
  }

  tapLoginCallBack(loginData: string) {
    this.loginData = loginData;
    this.sendLoginData();
  }

  sendLoginData() {
    const { userId, token } = readAnswer<{ userId: string; token: string }>(this.loginData);
    if (!userId || !token) return console.error("JSON parse error:", this.loginData.length);
    log("Parsed Data:", userId); // never the token
    this.loggedIn?.({ userId: String(userId), token: String(token) });
  }

  tapReLogin() {
    log("tapReLogin");
    shell.showLoading();
    if (CData.isLogin) HeartBeatManger.instance.reOpenGame();
    after(1, CNet.reload);
  }

  playerArrived() {
    if (CData.isNewPlayer) this.tapUploadRoleInfo(true);
    this.tapUploadRoleInfo(false);
  }

  /** Tells the app who plays. It wants all values as texts, and the record as a text of its own. */
  tapUploadRoleInfo(isCreateRole: boolean) {
    const { name, ticket, level, createTime } = CData.playerInfo.player;
    const roleInfo = {
      serverID: "1",
      serverName: "服务器1",
      gameRoleName: name,
      gameRoleID: String(CData.loginInfo?.playerId),
      gameBalance: String(ticket),
      vipLevel: "0",
      gameUserLevel: String(level),
      partyName: "无",
      roleCreateTime: String(createTime),
      partyId: "0",
      gameRoleGender: "男",
      gameRolePower: "0",
      partyRoleId: "0",
      partyRoleName: "0",
      professionId: "0",
      profession: "0",
      friendlist: "无",
      gameRoleBalance: "0",
      gameRoleLevel: "0",
    };
    this.app.send("uploadRoleInfo", JSON.stringify({ isCreateRole, roleInfo: JSON.stringify(roleInfo) }));
  }

  // ---- Paying

  pay({ id, tier }: Order) {
    const { config_id, name, desc, price_cn } = tier;
    const order = {
      cpOrderID: id,
      goodsName: name,
      count: 10 * price_cn,
      amount: price_cn,
      goodsID: String(config_id),
      goodsDesc: desc,
      price: price_cn,
      extrasParams: String(config_id),
    };
    this.app.send("pay", JSON.stringify(order));
  }

  // ---- Advertisements: the app answers each with one of the three calls below

  showAd(ok?: Action<[watched: true]>, fail?: Action) {
    this.tapShowAd(ok, fail);
  }

  tapShowAd(ok?: Action<[watched: true]>, fail?: Action) {
    this.ad.begin(ok, fail);
    this.isAd = true;
    this.app.send("initAD");
  }

  tapRewardAdCallBack() {
    this.isAd = false;
    this.ad.watched();
  }

  AdPayFail() {
    this.isAd = false;
    this.ad.left();
  }

  /** The app has none: the game plays its own. */
  playVirtualAd() {
    this.isAd = false;
    const { ok, fail } = this.ad.end();
    shell.showVirtualAdv(() => runAction(ok, true), fail);
  }
}
