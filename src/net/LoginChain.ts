import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { storage } from "#engine";
import { DateManager } from "../core/DateManager.ts";
import { FEvent } from "../core/FEvent.ts";
import { GameConfig } from "../core/GameConfig.ts";
import { host } from "../core/host.ts";
import { shell } from "../core/Shell.ts";
import { StringUtil } from "../core/StringUtil.ts";
import { settings } from "../core/settings.ts";
import { Text_ch } from "../core/Text_ch.ts";
import { ErrInfo } from "../proto/ErrInfo.ts";
import { GameCmd } from "../proto/GameCmd.ts";
import { StageType } from "../proto/gen/common_pb.ts";
import { Auth, type CAuthVerifySchema } from "../proto/gen/pro_auth_pb.ts";
import { Login, type SLogin, SLoginSchema } from "../proto/gen/pro_login_pb.ts";
import { Account } from "../proto/gen/pro_player_pb.ts";
import { Stage } from "../proto/gen/pro_stage_pb.ts";
import { CData } from "../state/CData.ts";
import { beginBattle } from "../state/changes/battles.ts";
import { complete } from "../state/PlayerRecord.ts";
import { CNet } from "./CNet.ts";
import { errorReport } from "./errorReport.ts";
import { battle_md5, tb_md5 } from "./fingerprints.ts";
import { HttpUtil } from "./HttpUtil.ts";
import type { PackageIn } from "./PackageIn.ts";
import { PackageOut } from "./PackageOut.ts";
import { isJustRenewed, whoWasPlaying } from "./renewal.ts";

type Credentials = MessageInitShape<typeof CAuthVerifySchema>;

/** Where a player types an account, in a plain browser. Other places log in by themselves and hide it. */
export interface LoginForm {
  show(): void;
  hide(): void;
  /** Tells why the player isn't in. */
  refused(reason: string): void;
}

const steps = [GameCmd.AuthVerifyCmd, GameCmd.LoginCmd, GameCmd.CreatePlayerCmd, GameCmd.PlayerInfoCmd];

/** The first steps of the tutorial: the player is there, the first battle has begun. */
const guideSteps = { arrived: 1000001, fighting: 1000002 };

/** Why a server lets nobody in this way. */
const noSuchPlatform = "本服务器没有开通该平台的登录，请选择网页登录";
const tooFarAway = "无法从这里登录。请在运行服务器的电脑上，或它允许的局域网内，打开服务器启动时显示的地址";

/** In the storage: who has logged in by the form. */
export const LAST_ACCOUNT = "account";

/** What the start screen says about its progress. */
const say = (text: string) => FEvent.emit("gamemsg", text);

/**
 * Turns an open session into a player who is logged in: who are you, which player is yours (or a new one), and its
 * record. Then a known player sees the main screen, a new one goes straight into the first battle.
 */
export class LoginChain {
  /** What a new player is called; without it, like the account. */
  nickName = "";
  /** The main screens are loaded once, whatever happens to the session on the way there. */
  private isDone = false;
  /** What the form has sent. Where the line breaks before the player is in, it is sent again, once. */
  private wanted?: Credentials;

  constructor(private form: LoginForm) {
    // A connection that dropped in the first steps of a new player comes back without them: go on to the main screen.
    CNet.restored = () => this.finish();
  }

  /** A second login must not be sent into the middle of the first. */
  get isRunning() {
    return CData.isLogin || steps.some(command => CNet.isAwaited(command));
  }

