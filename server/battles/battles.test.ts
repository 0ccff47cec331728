import { isDeepStrictEqual } from "node:util";
import { clone, fromBinary, type Message } from "@bufbuild/protobuf";
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import { RNG } from "../../src/battle/sim/Util.ts";
import { constant } from "../../src/config/accessors/constant.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { st_unlock } from "../../src/config/general/st_unlock.ts";
import { st_element_chapter } from "../../src/config/seasonal/st_element_chapter.ts";
import { st_infinity_battle_reward } from "../../src/config/seasonal/st_infinity_battle_reward.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { GameCmd } from "../../src/proto/GameCmd.ts";
import { StageType } from "../../src/proto/gen/common_pb.ts";
import { Dragon } from "../../src/proto/gen/pro_dragon_pb.ts";
import { ElementTower } from "../../src/proto/gen/pro_element_pb.ts";
import { SFinishInfinityBattleSchema } from "../../src/proto/gen/pro_infinity_pb.ts";
import type { SPlayerInfo } from "../../src/proto/gen/pro_player_pb.ts";
import { Rank, RankType } from "../../src/proto/gen/pro_rank_pb.ts";
import * as stage from "../../src/proto/gen/pro_stage_pb.ts";
import { Stage } from "../../src/proto/gen/pro_stage_pb.ts";
import { cardRefreshes, mainBattle, nextTowerBattle } from "../../src/state/battleInput/index.ts";
import { newPlayer, richPlayer } from "../../src/state/fixtures.ts";
import { playerCommands } from "../commands/index.ts";
import { clock, held, missing, TestClient, TestServer } from "../fixtures.ts";
import { elementSeason } from "../rules/calendar.ts";
import { Mail } from "../rules/mails.ts";
import { DAY, today } from "../time.ts";
import { type Begun, type Finish, fight, fightTrial, type ModeName, modes, somebody, win } from "./fixtures.ts";

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.open();
});
beforeEach(() => clock.set("2026-05-13T12:00:00+08:00"));
afterAll(async () => {
  await server.close();
  clock.release();
});

const send = (client: TestClient, { method, message }: Finish, sequence?: number) =>
  client.send(method, message as never, sequence);
const outcomeOf = async (client: TestClient, finish: Finish, sequence?: number) =>
  ErrInfo[(await send(client, finish, sequence)).error];

async function beginMain(client: TestClient, stageId: number): Promise<Begun> {
  const record = await client.record();
  const { seed } = await client.ask(Stage.method.startStage, { stageId });
  const story = stageId in record.stages ? undefined : stageId;
  return { setup: mainBattle(record, stageId), seed, refreshes: cardRefreshes(record), story };
}

test("somebody new wins the first battle, and finds what it brought at the next login", async () => {
  const client = await TestClient.enter(server.port, "anna");
  expect(await client.record()).toMatchObject({ player: { name: "anna", level: 1, gold: 0 }, stages: {}, unlocks: {} });
  const begun = await beginMain(client, 1001);
  const fought = win(begun);
  clock.skip(fought.runs / 50);
  const reply = await send(client, modes.main.finish(fought, begun));
  expect(ErrInfo[reply.error]).toBe("SUCCESS");
  const { rewards } = fromBinary(stage.SFinishStageSchema, reply.content);
  const gold = rewards.find(({ rewardId }) => rewardId === 1)!.rewardNum;
  expect(gold).toBeGreaterThan(0);
  const features = Object.values(st_unlock).filter(
    ({ main_chapter, level, day, mission }) => main_chapter === 1001 && !level && day < 2 && !mission,
  );
  expect(client.told).toEqual([
    "LvExpChangeNotifyCmd",
    "GoldChangeNotifyCmd",
    "MissionChangeNotifyCmd",
    ...features.map(() => "NewUnlockNotifyCmd"),
  ]);
  client.cut();

  const again = await (await TestClient.enter(server.port, "anna")).record();
  expect(again).toMatchObject({
    player: { name: "anna", gold },
    stages: { 1001: { stageId: 1001, rewarded: [0, 0, 0] } },
    missions: { 1001: { status: 2 } },
    stageBase: { seed: 0, stageId: 0 },
  });
  expect(Object.keys(again.unlocks)).toEqual(features.map(({ config_id }) => `${config_id}`));
  expect(again.stages[1001].star).toBeGreaterThan(0);
});

