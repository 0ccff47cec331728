import { create, fromBinary } from "@bufbuild/protobuf";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WebSocket } from "ws";
import { Player, stage, storage } from "#engine";
import { AudioManager } from "../../core/AudioManager.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { host } from "../../core/host.ts";
import { recordingShell } from "../../core/recordingShell.ts";
import { setShell } from "../../core/Shell.ts";
import { settings } from "../../core/settings.ts";
import { AggregatorStandIn } from "../../devtools/hosts/AggregatorStandIn.ts";
import { AndroidStandIn } from "../../devtools/hosts/AndroidStandIn.ts";
import { ByteDanceStandIn } from "../../devtools/hosts/ByteDanceStandIn.ts";
import type { StandIn } from "../../devtools/hosts/StandIn.ts";
import { WeChatStandIn } from "../../devtools/hosts/WeChatStandIn.ts";
import { ErrInfo } from "../../proto/ErrInfo.ts";
import { GameCmd } from "../../proto/GameCmd.ts";
import { CAuthVerifySchema, SAuthVerifySchema } from "../../proto/gen/pro_auth_pb.ts";
import { SCreatePlayerSchema, SLoginSchema } from "../../proto/gen/pro_login_pb.ts";
import { CPerformWxYxqSchema } from "../../proto/gen/pro_platform_pb.ts";
import { PlayerDataSchema, SPaySuccessNotifySchema, SPlayerInfoSchema } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { forgetPlayer } from "../../state/fixtures.ts";
import { GameMain } from "../../ui/start/GameMain.ts";
import scene from "../../ui/start/Main.prefab.tsx";
import { CNet } from "../CNet.ts";
import { fakeServer } from "../fakeServer.ts";
import { HttpUtil } from "../HttpUtil.ts";
import { SocketClient } from "../SocketClient.ts";
import { WxManager } from "../WxManager.ts";
import { enterHost } from "./enterHost.ts";
import { HotUpdate, type UpdateNews } from "./HotUpdate.ts";

const { secondHost } = settings;
const { type: buildType } = GameConfig;
const smallest = 1;
/** Seconds: the test answers by itself. */
const never = Number.POSITIVE_INFINITY;
let server: Awaited<ReturnType<typeof fakeServer>>;
let shell: ReturnType<typeof recordingShell>;
let game: Player;

const until = (condition: () => unknown) =>
  vi.waitFor(
    () => {
      game.seconds(0.3);
      expect(condition()).toBeTruthy();
    },
    { timeout: 60_000, interval: 5 },
  );

/** Breaks the line. The session isn't back before `restore`, however fast the game tries. */
async function drop() {
  server.answers.set(GameCmd.ReconnectCmd, null);
  server.drop();
  await until(() => CNet.isAwaited(GameCmd.ReconnectCmd));
}
function restore() {
  server.answers.delete(GameCmd.ReconnectCmd);
  server.drop();
}