  /** For every session that opens while nobody is logged in. */
  doLogin() {
    if (host.bytedance) {
      GameConfig.platform = 3;
      askReview("tiktok", isOlder => {
        GameConfig.isDYCheck = isOlder;
      });
      this.autoByteDanceLogin();
    } else if (host.wechat) {
      GameConfig.platform = 2;
      const { isIos } = host.wechat;
      askReview("ios_wx", isOlder => {
        GameConfig.isIosWxForCheck = isIos && isOlder;
      });
      this.autoQuickLogin();
    } else if (host.android) {
      GameConfig.platform = 7;
      this.form.hide();
      host.android.onLogin(user => this.recognized(user));
    } else if (GameConfig.type === 4) {
      GameConfig.platform = 5;
      this.autoJuheLogin();
    } else {
      GameConfig.platform = 0;
      this.form.show();
      if (isJustRenewed()) this.form.refused("游戏已更新，请重新登录");
      const userId = whoWasPlaying();
      const wanted = userId ? { userId } : this.wanted;
      if (wanted && !this.isRunning) this.authVerify(wanted);
      this.wanted = undefined; // a server that breaks off every login isn't asked for ever
    }
  }

  private autoQuickLogin() {
    this.form.hide();
    host.wechat?.login(user => {
      if (!user) return say("微信quick登录出错");
      say("微信quick登录成功");
      this.recognized({ userId: user.uid, token: user.token, ext: user.openId });
    });
  }

  private autoByteDanceLogin() {
    this.form.hide();
    host.bytedance?.login(({ code, anonymousCode }) => {
      if (code === undefined) {
        say("抖音登录失败,使用匿名登录");
        return this.recognized({ ext: anonymousCode });
      }
      say("抖音登录成功");
      host.bytedance?.userInfo(user => {
        this.nickName = user?.nickName ?? "";
        say(user ? "抖音获取用户信息成功" : "抖音获取用户信息失败,使用匿名登录");
        this.recognized({ token: code, ext: anonymousCode });
      });
    });
  }

  private autoJuheLogin() {
    this.form.hide();
    const fail = (text: string) => shell.showConfirmPanel(text);
    if (CData.user_id === -1) return fail("聚合登录没有获得用户登录参数");
    const names = [
      "channelExt",
      "email",
      "game_appid",
      "loginplatform2cp",
      "new_time",
      "sdklogindomain",
      "sdkloginmodel",
      "user_id",
      "sign",
      "icon",
      "nickname",
    ] as const;
    const parameters = Object.fromEntries(names.map(name => [name, CData[name] ?? ""]));
    HttpUtil.GET(GameConfig.juheLogin, parameters, (ok, answer) => {
      if (!ok) fail("聚合登录通信失败");
      else if (answer !== "success") fail("聚合登录验证失败");
      else this.recognized({ userId: String(CData.user_id), token: CData.sign ?? "", magic: "" });
    });
  }

  /** A place may answer late, or twice. Without a connection it is of no use: the next one asks again. */
  private recognized(credentials: Credentials) {
    if (CNet.isConnect && !this.isRunning) this.authVerify(credentials);
  }

  /** The first step, with whatever the place of the login knows of the player. */
  authVerify(credentials: Credentials) {
    if (GameConfig.platform === 0) this.wanted = credentials;
    const fields = { platform: GameConfig.platform, ...credentials };
    CNet.call(PackageOut.pack(Auth.method.authVerify, fields), reply => this.authverifyCallBack(reply));
  }

  private authverifyCallBack(reply: PackageIn) {
    if (!reply.isSuccess) {
      this.wanted = undefined;
      return this.form.refused(GameConfig.platform ? noSuchPlatform : tooFarAway);
    }
    const auth = reply.getProtoFormatData(Auth.method.authVerify.output);
    CData.sAuthVerify = auth;
    say("游戏服务器用户验证成功");
    errorReport.trackUser();
    CNet.call(
      PackageOut.pack(Login.method.login, {
        platform: GameConfig.platform,
        userId: auth.userId,
        passcode: auth.passcode,
        tableMd5: tb_md5,
        battleMd5: battle_md5,
      }),
      reply => this.loginCallBack(reply),
    );
  }