test.each([
  ["SUCCESS", 0],
  ["ERR_BATTLE_VERIFY", 3],
])("whoever leaves their first battle finds it again as before, until it ends in %s", async (outcome, star) => {
  const client = await TestClient.enter(server.port, `nina ${star}`);
  const { userId, passcode, playerId } = client;
  const comeBack = () => client.asks("LoginCmd", { userId, passcode });
  const begin = async () => {
    expect(await comeBack()).toBe("ERR_CREATE_PLAYER");
    expect(await client.asks("CreatePlayerCmd", { name: userId })).toMatchObject({ playerId });
    return beginMain(client, 1001);
  };
  const begun = await begin();
  const paid = (await client.record()).player!.energy;
  expect([await begin(), (await client.record()).player!.energy]).toEqual([begun, paid]);
  const left = fight(begun, new RNG(1), 100);
  const finish = modes.main.finish(left, begun);
  Object.assign(finish.message, { star });
  expect(await outcomeOf(client, finish)).toBe(outcome);
  expect(await comeBack()).toMatchObject({ playerId });
});

test("a friend who was invited counts once, as soon as they have won the second battle", async () => {
  const inviter = await TestClient.enter(server.port, "inviter");
  const friend = await TestClient.connect(server.port, "friend");
  const { passcode } = (await friend.asks("AuthVerifyCmd", { userId: "friend" })) as unknown as TestClient;
  await friend.asks("LoginCmd", { userId: "friend", passcode });
  await friend.asks("CreatePlayerCmd", { name: "friend", sharePlayerId: inviter.playerId });
  for (const [stageId, friends] of [
    [1001, 0],
    [1002, 0],
    [1002, 1],
  ]) {
    expect((await inviter.record()).wxInvite!.inviteNum).toBe(friends);
    const begun = await beginMain(friend, stageId);
    const fought = win(begun);
    clock.skip(fought.runs / 50);
    expect(await outcomeOf(friend, modes.main.finish(fought, begun))).toBe("SUCCESS");
  }
  expect((await inviter.record()).wxInvite!.inviteNum).toBe(1);
});

const noBattle = { seed: 0, stageId: 0, battleType: 0, startTime: 0 };

/** What of a player's progress is another than before. */
function progress(before: SPlayerInfo, after: SPlayerInfo) {
  const parts = ["stages", "stageBase", "passport", "diamondGet", "dragon", "element", "infinity"] as const;
  return parts.flatMap(part => {
    const [was, is] = [before, after].map(record => record[part] as unknown as { [field: string]: unknown });
    return Object.keys(is).filter(field => !(field in noBattle) && !isDeepStrictEqual(was[field], is[field]));
  });
}

test("honest battles of every mode are granted, won, lost or left: what they pay comes, and each leaves its marks", async () => {
  const marks: { [mode: string]: Set<string> } = {};
  for (let number = 0; number < 32; number++) {
    const { name, client, finish } = await fightTrial(server, number);
    const before = await client.record();
    const reply = await send(client, finish);
    expect(`${number} ${name}: ${ErrInfo[reply.error]}`).toBe(`${number} ${name}: SUCCESS`);
    const after = await client.record();
    expect(after.stageBase).toMatchObject(noBattle);
    expect(missing(reply.getProtoFormatData(finish.method.output), before, after)).toEqual([]);
    const { deeds, ranks } = server.player(client.playerId).ledger;
    const heard = Object.keys(deeds).map(type => MissionType[Number(type)]);
    const ranked = Object.keys(ranks).map(() => "place");
    marks[name] = new Set([...(marks[name] ?? []), ...heard, ...ranked, ...progress(before, after)]);
    client.cut();
  }
  expect(marks).toEqual({
    main: new Set(["KILL", "energyCost", "diamond"]),
    elite: new Set(["KILL", "completeEpicStages"]),
    gold: new Set(["KILL", "GOLD_MINE", "goldTimes"]),
    diamond: new Set(["KILL", "diamondTimes"]),
    tower: new Set(["KILL", "towerLayer"]),
    dragon: new Set(["DRAGON_BATTLE", "battleTime"]),
    element: new Set(["KILL", "ELEMENT_BATTLE", "place", "chapter", "maxChapter", "elementPoints"]),
    endless: new Set(["KILL", "INFINITY", "place"]),
  });
});

