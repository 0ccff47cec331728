import { DateManager } from "../core/DateManager.ts";
import { FEvent } from "../core/FEvent.ts";
import { GameConfig } from "../core/GameConfig.ts";
import { GameEvent } from "../core/GameEvent.ts";
import { type Action, runAction } from "../core/Handler.ts";
import { host } from "../core/host.ts";
import { log } from "../core/log.ts";
import { above, shell } from "../core/Shell.ts";
import { ErrInfo, errorText } from "../proto/ErrInfo.ts";
import { GameCmd } from "../proto/GameCmd.ts";
import { Login } from "../proto/gen/pro_login_pb.ts";
import { Account, KickReason, SKickoutNotifySchema } from "../proto/gen/pro_player_pb.ts";
import { CData } from "../state/CData.ts";
import { errorReport } from "./errorReport.ts";
import { battle_md5, tb_md5 } from "./fingerprints.ts";
import { HeartBeatManger } from "./HeartBeatManger.ts";
import { HttpUtil, readAnswer } from "./HttpUtil.ts";
import type { PackageIn } from "./PackageIn.ts";
import { PackageOut } from "./PackageOut.ts";
import { pushes } from "./pushes.ts";
import { SocketClient } from "./SocketClient.ts";

/** A request whose reply is awaited. */
interface RpcInfo {
  rpcName: GameCmd;
  callBack?: Action<[reply: PackageIn]>;
  /** A frame came that can't be read: perhaps this reply. */
  mayBeLost?: boolean;
}

/** When one of these is refused, its battle can't go on. */
const finishes = new Set([
  GameCmd.FinishStageCmd,
  GameCmd.FinishEpicStageCmd,
  GameCmd.FinishGoldStageCmd,
  GameCmd.FinishTowerStageCmd,
  GameCmd.FinishDiamondStageCmd,
  GameCmd.FinishDragonBattleCmd,
  GameCmd.FinishElementStageCmd,
]);

/** Any other answer to a login sends the client back to the gateway. */
const loginAnswers = new Set([ErrInfo.SUCCESS, ErrInfo.ERR_CREATE_PLAYER, ErrInfo.ERR_USER_FORBIDEN]);

/** Where the player reads something else than the error's own text. */
const tips: { [error: number]: string } = {
  [ErrInfo.ERR_NAME_ERROR]: "名字有特殊符号",
  [ErrInfo.ERR_CDKEY_ERROR]: "过期或不正确的礼包码",
};

const disconnected = "你已经断开连接";
const maxReconnections = 6;
const maxRestores = 4;

/**
 * The session with the game server: gateway, socket, reconnection, requests and replies. A reply finds its request by
 * the command alone, so of two equal requests only the later one is answered.
 */
export class CNet {
  /** Milliseconds before a failed step is tried again. */
  static retryDelay = 5000;

  static isConnect = false;
  static _socketClient?: SocketClient;
  /** Runs whenever a lost session was restored. */
  static restored?: () => void;

  private static connected?: Action;
  private static isStarted = false;
  private static pending = new Map<GameCmd, RpcInfo>();
  /** A reply went with a broken line: what its request has changed is known to the server alone. */
  private static hasLostReply = false;
  /** What is to be done as soon as the session is back. */
  private static plans: (() => void)[] = [];
  private static retry?: ReturnType<typeof setTimeout>;
  /** Counts the searches for the server. The first good answer to any of its tries ends one. */
  private static searches = 0;

  // ---- Connection

  /** `connected` runs whenever a socket opens and nobody is logged in yet. */
  static connectServer(connected: Action) {
    CNet.connected = connected;
    CNet.pending.clear();
    FEvent.inst.on(GameEvent.SOCKET_CLOSE, CNet.socketClose, CNet);
    FEvent.inst.on(GameEvent.SOCKET_ERROR, CNet.socketError, CNet);
    CNet.getGateWay(false);
    CNet.isStarted = true;
  }

  /** Asks where the game server is, and connects to it. */
  private static getGateWay(isAgain: boolean) {
    shell.showLoading();
    CNet.askGateway((isThere, text, isLate) => {
      const answer = isThere ? readGateway(text) : undefined;
      if (!answer) return isLate || CNet.tryAgain();
      CNet.endSearch();
      if (answer.ret === 0) {
        GameConfig.wsIp = answer.data;
        CNet.connectSocket(isAgain);
      } else {
        shell.hideLoading();
        FEvent.emit(GameEvent.GET_GATEWAY_BACK, answer);
      }
    });
  }

