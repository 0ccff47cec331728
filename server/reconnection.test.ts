import type { DescMethodUnary } from "@bufbuild/protobuf";
import { create, type DescMessage, type MessageInitShape } from "@bufbuild/protobuf";
import { afterAll, afterEach, beforeAll, expect, onTestFinished, test, vi } from "vitest";
import { WebSocket } from "ws";
import { Relay } from "../e2e/relay.ts";
import { RNG } from "../src/battle/sim/Util.ts";
import { constant } from "../src/config/accessors/constant.ts";
import { FEvent } from "../src/core/FEvent.ts";
import { GameConfig } from "../src/core/GameConfig.ts";
import { recordingShell } from "../src/core/recordingShell.ts";
import { setShell } from "../src/core/Shell.ts";
import { CNet } from "../src/net/CNet.ts";
import { HeartBeatManger } from "../src/net/HeartBeatManger.ts";
import { LoginChain } from "../src/net/LoginChain.ts";
import type { PackageIn } from "../src/net/PackageIn.ts";
import { PackageOut } from "../src/net/PackageOut.ts";
import { SocketClient } from "../src/net/SocketClient.ts";
import { GameCmd } from "../src/proto/GameCmd.ts";
import { Equip } from "../src/proto/gen/pro_equip_pb.ts";
import { Mission } from "../src/proto/gen/pro_mission_pb.ts";
import { Account, type SPlayerInfo, StageDataSchema } from "../src/proto/gen/pro_player_pb.ts";
import * as stage from "../src/proto/gen/pro_stage_pb.ts";
import { Stage } from "../src/proto/gen/pro_stage_pb.ts";
import { mainBattle } from "../src/state/battleInput/index.ts";
import { CData } from "../src/state/CData.ts";
import { richPlayer } from "../src/state/fixtures.ts";
import { infinityTries } from "../src/state/rules/infinity.ts";
import { type Begun, fight, modes, win } from "./battles/fixtures.ts";
import { Connection } from "./Connection.ts";
import { encode } from "./command.ts";
import { clock, methodOf, TestClient, TestServer } from "./fixtures.ts";
import { elementSeason } from "./rules/calendar.ts";
import { today } from "./time.ts";

let server: TestServer;
beforeAll(async () => {
  clock.set("2026-05-13T12:00:00+08:00");
  server = await TestServer.open();
});
afterAll(async () => {
  await server.close();
  clock.release();
});
afterEach(() => {
  CNet.end();
  CNet.retryDelay = 5000;
  SocketClient.patience = 14_000;
  HeartBeatManger.instance.timeOut = 50000;
  vi.restoreAllMocks();
});

/** When the line is cut: before the server gets a request, before the game gets the answer, or right after it. */
type Moment = "before" | "between" | "after";

const { send: reply } = Connection.prototype;

/** Cuts the line once, around one request. Returns how many there were. */
function cutAt(moment: Moment | undefined, number: number) {
  let count = 0;
  const answered = vi.fn();
  vi.spyOn(Connection.prototype, "send").mockImplementation(function (this: Connection, ...answer) {
    reply.apply(this, answer);
    answered(answer[0]);
  });
  SocketClient.WebSocket = class extends WebSocket {
    constructor(address: string) {
      // whoever has heard the answer, but can't say so any more
      super(address, { autoPong: moment !== "after" });
    }

    override send(data: Buffer) {
      if (++count !== number || !moment) return super.send(data);
      if (moment === "before") return this.terminate();
      const command = new DataView(data.buffer).getUint16(0, true);
      if (moment === "between") this.pause();
      answered.mockImplementation(name => {
        if (name !== command) return;
        answered.mockReset();
        setTimeout(() => this.terminate(), moment === "between" ? 0 : 20);
      });
      super.send(data);
    }
  } as never;
  return () => count;
}
const until = (condition: () => unknown) =>
  vi.waitFor(() => expect(condition()).toBeTruthy(), { timeout: 20_000, interval: 1 });

let shell: ReturnType<typeof recordingShell>;

/** Opens the game and types a name. */
async function open(userId: string, address = `http://127.0.0.1:${server.port}`) {
  CNet.end();
  CNet.retryDelay = 1;
  GameConfig.gateWay = `${address}/payclient/gate`;
  shell = setShell(recordingShell());
  CData.init();
  Object.assign(CData, { playerInfo: undefined, isLogin: false, isBattle: false, battleSendOver: false });
  Object.assign(CData, { isNewDay: false, nowDay: undefined, reConnectTime: 0, reReconnectCmdTime: 0 });
  let isOpen = false;
  const opened = () => (isOpen = true);
  FEvent.on("doAllLoading", opened);
  const chain = new LoginChain({ show: () => chain.authVerify({ userId }), hide() {}, refused() {} });
  CNet.connectServer(() => chain.doLogin());
  await until(() => (isOpen && !shell.waiting) || shell.texts.length);
  FEvent.off("doAllLoading", opened);
}