/** The same finish, with something else in it. */
const but = ({ method, message }: Finish, fields: object): Finish => ({
  method,
  message: Object.assign(clone(method.input, message), fields),
});

test("in no mode a battle counts for more than was done in it, and whoever says so has lost it", async () => {
  for (const [name, mode] of Object.entries(modes)) {
    const playerId = await server.settle(name, somebody(new RNG(1)));
    const client = await TestClient.enter(server.port, name);
    const begun = await mode.begin(client, await client.record(), min => min);
    const finish = mode.finish(fight(begun, new RNG(1), 100), begun);
    clock.skip(100);
    const before = server.game.store.player(playerId)!;
    for (const [field, value] of Object.entries(finish.message)) {
      if (field === "seed" || typeof value !== "number") continue;
      const outcome = await outcomeOf(client, but(finish, { [field]: value + 1e6 }));
      expect(`${name} ${field}: ${outcome}`).toBe(`${name} ${field}: ERR_BATTLE_VERIFY`);
      expect(await outcomeOf(client, finish)).toBe("ERR_STAGE_NOT_START");
      await server.restore(name, before);
    }
    expect(await outcomeOf(client, finish)).toBe("SUCCESS");
    // it was left, which is a loss
    if (name === "tower") expect((await client.record()).stageBase).toMatchObject({ towerTimes: 1 });
  }
});

test("a battle that was lost is no victory, though all else that is said of it is true", async () => {
  const record = newPlayer({ stages: richPlayer().stages, stageBase: { completeGoldStage: 14 } });
  const playerId = await server.settle("loser", record);
  const client = await TestClient.enter(server.port, "loser");
  const begun = await modes.gold.begin(client, await client.record(), (_, hardest) => hardest);
  const fought = fight(begun, new RNG(1));
  expect([fought.battle.IsFinish, fought.battle.IsWin]).toEqual([true, false]);
  clock.skip(fought.runs / 50);
  const finish = modes.gold.finish(fought, begun);
  const before = server.game.store.player(playerId)!;
  expect(await outcomeOf(client, but(finish, { isFinish: true }))).toBe("ERR_BATTLE_VERIFY");
  expect((await client.record()).stageBase).toMatchObject({ goldTimes: 1, seed: 0 });
  await server.restore("loser", before);
  expect(await outcomeOf(client, finish)).toBe("SUCCESS");
});

test("a page from before an update loses no battle that the new rules refuse", async () => {
  await server.settle("olga", richPlayer());
  const client = await TestClient.enter(server.port, "olga");
  const begun = await modes.gold.begin(client, await client.record(), min => min);
  const finish = modes.gold.finish(fight(begun, new RNG(1), 100), begun);
  const { userId, passcode } = client;
  await client.asks("ReconnectCmd", { userId, passcode, tableMd5: "before" });
  expect(await outcomeOf(client, but(finish, { monsterCount: 1000 }))).toBe("ERR_BATTLE_VERIFY");
  expect((await client.record()).stageBase).toMatchObject({ goldTimes: 0, seed: begun.seed });
});