  /** On a slow line the next try begins before this one is answered. Whichever is answered first counts. */
  private static askGateway(answered: Parameters<typeof HttpUtil.GET>[2]) {
    const search = CNet.searches;
    HttpUtil.GET(GameConfig.gateWay, {}, (...answer) => {
      if (search === CNet.searches) answered(...answer);
    });
  }
  private static endSearch() {
    CNet.searches++;
    clearTimeout(CNet.retry);
  }

  static connectSocket(isAgain = false) {
    if (CNet._socketClient?.isOpen || CNet._socketClient?.isOpening) return;
    CNet._socketClient = new SocketClient();
    try {
      CNet._socketClient.connect(GameConfig.wsIp, isAgain ? CNet.onReConneted : CNet.onConneted, CNet.rpcCallBack);
    } catch (error) {
      console.error("No address to connect to", GameConfig.wsIp, error);
      CNet.tryAgain();
    }
  }

  private static onConneted() {
    shell.hideLoading();
    CNet.isConnect = true;
    CData.reConnectTime = 0;
    runAction(CNet.connected);
    HeartBeatManger.instance.start();
  }

  private static onReConneted() {
    log(
      "onReConneted, CData.reConnectTime, CData.reReconnectCmdTime , CData.isLogin",
      CData.reConnectTime,
      CData.reReconnectCmdTime,
      CData.isLogin,
    );
    CData.reReconnectCmdTime = 0;
    CNet.isConnect = true;
    if (CData.isLogin) return CNet.reConnetLogin();
    shell.hideLoading();
    HeartBeatManger.instance.start();
    runAction(CNet.connected);
    CData.reConnectTime = 0;
  }

  private static socketError() {
    if (!host.android?.isAd) CNet.socketClose();
  }

  private static socketClose() {
    log("CNet socketClose");
    HeartBeatManger.instance.close();
    shell.showLoading();
    CNet._socketClient?.close();
    CNet.tryAgain();
  }

  private static tryAgain() {
    if (CData.reConnectTime < maxReconnections) return CNet.later(CNet.reConnect);
    // a last answer may bring the session back beneath the question
    const leave = () => CNet._socketClient?.isOpen || CNet.reload();
    shell.showConfirmPanel(disconnected, leave, leave);
  }

  /** One thing at a time waits to be tried again: a drop makes a waiting restore pointless. */
  private static later(step: () => void) {
    clearTimeout(CNet.retry);
    CNet.retry = setTimeout(step, CNet.retryDelay);
  }

  static reConnect() {
    if (!CNet.isStarted || CNet._socketClient?.isOpening) return;
    clearTimeout(CNet.retry);
    CNet.isConnect = false;
    // in a tunnel no try counts, as the device itself knows that there is no network, nor in a pocket, where nobody waits
    if (globalThis.navigator?.onLine !== false && !globalThis.document?.hidden) CData.reConnectTime++;
    CNet.pending.delete(GameCmd.HeartCmd);
    CNet.hasLostReply ||= CData.isLogin && CNet.pending.size > 0;
    CNet.pending.clear();
    // Screens that masked themselves until their reply will never get it.
    shell.setMask(false);
    CNet.getGateWay(true);
  }

  /** Takes up the session of before the drop, in place of a new login. */
  private static reConnetLogin() {
    const { userId, passcode } = CData.sAuthVerify!;
    log("reConnetLogin reConnectPackOut");
    CNet.call(
      PackageOut.pack(Login.method.reconnect, {
        userId,
        passcode,
        tableMd5: tb_md5,
        battleMd5: battle_md5,
        platform: GameConfig.platform,
      }),
      CNet.reLogined,
    );
  }