/** What a player wants of a screen, and what they tap for it. */
interface Wish<Asked extends DescMessage> {
  isDone(): unknown;
  request: [method: DescMethodUnary<Asked>, fields: MessageInitShape<Asked>, sequence?: number];
  /** What the screen does with the answer. */
  answered(reply: PackageIn): void;
}

/** Taps again for as long as the screen doesn't show what the player wants. */
async function wish<Asked extends DescMessage>({ isDone, request, answered }: Wish<Asked>) {
  for (let taps = 0; !isDone(); taps++) {
    if (taps > 3) throw new Error(`${request[0].name} brings nothing: ${shell.texts}`);
    shell.calls.length = 0;
    CNet.call(PackageOut.pack(...request), answered);
    await until(() => !shell.waiting);
  }
}

async function fightStage(stageId: number, leaveAfter?: number) {
  let begun: Begun | undefined;
  await wish({
    isDone: () => begun,
    request: [Stage.method.startStage, { stageId }],
    answered(reply) {
      const { seed } = reply.getProtoFormatData(stage.SStartStageSchema);
      begun = { setup: mainBattle(CData.playerInfo, stageId), seed, refreshes: 1, story: stageId };
    },
  });
  const fought = leaveAfter ? fight(begun!, new RNG(1), leaveAfter) : win(begun!);
  const { message } = modes.main.finish(fought, begun!);
  clock.skip(300);
  let result: stage.SFinishStage | undefined;
  await wish({
    isDone: () => result,
    request: [Stage.method.finishStage, message as stage.CFinishStage, ++PackageOut.packNo],
    answered(reply) {
      result = reply.getProtoFormatData(stage.SFinishStageSchema);
      if (fought.battle.IsWin) CData.playerInfo.stages[stageId] = create(StageDataSchema, { stageId });
    },
  });
}

/** From the first login over the first battles to the first levelled staff. */
async function play(userId: string) {
  await open(userId);
  await fightStage(1001);
  await fightStage(1002, 100);
  const first = () => CData.playerInfo.missions[1001];
  await wish({
    isDone: () => first().status === 3,
    request: [Mission.method.claimMissionReward, { missionId: 1001 }],
    answered() {
      first().status = 3;
    },
  });
  const staff = () => Object.values(CData.playerInfo.equips)[0];
  const { equipId } = staff();
  await wish({
    isDone: () => staff().isTake,
    request: [Equip.method.putonEquip, { equipIds: [equipId] }],
    answered() {
      staff().isTake = true;
    },
  });
  await wish({
    isDone: () => staff().level === 2,
    request: [Equip.method.equipLevelUp, { equipLevels: [{ equipId, level: 2 }] }],
    answered() {
      staff().level = 2;
    },
  });
  expect([shell.masked, shell.waiting]).toEqual([false, false]);
}

/** What it has all come to. Stones are of random kinds, stars depend on the battle's luck. */
function wealth({ player, items, missions, unlocks, stages, equips }: SPlayerInfo) {
  const { level, exp, gold, diamond, energy } = player!;
  const stones = items.reduce((sum, { itemNum }) => sum + itemNum, 0);
  const open = Object.keys({ ...unlocks, ...stages });
  return { level, exp, gold, diamond, energy, stones, missions, open, equips };
}

const moments: Moment[] = ["before", "between", "after"];

test("wherever the line is cut, nothing is lost and nothing comes twice", async () => {
  vi.spyOn(console, "debug").mockImplementation(() => {});
  const requests = cutAt(undefined, 0);
  await play("undisturbed");
  const expected = wealth(CData.playerInfo);
  expect(expected).toMatchObject({ equips: { 1: { level: 2 } } });
  expect(Math.min(expected.gold, expected.stones)).toBeGreaterThan(0);
  expect(requests()).toBe(14);

  for (const moment of moments) {
    for (let number = 1; number <= requests(); number++) {
      const userId = `cut ${moment} ${number}`;
      cutAt(moment, number);
      await play(userId);
      const { playerId } = server.game.store.account(userId)!;
      expect({ userId, ...wealth(CData.playerInfo) }).toEqual({ userId, ...expected });
      expect({ userId, ...wealth(server.player(playerId).record) }).toEqual({ userId, ...expected });
    }
  }
});

test("a line that dies without a word is noticed by whoever asks something, and by the heartbeat", async () => {
  const relay = await Relay.before(`http://127.0.0.1:${server.port}`);
  onTestFinished(() => relay.close());
  SocketClient.WebSocket = WebSocket as never;
  SocketClient.patience = 100;
  HeartBeatManger.instance.timeOut = 300;
  await open("sleeper", relay.address);
  for (const wakes of [true, false]) {
    relay.hush();
    const { length } = shell.calls;
    if (wakes) CNet.call(PackageOut.pack(Account.method.changeIcon, { icon: 6002 }));
    await until(() => shell.calls.slice(length).some(([name]) => name === "showLoading"));
    await until(() => !shell.waiting);
  }
  expect([CNet.isConnect, shell.texts]).toEqual([true, []]);
});

test("whoever logs in elsewhere takes the player over", async () => {
  await server.settle("hero", richPlayer());
  const first = await TestClient.enter(server.port, "hero");
  await TestClient.enter(server.port, "hero");
  expect([await first.next(), first.told]).toEqual([undefined, ["ReloginNotifyCmd"]]);
});