/** Starts the game in a host. */
async function start(place: StandIn) {
  GameConfig.type = place.buildType;
  for (const [name, object] of Object.entries(place.objects)) vi.stubGlobal(name, object);
  if (place instanceof AggregatorStandIn) vi.stubGlobal("location", { search: `?${new URLSearchParams(place.query)}` });
  await enterHost();
  game = new Player();
  game.root.add(scene.create());
  game.frames();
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
  shell = setShell(recordingShell());
  forgetPlayer();
});
afterEach(async () => {
  CNet.end();
  CNet.retryDelay = 5000;
  settings.secondHost = secondHost;
  GameConfig.type = buildType;
  Object.assign((globalThis as { JavaManager?: object }).JavaManager ?? {}, { instance: undefined });
  for (const name of ["wechat", "bytedance", "android", "aggregator"] as const) delete host[name];
  AudioManager.inst.host = null;
  game.at("Main").destroy();
  game.frames();
  await server.close();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test("the Android app logs in, hears who plays, and sells", async () => {
  const app = new AndroidStandIn();
  app.isReady = false;
  app.answers.login = "refused"; // the test tells who plays
  server.refuse(GameCmd.LoginCmd, ErrInfo.ERR_CREATE_PLAYER);
  await start(app);
  game.seconds(2);
  expect(server.gates).toBe(0); // nothing before its SDK is ready
  app.isReady = true;
  await until(() => app.messages.length);
  expect(app.messages).toEqual([["login"]]);

  app.game.tapLoginCallBack("nonsense");
  app.game.tapLoginCallBack('{"userId":"u1","token":"t"}');
  app.game.tapLoginCallBack('{"userId":"u1","token":"t"}');
  await until(() => app.messages.length === 3);
  expect(server.commands.filter(name => name === "AuthVerifyCmd")).toHaveLength(1);
  expect(fromBinary(CAuthVerifySchema, server.requests[0].body)).toMatchObject({
    platform: 7,
    userId: "u1",
    token: "t",
  });
  const reports = app.messages.slice(1).map(([, text]) => JSON.parse(text!));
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
  expect(app.messages.filter(([name]) => name === "pay")).toHaveLength(1);

  app.game.tapReLogin();
  game.seconds(1.1);
  expect(app.calls.at(-1)).toEqual(["restart"]);
});

test("the Android app updates its files before anybody logs in, and only from its own server", async () => {
  const app = new AndroidStandIn();
  const { files } = app;
  vi.spyOn(URL as { canParse?: unknown }, "canParse", "get").mockReturnValue(undefined); // older web views lack it
  const news = (code: UpdateNews["code"], more: Partial<UpdateNews> = {}) => files.hear({ code, ...more });
  files.checkUpdate = vi.fn();
  files.update = vi.fn();
  await start(app);
  await until(() => vi.mocked(files.checkUpdate).mock.calls.length);
  expect(game.text("Main/version")).toBe("1.0.9");
  host.android!.hotUpdate(game.at("Main").get(GameMain)); // one at a time
  expect(files.checkUpdate).toHaveBeenCalledOnce();

  news("NEW_VERSION_FOUND", { totalBytes: 1025 });
  const [, question, update, leave] = shell.calls.at(-1)! as [string, string, () => void, () => void];
  expect(question).toBe("检查到新的热更版本，是否更新？(2kb)");
  leave();
  expect([app.calls.at(-1), app.messages]).toEqual([["end"], []]);
  update();
  expect(files.update).toHaveBeenCalledOnce();
  news("UPDATE_PROGRESSION", { downloadedBytes: 1, totalBytes: 4 });
  expect(game.text("Main/start/loadingProgress/loadingInfoLab")).toBe("下载中 25%");
  news("UPDATE_FINISHED");
  expect(files.searchPaths).toEqual(["new", "old"]);
  expect(storage.get("HotUpdateSearchPaths")).toBe('["new","old"]');
  game.seconds(1.1);
  expect([app.calls.at(-1), app.messages]).toEqual([["restart"], []]);

  const addresses = [
    "https://files.example/a.zip",
    "http://files.example/a.zip",
    "https://other.example/a.zip",
    "a.zip",
  ];
  expect(addresses.map(files.mayFetch)).toEqual([true, false, false, false]);
  const unsafe = { ...files, home: "http://files.example/project.manifest" };
  new HotUpdate(unsafe, { progress() {}, ready() {}, restart() {}, exitGame() {} });
  expect(addresses.filter(unsafe.mayFetch)).toEqual([]);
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
  const app = new AndroidStandIn();
  await start(app);
  await until(() => CData.isLogin);
  CData.playerInfo.unlocks = {};
  const [silenced, heardAgain] = [vi.spyOn(AudioManager.inst, "pause"), vi.spyOn(AudioManager.inst, "resume")];
  const [ok, fail] = [vi.fn(), vi.fn()];
  app.delay = never;

  WxManager.inst.showRewardedAd(ok, fail);
  expect([app.messages.at(-1), shell.waiting, silenced.mock.calls.length]).toEqual([["initAD"], true, 1]);
  app.game.AdPayFail();
  expect([ok.mock.calls.length, fail.mock.calls.length, shell.waiting]).toEqual([0, 1, false]);
  expect(heardAgain).toHaveBeenCalledOnce();

  WxManager.inst.showRewardedAd(ok);
  app.game.AdPayFail(); // not told to whoever asked before
  expect(fail).toHaveBeenCalledOnce();

  WxManager.inst.showRewardedAd(ok, fail);
  await drop();
  app.game.tapRewardAdCallBack();
  expect(ok).not.toHaveBeenCalled();
  restore();
  await until(() => ok.mock.calls.length);
  expect(server.commands).toContain("ReconnectCmd");

  WxManager.inst.showRewardedAd(ok, fail);
  app.game.playVirtualAd();
  expect([shell.calls.at(-1)?.[0], shell.waiting]).toEqual(["showVirtualAdv", false]);
});

test("WeChat updates, logs in, shares, sells and brings a lost session back", async () => {
  const place = new WeChatStandIn();
  place.answers.update = "new version";
  place.launchQuery = { playerID: "5" };
  const reConnect = vi.spyOn(CNet, "reConnect").mockImplementation(() => {});
  await start(place);
  await until(() => place.last("role"));
  expect(place.calls).toContainEqual(["applyUpdate"]);
  expect(place.last("role")).toMatchObject({ userRoleId: "7", userRoleName: "anna", userLevel: "3" });
  place.acts["share by the menu"]();
  expect(place.last("shared").query).toBe("playerID=7");
  server.pages.set("/payclient/cporder", '{"orderno":"o1"}');
  WxManager.inst.doBuyDiamond(60, smallest);
  await until(() => place.last("pay"));
  expect(place.last("pay")).toMatchObject({ cpOrderNo: "o1", goodsId: 1, amount: 6, userRoleId: "u1" });

  expect([CData.wxSharedPlayerID, reConnect.mock.calls.length]).toEqual([5, 0]);
  CNet.isConnect = false;
  place.acts["come back"]();
  expect(reConnect).toHaveBeenCalledOnce();
});

test("WeChat plays each sound with a context of its own", async () => {
  const place = new WeChatStandIn();
  const make = vi.spyOn(place, "makeAudio");
  await start(place);
  AudioManager.inst.play("sound/bgm_battle");
  AudioManager.inst.playOneShot("sound/victory");
  game.seconds(0.2);
  await game.loads();
  const asked = place.calls.flatMap(([name, how]) => (name === "createInnerAudioContext" ? how : []));
  expect(asked).toEqual([{ useWebAudioImplement: false }, { useWebAudioImplement: true }]);
  expect(make.mock.results.map(({ value }) => value.src)).toEqual(["/sound/bgm_battle.mp3", "/sound/victory.mp3"]);
});

test("WeChat's late answers log in once, though a lost line had the game ask again", async () => {
  const place = new WeChatStandIn();
  place.delay = never;
  await start(place);
  const logins = () => place.calls.filter(([name]) => name === "login");
  await until(() => logins().length === 1);
  server.drop();
  await until(() => logins().length === 2);
  for (const [, done] of logins()) (done as (user: object) => void)({ uid: "u1", token: "t" });
  await until(() => CData.isLogin);
  game.seconds(1);
  expect(server.commands.filter(name => name === "AuthVerifyCmd")).toHaveLength(1);
});

test("whoever comes back from WeChat's game club has visited it", async () => {
  const place = new WeChatStandIn();
  let visit = () => {};
  place.drawButton = (_, tapped) => {
    visit = tapped;
    return { show() {}, hide() {}, destroy() {} };
  };
  settings.aggregatorHost = server.origin;
  await start(place);
  await until(() => place.last("role"));
  stage.onPage = () => ({ left: 1, top: 2, width: 3, height: 4, scale: 1 });
  host.wechat!.clubButton(game.root);
  expect(place.last("createGameClubButton")).toMatchObject({ style: { left: 1, top: 2, width: 3, height: 4 } });
  stage.onPage = null;
  visit(); // the aggregator can't say what happened there
  await until(() => shell.texts.at(-1) === "获取游戏圈数据失败");
  expect(server.commands).not.toContain("PerformWxYxqCmd");

  server.pages.set("/wxmini/guestDecodeData", '{"data":{"dataList":[{"value":1},{"value":3}]}}');
  await drop(); // as it often happens while somebody is away
  visit();
  restore();
  await until(() => CData.playerInfo.wxYxq.visitTime);
  expect(CData.playerInfo.wxYxq).toMatchObject({ likeDailyTimes: 3, followTime: expect.any(Number) });
  const { body } = server.requests.findLast(({ command }) => command === GameCmd.PerformWxYxqCmd)!;
  expect(fromBinary(CPerformWxYxqSchema, body)).toMatchObject({ isFollow: true, likeNum: 3 });
});

test("ByteDance sells: the order service hears of it once the payment is both successful and complete", async () => {
  const place = new ByteDanceStandIn();
  await start(place);
  await until(() => CData.isLogin);
  place.delay = never;
  server.pages.set("/payclient/cporder", '{"orderno":"o1"}').set("/payclient/tiktok", '{"ret":0}');
  WxManager.inst.doBuyDiamond(60, smallest);
  await until(() => place.last("requestGamePayment"));
  const payment = place.last("requestGamePayment");
  expect(payment.buyQuantity).toBe(60);
  expect(payment.extraInfo).toBe('{"user_id":"u1","amount":6,"product_id":1}');
  payment.fail({ errMsg: "没有付款" });
  payment.complete({ data: { out_order_no: "x", timestamp: 1 } });
  expect(shell.texts.at(-1)).toBe("没有付款");
  payment.success();
  await until(() => shell.texts.at(-1) === "购买成功");
  expect(CData.playerInfo.pays[smallest]?.payTimes).toBe(1);

  WxManager.inst.doBuyDiamond(60, smallest);
  await until(() => place.last("requestGamePayment") !== payment);
  server.push(GameCmd.PaySuccessNotifyCmd, SPaySuccessNotifySchema, { pay: { configId: smallest, payTimes: 2 } });
  await until(() => CData.playerInfo.pays[smallest].payTimes === 2);
  place.last("requestGamePayment").success();
  place.last("requestGamePayment").complete({ data: { out_order_no: "y", timestamp: 2 } });
  await until(() => shell.texts.filter(text => text === "购买成功").length === 2);
  expect(CData.playerInfo.pays[smallest].payTimes).toBe(2);
});

test.each([
  ["WeChat", new WeChatStandIn(), ["show"], ["show", "load", "show"]],
  ["ByteDance", new ByteDanceStandIn(), ["load", "show"], ["load", "show"]],
])("an advertisement in %s rewards who watched it to its end", async (_, place, fine, hard) => {
  await start(place);
  await until(() => CData.isLogin);
  CData.playerInfo.unlocks = {};
  const watch = async (answer: typeof place.answers.advertisement) => {
    const [ok, fail] = [vi.fn(), vi.fn()];
    place.answers.advertisement = answer;
    place.calls.length = 0;
    WxManager.inst.showRewardedAd(ok, fail);
    expect(shell.waiting).toBe(true);
    await until(() => !shell.waiting);
    return [ok.mock.calls.length, fail.mock.calls.length, place.calls.map(([name]) => name)];
  };
  expect(await watch("watched")).toEqual([1, 0, fine]);
  expect(await watch("left early")).toEqual([0, 1, fine]);
  expect(await watch("can't be shown")).toEqual([0, 0, hard]);
  expect(shell.texts.at(-1)).toBe("广告显示失败");
  await watch("none there");
  expect(shell.texts.at(-1)).toBe("广告拉取失败");

  const ok = vi.fn();
  place.delay = never;
  place.answers.advertisement = "watched";
  WxManager.inst.showRewardedAd(ok);
  await drop();
  place.adClosed(); // an old runtime doesn't say how it ended
  place.adClosed();
  expect(ok).not.toHaveBeenCalled();
  restore();
  await until(() => ok.mock.calls.length);
  game.seconds(1);
  expect(ok).toHaveBeenCalledOnce();
});

test("the aggregator's page gets orders and reports that the order service has signed, and no others", async () => {
  const page = new AggregatorStandIn();
  const { POST } = HttpUtil;
  const post = vi.spyOn(HttpUtil, "POST");
  server.pages.set("/payclient/jh_login", "success").set("/payclient/cporder", '{"orderno":"o1"}');
  await start(page);
  await until(() => CData.isLogin);

  WxManager.inst.doBuyDiamond(60, smallest);
  await until(() => shell.texts.length);
  expect(shell.texts).toEqual(["充值失败，请稍后再试"]);
  expect(page.last("h5paySdk")).toBeUndefined();

  const sign = "0123456789abcdef0123456789abcdef";
  server.pages.set("/payclient/cpsign", sign);
  post.mockImplementationOnce(POST).mockImplementationOnce((...asked) => {
    WxManager.inst.doBuyDiamond(60, smallest); // another tap, before the order is signed
    return POST(...asked);
  });
  WxManager.inst.doBuyDiamond(60, smallest);
  await until(() => page.last("h5paySdk"));
  expect(post.mock.calls.filter(([address]) => address.endsWith("cporder"))).toHaveLength(2);
  expect(page.last("h5paySdk")).toMatchObject({ amount: 600, trade_no: "12|1|o1", sign, role_name: "anna" });
  expect(post.mock.lastCall![1].text).toMatch(
    /^amount=600&channelExt=a&b&game_appid=g&props_name=.+&sdkloginmodel=m&trade_no=12\|1\|o1&user_id=12$/,
  );

  host.aggregator!.juheUploadInfo(1);
  await until(() => page.last("jointCreateRole"));
  expect(page.last("jointCreateRole")).toMatchObject({ isCreateRole: true, event: 1, level: 3, sign });
  expect(post.mock.lastCall![1].text).toMatch(/^game_appid=g&isCreateRole=true&level=3&power=\d+&role_id=u1&/);
});
