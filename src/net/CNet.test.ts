import { once } from "node:events";
import { type AddressInfo, createServer } from "node:net";
import { create, fromBinary, toBinary } from "@bufbuild/protobuf";
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from "vitest";
import { WebSocket } from "ws";
import { stage } from "#engine";
import { DateManager } from "../core/DateManager.ts";
import { FEvent } from "../core/FEvent.ts";
import { GameConfig } from "../core/GameConfig.ts";
import { GameEvent } from "../core/GameEvent.ts";
import { host } from "../core/host.ts";
import { recordingShell } from "../core/recordingShell.ts";
import { above, setShell } from "../core/Shell.ts";
import { settings } from "../core/settings.ts";
import { ErrInfo } from "../proto/ErrInfo.ts";
import { GameCmd } from "../proto/GameCmd.ts";
import { CAuthVerifySchema, SAuthVerifySchema } from "../proto/gen/pro_auth_pb.ts";
import { CCreatePlayerSchema, SLoginSchema, SReconnectSchema } from "../proto/gen/pro_login_pb.ts";
import {
  Account,
  SGoldChangeNotifySchema,
  SKickoutNotifySchema,
  SMissionChangeNotifySchema,
  SNewEquipNotifySchema,
  SNewPetNotifySchema,
  SPayInfoSchema,
  SPlayerInfoSchema,
  SPropChangeNotifySchema,
  SRoleChipChangeNotifySchema,
  STicketChangeNotifySchema,
} from "../proto/gen/pro_player_pb.ts";
import { Stage } from "../proto/gen/pro_stage_pb.ts";
import { CData } from "../state/CData.ts";
import { forgetPlayer } from "../state/fixtures.ts";
import { ask } from "./ask.ts";
import { CNet } from "./CNet.ts";
import { errorReport } from "./errorReport.ts";
import { fakeServer, frame } from "./fakeServer.ts";
import { HeartBeatManger } from "./HeartBeatManger.ts";
import { HttpUtil } from "./HttpUtil.ts";
import { LoginChain } from "./LoginChain.ts";
import { PackageOut } from "./PackageOut.ts";
import { SocketClient } from "./SocketClient.ts";

let server: Awaited<ReturnType<typeof fakeServer>>;
let shell: ReturnType<typeof recordingShell>;
let loads = 0;
let chain: LoginChain;

const countLoad = () => loads++;
const until = (condition: () => unknown) =>
  vi.waitFor(() => expect(condition()).toBeTruthy(), { timeout: 60_000, interval: 2 });

beforeEach(async () => {
  vi.spyOn(console, "debug").mockImplementation(() => {});
  vi.spyOn(console, "error").mockImplementation(() => {});
  server = await fakeServer();
  server.reply(GameCmd.AuthVerifyCmd, SAuthVerifySchema, { userId: "anna", passcode: "p" });
  server.reply(GameCmd.LoginCmd, SLoginSchema, { playerId: 7, serverTime: Date.now() / 1000 });
  server.reply(GameCmd.PlayerInfoCmd, SPlayerInfoSchema, { player: { gold: 1, ticket: 100 } });
  server.reply(GameCmd.PayInfoCmd, SPayInfoSchema, { ticket: 130 });

  SocketClient.WebSocket = WebSocket as never;
  GameConfig.gateWay = `${server.origin}/gate`;
  CNet.retryDelay = 3;
  shell = setShell(recordingShell());
  CData.init();
  forgetPlayer();
  loads = 0;
  FEvent.on("doAllLoading", countLoad);
  // The form types itself: whenever it appears, the player logs in.
  chain = new LoginChain({ show: () => chain.authVerify({ userId: "anna" }), hide() {}, refused() {} });
});

