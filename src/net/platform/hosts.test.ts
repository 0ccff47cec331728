import { create, fromBinary } from "@bufbuild/protobuf";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WebSocket } from "ws";
import { Player, stage, storage } from "#engine";
import { AudioManager } from "../../core/AudioManager.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { host } from "../../core/host.ts";
import { recordingShell } from "../../core/recordingShell.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { settings } from "../../core/settings.ts";
import { ErrInfo } from "../../proto/ErrInfo.ts";
import { GameCmd } from "../../proto/GameCmd.ts";
import { CAuthVerifySchema, SAuthVerifySchema } from "../../proto/gen/pro_auth_pb.ts";
import { SCreatePlayerSchema, SLoginSchema } from "../../proto/gen/pro_login_pb.ts";
import { CPerformWxYxqSchema } from "../../proto/gen/pro_platform_pb.ts";
import { PlayerDataSchema, SPlayerInfoSchema } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { GameMain } from "../../ui/start/GameMain.ts";
import scene from "../../ui/start/Main.prefab.tsx";
import { CNet } from "../CNet.ts";
import { fakeServer } from "../fakeServer.ts";
import { HttpUtil } from "../HttpUtil.ts";
import { SocketClient } from "../SocketClient.ts";
import { WxManager } from "../WxManager.ts";
import type { AggregatorSDK } from "./AggregatorPage.ts";
import { enterHost } from "./enterHost.ts";
import type { AssetsManager, UpdateNews } from "./HotUpdate.ts";
import type { AndroidApp, JavaManager } from "./JavaManager.ts";

const { secondHost } = settings;
const { type: buildType } = GameConfig;
const smallest = 1;
let server: Awaited<ReturnType<typeof fakeServer>>;
let shell: ReturnType<typeof recordingShell>;
let game: Player;

const until = (condition: () => unknown) =>
  vi.waitFor(
    () => {
      game.seconds(0.3);
      expect(condition()).toBeTruthy();
    },
    { timeout: 3000, interval: 5 },
  );

/** Starts the game as a build of this type, in the host that the test has put into the page. */
async function start(type: number) {
  GameConfig.type = type;
  await enterHost();
  game = new Player();
  game.root.add(scene.create());
  game.frames();
}

/** The Android app around the game: it does nothing by itself and remembers what it was told. */
function androidApp() {
  const told: [message: string, text?: string][] = [];
  /** Downloads whatever the test says, and the newest version is already there. */
  const files = {
    home: "https://files.example/project.manifest",
    localManifest: () => ({ version: "1.0.9", searchPaths: ["new"] }),
    searchPaths: ["old"],
    checkUpdate: () => files.hear({ code: "ALREADY_UP_TO_DATE" }),
    update: vi.fn(),
  } as unknown as AssetsManager;
  const app = {
    told,
    isReady: true,
    restarts: 0,
    ends: 0,
    isInitSDK: () => app.isReady,
    send: (...message: [string, string?]) => void told.push(message),
    restart: () => void app.restarts++,
    end: () => void app.ends++,
    files,
    /** What the game said last under this name, as the app reads it. */
    heard: (name: string) => JSON.parse(told.findLast(([message]) => message === name)?.[1] ?? "null"),
  };
  vi.stubGlobal("quarnelApp", app satisfies AndroidApp);
  return app;
}

/** What both mini-game runtimes have: the test decides how advertisements end. */
function miniGame(more: object) {
  type Closed = (result?: { isEnded?: boolean }) => void;
  const ad = {
    problems: [] as string[],
    steps: [] as string[],
    closed: (() => {}) as Closed,
    async load() {
      ad.steps.push("load");
      if (ad.problems.includes("load")) throw new Error();
    },
    async show() {
      ad.steps.push("show");
      if (ad.problems.includes("show")) throw new Error();
    },
    onClose(closed: Closed) {
      ad.closed = closed;
    },
    onError() {},
  };
  const runtime = {
    ad,
    getSystemInfoSync: () => ({ platform: "android" }),
    getLaunchOptionsSync: () => ({ query: { playerID: "5" } }),
    createRewardedVideoAd: () => ad,
    setClipboardData() {},
    onKeyboardComplete() {},
    offKeyboardComplete() {},
    ...more,
  };
  return runtime;
}

