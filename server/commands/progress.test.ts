import { afterAll, beforeEach, describe, expect, test } from "vitest";
import { constant } from "../../src/config/accessors/constant.ts";
import { st_mission } from "../../src/config/economy/st_mission.ts";
import { st_active_sevendays } from "../../src/config/events/st_active_sevendays.ts";
import { st_active_sevendays_bar } from "../../src/config/events/st_active_sevendays_bar.ts";
import { st_active_skill_learn_bar } from "../../src/config/events/st_active_skill_learn_bar.ts";
import { st_passport } from "../../src/config/events/st_passport.ts";
import { st_artifact_passport } from "../../src/config/gear/st_artifact_passport.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { st_unlock } from "../../src/config/general/st_unlock.ts";
import { st_dragon_champion } from "../../src/config/seasonal/st_dragon_champion.ts";
import { st_cost_bonus } from "../../src/config/shop/st_cost_bonus.ts";
import { st_extract } from "../../src/config/shop/st_extract.ts";
import { st_gold_dungeon } from "../../src/config/stages/st_gold_dungeon.ts";
import { st_main_chapter } from "../../src/config/stages/st_main_chapter.ts";
import { GameCmd } from "../../src/proto/GameCmd.ts";
import { ElementTower } from "../../src/proto/gen/pro_element_pb.ts";
import type { SExtractEquip } from "../../src/proto/gen/pro_equip_pb.ts";
import type { SActiveExtract } from "../../src/proto/gen/pro_mission_pb.ts";
import type { SPlayerInfo } from "../../src/proto/gen/pro_player_pb.ts";
import { RankType } from "../../src/proto/gen/pro_rank_pb.ts";
import { newPlayer, richPlayer } from "../../src/state/fixtures.ts";
import { complete } from "../../src/state/PlayerRecord.ts";
import { Entry, heroEvent } from "../../src/state/rules/events.ts";
import { Ladder, stepsOf } from "../../src/state/rules/recharge.ts";
import { patrolTime } from "../../src/state/rules/stages.ts";
import { ask, clock, held, methodOf, type TestClient, TestServer } from "../fixtures.ts";
import type { Player } from "../Player.ts";
import { dragonSeason, elementSeason } from "../rules/calendar.ts";
import { enterDragonScore } from "../rules/dragon.ts";
import { Mail } from "../rules/mails.ts";
import { enterRanking } from "../rules/rankings.ts";
import { today } from "../time.ts";

const server = await TestServer.open();
// a Wednesday, on which a dragon season begins
beforeEach(() => clock.set("2026-05-13T12:00:00+08:00"));
afterAll(async () => {
  await server.close();
  clock.release();
});

const DAY = 86400;
const now = () => Math.floor(Date.now() / 1000);
const base = { name: "anna", icon: 6001, level: 30, gold: 0, diamond: 1000, ticket: 3000, energy: 100 };
const opened = (...features: number[]) =>
  Object.fromEntries(features.map(id => [id, { configId: id, unlockTime: now() }]));
const stages = (last: number) =>
  Object.fromEntries(Array.from({ length: last - 1000 }, (_, i) => [1001 + i, { stageId: 1001 + i, star: 3 }]));
const somebody = (fields: Parameters<typeof newPlayer>[0] = {}) =>
  server.enter(newPlayer({ player: { ...base, createTime: now() }, ...fields }));
const prop = (rewardId: Prop, rewardNum: number) => ({ rewardType: 1, rewardId, rewardNum });
/** Among others. */
const containing = (lines: object[]) => expect.arrayContaining(lines.map(line => expect.objectContaining(line)));
const mailsOf = ({ mails }: SPlayerInfo, ...kinds: Mail[]) => mails.filter(({ configId }) => kinds.includes(configId));
const change = ({ userId }: TestClient, change: (player: Player) => void) => server.game.visit(userId, change);

test("the main line goes on from mission to mission, and opens what waits for them", async () => {
  const anna = await somebody({ stages: stages(1010), missions: { 1022: { configId: 1022, status: 1 } } });
  const claim = (missionId: number) => anna.asks("ClaimMissionRewardCmd", { missionId });
  expect([await claim(1022), await claim(1001)]).toEqual(["ERR_MISSION_NOT_FINISH", "ERR_MISSION_NOT_ACCEPT"]);
  expect((await anna.record()).unlocks[5]).toBeUndefined();
  await change(anna, ({ record }) => {
    record.stageBase.completeTowerLayer = 1;
  });
  expect(await claim(1022)).toBeInstanceOf(Object);
  expect(anna.told).toEqual(expect.arrayContaining(["MissionChangeNotifyCmd", "NewMissionNotifyCmd"]));
  expect(await claim(1022)).toBe("ERR_MISSION_CLAIMED");
  // stage 1007 was won perfectly long ago
  expect(await anna.record()).toMatchObject({
    unlocks: { 5: {} },
    missions: { 1022: { status: 3 }, 1023: { status: 2 } },
  });
});

