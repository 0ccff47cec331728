import { create } from "@bufbuild/protobuf";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { Node, Player, storage } from "#engine";
import { constant } from "../../config/accessors/constant.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { st_unlock } from "../../config/general/st_unlock.ts";
import { st_wx_invite } from "../../config/platform/st_wx_invite.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { SDragonInfoSchema } from "../../proto/gen/pro_dragon_pb.ts";
import { CData } from "../CData.ts";
import { newPlayer, play } from "../fixtures.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { hasCardGift } from "../rules/monthCards.ts";
import { Feature } from "../rules/unlocks.ts";
import { invitationsWait } from "../rules/waiting.ts";
import { EquipRedPoint } from "./EquipRedPoint.ts";
import { RaidRedPoint } from "./RaidRedPoint.ts";
import { ShopRedPoint } from "./ShopRedPoint.ts";
import { SkillRedPoint } from "./SkillRedPoint.ts";
import { StageRedPoint } from "./StageRedPoint.ts";

type Fields = Parameters<typeof newPlayer>[0];

const now = new Date("2026-03-04 12:00").getTime() / 1000;
const DAY = 86400;

const cleared = (...stages: number[]) => Object.fromEntries(stages.map(stageId => [stageId, { stageId }]));
/** The stages behind which these features open. */
const until = (...features: Feature[]) => cleared(...features.map(feature => st_unlock[feature].main_chapter));
const open = (...ids: number[]) => Object.fromEntries(ids.map(configId => [configId, { configId }]));
const bought = (buyTime: number, ...goods: number[]) =>
  Object.fromEntries(
    goods.map(configId => [configId, { configId, buyTime, buyTimes: StaticShopProxy.getDataById(configId).limit_arg }]),
  );
const isLit = (Dot: new () => { showRedPoint(): boolean }, fields: Fields) => {
  play(newPlayer(fields));
  return new Dot().showRedPoint();
};

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["Date"], now: 1000 * now });
  DateManager.instance.init(now);
  play(newPlayer());
});
afterEach(() => {
  vi.useRealTimers();
  CData.diamondGetTag = false;
});

test("a dot looks when it appears and whenever the record may have changed", () => {
  const game = new Player();
  const tab = new Node("tab");
  const redPoint = tab.add(new Node("dot"));
  play(
    newPlayer({
      stages: until(Feature.ELITE),
      stageBase: { goldTimes: constant("gold_dungeon_times"), towerTimes: 1 },
    }),
  );
  tab.use(RaidRedPoint, { redPoint });
  game.root.add(tab);
  expect(redPoint.active).toBe(false);
  Object.assign(CData.playerInfo.stages, newPlayer({ stages: until(Feature.TOWER) }).stages);
  CData.playerInfo.stageBase.towerTimes = 0;
  game.frames();
  const look = vi.spyOn(RaidRedPoint.prototype, "showRedPoint");
  for (let i = 0; i < 12; i++) FEvent.emit("record_change"); // so many frames a draw of ten pieces brings
  game.frames(3);
  expect([redPoint.active, look.mock.calls.length]).toEqual([true, 1]);
  look.mockRestore();
});

test("the shop's: draws first, then what is free today", () => {
  const stages = until(Feature.SHOP);
  const drawn = { 1: { adExtractTime: now }, 2: { adExtractTime: now } };
  const goods = [2, 3].flatMap(shop => StaticShopProxy.getShopTypeById(shop) ?? []);
  const free = goods.filter(id => StaticShopProxy.getDataById(id).cost_item_id === 0);
  expect(free.length).toBeGreaterThan(0);
  expect(isLit(ShopRedPoint, {})).toBe(false);
  expect(isLit(ShopRedPoint, { stages })).toBe(true);
  expect(isLit(ShopRedPoint, { stages, equipExtracts: drawn, shops: bought(now, ...free) })).toBe(false);
  expect(isLit(ShopRedPoint, { stages, equipExtracts: drawn, shops: bought(now - DAY, ...free) })).toBe(true);
});

test("the equipment's: never before the first stage", () => {
  const equips = { 1: { equipId: 1, configId: 1, grade: 1, level: 1 } };
  expect(isLit(EquipRedPoint, { equips })).toBe(false);
  expect(isLit(EquipRedPoint, { equips, stages: cleared(1001) })).toBe(true);
  expect(isLit(EquipRedPoint, { stages: cleared(1001) })).toBe(false);
  const potions = { player: { gold: 1e6 }, items: [{ itemId: 112, itemType: 1, itemNum: 99 }], stages: cleared(1001) };
  expect(isLit(EquipRedPoint, potions)).toBe(false);
  expect(isLit(EquipRedPoint, { ...potions, unlocks: open(5) })).toBe(true);
});

test("the raids': tries left, or the dragon's gift", () => {
  const stages = until(Feature.ELITE, Feature.GOLD_MINE, Feature.TOWER);
  const goldTimes = constant("gold_dungeon_times");
  const done = { goldTimes, towerTimes: 1, diamondTimes: constant("diamond_dungeon_times") };
  expect(isLit(RaidRedPoint, { stages, stageBase: done })).toBe(false);
  expect(isLit(RaidRedPoint, { stages, stageBase: { ...done, goldTimes: goldTimes - 1 } })).toBe(true);
  expect(isLit(RaidRedPoint, { stages, stageBase: done, unlocks: open(17) })).toBe(false);
  CData.dragonData = create(SDragonInfoSchema);
  expect(new RaidRedPoint().showRedPoint()).toBe(true);
  CData.playerInfo.dragon.rewardTime = now;
  expect(new RaidRedPoint().showRedPoint()).toBe(false);
});