/** WeChat, where the aggregator's object logs in and takes the money. */
function weChat() {
  const told: { [name: string]: unknown } = {};
  const runtime = miniGame({
    getAccountInfoSync: () => ({ miniProgram: { envVersion: "release" } }),
    getUpdateManager: () => ({
      onUpdateReady: (ready: () => void) => ready(),
      applyUpdate: () => (told.updated = true),
    }),
    showModal: ({ success }: { success(answer: object): void }) => success({ confirm: true }),
    onShow: (shown: unknown) => (told.show = shown),
    onHide() {},
    onMemoryWarning() {},
    showShareMenu() {},
    onShareAppMessage: (share: unknown) => (told.share = share),
    createGameClubButton: (look: object) => {
      told.club = look;
      return { onTap: (tap: unknown) => (told.tap = tap), show() {}, hide() {}, destroy() {} };
    },
    getGameClubData: ({ success }: { success(data: object): void }) => success({ encryptedData: "e", iv: "i" }),
  });
  vi.stubGlobal("wx", runtime);
  vi.stubGlobal("QGManager", {
    init() {},
    login: (done: (user: object) => void) => done({ uid: "u1", token: "t", openId: "o", sessionKey: "k" }),
    pay: (order: object) => (told.pay = order),
    role: (role: object) => (told.role = role),
  });
  return {
    ...runtime,
    told: told as typeof told & { share(): { query: string }; tap(): void; show(from: object): void },
  };
}

/** ByteDance, which reports a payment in two steps. */
function byteDance() {
  const told: { payment?: Payment } = {};
  const runtime = miniGame({
    onShow() {},
    login: ({ success }: { success(codes: object): void }) => success({ code: "c", anonymousCode: "a" }),
    getUserInfo: ({ fail }: { fail(): void }) => fail(),
    checkScene() {},
    requestGamePayment: (asked: Payment) => (told.payment = asked),
  });
  vi.stubGlobal("tt", runtime);
  return { ...runtime, told };
}
interface Payment {
  buyQuantity: number;
  extraInfo: string;
  success(): void;
  fail(error: { errMsg: string }): void;
  complete(result: object): void;
}

const player = { name: "anna", level: 3, ticket: 100, createTime: 5 };