afterEach(async () => {
  CNet.end();
  CNet.retryDelay = 5000;
  HeartBeatManger.instance.timeOut = 50000;
  Object.assign(HttpUtil, { TimeOut: 2000, patience: 25_000 });
  FEvent.off("doAllLoading", countLoad);
  above.BattleManager = undefined;
  Object.assign(CData, { isBattle: false, isNewDay: false });
  await server.close();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const connect = () => CNet.connectServer(() => chain.doLogin());
async function logIn() {
  connect();
  await until(() => loads === 1);
}
const heart = () => PackageOut.pack(Account.method.heart, {});
const guide = (guideId: number) => PackageOut.pack(Account.method.guide, { guideId });
const finish = () => PackageOut.pack(Stage.method.finishStage, { seed: 1 });
/** Everything that was sent before has been handled when the reply to this comes. */
const settled = () => new Promise<unknown>(done => CNet.call(heart(), done));

describe("logging in", () => {
  test("a known player gets the record and the main screen", async () => {
    await logIn();
    expect(server.commands).toEqual(["AuthVerifyCmd", "LoginCmd", "PlayerInfoCmd"]);
    expect(CData.playerInfo.player?.gold).toBe(1);
    expect(shell.waiting).toBe(false);
  });

  test("a new player is created and goes straight into the first battle", async () => {
    server.refuse(GameCmd.LoginCmd, ErrInfo.ERR_CREATE_PLAYER);
    await logIn();
    await until(() => server.commands.length === 7);
    expect(server.commands.slice(2)).toEqual([
      "CreatePlayerCmd",
      "PlayerInfoCmd",
      "GuideCmd",
      "StartStageCmd",
      "GuideCmd",
    ]);
    expect(CData.playerInfo.stageBase?.stageId).toBe(1001);
  });

  test("a nickname that the server won't have gives way to the account's name", async () => {
    server.refuse(GameCmd.LoginCmd, ErrInfo.ERR_CREATE_PLAYER);
    let tries = 0;
    server.answers.set(GameCmd.CreatePlayerCmd, () =>
      frame(GameCmd.CreatePlayerCmd, undefined, { error: tries++ ? 0 : ErrInfo.ERR_NAME_ERROR }),
    );
    chain.nickName = "<b>";
    await logIn();
    expect(tries).toBe(2);
    expect(shell.texts).toEqual([]);
  });

  test("a refused login begins again on a new connection", async () => {
    server.answers.set(GameCmd.LoginCmd, () => {
      server.reply(GameCmd.LoginCmd, SLoginSchema, { playerId: 7 });
      return frame(GameCmd.LoginCmd, undefined, { error: ErrInfo.ERR_NOT_LOGIN });
    });
    await logIn();
    expect(server.gates).toBe(2);
    expect(shell.texts).toEqual([]);
  });

  test("a banned player reads why, and nothing goes on", async () => {
    server.refuse(GameCmd.LoginCmd, ErrInfo.ERR_USER_FORBIDEN);
    connect();
    await until(() => shell.texts.length);
    expect(shell.texts).toEqual(["你账号被封停，请联系客服"]);
    expect(server.commands).toEqual(["AuthVerifyCmd", "LoginCmd"]);
  });
});

describe("players who come from elsewhere", () => {
  const runtime = { initPlatformOpt() {}, restart() {}, showAd() {}, playerArrived() {} };
  const wechat = {
    ...runtime,
    isIos: true,
    isRelease: true,
    launchQuery: { playerID: "5" },
    login: (done: (user: object) => void) => done({ uid: "w1", token: "t", openId: "o", sessionKey: "k" }),
  };
  const bytedance = (codes: object, user?: object) => ({
    isIos: false,
    reportAnalytics() {},
    restart() {},
    showAd() {},
    playerArrived() {},
    login: (done: (codes: object) => void) => done(codes),
    userInfo: (done: (user?: object) => void) => done(user),
  });
  const page = { user_id: 12, sign: "s" };

  beforeEach(() => {
    settings.secondHost = server.origin;
    GameConfig.juheLogin = `${server.origin}/jh_login`;
    server.pages.set("/jh_login", "success").set("/version/tiktok", "1.0.100").set("/version/ios_wx", "1.0.9");
    server.refuse(GameCmd.LoginCmd, ErrInfo.ERR_CREATE_PLAYER);
  });
  afterEach(() => {
    host.wechat = host.bytedance = undefined;
    Object.assign(GameConfig, { type: settings.buildType, isDYCheck: false, isIosWxForCheck: false });
    Object.assign(CData, { user_id: -1, sign: undefined });
  });

  test.each([
    ["WeChat", { wechat }, {}, { platform: 2, userId: "w1", token: "t", ext: "o" }, "anna"],
    [
      "ByteDance",
      { bytedance: bytedance({ code: "c", anonymousCode: "a" }, { nickName: "Nick" }) },
      {},
      { platform: 3, userId: "", token: "c", ext: "a" },
      "Nick",
    ],
    [
      "ByteDance, unnamed",
      { bytedance: bytedance({ anonymousCode: "a" }) },
      {},
      { platform: 3, userId: "", token: "", ext: "a" },
      "anna",
    ],
    ["the aggregator's page", {}, page, { platform: 5, userId: "12", token: "s", ext: "" }, "anna"],
  ])("from %s show what they have and get a name", async (_, place, fromPage, credentials, name) => {
    Object.assign(host, place);
    Object.assign(CData, fromPage);
    GameConfig.type = "user_id" in fromPage ? 4 : 2;
    await logIn();
    const [auth, , created] = server.requests;
    expect(fromBinary(CAuthVerifySchema, auth.body)).toMatchObject(credentials);
    expect(fromBinary(CCreatePlayerSchema, created.body).name).toBe(name);
  });

  test("see a build under review as such, versions compared as texts", async () => {
    Object.assign(host, { bytedance: bytedance({ anonymousCode: "a" }) });
    await logIn();
    await until(() => GameConfig.isDYCheck); // "100" comes before "53"
    Object.assign(host, { bytedance: undefined, wechat });
    chain.doLogin();
    await settled();
    expect(GameConfig.isIosWxForCheck).toBe(false);
  });
});

describe("a lost connection", () => {
  const steps = ["AuthVerifyCmd", "LoginCmd", "CreatePlayerCmd", "PlayerInfoCmd", "GuideCmd", "StartStageCmd"] as const;
  test.each(steps.flatMap(step => [[step, "before"] as const, [step, "after"] as const]))(
    "at %s, %s its reply, leaves no new player stranded",
    async (step, when) => {
      server.answers.set(GameCmd.LoginCmd, () =>
        frame(GameCmd.LoginCmd, undefined, { error: server.commands.includes("PlayerInfoCmd") ? 0 : 10 }),
      );
      const usual = server.answers.get(GameCmd[step]) ?? frame(GameCmd[step]);
      server.answers.set(GameCmd[step], request => {
        server.answers.set(GameCmd[step], usual);
        setTimeout(server.drop);
        return when === "before" ? null : typeof usual === "function" ? usual(request) : usual;
      });
      connect();
      await until(() => server.gates === 2 && loads === 1 && !shell.waiting);
      await settled();
      expect(loads).toBe(1);
      expect([shell.masked, shell.waiting]).toEqual([false, false]);
    },
  );

  test("is restored with the session that was, and what was paid meanwhile arrives", async () => {
    await logIn();
    const clocks = [{ from: 0, offset: 60 }]; // the server was started in another zone
    server.reply(GameCmd.ReconnectCmd, SReconnectSchema, { clocks });
    server.drop();
    await until(() => CData.playerInfo.player?.ticket === 130);
    expect(server.commands.slice(3)).toEqual(["ReconnectCmd", "PayInfoCmd"]);
    expect(CData.reConnectTime).toBe(0);
    expect(DateManager.instance.clocks).toMatchObject(clocks);
    DateManager.instance.clocks = [];
  });

  test("forgets the requests under way, unmasks the screens that wait for them, and loads the record anew", async () => {
    await logIn();
    server.answers.set(GameCmd.GuideCmd, null);
    const [answered, renewed] = [vi.fn(), vi.fn()];
    shell.setMask(true);
    CNet.call(guide(1), answered);
    await until(() => server.commands.includes("GuideCmd"));
    FEvent.on(GameEvent.MAIL_UPDATE, renewed);
    const { player } = CData.playerInfo;
    server.reply(GameCmd.PlayerInfoCmd, SPlayerInfoSchema, { player: { gold: 2, ticket: 130 } });
    server.drop();
    await until(() => server.commands.at(-1) === "PlayerInfoCmd");
    server.send(frame(GameCmd.GuideCmd));
    await settled();
    server.drop();
    await until(() => server.commands.at(-1) === "PayInfoCmd"); // nothing was lost this time
    await settled();
    FEvent.off(GameEvent.MAIL_UPDATE, renewed);
    expect(answered).not.toHaveBeenCalled();
    expect(shell.masked).toBe(false);
    expect([CData.playerInfo.player, player.gold, renewed.mock.calls.length]).toEqual([player, 2, 1]);
  });

  test.each([
    ["finished but unanswered", { battle: { IsFinish: true } }, 1],
    ["left but unanswered", { battle: { IsFinish: false }, hasRetreated: true }, 1],
    ["still running", { battle: { IsFinish: false } }, 0],
  ])("has a battle that is %s sent again or not", async (_, manager, times) => {
    await logIn();
    CData.battleSendOver = true;
    above.BattleManager = manager as never;
    const sendAgain = vi.fn();
    FEvent.on(GameEvent.BATTLE_RE_SEND, sendAgain);
    server.drop();
    await until(() => server.commands.at(-1) === "PayInfoCmd");
    FEvent.off(GameEvent.BATTLE_RE_SEND, sendAgain);
    expect(sendAgain).toHaveBeenCalledTimes(times);
  });

  test("is tried six times, then the player may restart", async () => {
    await logIn();
    server.gateStatus = 500;
    server.gates = 0;
    server.drop();
    await until(() => shell.texts.length);
    expect(server.gates).toBe(6);
    expect(shell.texts).toEqual(["你已经断开连接"]);
    CNet.call(guide(1));
    expect(server.commands).not.toContain("GuideCmd");
  });

  test.each([
    ["the device knows of no network", "navigator", { onLine: false }],
    ["nobody looks", "document", { hidden: true }],
  ])("is looked for without end while %s", async (_, name, state) => {
    await logIn();
    vi.stubGlobal(name, state);
    server.gateStatus = 500;
    server.drop();
    await until(() => server.gates > 10);
    expect(shell.texts).toEqual([]);
    server.gateStatus = 200;
    vi.unstubAllGlobals();
    await until(() => server.commands.at(-1) === "PayInfoCmd");
  });

  test("comes back also when somebody returns to the game while the new line opens, and the gateway is slow by then", async () => {
    await logIn();
    const { connectSocket } = CNet;
    vi.spyOn(CNet, "connectSocket").mockImplementationOnce(isAgain => {
      connectSocket(isAgain);
      server.gateStatus = 500;
      CNet.reConnect();
    });
    server.drop();
    await until(() => server.commands.at(-1) === "PayInfoCmd");
    await new Promise(done => setTimeout(done, 30));
    expect([CNet.isConnect, shell.waiting]).toEqual([true, false]);
  });

  test("leads to a new page only when the server is there, once, and however slowly it answers", async () => {
    await logIn();
    const { fetch } = globalThis;
    vi.spyOn(globalThis, "fetch").mockImplementation(async (...asked) => {
      await new Promise(done => setTimeout(done, 20));
      return fetch(...asked);
    });
    HttpUtil.TimeOut = 5;
    const reload = vi.fn();
    vi.stubGlobal("location", { reload });
    server.gateStatus = 500;
    server.drop();
    await until(() => server.gates > 1);
    CNet.reload();
    await until(() => server.gates > 4);
    expect(reload).not.toHaveBeenCalled();
    server.gateStatus = 200;
    await until(() => reload.mock.calls.length);
    await new Promise(done => setTimeout(done, 50));
    expect(reload).toHaveBeenCalledOnce();
    expect(server.commands).not.toContain("ReconnectCmd");
    vi.unstubAllGlobals();
  });

  test("counts a refused restore as none, four times on one socket", async () => {
    await logIn();
    server.refuse(GameCmd.ReconnectCmd, ErrInfo.ERR_DB_ERROR);
    server.drop();
    await until(() => shell.texts.length);
    expect(server.commands.slice(3)).toEqual(Array(4).fill("ReconnectCmd"));
    expect(shell.texts).toEqual(["你已经断开连接"]);
  });

  test("stays lost when the server has forgotten the session", async () => {
    await logIn();
    server.refuse(GameCmd.ReconnectCmd, ErrInfo.ERR_RECONNECT_FAIL);
    server.drop();
    await until(() => shell.texts.length);
    server.drop();
    await new Promise(done => setTimeout(done, 30));
    expect(server.commands.slice(3)).toEqual(["ReconnectCmd"]);
    expect([shell.texts, shell.waiting]).toEqual([["你已经断开连接"], false]);
  });
});

describe("the gateway", () => {
  test.each([["not json"], ["null"], ["7"], ['{"ret":0}'], ['{"ret":5,"data":""}'], ['{"ret":0,"data":"no address"}']])(
    "that answers %s is asked again",
    async answer => {
      const good = server.gate;
      server.gate = answer;
      connect();
      await until(() => server.gates === 2);
      server.gate = good;
      await until(() => loads === 1);
    },
  );

  test("that sends the game where nobody speaks is asked again", async () => {
    const silent = createServer().listen(0, "127.0.0.1");
    onTestFinished(() => void silent.close());
    await once(silent, "listening");
    HttpUtil.patience = 500;
    const good = server.gate;
    server.gate = JSON.stringify({ ret: 0, data: `ws://127.0.0.1:${(silent.address() as AddressInfo).port}` });
    connect();
    await until(() => server.gates === 1);
    server.gate = good;
    await until(() => loads === 1);
  });

  test("is asked every 7 s until the player is asked, and its first answer counts, however late", async () => {
    vi.useFakeTimers();
    CNet.retryDelay = 5000;
    const begun = Date.now();
    const tries: number[] = [];
    const answers: (() => void)[] = [];
    vi.spyOn(globalThis, "fetch").mockImplementation(() => {
      tries.push(Date.now() - begun);
      return new Promise(done => answers.push(() => done(new Response(server.gate))));
    });
    connect();
    await vi.advanceTimersByTimeAsync(43_999);
    expect([tries, shell.texts]).toEqual([[0, 7000, 14_000, 21_000, 28_000, 35_000, 42_000], []]);
    await vi.advanceTimersByTimeAsync(1);
    expect(shell.texts).toEqual(["你已经断开连接"]);

    vi.useRealTimers();
    for (const answer of answers) answer();
    await until(() => loads === 1);
    const reload = vi.spyOn(CNet, "reload").mockReturnValue();
    const [, , ...buttons] = shell.calls.find(([name]) => name === "showConfirmPanel")!;
    for (const tap of buttons) (tap as () => void)();
    await settled();
    expect(server.commands).toEqual(["AuthVerifyCmd", "LoginCmd", "PlayerInfoCmd"]);
    expect([CData.reConnectTime, reload.mock.calls]).toEqual([0, []]);
  });

  test("in maintenance tells why and stops there", async () => {
    const told = vi.fn();
    FEvent.on(GameEvent.GET_GATEWAY_BACK, told);
    server.gate = '{"ret":1001,"data":"back at six"}';
    connect();
    await until(() => told.mock.calls.length);
    FEvent.off(GameEvent.GET_GATEWAY_BACK, told);
    expect(told).toHaveBeenCalledWith({ ret: 1001, data: "back at six" });
    expect(shell.waiting).toBe(false);
  });
});

describe("replies", () => {
  beforeEach(logIn);

  test("find the latest request of their command; a second one finds nobody", async () => {
    const [first, second] = [vi.fn(), vi.fn()];
    CNet.call(guide(1), first);
    CNet.call(guide(2), second);
    await settled();
    expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);
  });

  test("are awaited before the same is asked again, unless they are refused or can't be read", async () => {
    const granted = vi.fn();
    const asked = () => server.commands.filter(name => name === "PayInfoCmd").length;
    const tapTwice = async () => {
      ask(Account.method.payInfo, {}, granted);
      ask(Account.method.payInfo, {}, granted);
      await settled();
    };
    await tapTwice();
    expect([asked(), granted.mock.calls]).toEqual([1, [[expect.objectContaining({ ticket: 130 })]]]);
    server.refuse(GameCmd.PayInfoCmd, ErrInfo.ERR_TIME_OUT);
    await tapTwice();
    server.answers.set(GameCmd.PayInfoCmd, frame(GameCmd.PayInfoCmd, new Uint8Array(9)).subarray(0, 12));
    await tapTwice();
    await tapTwice();
    expect([asked(), granted.mock.calls.length]).toEqual([4, 1]);
    expect(CNet.isBusy, "what comes up by itself doesn't wait for a reply that was lost").toBe(false);
  });

  test.each([
    [GameCmd.GuideCmd, ErrInfo.ERR_LACK_OF_GOLD, ["金币不足"], false],
    [GameCmd.GuideCmd, 64, [""], false],
    [GameCmd.GuideCmd, ErrInfo.ERR_NAME_ERROR, ["名字有特殊符号"], false],
    [GameCmd.GuideCmd, ErrInfo.ERR_RECONNECT_FAIL, ["你已经断开连接"], false],
    [GameCmd.GuideCmd, ErrInfo.ERR_DB_ERROR, ["加载数据出错", "数据异常,需要重新登陆"], false],
    [GameCmd.GuideCmd, ErrInfo.ERR_BATTLE_VERIFY, ["战斗验证失败"], true],
    [GameCmd.FinishStageCmd, ErrInfo.ERR_STAGE_NOT_START, ["关卡未开始"], true],
  ])("to %i with error %i show %j and free the screen", async (command, error, texts, closesFights) => {
    server.refuse(command, error);
    const answered = vi.fn();
    shell.setMask(true);
    CNet.call(command === GameCmd.GuideCmd ? guide(1) : finish(), answered);
    await settled();
    expect(answered).not.toHaveBeenCalled();
    expect(shell.texts).toEqual(texts);
    expect([shell.masked, shell.waiting]).toEqual([false, false]);
    expect(shell.calls.some(([name]) => name === "clearFightPanels")).toBe(closesFights);
  });

  test("that a screen breaks over leave the player free to go on", async () => {
    shell.setMask(true);
    CNet.call(guide(1), () => {
      throw new Error("no such panel");
    });
    await settled();
    expect([shell.masked, shell.waiting]).toEqual([false, false]);
  });

  test("in several frames are joined; whole ones between them come first", async () => {
    const body = toBinary(SGoldChangeNotifySchema, create(SGoldChangeNotifySchema, { gold: 4242 }));
    const seen: number[] = [];
    const note = () => seen.push(CData.playerInfo.player?.gold ?? 0);
    FEvent.on(GameEvent.GOLO_CHANGE, note);
    server.send(frame(GameCmd.GoldChangeNotifyCmd, body, { ext: 2 })); // the end of nothing
    server.send(frame(GameCmd.GoldChangeNotifyCmd, body.subarray(0, 2), { ext: 1 }));
    server.push(GameCmd.GoldChangeNotifyCmd, SGoldChangeNotifySchema, { gold: 5 });
    server.send(frame(GameCmd.GoldChangeNotifyCmd, body.subarray(2, 5), { ext: 1 }));
    server.send(frame(GameCmd.GoldChangeNotifyCmd, body.subarray(5), { ext: 2 }));
    await settled();
    FEvent.off(GameEvent.GOLO_CHANGE, note);
    expect(seen).toEqual([5, 4242]);
  });

  test("a request too long for its header is refused, not sent", async () => {
    CNet.call(PackageOut.writeData(GameCmd.FinishStageCmd, new Uint8Array(65536), 1));
    await settled();
    expect(server.commands).not.toContain("FinishStageCmd");
    expect(shell.texts).toEqual(["请求失败"]);
    expect(shell.calls).toContainEqual(["clearFightPanels"]);
  });

  test("thirty thousand broken frames neither stop the session nor block the screen", async () => {
    const samples = [
      ...server.answers.values(),
      frame(GameCmd.NewMailNotifyCmd, new Uint8Array([10, 4, 8, 1, 16, 1])),
      frame(GameCmd.MissionChangeNotifyCmd, new Uint8Array([10, 4, 8, 1, 24, 1])),
      frame(GameCmd.NewSkillNotifyCmd, new Uint8Array([10, 9, 8, 0xe9, 7, 16, 0x81, 0x80, 0x80, 0x80, 1])),
      frame(GameCmd.NewEquipNotifyCmd, new Uint8Array([10, 8, 8, 1, 16, 1, 24, 1, 40, 1])),
      frame(GameCmd.NewFollowerNotifyCmd, new Uint8Array([10, 7, 8, 0xd9, 0x36, 16, 1, 24, 1])),
    ].filter(sample => sample instanceof Uint8Array);
    let seed = 1;
    const random = (below: number) => {
      seed = (seed * 48271) % 2147483647;
      return seed % below;
    };
    const leaving = new Set<number>([
      GameCmd.ReloginNotifyCmd,
      GameCmd.KickoutNotifyCmd,
      GameCmd.LoginCmd,
      GameCmd.ReconnectCmd,
    ]);
    for (let i = 0; i < 30_000; i++) {
      const bytes = samples[random(samples.length)].slice(0, random(8) ? undefined : random(20));
      for (let n = random(4); n >= 0 && bytes.length; n--) bytes[random(bytes.length)] = random(256);
      if (bytes.length > 1 && leaving.has(bytes[0] + 256 * bytes[1])) continue;
      server.send(bytes);
      if (i % 5000 === 0) await new Promise(setImmediate);
    }
    // Until the last of them is through, one may still answer the request that comes now.
    server.push(GameCmd.GoldChangeNotifyCmd, SGoldChangeNotifySchema, { gold: 424242 });
    await until(() => CData.playerInfo.player?.gold === 424242);
    await settled();
    expect([shell.masked, shell.waiting]).toEqual([false, false]);
  });
});

describe("pushes", () => {
  test("that come before the record leave it to the record", async () => {
    server.answers.set(GameCmd.LoginCmd, () => {
      server.push(GameCmd.GoldChangeNotifyCmd, SGoldChangeNotifySchema, { gold: 99 });
      return frame(GameCmd.LoginCmd);
    });
    await logIn();
    expect(CData.playerInfo.player?.gold).toBe(1);
  });

  test("patch the record and tell the screens", async () => {
    await logIn();
    const events: string[] = [];
    const emit = vi.spyOn(FEvent, "emit").mockImplementation((...[name]) => void events.push(name));
    server.push(GameCmd.PropChangeNotifyCmd, SPropChangeNotifySchema, { propId: 101, num: 3 });
    server.push(GameCmd.PropChangeNotifyCmd, SPropChangeNotifySchema, { propId: 101, num: 2 });
    server.push(GameCmd.RoleChipChangeNotifyCmd, SRoleChipChangeNotifySchema, { chipId: 101, num: 8 });
    server.push(GameCmd.MissionChangeNotifyCmd, SMissionChangeNotifySchema, {
      missions: [1, 2, 3].map(configId => ({ configId, progress: 1, status: 1 })),
    });
    server.push(GameCmd.TicketChangeNotifyCmd, STicketChangeNotifySchema, { ticket: 160 });
    server.push(GameCmd.TicketChangeNotifyCmd, STicketChangeNotifySchema, { ticket: 100 });
    await settled();
    emit.mockRestore();
    const told = events.filter(name => name !== "record_change"); // this one follows every push
    expect(told).toEqual(["prop_update", "prop_update", "mission_update", "TICKET_CHANGE", "TICKET_CHANGE"]);
    expect(CData.playerInfo.items).toMatchObject([
      { itemId: 101, itemType: 1, itemNum: 2 },
      { itemId: 101, itemType: 4, itemNum: 8 },
    ]);
    expect(CData.itemInfo).toMatchObject({ 1011: 2, 1014: 8 });
    expect(Object.keys(CData.playerInfo.missions)).toEqual(["1", "2", "3"]);
    expect(shell.texts).toEqual(["充值成功，获得彩钻60"]);
  });

  test("that bring a dozen pieces are told once: somebody's screen may show thousands", async () => {
    await logIn();
    const told = vi.fn();
    FEvent.on(GameEvent.EQUIP_UPDATE, told);
    for (let equipId = 1; equipId <= 12; equipId++)
      server.push(GameCmd.NewEquipNotifyCmd, SNewEquipNotifySchema, { equip: { equipId, configId: 1, grade: 1 } });
    await settled();
    stage.frame(0);
    FEvent.off(GameEvent.EQUIP_UPDATE, told);
    expect([told.mock.calls.length, CData.equipCell.length]).toEqual([1, 12]);
  });

  test("never replace a pet that is there", async () => {
    await logIn();
    server.push(GameCmd.NewPetNotifyCmd, SNewPetNotifySchema, { pet: { uniId: 5, petId: 9001 } });
    server.push(GameCmd.NewPetNotifyCmd, SNewPetNotifySchema, { pet: { uniId: 5, petId: 9002 } });
    await settled();
    expect(CData.playerInfo.pets[5].petId).toBe(9001);
  });

  test("that send the player away end the session", async () => {
    await logIn();
    server.push(GameCmd.KickoutNotifyCmd, SKickoutNotifySchema, { reason: 3 });
    await until(() => shell.texts.length);
    server.drop();
    await new Promise(done => setTimeout(done, 30));
    expect(shell.texts).toEqual(["被踢下线：REPAIR"]);
    expect(server.gates).toBe(1);
  });
});

describe("the heartbeat", () => {
  test("is sent after silence only, without the overlay", async () => {
    vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
    await logIn();
    const hearts = () => server.requests.filter(({ command }) => command === GameCmd.HeartCmd).length;
    shell.calls.length = 0;
    for (const gold of [2, 3, 4]) {
      server.push(GameCmd.GoldChangeNotifyCmd, SGoldChangeNotifySchema, { gold });
      await until(() => CData.playerInfo.player?.gold === gold);
      vi.advanceTimersByTime(40000);
    }
    expect(hearts()).toBe(0);
    for (const [count, silence] of [
      [1, 10000],
      [2, 50000],
    ] as const) {
      vi.advanceTimersByTime(silence);
      await until(() => hearts() === count && !CNet.isAwaited(GameCmd.HeartCmd));
    }
    expect(shell.calls.some(([name]) => name === "showLoading")).toBe(false);
  });

  test("notices midnight without a word from the server", async () => {
    await logIn();
    const { now } = Date;
    const untilThen = 1000 * DateManager.instance.getTodayLeftTime();
    vi.spyOn(Date, "now").mockImplementation(() => now() + untilThen - 1500);
    await settled();
    const asked = server.commands.length;
    expect(shell.texts).toEqual([]);
    await until(() => shell.texts.length);
    expect([shell.texts, server.commands.length]).toEqual([["新的一天数据刷新"], asked]);
  });

  test("notices a new day once; the record comes anew, and is asked for again when it got lost", async () => {
    await logIn();
    CData.nowDay = 99;
    await settled();
    await settled();
    expect(shell.texts).toEqual(["新的一天数据刷新"]);
    server.refuse(GameCmd.PlayerInfoCmd, ErrInfo.ERR_TIME_OUT);
    HeartBeatManger.instance.reOpenGame();
    await settled();
    expect(shell.calls.some(([name]) => name === "closeAllPanel")).toBe(false);
    expect(shell.texts).toEqual(["新的一天数据刷新", "请求超时", "新的一天数据刷新"]);
    server.reply(GameCmd.PlayerInfoCmd, SPlayerInfoSchema, { player: { gold: 2 } });
    HeartBeatManger.instance.reOpenGame();
    await settled();
    expect(CData.playerInfo.player?.gold).toBe(2);
    expect(
      shell.calls
        .filter(([name]) => name.endsWith("Panel"))
        .map(([name]) => name)
        .slice(-2),
    ).toEqual(["closeAllPanel", "showMainPanel"]);
  });

  test("leads into a new day that was confirmed on a broken line, as soon as that is back", async () => {
    await logIn();
    server.drop();
    await until(() => shell.waiting);
    HeartBeatManger.instance.reOpenGame();
    await until(() => shell.calls.some(([name]) => name === "closeAllPanel"));
    expect(shell.texts).toEqual([]);
  });

  test("leaves a battle alone when the day changes", async () => {
    await logIn();
    CData.isBattle = true;
    CData.nowDay = 99;
    await settled();
    expect([shell.texts, CData.isNewDay]).toEqual([[], true]);
    // the question was there before the battle began, and is answered now
    CData.isNewDay = false;
    HeartBeatManger.instance.reOpenGame();
    await settled();
    expect(server.commands.filter(name => name === "PlayerInfoCmd")).toHaveLength(1);
    expect(CData.isNewDay).toBe(true);
    // its result was open when the day began, and has been closed
    CData.isBattle = false;
    await settled();
    await settled();
    expect(shell.texts).toEqual(["新的一天数据刷新"]);
  });
});

test("a slow line may stand still for 8 s, both while it opens and later, before it is given up", () => {
  vi.useFakeTimers();
  const sockets: Silent[] = [];
  class Silent {
    OPEN = 1;
    readyState = 0;
    onopen?: () => void;
    constructor() {
      sockets.push(this);
    }
    send() {}
  }
  SocketClient.WebSocket = Silent as never;
  const givenUp = vi.fn();
  FEvent.on(GameEvent.SOCKET_CLOSE, givenUp);
  const line = new SocketClient();
  const say = () => line.sendEntity(new Uint8Array());
  line.connect("", say, () => {});
  vi.advanceTimersByTime(3 * 5000 + 8000);
  sockets[0].readyState = 1;
  sockets[0].onopen?.();
  vi.advanceTimersByTime(5000 + 8000);
  expect(givenUp).not.toHaveBeenCalled();
  vi.advanceTimersByTime(2000);
  expect(givenUp).toHaveBeenCalledOnce();
  FEvent.off(GameEvent.SOCKET_CLOSE, givenUp);
});

test("addresses carry their parameters encoded, and a slow answer is none", async () => {
  const asked = vi.spyOn(globalThis, "fetch");
  const get = (address: string) =>
    new Promise<unknown[]>(done => HttpUtil.GET(address, { a: "x y", b: 1 }, (...answer) => done(answer)));
  expect(await get(server.origin)).toEqual([true, server.gate]);
  expect(asked.mock.calls[0][0]).toBe(`${server.origin}?a=x%20y&b=1`);
  asked.mockImplementation((_, options) => new Promise((_, fail) => options?.signal?.addEventListener("abort", fail)));
  HttpUtil.TimeOut = 5;
  expect(await get(server.origin)).toEqual([false, undefined]);
});

test("crash reports name the account once it is known, and repeat nothing", async () => {
  const sent = vi.spyOn(globalThis, "fetch").mockResolvedValue(new Response());
  const report = (error: Error) => {
    errorReport.trackUser();
    errorReport.reportError(error);
  };
  const error = new Error("no such monster");
  CData.sAuthVerify = undefined;
  GameConfig.dsn = "";
  report(error);
  GameConfig.dsn = "https://key@reports.example/2";
  report(error);
  report(error);
  CData.sAuthVerify = create(SAuthVerifySchema, { userId: "anna" });
  report(error);
  GameConfig.dsn = "";
  expect(sent.mock.calls.map(([address]) => address)).toEqual(Array(2).fill("https://reports.example/2?key=key"));
  const users = sent.mock.calls.map(([, options]) => JSON.parse(String(options?.body)).user.id);
  expect(users).toEqual(["before-login", "anna"]);
});