test("a mission counts what was done today before it was given, and what can be done but once", async () => {
  const anna = await somebody({
    stages: stages(1009),
    stageBase: { completeGoldStage: 1, completeEpicStages: [2001, 2002, 2003] },
  });
  // one run is patrolled; the other one begins, and another battle takes its place
  await anna.asks("SweepOutGoldStageCmd", { stageId: 1 });
  await anna.asks("StartGoldStageCmd", { stageId: 1 });
  await anna.asks("StartStageCmd", { stageId: 1001 });
  for (const done of [1010, 1014]) {
    await change(anna, ({ record }) => {
      record.missions = newPlayer({ missions: { [done]: { configId: done, status: 2 } } }).missions;
    });
    expect(await anna.asks("ClaimMissionRewardCmd", { missionId: done })).toBeInstanceOf(Object);
    expect((await anna.record()).missions).toMatchObject({ [done + 1]: { status: 2 }, 2005: { status: 2 } });
  }
  const event = 10010; // asks for three runs
  const open = () =>
    change(anna, ({ record }) => {
      record.unlocks[26] ??= { ...record.unlocks[1], configId: 26 };
      delete record.missions[event];
    });
  await open();
  expect((await anna.record()).missions[event]).toMatchObject({ progress: 2, status: 1 });
  clock.skip(DAY);
  await open();
  expect((await anna.record()).missions[event]).toMatchObject({ progress: 0, status: 1 });
});

test("whoever has lived with other tables goes on with these, and claims nothing twice", async () => {
  const claimed = { configId: 1016, status: 3 };
  const anna = await somebody({
    player: { ...base, createTime: now() - 20 * DAY },
    stages: stages(1010),
    unlocks: opened(7, 10),
    // after 1016 came a mission that is gone
    missions: { 1016: claimed },
    diamondGet: { level: 99 },
    passport: { season: 1, startTime: now(), energyCost: 200, freeReward: 5, isBuySmall: true },
    recharge: { cyclicReward: 99, cyclicTicket: 100 },
    equipExtracts: { 6: { configId: 6, wishEquip: 1, poolBase1: 999 } },
    items: [{ itemId: st_extract[6].price_type, itemType: 1, itemNum: 100 }],
  });
  expect(await anna.record()).toMatchObject({ missions: { 1016: claimed, 1017: { status: 1 } } });
  // it has asked for more
  await change(anna, ({ record }) => {
    record.missions[1017].progress = st_mission[1017].argx;
  });
  expect(await anna.record()).toMatchObject({ missions: { 1017: { status: 2 } } });

  expect(await anna.asks("BuyDiamondGetCmd")).toBeInstanceOf(Object);
  expect(await anna.asks("ClaimPassportRewardCmd")).toBeInstanceOf(Object);
  expect((await anna.record()).passport).toMatchObject({ freeReward: 5, smallReward: 1 });
  expect(await anna.asks("ExtractEquipCmd", { configId: 6 })).toBe("ERR_CANT_CHOOSE_WISH");
  await change(anna, ({ record }) => {
    Object.assign(record.passport, { season: 99, energyCost: 1e6 });
    Object.assign(record.signPassport, { season: 99, startTime: now() - 6 * DAY });
    record.recharge.cyclicTicket += stepsOf(Ladder.CYCLIC)[0].recharge_num;
  });
  clock.skip(DAY);
  expect((await anna.record()).mails).toContainEqual(expect.objectContaining({ title: "签到战令结算" }));
  expect(await anna.asks("ClaimCyclicRechargeRewardCmd")).toBeInstanceOf(Object);
  expect(await anna.asks("ClaimPassportRewardCmd")).toBeInstanceOf(Object);
});

test("what only the game on WeChat shows opens to everybody who has come so far", async () => {
  const chapters = [27, 28].map(feature => st_unlock[feature].main_chapter);
  const early = await somebody({ stages: stages(Math.min(...chapters) - 1) });
  const late = await somebody({ stages: stages(Math.max(...chapters)) });
  const features = async (client: TestClient) => Object.keys((await client.record()).unlocks);
  expect(await features(early)).not.toContain("27");
  expect(await features(late)).toEqual(expect.arrayContaining(["27", "28"]));
  expect(await late.asks("PerformWxYxqCmd", { isFollow: true, likeNum: 2 })).toBeInstanceOf(Object);
});

