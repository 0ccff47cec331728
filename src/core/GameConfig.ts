import { host } from "./host.ts";
import { log } from "./log.ts";
import { above } from "./Shell.ts";
import { settings } from "./settings.ts";

const developer = () => `${settings.developerHost}/quarnback/client/`;
const main = () => `${settings.mainHost}/payclient/`;
const second = () => `${settings.secondHost}/payclient/`;

/** What each type of build is, and where its server stands. */
const builds: { [type: number]: { httpUrl: () => string; isDev?: true; wxCurVer?: string } } = {
  1: { httpUrl: developer, isDev: true },
  2: { httpUrl: main },
  3: { httpUrl: second },
  4: { httpUrl: second }, // the aggregator's page
  5: { httpUrl: second, wxCurVer: "1.0.24" },
  6: { httpUrl: main, isDev: true, wxCurVer: "1.0.24" },
  7: { httpUrl: second }, // the Android app
};

/** What kind of build this is, and whom it talks to. Filled once, before anything is sent. */
export class GameConfig {
  static type = settings.buildType;
  static isDev = false;
  /** How the player logs in: 0 by the form, 2 WeChat, 3 ByteDance, 5 the aggregator's page, 7 the Android app. */
  static platform = 0;

  static httpUrl = second();
  static gateWay = `${second()}gate`;
  /** The gateway's last answer. */
  static wsIp = `${settings.secondHost.replace(/^http/, "ws")}/wss`;
  static juheLogin = `${main()}jh_login`;
  /** Where crash reports go; empty for nowhere. */
  static dsn = settings.crashReports;

  static readonly designwidth = 720;
  static readonly designheight = 1280;
  static readonly showVersion = "1.0.241";
  /** Compared with what the shops are reviewing. */
  static wxCurVer = "1.0.53";
  /** Apple reviews the WeChat build: it offers no purchases. */
  static isIosWxForCheck = false;
  /** ByteDance reviews its build: it shows no mail. */
  static isDYCheck = false;

  static init() {
    const build = builds[GameConfig.type];
    if (!build) return;
    GameConfig.isDev = build.isDev === true;
    GameConfig.httpUrl = build.httpUrl();
    GameConfig.gateWay = `${GameConfig.httpUrl}gate`;
    GameConfig.wxCurVer = build.wxCurVer ?? GameConfig.wxCurVer;
    if (GameConfig.type === 1) GameConfig.dsn = settings.developerCrashReports;
    if (GameConfig.type === 4) {
      GameConfig.juheLogin = `${second()}jh_login`;
      host.aggregator?.initSDK();
      GameConfig.getUrlParams();
    }
  }

  /** Who plays, as the aggregator's page puts it into the address. */
  static getUrlParams() {
    const query = new URLSearchParams(globalThis.location?.search);
    const get = (name: string) => query.get(name) ?? undefined;
    const CData = above.CData!;
    CData.user_id = Number(get("user_id") ?? -1);
    CData.sign = get("sign");
    CData.email = get("email");
    CData.icon = get("icon");
    CData.nickname = get("nickname");
    CData.channelExt = get("channelExt");
    CData.game_appid = get("game_appid");
    CData.new_time = get("new_time");
    CData.loginplatform2cp = get("loginplatform2cp");
    CData.sdklogindomain = get("sdklogindomain");
    CData.sdkloginmodel = get("sdkloginmodel");
    log("login Info:", CData.user_id, CData.nickname); // never the signature or the mail address
  }
}