beforeEach(async () => {
  vi.spyOn(console, "debug").mockImplementation(() => {});
  vi.spyOn(console, "error").mockImplementation(() => {});
  server = await fakeServer();
  server.reply(GameCmd.AuthVerifyCmd, SAuthVerifySchema, { userId: "u1", passcode: "p" });
  server.reply(GameCmd.LoginCmd, SLoginSchema, { playerId: 7, serverTime: 1 });
  server.reply(GameCmd.CreatePlayerCmd, SCreatePlayerSchema, { playerId: 7, serverTime: 1 });
  server.reply(GameCmd.PlayerInfoCmd, SPlayerInfoSchema, { player: create(PlayerDataSchema, player) });
  settings.secondHost = server.origin;
  SocketClient.WebSocket = WebSocket as never;
  CNet.retryDelay = 3;
  GameMainManager.instance = shell = recordingShell();
  Object.assign(CData, { isLogin: false, reConnectTime: 0 });
});
afterEach(async () => {
  CNet.end();
  CNet.retryDelay = 5000;
  settings.secondHost = secondHost;
  GameConfig.type = buildType;
  Object.assign((globalThis as { JavaManager?: object }).JavaManager ?? {}, { instance: undefined });
  for (const name of ["wechat", "bytedance", "android", "aggregator"] as const) delete host[name];
  game.at("Main").destroy();
  game.frames();
  await server.close();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test("the Android app logs in, hears who plays, and sells", async () => {
  const app = androidApp();
  app.isReady = false;
  server.refuse(GameCmd.LoginCmd, ErrInfo.ERR_CREATE_PLAYER);
  await start(7);
  game.seconds(2);
  expect(server.gates).toBe(0); // nothing before its SDK is ready
  app.isReady = true;
  await until(() => app.told.length);
  expect(app.told).toEqual([["login"]]);

  // The app knows the game's side by this name only.
  const { inst } = (globalThis as unknown as { JavaManager: typeof JavaManager }).JavaManager;
  inst.tapLoginCallBack("nonsense");
  inst.tapLoginCallBack('{"userId":"u1","token":"t"}');
  inst.tapLoginCallBack('{"userId":"u1","token":"t"}');
  await until(() => app.told.length === 3);
  expect(server.commands.filter(name => name === "AuthVerifyCmd")).toHaveLength(1);
  expect(fromBinary(CAuthVerifySchema, server.requests[0].body)).toMatchObject({
    platform: 7,
    userId: "u1",
    token: "t",
  });
  const reports = app.told.slice(1).map(([, text]) => JSON.parse(text!));
  expect(reports.map(report => report.isCreateRole)).toEqual([true, false]);
  for (const { roleInfo } of reports)
    expect(JSON.parse(roleInfo)).toMatchObject({
      gameRoleName: "anna",
      gameRoleID: "7",
      gameBalance: "100",
      gameUserLevel: "3",
    });

  WxManager.inst.doBuyDiamond(60, smallest); // the order service is away
  await until(() => shell.texts.includes("充值失败，请稍后再试"));
  server.pages.set("/payclient/cporder", '{"orderno":"o1"}');
  WxManager.inst.doBuyDiamond(60, smallest);
  WxManager.inst.doBuyDiamond(60, smallest);
  await until(() => app.heard("pay"));
  expect(app.heard("pay")).toMatchObject({ cpOrderID: "o1", count: 60, amount: 6, price: 6, goodsID: "1" });
  expect(app.told.filter(([name]) => name === "pay")).toHaveLength(1);

  inst.tapReLogin();
  game.seconds(1.1);
  expect(app.restarts).toBe(1);
});

test("the Android app updates its files before anybody logs in, and only from its own server", async () => {
  const app = androidApp();
  const { files } = app;
  const news = (code: UpdateNews["code"], more: Partial<UpdateNews> = {}) => files.hear({ code, ...more });
  files.checkUpdate = vi.fn();
  await start(7);
  await until(() => vi.mocked(files.checkUpdate).mock.calls.length);
  expect(game.text("Main/version")).toBe("1.0.9");
  host.android!.hotUpdate(game.at("Main").get(GameMain)); // one at a time
  expect(files.checkUpdate).toHaveBeenCalledOnce();

  news("NEW_VERSION_FOUND", { totalBytes: 1025 });
  const [, question, update, leave] = shell.calls.at(-1)! as [string, string, () => void, () => void];
  expect(question).toBe("检查到新的热更版本，是否更新？(2kb)");
  leave();
  expect([app.ends, app.told]).toEqual([1, []]);
  update();
  expect(files.update).toHaveBeenCalledOnce();
  news("UPDATE_PROGRESSION", { downloadedBytes: 1, totalBytes: 4 });
  expect(game.text("Main/start/loadingProgress/loadingInfoLab")).toBe("下载中 25%");
  news("UPDATE_FINISHED");
  expect(files.searchPaths).toEqual(["new", "old"]);
  expect(storage.get("HotUpdateSearchPaths")).toBe('["new","old"]');
  game.seconds(1.1);
  expect([app.restarts, app.told]).toEqual([1, []]);

  const addresses = [
    "https://files.example/a.zip",
    "http://files.example/a.zip",
    "https://other.example/a.zip",
    "a.zip",
  ];
  expect(addresses.map(files.mayFetch)).toEqual([true, false, false, false]);
  const file = new TextEncoder().encode("abc");
  const entry = { path: "a", compressed: false, size: 3 };
  expect(files.verify(file, { ...entry, md5: "900150983cd24fb0d6963f7d28e17f72" })).toBe(true);
  expect(files.verify(file, { ...entry, md5: "0".repeat(32) })).toBe(false);
  const pairs = [
    ["1.0.9", "1.0.10"],
    ["1.0.24", "1.0.24.1"],
    ["1.0.24.1", "1.0.24"],
    ["1.0.1", "1.0.1"],
  ] as const;
  expect(pairs.map(([local, remote]) => Math.sign(files.compare(local, remote)))).toEqual([-1, -1, 1, 0]);
});

test("an advertisement of the Android app rewards when it was watched and the session is back", async () => {
  const app = androidApp();
  await start(7);
  await until(() => app.told.length);
  const { inst } = (globalThis as unknown as { JavaManager: typeof JavaManager }).JavaManager;
  inst.tapLoginCallBack('{"userId":"u1","token":"t"}');
  await until(() => CData.isLogin);
  CData.playerInfo.unlocks = {};
  const [silenced, heardAgain] = [vi.spyOn(AudioManager.inst, "pause"), vi.spyOn(AudioManager.inst, "resume")];
  const [ok, fail] = [vi.fn(), vi.fn()];

  WxManager.inst.showRewardedAd(ok, fail);
  expect([app.told.at(-1), shell.waiting, silenced.mock.calls.length]).toEqual([["initAD"], true, 1]);
  inst.AdPayFail();
  expect([ok.mock.calls.length, fail.mock.calls.length, shell.waiting]).toEqual([0, 1, false]);
  expect(heardAgain).toHaveBeenCalledOnce();

  WxManager.inst.showRewardedAd(ok);
  inst.AdPayFail(); // not told to whoever asked before
  expect(fail).toHaveBeenCalledOnce();

  WxManager.inst.showRewardedAd(ok, fail);
  server.drop();
  await until(() => !CNet._socketClient?.isOpen);
  inst.tapRewardAdCallBack();
  expect(ok).not.toHaveBeenCalled();
  await until(() => ok.mock.calls.length);
  expect(server.commands).toContain("ReconnectCmd");

  WxManager.inst.showRewardedAd(ok, fail);
  inst.playVirtualAd();
  expect([shell.calls.at(-1)?.[0], shell.waiting]).toEqual(["showVirtualAdv", false]);
});

test("WeChat updates, logs in, shares, sells and brings a lost session back", async () => {
  const { told } = weChat();
  await start(5);
  await until(() => told.role);
  expect([told.updated, CData.wxSharedPlayerID]).toEqual([true, 5]);
  expect(told.role).toMatchObject({ userRoleId: "7", userRoleName: "anna", userLevel: "3" });
  expect(told.share().query).toBe("playerID=7");
  server.pages.set("/payclient/cporder", '{"orderno":"o1"}');
  WxManager.inst.doBuyDiamond(60, smallest);
  await until(() => told.pay);
  expect(told.pay).toMatchObject({ cpOrderNo: "o1", goodsId: 1, amount: 6, userRoleId: "u1" });

  const reConnect = vi.spyOn(CNet, "reConnect").mockImplementation(() => {});
  CNet.isConnect = false;
  told.show({ query: { playerID: "6" } }); // the first time it is the launch
  expect([CData.wxSharedPlayerID, reConnect.mock.calls.length]).toEqual([6, 0]);
  told.show({});
  expect(reConnect).toHaveBeenCalledOnce();
});

test("whoever comes back from WeChat's game club has visited it", async () => {
  const { told } = weChat();
  settings.aggregatorHost = server.origin;
  await start(5);
  await until(() => told.role);
  told.show({});
  stage.onPage = () => ({ left: 1, top: 2, width: 3, height: 4, scale: 1 });
  host.wechat!.clubButton(game.root);
  expect(told.club).toMatchObject({ style: { left: 1, top: 2, width: 3, height: 4 } });
  stage.onPage = null;
  told.tap();
  told.show({}); // the aggregator can't say what happened there
  await until(() => shell.texts.at(-1) === "获取游戏圈数据失败");
  expect(server.commands).not.toContain("PerformWxYxqCmd");

  server.pages.set("/wxmini/guestDecodeData", '{"data":{"dataList":[{"value":1},{"value":3}]}}');
  told.tap();
  told.show({});
  await until(() => CData.playerInfo.wxYxq.visitTime);
  expect(CData.playerInfo.wxYxq).toMatchObject({ likeDailyTimes: 3, followTime: expect.any(Number) });
  const { body } = server.requests.findLast(({ command }) => command === GameCmd.PerformWxYxqCmd)!;
  expect(fromBinary(CPerformWxYxqSchema, body)).toMatchObject({ isFollow: true, likeNum: 3 });
});

test("ByteDance sells: the order service hears of it once the payment is both successful and complete", async () => {
  const { told } = byteDance();
  await start(3);
  await until(() => CData.isLogin);
  server.pages.set("/payclient/cporder", '{"orderno":"o1"}').set("/payclient/tiktok", '{"ret":0}');
  WxManager.inst.doBuyDiamond(60, smallest);
  await until(() => told.payment);
  const { payment } = told;
  expect(payment!.buyQuantity).toBe(60);
  expect(payment!.extraInfo).toBe('{"user_id":"u1","amount":6,"product_id":1}');
  payment!.fail({ errMsg: "没有付款" });
  payment!.complete({ data: { out_order_no: "x", timestamp: 1 } });
  expect(shell.texts.at(-1)).toBe("没有付款");
  payment!.success();
  await until(() => shell.texts.at(-1) === "购买成功");
  expect(CData.playerInfo.pays[smallest]?.payTimes).toBe(1);
});

test.each([
  ["WeChat", weChat, ["show"], ["show", "load", "show"]],
  ["ByteDance", byteDance, ["load", "show"], ["load", "show"]],
])("an advertisement in %s rewards who watched it to its end", async (_, place, fine, hard) => {
  const { ad } = place();
  await start(5);
  await until(() => CData.isLogin);
  CData.playerInfo.unlocks = {};
  const watch = async (end?: () => void, ...problems: string[]) => {
    const [ok, fail] = [vi.fn(), vi.fn()];
    Object.assign(ad, { problems, steps: [] });
    WxManager.inst.showRewardedAd(ok, fail);
    expect(shell.waiting).toBe(true);
    await new Promise(done => setTimeout(done));
    end?.();
    expect(shell.waiting).toBe(false);
    return [ok.mock.calls.length, fail.mock.calls.length];
  };
  expect(await watch(() => ad.closed({ isEnded: true }))).toEqual([1, 0]);
  expect(ad.steps).toEqual(fine);
  expect(await watch(() => ad.closed(undefined))).toEqual([1, 0]);
  expect(await watch(() => ad.closed({}))).toEqual([0, 1]);
  expect(await watch(undefined, "show")).toEqual([0, 0]);
  expect([ad.steps, shell.texts.at(-1)]).toEqual([hard, "广告显示失败"]);
  expect(await watch(undefined, "show", "load")).toEqual([0, 0]);
  expect(shell.texts.at(-1)).toBe("广告拉取失败");
});

test("the aggregator's page gets orders and reports that the order service has signed, and no others", async () => {
  const [h5paySdk, jointCreateRole] = [vi.fn(), vi.fn()];
  vi.stubGlobal("aggregatorSDK", { initSDK() {}, h5paySdk, jointCreateRole } satisfies AggregatorSDK);
  vi.stubGlobal("location", { search: "?user_id=12&game_appid=g&channelExt=a%26b&sdkloginmodel=m&sign=s" });
  const post = vi.spyOn(HttpUtil, "POST");
  server.pages.set("/payclient/jh_login", "success").set("/payclient/cporder", '{"orderno":"o1"}');
  await start(4);
  await until(() => CData.isLogin);

  WxManager.inst.doBuyDiamond(60, smallest);
  await until(() => shell.texts.length);
  expect(shell.texts).toEqual(["充值签名服务不可用，订单没有提交"]);
  expect(h5paySdk).not.toHaveBeenCalled();

  const sign = "0123456789abcdef0123456789abcdef";
  server.pages.set("/payclient/cpsign", sign);
  WxManager.inst.doBuyDiamond(60, smallest);
  await until(() => h5paySdk.mock.calls.length);
  expect(h5paySdk.mock.calls[0]![0]).toMatchObject({ amount: 600, trade_no: "12|1|o1", sign, role_name: "anna" });
  expect(post.mock.lastCall![1].text).toMatch(
    /^amount=600&channelExt=a&b&game_appid=g&props_name=.+&sdkloginmodel=m&trade_no=12\|1\|o1&user_id=12$/,
  );

  host.aggregator!.juheUploadInfo(1);
  await until(() => jointCreateRole.mock.calls.length);
  expect(jointCreateRole.mock.calls[0]![0]).toMatchObject({ isCreateRole: true, event: 1, level: 3, sign });
  expect(post.mock.lastCall![1].text).toMatch(/^game_appid=g&isCreateRole=true&level=3&power=\d+&role_id=u1&/);
});