test("patrols bring what the furthest stage gives", async () => {
  const anna = await somebody({ stages: stages(1020), stagePatrol: { claimIdleTime: now() }, unlocks: opened(10) });
  clock.skip(599);
  expect(await anna.asks("ClaimIdleRewardCmd")).toBe("ERR_INTERVAL_SHORT");
  clock.skip(3001);
  const { minute_gold, minute_exp } = st_main_chapter[1020];
  expect(await anna.asks("ClaimIdleRewardCmd")).toMatchObject({
    rewards: containing([prop(Prop.GOLD, 60 * minute_gold), prop(Prop.EXP, 60 * minute_exp)]),
  });
  clock.skip(100 * 3600);
  const idle = (await anna.asks("ClaimIdleRewardCmd")) as unknown as { rewards: object[] };
  expect(idle.rewards[0]).toMatchObject(prop(Prop.GOLD, 60 * constant("max_patrol_time") * minute_gold));
  // the server's clock was put right
  const page = complete(await anna.record());
  clock.skip(-DAY);
  expect(patrolTime(page)).toBe(0);
  await anna.asks("HeartCmd");
  clock.skip(600);
  expect(await anna.asks("ClaimIdleRewardCmd")).toBeInstanceOf(Object);
  const quick = (isFree: boolean) => anna.asks("ClaimPatrolRewardCmd", { isFree });
  expect(await quick(true)).toMatchObject({
    rewards: containing([prop(Prop.GOLD, 60 * constant("fast_patrol_hour") * minute_gold)]),
  });
  for (let i = 1; i < constant("fast_ad_patrol_times"); i++) expect(await quick(true)).toBeInstanceOf(Object);
  expect(await quick(true)).toBe("ERR_TIMES_EXCEED");
  const times = constant("fast_patrol_times");
  for (let i = 0; i < times; i++) expect(await quick(false)).toBeInstanceOf(Object);
  expect(await quick(false)).toBe("ERR_TIMES_EXCEED");
  expect((await anna.record()).passport).toMatchObject({ energyCost: times * constant("fast_patrol_energy") });
});

test("an advertisement pays the last battle once more, so often a day", async () => {
  const anna = await somebody();
  const rewards = [prop(Prop.GOLD, 100)];
  const often = constant("st_double_battle_reward");
  const claim = async () => {
    await change(anna, ({ ledger }) => {
      ledger.doubling = { stageId: 1002, rewards };
    });
    return anna.asks("ClaimAdStageRewardCmd");
  };
  for (let i = 0; i < often; i++) expect(await claim()).toMatchObject({ rewards });
  expect(await claim()).toBe("ERR_TIMES_EXCEED");
  clock.skip(DAY);
  expect(await claim()).toMatchObject({ rewards });
});

test.each<[command: keyof typeof GameCmd, fields: object]>([
  ["AdElementEnergyCmd", {}],
  ["BuyElementEnergyCmd", {}],
  ["ClaimPatrolRewardCmd", { isFree: true }],
  ["ClaimPatrolRewardCmd", { isFree: false }],
  ["SweepOutDiamondStageCmd", { stageId: 1 }],
  ["SweepOutTowerStageCmd", {}],
])("what can be done only so often a day can be done again on another: %s %o", async (command, fields) => {
  const rich = await server.enter(richPlayer());
  let outcome = await rich.asks(command, fields);
  for (let times = 0; times < 100 && typeof outcome !== "string"; times++) outcome = await rich.asks(command, fields);
  expect(outcome).toMatch(/TIMES_EXCEED|CANT_SWEEP/);
  clock.skip(3 * DAY); // the diamond mine opens on Wednesdays and Saturdays
  expect(await rich.asks(command, fields)).toBeInstanceOf(Object);
});

test("mails wait for two months, and go a week after they were read", async () => {
  const days = [constant("mail_max_day"), constant("mail_get_max_day")];
  const mails = days.flatMap((last, i) =>
    [last - 1, last].map(age => ({ mailId: age, status: i + 1, createTime: now() - age * DAY })),
  );
  const left = (await (await somebody({ mails })).record()).mails.map(({ mailId }) => mailId);
  expect(left).toEqual(days.map(last => last - 1));
});