test("up the tower the hero keeps wounds, cards and redraws, also when a new day begins between floors", async () => {
  const record = somebody(new RNG(3));
  Object.assign(record.stageBase!, { towerLayer: 2, completeTowerLayer: 4 });
  const playerId = await server.settle("climber", record);
  const client = await TestClient.enter(server.port, "climber");
  const lie = async (finish: Finish) => {
    const before = server.game.store.player(playerId)!;
    expect(await outcomeOf(client, finish)).toBe("ERR_BATTLE_VERIFY");
    await server.restore("climber", before);
  };
  let begun = await modes.tower.begin(client, await client.record(), () => 0);
  // redraws for as long as there is one left
  const picky = Object.assign(new RNG(1), { next: () => 0 });
  for (const floor of [3, 4, 5]) {
    const fought = fight(begun, picky);
    clock.skip(fought.runs / 50);
    // the fourth floor offers no cards
    if (floor !== 4) {
      const greedy = fight({ ...begun, refreshes: begun.refreshes + 1 }, picky);
      clock.skip(greedy.runs / 50);
      await lie(modes.tower.finish(greedy, begun));
    }
    if (floor === 4) clock.set("2026-05-13T23:59:58+08:00");
    const finish = modes.tower.finish(fought, begun);
    await lie(but(finish, { cards: [] }));
    expect([fought.battle.IsWin, await outcomeOf(client, finish)]).toEqual([true, "SUCCESS"]);
    clock.skip(5);
    const { player, Cards } = fought.battle;
    const setup = nextTowerBattle(await client.record(), floor + 1, player.hp, Cards);
    const { seed } = await client.ask(Stage.method.startTowerStage, { towerLayer: floor + 1 });
    begun = { setup, seed, refreshes: fought.refreshes };
  }
  // today's climb begins at the bottom
  expect((await client.record()).stageBase).toMatchObject({ towerLayer: 0, completeTowerLayer: 5, towerTimes: 0 });
});

test("what was swept while a battle was open isn't won by it once more", async () => {
  for (const [name, sweep] of [
    ["gold", "SweepOutGoldStageCmd"],
    ["diamond", "SweepOutDiamondStageCmd"],
    ["tower", "SweepOutTowerStageCmd"],
  ] as const) {
    const record = somebody(new RNG(1));
    Object.assign(record.stageBase!, {
      completeGoldStage: 1,
      completeDiamondStage: 1,
      towerLayer: 0,
      completeTowerLayer: 9,
    });
    const client = await server.enter(record);
    const begun = await modes[name].begin(client, await client.record(), lowest => lowest);
    const fought = win(begun);
    clock.skip(fought.runs / 50);
    while (typeof (await client.asks(sweep, { stageId: 1 })) === "object");
    const outcome = await outcomeOf(client, modes[name].finish(fought, begun));
    expect(`${name}: ${outcome}`).toBe(`${name}: ${name === "tower" ? "ERR_STAGE_REPEAT" : "ERR_TIMES_EXCEED"}`);
  }
});

test("a level of the diamond mine that is won once more pays as much as a patrol through it", async () => {
  const client = await server.enter(somebody(new RNG(1)));
  const before = (await client.record()).player!.diamond;
  const patrol = (await client.asks("SweepOutDiamondStageCmd", { stageId: 1 })) as stage.SSweepOutDiamondStage;
  const begun = await modes.diamond.begin(client, await client.record(), lowest => lowest);
  const fought = win(begun);
  clock.skip(fought.runs / 50);
  expect(await outcomeOf(client, modes.diamond.finish(fought, begun))).toBe("SUCCESS");
  expect((await client.record()).player!.diamond).toBe(before + 2 * patrol.rewards[0].rewardNum);
});

test("a battle that was left and begins again in a new season counts there", async () => {
  clock.set("2026-05-20T12:00:00+08:00");
  await server.settle("late", richPlayer({ element: { endTime: elementSeason(today()).end, elementEnergy: 10 } }));
  const client = await TestClient.enter(server.port, "late");
  const begin = async () => modes.element.begin(client, await client.record(), () => 0);
  const { seed } = await begin();
  clock.skip(86400);
  const begun = await begin();
  expect(begun.seed).toBe(seed);
  const fought = win(begun);
  clock.skip(fought.runs / 50);
  expect(await outcomeOf(client, modes.element.finish(fought, begun))).toBe("SUCCESS");
  expect((await client.record()).element).toMatchObject({ chapter: 1 });
});

