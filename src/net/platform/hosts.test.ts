import { create, fromBinary } from "@bufbuild/protobuf";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WebSocket } from "ws";
import { Player } from "#engine";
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
import { PlayerDataSchema, SPlayerInfoSchema } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import scene from "../../ui/start/Main.prefab.tsx";
import { CNet } from "../CNet.ts";
import { fakeServer } from "../fakeServer.ts";
import { SocketClient } from "../SocketClient.ts";
import { WxManager } from "../WxManager.ts";
import { enterHost } from "./enterHost.ts";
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
  const app = {
    told,
    isReady: true,
    restarts: 0,
    isInitSDK: () => app.isReady,
    send: (...message: [string, string?]) => void told.push(message),
    restart: () => void app.restarts++,
    /** What the game said last under this name, as the app reads it. */
    heard: (name: string) => JSON.parse(told.findLast(([message]) => message === name)?.[1] ?? "null"),
  };
  vi.stubGlobal("quarnelApp", app satisfies AndroidApp);
  return app;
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