test("the magic's: a skill not seen yet", () => {
  expect(isLit(SkillRedPoint, {})).toBe(false);
  storage.set("NewSkill", "1");
  expect(isLit(SkillRedPoint, {})).toBe(true);
  storage.remove("NewSkill");
});

test("a gift waits until it is taken: of both month cards, and for friends who came", () => {
  const waits = (rule: (record: PlayerRecord) => boolean, fields: Fields) => {
    play(newPlayer(fields));
    return rule(CData.playerInfo);
  };
  const [past, later] = [now - 1, now + DAY];
  const first = { monthCardTime1: later, monthCardTime2: later, monthCard1FirstTime: past, monthCard2FirstTime: later };
  const monthCard = { ...first, monthCard2FirstTime: past };
  const gifts = [{ monthCard: first }, { monthCard }, { monthCard, shops: bought(now, 2002, 2003) }];
  expect(gifts.map(fields => waits(hasCardGift, fields))).toEqual([false, true, false]);
  const inviteNum = st_wx_invite[1].all_invite;
  const friends = [{}, { inviteNum }, { inviteNum, reward: 1 }];
  expect(friends.map(wxInvite => waits(invitationsWait, { wxInvite }))).toEqual([false, true, false]);
});

describe("the battle's", () => {
  /** Nothing to do: patrolled, the daily diamonds taken, and the free pack of the skill event. */
  const idle = () => ({
    stagePatrol: { claimPatrolFreeTimes: constant("fast_ad_patrol_times") },
    shops: bought(now, 2001, 4001),
  });
  const sevenDays = () => constant("st_active_sevendays_last");
  const days = (n: number) => now - n * DAY;
  const far = until(Feature.EQUIPMENT, Feature.PASSPORT, Feature.TREASURE, Feature.SEVEN_DAYS);

  test.each<[string, boolean, () => Fields]>([
    ["nothing to do", false, () => ({})],
    ["a free patrol", true, () => ({ stagePatrol: {} })],
    ["the diamonds of a new day", true, () => ({ unlocks: open(4), shops: bought(days(1), 2001) })],
    ["diamonds that can't be seen yet", false, () => ({ shops: {} })],
    ["a new mail", true, () => ({ mails: [{ status: 1 }] })],
    ["a read mail", false, () => ({ mails: [{ status: 2 }] })],
    ["the chest of the second star", true, () => ({ stages: { 1001: { star: 2, rewarded: [1, 0, 0] } } })],
    ["the chest of a star not won", false, () => ({ stages: { 1001: { star: 1, rewarded: [1, 0, 0] } } })],
    [
      "day 3 of the sign passport",
      true,
      () => ({ unlocks: open(13), signPassport: { startTime: days(2), freeReward: 2 } }),
    ],
    [
      "a sign passport long over, all taken",
      false,
      () => ({ unlocks: open(13), signPassport: { startTime: days(20), freeReward: 7, isBuy: true, payReward: 7 } }),
    ],
    ["a sign passport that never began", false, () => ({ unlocks: open(13), signPassport: {} })],
    ["today's part of a first purchase", true, () => ({ unlocks: open(3), firstPays: { 2: { claimTime: days(1) } } })],
    ["a first purchase claimed today", false, () => ({ unlocks: open(3), firstPays: { 2: { claimTime: now } } })],
    ["a full treasure", true, () => ({ stages: far, diamondGet: { diamond: 1e6 } })],
    ["a treasure bought today", false, () => ({ stages: far, diamondGet: { diamond: 1e6, buyTime: now } })],
    [
      "a passport's first level",
      true,
      () => ({ stages: far, passport: { season: 1, energyCost: 1e6, freeReward: 1 } }),
    ],
    ["a passport without progress", false, () => ({ stages: far, passport: { season: 1, isBuySmall: true } })],
    ["a score of the skill event", true, () => ({ unlocks: open(16), activeSkillLearn: { score: 100 } })],
    ["a score already rewarded", false, () => ({ unlocks: open(16), activeSkillLearn: { score: 100, reward: 1 } })],
    [
      "the seven days' first chest",
      true,
      () => ({ stages: far, sevenDay: { startTime: days(sevenDays() - 1), score: 100 } }),
    ],
    [
      "the seven days' chest when they are over",
      false,
      () => ({ stages: far, sevenDay: { startTime: days(sevenDays()), score: 100 } }),
    ],
    [
      "a seven days' mission",
      true,
      () => ({ stages: far, sevenDay: { startTime: now }, missions: { 2001: { status: 2 } } }),
    ],
  ])("shows %s: %s", (_, expected, fields) => {
    expect(isLit(StageRedPoint, { ...idle(), ...fields() })).toBe(expected);
  });

  test("full treasure, until it was looked at", () => {
    play(newPlayer({ ...idle(), stages: far, diamondGet: { diamond: 1e6 } }));
    CData.diamondGetTag = true;
    expect(new StageRedPoint().showRedPoint()).toBe(false);
  });

  test("free gifts, counted as the server has them", () => {
    const gifts = [7, 8].flatMap(shop => StaticShopProxy.getShopTypeById(shop) ?? []);
    const fields = { ...idle(), unlocks: open(19) };
    expect(isLit(StageRedPoint, fields)).toBe(true);
    const lastWeek = bought(days(9), ...gifts);
    expect(isLit(StageRedPoint, { ...fields, shops: { ...fields.shops, ...lastWeek } })).toBe(false);
  });
});