test("a floor that is won after its season still pays, once, but is no step up in the new one", async () => {
  clock.set("2026-05-20T23:44:00+08:00");
  const record = richPlayer({ element: { endTime: elementSeason(today()).end, chapter: 3, elementEnergy: 10 } });
  await server.settle("midnight", record, { day: today() });
  const client = await TestClient.enter(server.port, "midnight");
  const begun = await modes.element.begin(client, await client.record(), () => 0);
  clock.skip(30 * 60);
  const finish = modes.element.finish(win(begun), begun);
  const reply = await send(client, finish, 99);
  const { rewards } = reply.getProtoFormatData(ElementTower.method.finishElementStage.output);
  expect(rewards.map(({ rewardId }) => rewardId)).toEqual([Prop.ELEMENT_COIN, Prop.PET_EXP, Prop.RESONANCE_POINT]);
  expect(await outcomeOf(client, finish, 99)).toBe("SUCCESS");
  const { element, mails } = await client.record();
  // half as much again, with the badge that has just come
  expect(element).toMatchObject({
    chapter: 0,
    badge: 1,
    elementPoints: Math.round(1.5 * st_element_chapter[4].element_point),
  });
  expect(mails.filter(mail => mail.configId === Mail.ELEMENT_SEASON)).toHaveLength(1);
});

test("the last floors of a season that was planned with another length count in no other one", async () => {
  clock.set("2026-05-13T23:40:00+08:00");
  const endTime = elementSeason(today()).end + 3 * DAY;
  const ranks = { [RankType.ELEMENT]: { season: 1, score: 9, time: 1 } };
  const record = richPlayer({ element: { endTime, elementEnergy: 10 } });
  const playerId = await server.settle("last", record, { day: today(), ranks });
  const client = await TestClient.enter(server.port, "last");
  for (const [minutes, chapter] of [
    [1, 1],
    [30, 0],
  ]) {
    const begun = await modes.element.begin(client, await client.record(), () => 0);
    clock.skip(60 * minutes);
    expect(await outcomeOf(client, modes.element.finish(win(begun), begun))).toBe("SUCCESS");
    const { record, ledger } = server.player(playerId);
    expect([record.element.chapter, ledger.ranks]).toEqual([chapter, {}]);
  }
});

test("an endless battle counts in the week in which it ends", async () => {
  clock.set("2026-05-17T23:55:00+08:00");
  await server.settle("sunday", richPlayer());
  const client = await TestClient.enter(server.port, "sunday");
  const begun = await modes.endless.begin(client, await client.record(), () => 0);
  const fought = fight(begun, new RNG(1), 400);
  clock.skip(600);
  expect(await outcomeOf(client, modes.endless.finish(fought, begun))).toBe("SUCCESS");
  const { rankData, selfData } = await client.ask(Rank.method.getRankData, { rankType: RankType.INFINITY });
  expect([rankData.length, selfData?.rank]).toEqual([1, 1]);
});

test("an endless battle pays for the last wave that was overcome", async () => {
  await server.settle("tireless", richPlayer({ infinity: {} }));
  const client = await TestClient.enter(server.port, "tireless");
  const begun = await modes.endless.begin(client, await client.record(), () => 0);
  const fought = fight(begun, new RNG(1), 4000);
  clock.skip(fought.runs / 50);
  const { content } = await send(client, modes.endless.finish(fought, begun));
  const overcome = fought.battle.Level - 1;
  const [paid, next] = [overcome, overcome + 1].map(wave => held(st_infinity_battle_reward[wave - 1].reward));
  expect(paid).not.toEqual(next);
  expect(fromBinary(SFinishInfinityBattleSchema, content).rewards).toMatchObject(paid);
  expect((await client.record()).infinity).toMatchObject({ maxLayer: fought.battle.Level });
});

test("a battle that costs nothing is the same after another one: nobody tries until their luck suits them", async () => {
  await server.settle("picky", richPlayer());
  const client = await TestClient.enter(server.port, "picky");
  const begin = async (name: ModeName) =>
    (await modes[name].begin(client, await client.record(), lowest => lowest)).seed;
  const seed = await begin("elite");
  await begin("gold");
  expect(await begin("elite")).toBe(seed);
});