test("the gold mine has so many tries a day, and whoever leaves a battle for another has used one", async () => {
  const anna = await somebody({ stages: stages(1012), stageBase: { completeGoldStage: 2 }, infinity: { times: 4 } });
  const start = (stageId: number) => anna.asks("StartGoldStageCmd", { stageId });
  expect([await start(4), await anna.asks("SweepOutGoldStageCmd", { stageId: 3 })]).toEqual([
    "ERR_STAGE_NOT_UNLOCK",
    "ERR_STAGE_CANT_SWEEP",
  ]);
  const begun = await start(3);
  expect(await start(3)).toEqual(begun);
  expect(await anna.asks("StartStageCmd", { stageId: 1001 })).toBeInstanceOf(Object);
  expect((await anna.record()).stageBase?.goldTimes).toBe(1);
  const { gold_small, gold_small_num, gold_boss } = st_gold_dungeon[2];
  for (let used = 1; used < constant("gold_dungeon_times"); used++)
    expect(await anna.asks("SweepOutGoldStageCmd", { stageId: 2 })).toMatchObject({
      rewards: [prop(Prop.GOLD, gold_small * gold_small_num + gold_boss)],
    });
  expect(await start(1)).toBe("ERR_TIMES_EXCEED");
  clock.skip(DAY);
  expect(await start(1)).toBeInstanceOf(Object);
  expect((await anna.record()).infinity).toMatchObject({ times: 0 });
});

test("the abyss is swept up to four floors below the highest", async () => {
  const anna = await somebody({ stages: stages(1010), stageBase: { completeTowerLayer: 6 } });
  const { rewards } = (await anna.asks("SweepOutTowerStageCmd")) as unknown as { rewards: object[] };
  expect(rewards[0]).toMatchObject({ rewardId: 112 });
  expect(await anna.asks("SweepOutTowerStageCmd")).toBe("ERR_STAGE_CANT_SWEEP");
  expect(await anna.asks("StartTowerStageCmd", { towerLayer: 2 })).toBe("ERR_STAGE_NOT_UNLOCK");
  expect(await anna.asks("StartTowerStageCmd", { towerLayer: 3 })).toBeInstanceOf(Object);
  const beaten = await somebody({
    stages: stages(1010),
    stageBase: { completeTowerLayer: 6, towerTimes: constant("tower_dungeon_times") },
  });
  expect(await beaten.asks("SweepOutTowerStageCmd")).toBe("ERR_TIMES_EXCEED");
  expect(await beaten.asks("StartTowerStageCmd", { towerLayer: 1 })).toBe("ERR_TIMES_EXCEED");
});

/** Its boxes are opened with keys alone. */
const keyPool = Object.values(st_extract).find(pool => !pool.can_use_diamond)!.config_id;

const staff = { configId: 1, grade: 1, level: 1 };
/** An event's draw of this season and of another. */
const [eventDraw, otherDraw] = [1, 2].map(season => heroEvent(season, Entry.DRAW)[0]);
const [diamondPool, wishPool] = [3, 6];

