import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WebSocket } from "ws";
import { bundle, Camera, type Node, Player, storage } from "#engine";
import { faults } from "../../../tools/solo/faults.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { recordingShell } from "../../core/recordingShell.ts";
import { above, setShell } from "../../core/Shell.ts";
import { settings } from "../../core/settings.ts";
import { CNet } from "../../net/CNet.ts";
import { fakeServer } from "../../net/fakeServer.ts";
import { SocketClient } from "../../net/SocketClient.ts";
import { ErrInfo } from "../../proto/ErrInfo.ts";
import { GameCmd } from "../../proto/GameCmd.ts";
import { SAuthVerifySchema } from "../../proto/gen/pro_auth_pb.ts";
import { SLoginSchema } from "../../proto/gen/pro_login_pb.ts";
import { SPlayerInfoSchema } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { forgetPlayer } from "../../state/fixtures.ts";
import scene from "./Main.prefab.tsx";

const { mainHost } = settings;
const { retryDelay } = CNet;
let server: Awaited<ReturnType<typeof fakeServer>>;
let shell: ReturnType<typeof recordingShell>;
let game: Player;

const until = (condition: () => unknown) =>
  vi.waitFor(
    () => {
      game.frames();
      expect(condition()).toBeTruthy();
    },
    { timeout: 60_000, interval: 5 },
  );

beforeEach(async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  server = await fakeServer();
  server.reply(GameCmd.LoginCmd, SLoginSchema, { playerId: 7, serverTime: 1 });
  server.reply(GameCmd.PlayerInfoCmd, SPlayerInfoSchema, {
    player: { name: "anna" },
    stageBase: { seed: 99, stageId: 3001, battleType: 3 },
  });
  server.reply(GameCmd.AuthVerifyCmd, SAuthVerifySchema, { userId: "anna" });
  settings.mainHost = server.origin;
  storage.clear();
  SocketClient.WebSocket = WebSocket as never;
  shell = setShell(recordingShell());
  forgetPlayer();
  game = new Player();
  game.root.add(scene.create());
  game.frames();
});
afterEach(async () => {
  CNet.end();
  settings.mainHost = mainHost;
  CNet.retryDelay = retryDelay;
  above.BattleManager = undefined;
  game.at("Main").destroy();
  game.frames();
  await server.close();
  vi.restoreAllMocks();
});

test("leads through the login to the main screen, and back into a battle that was never finished", async () => {
  const initGoldFight = vi.fn();
  above.BattleManager = { initGoldFight } as never;
  await until(() => game.at("Main/start/LoginPanel").live);
  expect(game.text("Main/start/loadingProgress/loadingInfoLab")).toBe("loading……加载首包 0%");
  game.tap("Main/start/LoginPanel/ly/Button"); // without an account nothing is sent
  expect(game.text("Main/start/LoginPanel/ly/reason")).toBe("请输入账号");
  game.tap("Main/start/LoginPanel/ly/EditBox"); // he does as he is told, and the field stays beneath his finger
  expect(game.at("Main/start/LoginPanel/ly/reason").active).toBe(true);
  game.type("Main/start/LoginPanel/ly/EditBox", "anna");
  expect(game.at("Main/start/LoginPanel/ly/reason").active).toBe(false);
  game.tap("Main/start/LoginPanel/ly/Button");
  game.tap("Main/start/LoginPanel/ly/Button");
  await until(() => shell.calls.some(([name]) => name === "showMainPanel"));
  await until(() => server.commands.length === 4);
  expect(server.commands).toEqual(["AuthVerifyCmd", "LoginCmd", "PlayerInfoCmd", "QuerySystemMarqueeCmd"]);
  expect(initGoldFight).toHaveBeenCalledWith(99, 3001);
  expect(shell.calls.map(([name]) => name)).toContain("showGoldFightPanel");
  expect(game.at("Main/bg_2").active).toBe(false);
  expect(game.paths().filter(path => /loading|Notice|Tips|LoginPanel/.test(path))).toEqual([]);
});

test("somebody new who is faster than the battles sees them come, and is in the first one at once", async () => {
  above.BattleManager = {} as never;
  server.refuse(GameCmd.LoginCmd, ErrInfo.ERR_CREATE_PLAYER);
  server.reply(GameCmd.PlayerInfoCmd, SPlayerInfoSchema, {});
  const battle = bundle("Battle");
  let isHere = () => {};
  vi.spyOn(battle, "open").mockImplementation(progress => {
    progress!(1, 4);
    return new Promise(done => {
      isHere = () => done(battle);
    });
  });
  game.at("Main").destroy();
  game.root.add(scene.create());
  await until(() => game.root.find("Main/start/LoginPanel")?.live);
  game.type("Main/start/LoginPanel/ly/EditBox", "anna");
  expect(game.text("Main/start/loadingProgress/loadingInfoLab")).toBe("loading……加载首包 25%");
  game.tap("Main/start/LoginPanel/ly/Button");
  await until(() => !game.at("Main/start/LoginPanel").live);
  expect(game.text("Main/start/loadingProgress/loadingInfoLab")).toBe("loading……加载首包 25%");
  const opened = () => shell.calls.map(([name]) => name).filter(name => /showFight|showMain/.test(name));
  expect(opened()).toEqual([]);
  isHere();
  await until(() => opened().length === 2);
  expect(opened()).toEqual(["showFight", "showMainPanel"]);
});