/** Commands that only ask. */
const questions = playerCommands.names
  .map(name => GameCmd[name])
  .filter(name => /^(Get|Query)|(Info|Rank|Heart)Cmd$/.test(name));

test("whoever asks all the time has at the end what somebody has who never does, also when seasons end meanwhile", async () => {
  const live = async (name: ModeName, isCurious: boolean) => {
    clock.set("2026-06-17T23:40:00+08:00");
    const seeds = Object.fromEntries(Object.values(StageType).map(type => [type, 1]));
    const client = await server.enter(somebody(new RNG(1)), { seeds });
    const askAll = async () => {
      for (const question of isCurious ? [...questions, ...questions] : [])
        expect(
          await client.asks(question as keyof typeof GameCmd, { rankType: 1, playerId: client.playerId }),
        ).toBeInstanceOf(Object);
    };
    await askAll();
    const begun = await modes[name].begin(client, await client.record(), lowest => lowest);
    await askAll();
    const finish = modes[name].finish(fight(begun, new RNG(1), 3000), begun);
    clock.skip(3600);
    await askAll();
    const outcome = await outcomeOf(client, finish, 999);
    await askAll();
    const { record, ledger } = server.player(client.playerId);
    // where they stand among others, and what they have heard of them
    const { ranks, dragon, marqueeTime, ...own } = ledger;
    return { outcome, record, own };
  };
  for (const name of Object.keys(modes) as ModeName[]) {
    const [curious, silent] = [await live(name, true), await live(name, false)];
    expect(`${name}: ${curious.outcome}`).toBe(`${name}: SUCCESS`);
    expect(curious).toEqual(silent);
  }
});

type Part = { [name: string]: unknown };

/** The message with one thing in it changed, in every way: numbers raised, flags turned, the last of a list left out. */
function* changes<Body extends Message>(
  message: Body,
  copy: () => Body,
  way: string[] = [],
): Generator<[string, Body]> {
  const partOf = (body: Body) => way.reduce((part, name) => part[name] as Part, body as unknown as Part);
  const changed = (change: (part: Part) => void) => {
    const body = copy();
    change(partOf(body));
    return body;
  };
  const part = partOf(message);
  if (Array.isArray(part) && part.length)
    yield [`${way.join(".")} without its last`, changed(list => (list as unknown as unknown[]).pop())];
  for (const [name, value] of Object.entries(part)) {
    const where = [...way, name];
    const set = (value: unknown): [string, Body] => [where.join("."), changed(part => (part[name] = value))];
    if (typeof value === "number") yield set(value + 1);
    else if (typeof value === "boolean") yield set(!value);
    else if (typeof value === "object") yield* changes(message, copy, where);
  }
}

test("the same victory with any one thing changed is refused, and grants nothing", async () => {
  const record = somebody(new RNG(5));
  record.monthCard!.unlimitCardTime = 0;
  for (const skill of Object.values(record.skills)) skill.level = 9;
  const playerId = await server.settle("liar", record);
  const client = await TestClient.enter(server.port, "liar");
  const begun = await beginMain(client, 1003);
  // with redraws left one more would be honest
  const fought = win(begun, 0);
  clock.skip(fought.runs / 50);
  const { method, message } = modes.main.finish(fought, begun);
  const before = server.game.store.player(playerId)!;
  const wealth = () => {
    const { player, stages, items, missions } = server.player(playerId).record;
    return { player, stages, items, missions };
  };
  const had = wealth();
  let count = 0;
  for (const [what, changed] of changes(message, () => clone(method.input, message))) {
    const outcome = await outcomeOf(client, { method, message: changed });
    expect(`${what}: ${outcome}`).toBe(`${what}: ERR_BATTLE_VERIFY`);
    expect(wealth()).toEqual(had);
    await server.restore("liar", before);
    count++;
  }
  expect(count).toBeGreaterThan(100);
  expect(await outcomeOf(client, { method, message })).toBe("SUCCESS");
});