test.each<[command: keyof typeof GameCmd, fields: object, refusal: string, has?: Parameters<typeof richPlayer>[0]]>([
  // what isn't open yet, or not any more
  ["StartStageCmd", { stageId: 1022 }, "ERR_STAGE_NOT_UNLOCK"],
  ["StartEpicStageCmd", { stageId: 2005 }, "ERR_STAGE_NOT_UNLOCK"],
  ["StartGoldStageCmd", { stageId: 14 }, "ERR_STAGE_NOT_UNLOCK"],
  ["StartDiamondStageCmd", { stageId: 22 }, "ERR_STAGE_NOT_UNLOCK"],
  ["StartElementStageCmd", { chapterId: 60 }, "ERR_STAGE_NOT_UNLOCK"],
  ["StartInfinityBattleCmd", { hardLevel: 1 }, "ERR_SYSTEM_NOT_OPEN", { infinity: { maxLayer: 10 } }],
  ["ExtractEquipCmd", { configId: diamondPool, useDiamond: true }, "ERR_SYSTEM_NOT_OPEN"],
  ["ExtractArtifactCmd", { configId: 2 }, "ERR_SYSTEM_NOT_OPEN", { unlocks: {}, stages: stages(1120) }],
  ["ActiveExtractCmd", { configId: otherDraw }, "ERR_SYSTEM_NOT_OPEN"],
  ["BuyShopItemCmd", { configId: 3100 }, "ERR_SHOP_ITEM_LIMITED"],
  // what wasn't earned
  ["SweepOutDiamondStageCmd", { stageId: 21 }, "ERR_STAGE_CANT_SWEEP"],
  ["SweepOutInfinityBattleCmd", {}, "ERR_STAGE_CANT_SWEEP", { infinity: {} }],
  ["SweepOutElementStageCmd", {}, "ERR_STAGE_CANT_SWEEP", { element: {} }],
  ["ClaimIdleRewardCmd", {}, "ERR_STAGE_NOT_FINISH", { stages: {}, stagePatrol: {} }],
  ["ClaimPatrolRewardCmd", { isFree: true }, "ERR_STAGE_NOT_FINISH", { stages: {}, stagePatrol: {} }],
  ["ClaimStageStarRewardCmd", { stageId: 1001, star: 2 }, "ERR_REWARD_LIMITED"],
  ["ClaimDragonDailyRewardCmd", {}, "ERR_REWARD_LIMITED"],
  ["ChangeNameCmd", { newName: "<b>" }, "ERR_NAME_ERROR"],
  ["ChangeIconCmd", { icon: 6002 }, "ERR_HERO_ID", { heros: newPlayer().heros }],
  // what they have had
  ["StartEpicStageCmd", { stageId: 2001 }, "ERR_STAGE_REPEAT"],
  ["BuyFirstPayCmd", { configId: 1 }, "ERR_SHOP_ITEM_BOUGHT", { firstPays: { 1: { configId: 1 } } }],
  // a box brings one thing, and an advertisement one draw
  ["UsePropCmd", { propId: 2005, num: 1, chooseItems: [{ itemId: 1, num: 3 }] }, "ERR_INVALID_ARG"],
  ["ExtractEquipCmd", { configId: keyPool, isAd: true, isTen: true }, "ERR_EXTACT_NO_AD"],
  ["ExtractFollowerCmd", { isAd: true, isTen: true }, "ERR_TIMES_EXCEED"],
  ["ActiveExtractCmd", { configId: eventDraw, isAd: true, isTen: true }, "ERR_TIMES_EXCEED"],
  [
    "ExtractEquipCmd",
    { configId: wishPool, isAd: true },
    "ERR_EXTACT_NO_AD",
    { equipExtracts: { 6: { wishEquip: 19 } } },
  ],
  ["ExtractEquipCmd", { configId: keyPool, useDiamond: true }, "ERR_INVALID_ARG"],
  ["SetWishEquipCmd", { configId: wishPool, wishEquip: 1 }, "ERR_WISH_EQUIP_ERROR"],
  // what doesn't go together
  ["EquipUpgradeQuickCmd", { equipUpgrades: [{ equipId: 1, useEquips: [2, 2] }] }, "ERR_INVALID_ARG"],
  ["EquipExchangeCmd", { equipId: 1, configId: 40 }, "ERR_EQUIP_INFO"],
  ["EquipExchangeCmd", { equipId: 1, configId: 41 }, "ERR_EQUIP_INFO", { equips: { 1: { ...staff, configId: 40 } } }],
  ["PutonEquipCmd", { equipIds: [1, 2] }, "ERR_INVALID_ARG"],
  ["UseArtifactCmd", { configId: 8001, grid: 5 }, "ERR_INVALID_ARG"],
  ["UsePetCmd", { uniId: 2, grid: 4 }, "ERR_INVALID_ARG"],
])("nobody gets more than is theirs: %s %o", (command, fields, refusal, has) => {
  const record = richPlayer({
    equips: { 1: staff, 2: staff },
    stages: { ...stages(1020), 1001: { stageId: 1001, star: 1 } },
    ...has,
  });
  expect(ask(record, methodOf(GameCmd[command]), fields as never)).toBe(refusal);
});

test("what comes for certain after so many draws is counted from one draw to the next", async () => {
  const rich = await server.enter(richPlayer());
  const { base1, base2 } = (await rich.asks("ExtractEquipCmd", { configId: keyPool, isTen: true })) as SExtractEquip;
  const { times } = (await rich.asks("ActiveExtractCmd", { configId: eventDraw, isTen: true })) as SActiveExtract;
  expect(await rich.record()).toMatchObject({
    equipExtracts: { [keyPool]: { poolBase1: base1, poolBase2: base2 } },
    activeExtact: { times },
  });
});