test("an endless battle outlives lines and new records, and ends when a page begins anew", async () => {
  await server.settle("tireless", richPlayer());
  const page = await TestClient.enter(server.port, "tireless");
  await page.asks("StartInfinityBattleCmd", { hardLevel: 0 });
  const { seed } = (await page.record()).stageBase!;
  page.cut();

  const again = await TestClient.connect(server.port, "tireless");
  await again.asks("ReconnectCmd", page);
  expect([seed > 0, (await again.record()).stageBase!.seed]).toEqual([true, seed]);

  const other = await TestClient.connect(server.port, "tireless");
  expect((await other.logIn()).stageBase!.seed).toBe(0);
});

test("a battle that the game never heard of costs nothing, no try either, and doesn't count as spending", async () => {
  const tries = infinityTries() - 1;
  const playerId = await server.settle("deaf", richPlayer({ infinity: { times: tries } }));
  const lost = await TestClient.enter(server.port, "deaf");
  const { player: before, costBonus: spent } = await lost.record();
  await lost.asks("HeartCmd");
  lost.socket.pause();
  lost.raw(GameCmd.StartInfinityBattleCmd, new Uint8Array());
  const price = constant("st_infinite_buy_diamond");
  await until(() => server.player(playerId).record.player.diamond === before!.diamond - price);
  lost.cut();

  const client = await TestClient.connect(server.port, "deaf");
  expect(await client.asks("ReconnectCmd", { userId: "deaf", passcode: lost.passcode })).toBeInstanceOf(Object);
  expect(await client.asks("StartStageCmd", { stageId: 1001 })).toBeInstanceOf(Object);
  const { player, costBonus, infinity } = await client.record();
  expect([player!.diamond, costBonus!.costDiamond]).toEqual([before!.diamond, spent!.costDiamond]);
  expect(infinity!.times).toBe(tries);
});

test("nobody gets a better seed by not hearing of the first one", async () => {
  await server.settle("picky", richPlayer());
  const lost = await TestClient.enter(server.port, "picky");
  const battle = () => server.player(lost.playerId).record.stageBase;
  await lost.asks("HeartCmd");
  lost.socket.pause();
  lost.raw(GameCmd.StartGoldStageCmd, encode(stage.CStartGoldStageSchema, { stageId: 5 }));
  await until(() => battle().seed);
  const { seed } = battle();
  lost.cut();

  const client = await TestClient.connect(server.port, "picky");
  expect(await client.asks("ReconnectCmd", { userId: "picky", passcode: lost.passcode })).toBeInstanceOf(Object);
  expect(await client.asks("StartGoldStageCmd", { stageId: 4 })).toMatchObject({ seed });
  expect(battle().goldTimes).toBe(0);
  // this time they have heard of it
  await client.asks("StartStageCmd", { stageId: 1001 });
  expect(battle().goldTimes).toBe(1);
  expect(battle().seed).not.toBe(seed);
});

/** Every way to begin a battle, and whether it costs something to leave one. */
const starts: [keyof typeof GameCmd, object, isDear: boolean][] = [
  ["StartStageCmd", { stageId: 1003 }, true],
  ["StartEpicStageCmd", { stageId: 2003 }, false],
  ["StartGoldStageCmd", { stageId: 3 }, true],
  ["StartDiamondStageCmd", { stageId: 1 }, false],
  ["StartTowerStageCmd", { towerLayer: 1 }, true],
  ["StartDragonBattleCmd", {}, true],
  ["StartInfinityBattleCmd", { hardLevel: 0 }, true],
  ["StartElementStageCmd", { chapterId: 1 }, true],
];

test.each(starts)(
  "whatever else is begun, %s keeps its seed until the battle was paid for",
  async (name, fields, isDear) => {
    await server.settle(name, richPlayer({ element: { endTime: elementSeason(today()).end, elementEnergy: 100 } }));
    const seedOf = (id: number) => server.player(id).record.stageBase.seed;
    const begin = async (
      client: TestClient,
      [name, fields]: (typeof starts)[number] | [keyof typeof GameCmd, object],
    ) => ((await client.asks(name, fields)) as unknown as { seed: number }).seed;

    const lost = await TestClient.enter(server.port, name);
    await lost.asks("HeartCmd");
    lost.socket.pause();
    const message = encode(methodOf(GameCmd[name]).input, fields as MessageInitShape<DescMessage>);
    lost.raw(GameCmd[name], message);
    await until(() => seedOf(lost.playerId));
    const seed = seedOf(lost.playerId);
    lost.cut();

    const client = await TestClient.connect(server.port, name);
    expect(await client.asks("ReconnectCmd", lost)).toBeInstanceOf(Object);
    const others = starts.filter(([other]) => other !== name);
    await begin(client, others[0]);
    expect(await begin(client, [name, fields])).toBe(seed);
    await begin(client, others[1]);
    expect((await begin(client, [name, fields])) !== seed).toBe(isDear);
  },
);