  private static reLogined(reply: PackageIn) {
    log("reLogined message");
    const { clocks } = reply.getProtoFormatData(Login.method.reconnect.output);
    if (clocks.length) DateManager.instance.clocks = clocks; // the server may have moved
    shell.hideLoading();
    HeartBeatManger.instance.start();
    CData.reConnectTime = 0;
    CNet.call(PackageOut.pack(Account.method.payInfo, {}), reply => {
      const { pays, ticket, recharge } = reply.getProtoFormatData(Account.method.payInfo.output);
      CData.playerInfo.pays = pays;
      CData.playerInfo.player.ticket = ticket;
      if (recharge) CData.playerInfo.recharge = recharge;
      FEvent.emit(GameEvent.TOTAL_PAY_REFRESH);
      FEvent.emit(GameEvent.TICKET_CHANGE);
    });
    CNet.restored?.();
    const { battle, hasRetreated } = above.BattleManager ?? {};
    if (CData.battleSendOver && (battle?.IsFinish || hasRetreated)) FEvent.emit(GameEvent.BATTLE_RE_SEND);
    if (CNet.hasLostReply) CNet.renewRecord();
    for (const act of CNet.plans.splice(0)) act();
  }

  /** Acts at once, or as soon as a session that was lost is back: whatever is sent until then gets lost, too. */
  static whenBack(act: () => void) {
    const isHere = CNet.isConnect && CNet._socketClient?.isOpen && !CNet.isAwaited(GameCmd.ReconnectCmd);
    if (isHere || !CData.isLogin) act();
    else CNet.plans.push(act);
  }

  /** Last of all: then it also has what the repeated end of a battle has brought, and nothing is counted twice. */
  private static renewRecord() {
    CNet.call(PackageOut.pack(Account.method.playerInfo, { playerId: CData.loginInfo!.playerId }), reply => {
      CNet.hasLostReply = false;
      CData.renewData(reply.getProtoFormatData(Account.method.playerInfo.output));
    });
  }

  /** The end of the road: all that is left is to start anew. */
  static serverError() {
    CNet.offerReload(disconnected);
  }

  static offerReload(text: string) {
    shell.showConfirmPanel(text, CNet.reload, CNet.reload);
  }

  /** Starts the whole game again, in the way of the place that it runs in. */
  static reload() {
    const runtime = host.bytedance ?? host.wechat ?? host.android;
    if (!runtime) {
      CNet.end(); // the old session would come back for a moment
      return CNet.reloadPage();
    }
    try {
      runtime.restart();
    } catch (error) {
      console.error("restartMiniProgramSync调用失败", error);
    }
  }

  /** Only once the server answers: until then the browser would show an error in place of the game. */
  private static reloadPage() {
    shell.showLoading();
    CNet.askGateway(isThere => {
      if (!isThere) return CNet.later(CNet.reloadPage);
      CNet.endSearch();
      globalThis.location?.reload();
    });
  }

  // ---- Requests and replies

  /** Sends a request. `callBack` gets its reply, and only a good one: what went wrong is shown here. */
  static call(request: PackageOut, callBack?: Action<[reply: PackageIn]>) {
    const { rpcName } = request;
    if (!CNet.isConnect) return CNet.serverError();
    if (request.isTooLong) {
      console.error("A request is too long to be sent", GameCmd[rpcName], request.buffer.length);
      return CNet.rpcErrorDeafultHandler(rpcName, ErrInfo.ERR_FAILUE);
    }
    if (rpcName !== GameCmd.HeartCmd) shell.showLoading();
    CNet.pending.set(rpcName, { rpcName, callBack });
    log("CNet call", GameCmd[rpcName]);
    CNet._socketClient!.sendEntity(request.buffer);
  }

  /** Whether this reply is still to come. One that may be lost can be asked for again. */
  static isAwaited(command: GameCmd) {
    const request = CNet.pending.get(command);
    return request !== undefined && !request.mayBeLost;
  }

  /** Whether any reply is still to come. */
  static get isBusy() {
    return [...CNet.pending.values()].some(({ mayBeLost }) => !mayBeLost);
  }

  /** Whoever waits for this reply is not called any more. */
  static removeCallBack(command: GameCmd) {
    CNet.pending.delete(command);
  }