test("players hear of each other's luck, once, and may look at whom they hear of", async () => {
  const heros = { 6001: { heroId: 6001, isUse: true, level: 7, star: 4 } };
  const ben = await somebody({ unlocks: opened(25) });
  await ben.asks("QuerySystemMarqueeCmd");
  const anna = await somebody({ heros, items: [{ itemId: 6001, itemType: 4, itemNum: 500 }] });
  clock.skip(1);
  expect(await anna.asks("HeroAddStarCmd", { heroId: 6001 })).toBeInstanceOf(Object);
  clock.skip(1);
  const { marquees } = (await ben.asks("QuerySystemMarqueeCmd")) as unknown as { marquees: object[] };
  expect(marquees).toHaveLength(1);
  expect(JSON.stringify(marquees)).toContain("anna");
  expect(await ben.asks("QuerySystemMarqueeCmd")).toMatchObject({ marquees: [] });
  server.game.notify("今晚十点维护");
  await ben.asks("QuerySystemMarqueeCmd");
  expect(ben.told).toEqual(["BackMarqueeNotifyCmd"]);
  expect(await ben.asks("GetPlayerBattleDataCmd", { playerId: anna.playerId })).toMatchObject({
    data: { heroId: 6001, star: 5 },
  });
  expect(await ben.asks("GetPlayerBattleDataCmd", { playerId: 5 })).toBe("ERR_INVALID_ARG");
});