test("a battle ends once, not before its time, and is paid once, and once more for an advertisement", async () => {
  const today = Date.parse("2026-05-13T09:00:00+08:00") / 1000;
  const playerId = await server.settle("racer", richPlayer({ dragon: { dan: 2, battleTime: today } }));
  const client = await TestClient.enter(server.port, "racer");

  const begun = await beginMain(client, 1020);
  expect((await beginMain(client, 1020)).seed).toBe(begun.seed);
  const fought = win(begun);
  const finish = modes.main.finish(fought, begun);
  clock.skip(fought.runs / 50 - 10);
  const before = server.game.store.player(playerId)!;
  expect(await outcomeOf(client, finish)).toBe("ERR_BATTLE_VERIFY");
  await server.restore("racer", before);
  clock.skip(10);
  expect(await outcomeOf(client, modes.gold.finish(fought, begun))).toBe("ERR_STAGE_NOT_START");
  const reply = await send(client, finish, 900);
  expect([ErrInfo[reply.error], reply.content.length > 0]).toEqual(["SUCCESS", true]);
  const after = server.game.store.player(playerId);
  expect((await send(client, finish, 900)).content).toEqual(reply.content);
  expect(await outcomeOf(client, finish, 901)).toBe("ERR_STAGE_NOT_START");
  expect(server.game.store.player(playerId)).toEqual(after);
  const { rewards } = reply.getProtoFormatData(stage.SFinishStageSchema);
  expect(await client.asks("ClaimAdStageRewardCmd")).toMatchObject({ rewards });
  expect(await client.asks("ClaimAdStageRewardCmd")).toBe("ERR_STAGE_NOT_REWARD");

  const { diamond } = (await client.record()).player!;
  const seeds = [];
  for (let i = 0; i < 2; i++) seeds.push((await modes.dragon.begin(client, await client.record(), () => 0)).seed);
  expect(seeds[0]).toBe(seeds[1]);
  expect((await client.record()).player!.diamond).toBe(diamond - constant("st_dragon_cost"));
});

test.each(["online", "offline"])(
  "the dragon leaves in mid-battle while the player is %s: nothing is lost",
  async where => {
    clock.set("2026-05-15T23:50:00+08:00"); // ten minutes before the next season
    const name = `hunter ${where}`;
    await server.settle(name, richPlayer({ dragon: { dan: 2, battleTime: Date.now() / 1000 - 3600 } }));
    let client = await TestClient.enter(server.port, name);
    const look = async () => {
      const { player, dragon, mails } = await client.record();
      return { diamond: player!.diamond, ...dragon, mails: mails.filter(mail => mail.configId === Mail.DRAGON).length };
    };
    const begin = async () => modes.dragon.begin(client, await client.record(), () => 0);
    const finish = async (begun: Begun) => {
      const fought = fight(begun, new RNG(1), 1000);
      clock.skip(60);
      return outcomeOf(client, modes.dragon.finish(fought, begun));
    };

    const price = constant("st_dragon_cost");
    const before = await look();
    expect(await finish(await begin())).toBe("SUCCESS");
    clock.set("2026-05-15T23:59:30+08:00");
    const begun = await begin();
    expect(await look()).toMatchObject({ diamond: before.diamond - 2 * price, dan: 2 });
    const scored = (await look()).battleTime;

    if (where === "offline") {
      client.cut();
      clock.skip(8 * 86400);
      client = await TestClient.enter(server.port, name);
    } else expect(await finish(begun)).toBe("SUCCESS");
    // the battle against the old dragon has cost nothing, and the place in the group is paid once
    const after = { diamond: before.diamond - price, dan: 3, battleTime: scored, mails: 1 };
    for (let i = 0; i < 2; i++) expect(await look()).toMatchObject(after);
    expect(await client.ask(Dragon.method.dragonRank, {})).toMatchObject({ datas: [{ score: 0 }] });

    expect(await finish(await begin())).toBe("SUCCESS");
    expect(await look()).toMatchObject({ diamond: after.diamond, battleTime: Date.now() / 1000 });
  },
);