test("the other platforms of the form want a word from the administrator", async () => {
  await until(() => game.at("Main/start/LoginPanel").live);
  game.type("Main/start/LoginPanel/ly/EditBox", "anna");
  expect(game.at("Main/start/LoginPanel/ly/magic").active).toBe(false);
  game.tap("Main/start/LoginPanel/ly/platformGroup/Toggle2");
  expect(game.at("Main/start/LoginPanel/ly/magic").active).toBe(true);
  game.tap("Main/start/LoginPanel/ly/Button");
  expect(shell.texts).toEqual(["请输入magic字段"]);
});

test("the form offers whoever logged in last", async () => {
  await until(() => game.at("Main/start/LoginPanel").live);
  expect(game.text("Main/start/LoginPanel/ly/EditBox")).toBe("输入账号（数字及字母）");
  game.type("Main/start/LoginPanel/ly/EditBox", "anna");
  game.tap("Main/start/LoginPanel/ly/Button");
  await until(() => shell.calls.some(([name]) => name === "showMainPanel"));
  game.at("Main").destroy();
  CNet.end();
  CData.isLogin = false;
  game.root.add(scene.create());
  await until(() => game.root.find("Main/start/LoginPanel")?.live);
  expect(game.text("Main/start/LoginPanel/ly/EditBox")).toBe("anna");
});

test("a login goes on by itself when the line breaks in the middle of it, but not for ever", async () => {
  CNet.retryDelay = 300;
  await until(() => game.at("Main/start/LoginPanel").live);
  const tries = () => server.commands.filter(name => name === "LoginCmd").length;
  server.answers.set(GameCmd.LoginCmd, null);
  game.type("Main/start/LoginPanel/ly/EditBox", "anna");
  game.tap("Main/start/LoginPanel/ly/Button");
  await until(() => tries() === 1);
  server.drop();
  await until(() => tries() === 2);
  const { gates } = server;
  server.drop();
  await until(() => server.gates > gates && CNet.isConnect);
  expect([GameCmd.AuthVerifyCmd, GameCmd.LoginCmd].some(command => CNet.isAwaited(command))).toBe(false);
  game.tap("Main/start/LoginPanel/ly/Button");
  await until(() => tries() === 3);
  server.reply(GameCmd.LoginCmd, SLoginSchema, { playerId: 7, serverTime: 1 });
  server.drop();
  await until(() => shell.calls.some(([name]) => name === "showMainPanel"));
});

test("without a network the start says so, until there is one", async () => {
  const info = () => game.text("Main/start/loadingProgress/loadingInfoLab");
  await until(() => game.at("Main/start/LoginPanel").live);
  const ready = info();
  CNet.retryDelay = 300;
  const network = vi.spyOn(globalThis, "fetch").mockRejectedValue(new TypeError("fetch failed"));
  server.drop();
  await until(() => info().startsWith("无法连接服务器"));
  network.mockRestore();
  await until(() => info() === ready);
});

test("the age advice opens and closes", () => {
  game.tap("Main/top/12TipsBtn");
  expect(game.at("Main/top/NoticeTeenager").live).toBe(true);
  game.tap("Main/top/NoticeTeenager/bg/btn/Button_confirm");
  expect(game.at("Main/top/NoticeTeenager").live).toBe(false);
});

test.each([
  ["waits at the start", false, []],
  ["was playing is led to a new start", true, ["你已经断开连接"]],
])("a server in maintenance says so, and whoever %s", async (_, isLogin, questions) => {
  CNet.end();
  server.gate = '{"ret":1001,"data":"六点恢复"}';
  CNet.connectServer(() => {});
  await until(() => game.at("Main/popup/Notice").live);
  expect(game.text("Main/popup/Notice/bg/sheet")).toBe("六点恢复");
  CData.isLogin = isLogin;
  game.at("Main/popup/waiting").active = true; // a battle has ended meanwhile
  game.tap("Main/popup/Notice/bg/btn/Button_confirm");
  expect([game.at("Main/popup/Notice").live, shell.texts]).toEqual([false, questions]);
});

test("the tutorial's highlight lies round its control, with an arrow above it", () => {
  const guide = game.at("Main/popup/guidePanel");
  guide.active = true;
  game.frames();
  FEvent.emit(GameEvent.GUIDE, { x: -50, y: -400, width: 100, height: 60 });
  game.at("Main/top").empty();
  game.seconds(0.8);
  const middle = (node: Node) => Object.values(node.pointTo(game.at("Main/popup"), 0, 0));
  const [frame, arrow] = [guide.at("frame_guide"), guide.at("arrow_guide")];
  expect([middle(guide), middle(arrow), frame.width, frame.height]).toEqual([[0, -370], [0, -250], 172, 132]);
  expect([guide.opacity, faults(arrow, game.root)]).toEqual([255, []]);
  FEvent.emit(GameEvent.GUIDE_CLOSE);
  expect(guide.live).toBe(false);
});

test("the camera comes to rest where it was", () => {
  const camera = game.at("Main").get(Camera);
  FEvent.emit("CameraShake");
  game.frames(3);
  expect(camera.x).not.toBe(0);
  game.seconds(0.3);
  expect([camera.x, camera.y]).toEqual([0, 0]);
});