describe("events", () => {
  test("the season's passport pays every level reached, on each track that was bought, and begins anew", async () => {
    const levels = [st_passport[1], st_passport[2]];
    const anna = await somebody({
      unlocks: opened(10),
      passport: { season: 1, startTime: now(), energyCost: levels[1].energy_cost },
    });
    const claim = () => anna.asks("ClaimPassportRewardCmd");
    expect(await claim()).toMatchObject({ rewards: held(...levels.map(level => level.free_reward)) });
    expect(await claim()).toBe("ERR_REWARD_LIMITED");
    expect(await anna.asks("BuySmallPassportCmd")).toBeInstanceOf(Object);
    expect(await anna.asks("BuySmallPassportCmd")).toBe("ERR_ACTIVATE_REPEAT");
    expect(await claim()).toMatchObject({ rewards: held(...levels.map(level => level.small_reward)) });
    clock.skip(constant("passport_time") * DAY);
    await anna.asks("HeartCmd");
    expect(anna.told).toContain("NewPassportSeasonNotifyCmd");
    const { passport } = await anna.record();
    expect(passport).toMatchObject({ season: 2, energyCost: 0, freeReward: 0, isBuySmall: false });
  });

  test("what was reached in a season but not claimed comes by mail when it ends, once", async () => {
    const startTime = now();
    const anna = await somebody({
      unlocks: opened(26, 30),
      activeHeroEquip: { season: 1, startTime, score: 250, reward: 1 },
      artifactPassport: { startTime, isBuy: true, freeReward: 7, payReward: 5 },
      recharge: { startTime, totalTicket: 600, dailyFinish: 2, dailyReward: 1 },
    });
    clock.skip(6 * DAY);
    const titles = ({ mails }: SPlayerInfo) => mails.flatMap(({ title }) => title || []);
    expect(titles(await anna.record())).toEqual([]);
    clock.skip(DAY);
    const record = await anna.record();
    expect(titles(record)).toEqual(["英雄召唤结算", "圣物战令结算", "累天充值结算"]);
    expect(record.mails.find(({ title }) => title.startsWith("圣物"))).toMatchObject({
      rewards: held(...[6, 7].map(day => st_artifact_passport[day].paid_reward)),
    });
    expect(record.artifactPassport).toMatchObject({ isBuy: false, freeReward: 0, payReward: 0 });
    clock.skip(DAY);
    expect(titles(await anna.record())).toHaveLength(3);
  });

  test("all that was done but not claimed comes by mail when its time is over", async () => {
    const startTime = now();
    const diamonds = st_cost_bonus.find(({ bonus_type }) => bonus_type === 2)!;
    const done = (...missions: number[]) =>
      Object.fromEntries(missions.map(configId => [configId, { configId, status: 2 }]));
    const record = newPlayer({
      player: { ...base, createTime: startTime },
      stages: stages(1045),
      unlocks: opened(11, 16, 17, 26, 27, 41),
      sevenDay: { startTime, score: 580, reward: 5 },
      activeSkillLearn: { season: 1, startTime, score: 40 },
      activeHeroEquip: { season: 1, startTime },
      element: { endTime: elementSeason(today()).end, chapter: 5 },
      dragon: { dan: 2, battleTime: startTime },
      wxYxq: { visitTime: startTime, likeDailyTimes: 2 },
      costBonus: { diamondStartTime: startTime, costDiamond: diamonds.recharge_num },
      missions: done(2001, 2004, 4001, 4011, 10001, 8001),
    });
    const anna = await server.enter(record, { day: today() });
    const mails = async () =>
      Object.fromEntries(
        (await anna.record()).mails.flatMap(({ title, rewards }) =>
          title ? [[title.replace("结算", ""), rewards]] : [],
        ),
      );
    expect(await mails()).toEqual({});
    clock.skip(DAY);
    expect(Object.keys(await mails())).toEqual([
      "魔法研习日常任务",
      "巨龙每日奖励",
      "游戏圈访问奖励",
      "游戏圈点赞奖励",
    ]);
    clock.skip((constant("st_active_sevendays_last") - 1) * DAY);
    const all = await mails();
    expect(all).toMatchObject({
      // the last step of the bar is reached by the missions that were still to be claimed
      七日任务: containing(held(st_active_sevendays_bar[6].reward)),
      魔法研习: containing(held(st_mission[4011].reward, st_active_skill_learn_bar[0].reward)),
      英雄召唤: held(st_mission[10001].reward),
      元素任务: held(st_mission[8001].reward),
      钻石福利: held(diamonds.reward),
    });
    clock.skip(DAY);
    expect(await mails()).toEqual(all);
    const titles = (await anna.record()).mails.flatMap(({ title }) => title || []);
    expect(titles).toEqual([...new Set(titles)]);
  });

  test("the seven days open their missions day by day", async () => {
    const anna = await somebody({ stages: stages(1008) });
    await anna.asks("HeartCmd");
    await change(anna, ({ record }) => {
      for (const stageId of [1009, 1010, 1015]) record.stages[stageId] = { ...record.stages[1008], stageId };
    });
    const claim = (missionId: number) => anna.asks("ClaimMissionRewardCmd", { missionId });
    expect([typeof (await claim(2001)), await claim(2011)]).toEqual(["object", "ERR_MISSION_NOT_ACCEPT"]);
    expect(await anna.asks("ClaimSevenDayRewardCmd")).toBe("ERR_REWARD_LIMITED");
    clock.skip(DAY);
    expect(await claim(2011)).toBeInstanceOf(Object);
    expect((await anna.record()).sevenDay).toMatchObject({
      score: st_active_sevendays[1].score + st_active_sevendays[6].score,
      reward: 0,
    });
    await change(anna, ({ record }) => {
      record.missions[2002] = { ...record.missions[2001], configId: 2002, status: 2 };
      record.sevenDay!.score = 100;
    });
    clock.skip((constant("st_active_sevendays_last") - 1) * DAY);
    expect([await claim(2002), await anna.asks("ClaimSevenDayRewardCmd")]).toEqual([
      "ERR_MISSION_NOT_ACCEPT",
      "ERR_SYSTEM_NOT_OPEN",
    ]);
  });

  test("a fund pays what was reached, and the next one follows when it is used up", async () => {
    const anna = await somebody({ stages: stages(1004) });
    const claim = (passportId: number) => anna.asks("ClaimPermantPassportRewardCmd", { passportId });
    expect([await claim(2), typeof (await claim(1)), await claim(1)]).toEqual([
      "ERR_SYSTEM_NOT_OPEN",
      "object",
      "ERR_REWARD_LIMITED",
    ]);
    expect((await anna.record()).permantPassports[1]).toMatchObject({ finish: 1004, progress: 3, freeReward: 3 });
    expect(await anna.asks("BuyPermantPassportCmd", { passportId: 1 })).toBeInstanceOf(Object);
    await change(anna, ({ record }) => {
      record.stages[1100] = { ...record.stages[1004], stageId: 1100 };
    });
    expect(await claim(1)).toBeInstanceOf(Object);
    expect(await anna.asks("BuyPermantPassportCmd", { passportId: 2 })).toBeInstanceOf(Object);
  });
});