  private loginCallBack(reply: PackageIn) {
    CData.isNewPlayer = reply.error === ErrInfo.ERR_CREATE_PLAYER;
    if (CData.isNewPlayer) {
      say("游戏服务器创建新账号");
      this.createPlayer(this.nickName || CData.sAuthVerify!.userId);
    } else {
      say("游戏服务器老账户登录");
      this.enter(reply.getProtoFormatData(Login.method.login.output));
    }
  }

  private createPlayer(name: string) {
    CNet.call(
      PackageOut.pack(Login.method.createPlayer, {
        name,
        os: operatingSystem(),
        sharePlayerId: CData.wxSharedPlayerID,
        adInfo: host.wechat?.launchQuery,
      }),
      reply => this.registerCallBack(reply, name),
    );
  }

  private registerCallBack(reply: PackageIn, name: string) {
    const { userId } = CData.sAuthVerify!;
    if (reply.error === ErrInfo.ERR_NAME_ERROR) {
      // A nickname from another service may hold what names here must not.
      if (name !== userId) return this.createPlayer(userId);
      this.wanted = undefined;
      return shell.showMsgLabel(StringUtil.isTooLong(name) ? Text_ch.Name_Length_Tip : "名字有特殊符号");
    }
    const { playerId, serverTime, clocks } = reply.getProtoFormatData(Login.method.createPlayer.output);
    this.enter(create(SLoginSchema, { playerId, serverTime, clocks }));
  }

  private enter(login: SLogin) {
    CData.loginInfo = login;
    if (GameConfig.platform === 0) storage.set(LAST_ACCOUNT, CData.sAuthVerify!.userId);
    DateManager.instance.init(login.serverTime);
    DateManager.instance.clocks = login.clocks;
    const { playerId } = login;
    CNet.call(PackageOut.pack(Account.method.playerInfo, { playerId }), reply => this.playerInfoCallBack(reply));
  }

  private playerInfoCallBack(reply: PackageIn) {
    CData.playerInfo = complete(reply.getProtoFormatData(Account.method.playerInfo.output));
    CData.initData();
    CData.isLogin = true;
    if (CData.isNewPlayer) this.startFirstStage();
    else this.finish();
    (host.wechat ?? host.bytedance ?? host.android)?.playerArrived();
  }

  private startFirstStage() {
    CData.selectStageConfigId = 1001;
    CData.needGuide = true;
    host.aggregator?.juheUploadInfo(1);
    shell.openGuide();
    guide(guideSteps.arrived, () => {
      const stageId = CData.selectStageConfigId;
      CNet.call(PackageOut.pack(Stage.method.startStage, { stageId }), reply =>
        this.startStageCallBack(reply, stageId),
      );
    });
  }

  private startStageCallBack(reply: PackageIn, stageId: number) {
    const start = reply.getProtoFormatData(Stage.method.startStage.output);
    beginBattle(CData.playerInfo, { battleType: StageType.MainStage, stageId }, start);
    this.finish();
    guide(guideSteps.fighting);
  }

  private finish() {
    if (this.isDone) return;
    this.isDone = true;
    this.form.hide();
    FEvent.emit("doAllLoading");
  }
}

/** Tells the server how far the tutorial has come. */
function guide(guideId: number, done?: () => void) {
  CNet.call(PackageOut.pack(Account.method.guide, { guideId }), done);
}

/**
 * Whether this build is newer than what the shop has let through, which means that it is being reviewed. Versions are
 * compared by their third number, as texts: 100 comes before 53.
 */
function askReview(shop: string, done: (isOlder: boolean) => void) {
  HttpUtil.GET(`${settings.secondHost}/version/${shop}`, {}, (ok, version) => {
    const third = (text: string) => text.split(".")[2] ?? "";
    if (ok && version) done(third(version) < third(GameConfig.wxCurVer));
  });
}

/** The device's system, as the statistics want it. */
function operatingSystem() {
  const known = ["Android", "iPhone", "iPad", "Windows", "Mac", "Linux"];
  const agent = globalThis.navigator?.userAgent ?? "";
  return known.find(name => agent.includes(name)) ?? "Unknown";
}