  /** Takes every whole frame that arrives; null is one that couldn't be read. */
  static rpcCallBack(frame: PackageIn | null) {
    if (CData.isLogin) HeartBeatManger.instance.start();
    if (frame) {
      const { rpcName, error } = frame;
      if (rpcName === GameCmd.LoginCmd && !loginAnswers.has(error)) return CNet.socketClose();
      if (rpcName === GameCmd.ReconnectCmd && error !== ErrInfo.SUCCESS) return CNet.notRestored(error);
      if (error !== ErrInfo.SUCCESS && !isForLogin(rpcName, error)) CNet.rpcErrorDeafultHandler(rpcName, error);
    }
    try {
      if (!frame) CNet.doubtReplies();
      else if (CNet.answer(frame) === false) return;
    } catch (problem) {
      // Whatever broke over a reply, the player must not stay before a blocked screen.
      errorReport.reportError(problem);
      shell.setMask(false);
    }
    shell.hideLoading();
    if (CNet.pending.size) CNet._socketClient?.listen();
    if (frame && frame.rpcName !== GameCmd.HeartCmd) FEvent.emit("record_change");
  }

  /** A frame that can't be read may be the reply that a masked screen waits for. */
  private static doubtReplies() {
    for (const request of CNet.pending.values()) request.mayBeLost = true;
    shell.setMask(false);
  }

  /** False when the frame was none of the game's business. */
  private static answer(frame: PackageIn) {
    const { rpcName } = frame;
    if (rpcName === GameCmd.ReloginNotifyCmd) return CNet.sentAway("账号在其他地方登录");
    if (rpcName === GameCmd.KickoutNotifyCmd) {
      return CNet.sentAway(`被踢下线：${KickReason[frame.getProtoFormatData(SKickoutNotifySchema).reason]}`);
    }
    const push = pushes.get(rpcName);
    if (push) return push(frame);
    const request = CNet.pending.get(rpcName);
    CNet.removeCallBack(rpcName);
    runAction(request?.callBack, frame);
  }

  /** The server ends the session: coming back by itself would only hide the reason. */
  private static sentAway(reason: string) {
    CNet.end();
    CNet.offerReload(reason);
  }

  /** Leaves the session for good. */
  static end() {
    CNet.isConnect = false;
    CNet.isStarted = false;
    CNet.plans = [];
    CNet.endSearch();
    HeartBeatManger.instance.close();
    CNet._socketClient?.close();
  }

  /** What the player sees of a refusal. */
  private static rpcErrorDeafultHandler(command: GameCmd, error: ErrInfo) {
    log("rpcCallBack cmd & error", GameCmd[command], ErrInfo[error]);
    CNet.removeCallBack(command);
    shell.setMask(false);
    const endsFight = finishes.has(command) || error === ErrInfo.ERR_BATTLE_VERIFY;
    if (error === ErrInfo.ERR_RECONNECT_FAIL && !endsFight) return CNet.serverError();
    shell.showMsgLabel(tips[error] ?? errorText(error));
    if (endsFight) shell.clearFightPanels();
    else if (error === ErrInfo.ERR_DB_ERROR) CNet.offerReload("数据异常,需要重新登陆");
  }

  private static notRestored(error: ErrInfo) {
    log("rpcCallBack cmd & error", GameCmd[GameCmd.ReconnectCmd], ErrInfo[error]);
    CNet.removeCallBack(GameCmd.ReconnectCmd);
    if (error === ErrInfo.ERR_RECONNECT_FAIL) return CNet.sentAway(disconnected);
    if (error !== ErrInfo.ERR_DB_ERROR) shell.showMsgLabel(errorText(error));
    if (++CData.reReconnectCmdTime < maxRestores) CNet.later(CNet.reConnetLogin);
    else CNet.serverError();
  }
}

const maintenance = 1001;

/** The gateway's answer: where to connect, or why not. Anything else counts as none. */
function readGateway(text?: string) {
  const { ret = 0, data } = readAnswer<{ ret: number; data: string }>(text);
  return typeof data === "string" && (ret === 0 || ret === maintenance) ? { ret, data } : undefined;
}

/** Errors that are a step of logging in: a way in that this server doesn't have, no player yet, or one whose name won't do. */
const isForLogin = (command: GameCmd, error: ErrInfo) =>
  error === ErrInfo.ERR_CREATE_PLAYER ||
  (error === ErrInfo.ERR_CONFIG && command === GameCmd.AuthVerifyCmd) ||
  (error === ErrInfo.ERR_NAME_ERROR && command === GameCmd.CreatePlayerCmd);