describe("seasons", () => {
  const hall = (rankType: RankType, client: TestClient) => client.asks("GetRankDataCmd", { rankType });

  test("the element tower ends with badges and a prize for the place, and begins at the bottom", async () => {
    const [unlocks, missions] = [opened(41), { 8001: { configId: 8001, status: 3 } }];
    const [anna, ben] = [await somebody({ unlocks, missions }), await somebody({ unlocks })];
    for (const [client, floor] of [
      [anna, 40],
      [ben, 60],
    ] as const) {
      await change(client, player => {
        Object.assign(player.record.element, { chapter: floor, maxChapter: floor });
        enterRanking(player, RankType.ELEMENT, floor);
      });
    }
    expect(await hall(RankType.ELEMENT, anna)).toMatchObject({
      rankData: [
        { playerId: ben.playerId, score: 60, rank: 1 },
        { playerId: anna.playerId, score: 40, rank: 2 },
      ],
      selfData: { rank: 2 },
    });
    clock.skip(elementSeason(today()).end - now());
    const record = await anna.record();
    expect(record.element).toMatchObject({ chapter: 0, maxChapter: 40, badge: 1, elementEffect: 1, elementPoints: 0 });
    expect(record.missions[8001]).toMatchObject({ progress: 0, status: 1 });
    expect(record.element!.endTime).toBe(elementSeason(today()).end);
    expect(mailsOf(record, Mail.ELEMENT, Mail.ELEMENT_SEASON)).toMatchObject([{ params: "40,1" }, { params: "2" }]);
    expect(await hall(RankType.ELEMENT, anna)).toMatchObject({ rankData: [] });
  });

  test("nobody climbs the element tower before it opens, or in its last quarter of an hour", () => {
    const { end } = elementSeason(today());
    for (const time of [end - 60, end + 9 * 3600]) {
      clock.skip(time - now());
      expect(ask(richPlayer(), ElementTower.method.startElementStage, { chapterId: 1 })).toBe("ERR_SYSTEM_NOT_OPEN");
    }
  });

  test("a tower season that was planned with another length ends with its prize, and the tower opens again", async () => {
    const { end } = elementSeason(today());
    const record = newPlayer({ unlocks: opened(41), element: { endTime: end - 3 * DAY, chapter: 40 } });
    const anna = await server.enter(record, { ranks: { [RankType.ELEMENT]: { season: 1, score: 40, time: now() } } });
    const { element, mails } = await anna.record();
    expect([element!.endTime, mails.filter(({ configId }) => configId === Mail.ELEMENT)]).toMatchObject([end, [{}]]);
  });

  test("the endless battle's week is paid by place; whoever was first with a score stays before others", async () => {
    const clients = [await somebody({ unlocks: opened(30) }), await somebody({ unlocks: opened(30) })];
    for (const client of clients) {
      await change(client, player => enterRanking(player, RankType.INFINITY, 500));
      clock.skip(60);
    }
    await change(clients[0], player => enterRanking(player, RankType.INFINITY, 400));
    expect(await clients[0].asks("ChangeNameCmd", { newName: "安娜" })).toBeInstanceOf(Object);
    expect(await hall(RankType.INFINITY, clients[1])).toMatchObject({
      rankData: [
        { playerId: clients[0].playerId, name: "安娜", score: 500 },
        { playerId: clients[1].playerId, score: 500 },
      ],
    });
    clock.set("2026-05-18T00:00:00+08:00");
    for (const [i, client] of clients.entries())
      expect(mailsOf(await client.record(), Mail.INFINITY)).toMatchObject([{ params: `${i + 1}` }]);
    expect(mailsOf(await clients[0].record(), Mail.INFINITY)).toHaveLength(1);
  });

  test("fifteen players of a tier fight the dragon together, and the better ones rise", async () => {
    const clients = await Promise.all(
      Array.from({ length: 16 }, () => somebody({ unlocks: opened(17), stages: stages(1030) })),
    );
    for (const [i, client] of clients.entries()) await change(client, player => enterDragonScore(player, 1000 - i, {}));
    const group = async (client: TestClient) => {
      const { datas } = (await client.asks("DragonRankCmd")) as unknown as { datas: { score: number }[] };
      return datas.map(({ score }) => score);
    };
    expect([(await group(clients[3])).length, await group(clients[15])]).toEqual([15, [985]]);
    await clients[15].asks("ChangeNameCmd", { newName: "贝塔" });
    expect(await clients[15].asks("DragonRankCmd")).toMatchObject({ datas: [{ name: "贝塔", score: 985 }] });
    const season = dragonSeason(today()).number;
    clock.skip(3 * DAY);
    const [first, tenth, eleventh] = await Promise.all([0, 9, 10].map(i => clients[i].record()));
    expect([first, tenth, eleventh].map(({ dragon }) => dragon?.dan || 1)).toEqual([2, 2, 1]);
    expect(mailsOf(first, Mail.DRAGON)).toMatchObject([{ params: "1", rewards: held(st_dragon_champion[1].reward1) }]);
    expect(await group(clients[0])).toEqual([0]);
    // nothing is kept of a season that everybody was paid for
    const kept = () => server.game.store.count(["dragon", season], ["dragon", season + 1]);
    expect(kept()).toBe(2);
    for (const client of clients) expect(mailsOf(await client.record(), Mail.DRAGON)).toHaveLength(1);
    expect(kept()).toBe(0);
  });
});
