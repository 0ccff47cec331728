import { create } from "@bufbuild/protobuf";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { constant } from "../config/accessors/constant.ts";
import { StaticArtifactProxy } from "../config/accessors/StaticArtifactProxy.ts";
import { StaticSkillProxy } from "../config/accessors/StaticSkillProxy.ts";
import { st_shop } from "../config/economy/st_shop.ts";
import { st_hero } from "../config/heroes/st_hero.ts";
import { st_hero_level } from "../config/heroes/st_hero_level.ts";
import { DAY, DateManager } from "../core/DateManager.ts";
import { GameConfig } from "../core/GameConfig.ts";
import { host } from "../core/host.ts";
import { recordingShell } from "../core/recordingShell.ts";
import { setShell } from "../core/Shell.ts";
import { SDragonInfoSchema } from "../proto/gen/pro_dragon_pb.ts";
import { CData } from "./CData.ts";
import { CommonUtils } from "./CommonUtils.ts";
import { EquipHelper } from "./EquipHelper.ts";
import { FollowerHelper } from "./FollowerHelper.ts";
import { newPlayer, play } from "./fixtures.ts";
import { HeroHelper } from "./HeroHelper.ts";
import { ModuleUnLockHelper } from "./ModuleUnLockHelper.ts";
import { MonthHelper } from "./MonthHelper.ts";
import { combatPower, heroRecord } from "./rules/heroRecord.ts";
import { SkillHelper } from "./SkillHelper.ts";

/** A Wednesday. */
const today = "2026-03-04";
const at = (day: string, time = "12:00") => new Date(`${day} ${time}`).getTime() / 1000;
const items = (counts: Record<number, number>) =>
  Object.entries(counts).map(([key, itemNum]) => ({
    itemId: Math.floor(Number(key) / 10),
    itemType: Number(key) % 10,
    itemNum,
  }));
const equips = (...pieces: [configId: number, grade: number, isTake?: boolean, level?: number][]) =>
  Object.fromEntries(
    pieces.map(([configId, grade, isTake = false, level = 1], i) => [
      i + 1,
      { equipId: i + 1, configId, grade, isTake, level },
    ]),
  );

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["Date"], now: 1000 * at(today) });
  DateManager.instance.init(at(today));
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  GameConfig.isDev = GameConfig.isIosWxForCheck = false;
  host.bytedance = undefined;
});

describe("the record's indexes", () => {
  test("are made anew with every record", () => {
    play(newPlayer({ pets: { 5: { uniId: 5, petId: 9001, grid: 2 } }, items: items({ 1011: 2 }) }));
    expect([CData.petTwo, CData.itemInfo[1011]]).toEqual([5, 2]);
    CData.dragonData = create(SDragonInfoSchema);
    play(
      newPlayer({
        equips: equips([2, 1], [1, 1, true], [2, 3]),
        items: items({ 60014: 3, 60011: 4 }),
        skills: { 1001: { skillId: 1001, level: 3, wish: 2 }, 1002: { skillId: 1002, level: 1 } },
        followers: { 7006: { followerId: 7006, isUse: true } },
        artifacts: { 8002: { configId: 8002, level: 1, grid: 3 } },
        stageBase: { completeEpicStages: [2001] },
      }),
    );
    expect({ ...CData }).toMatchObject({
      nowDay: 4,
      equiptake: { 1: 2 },
      equipCell: [1, 3],
      equipSame: { 2: [1, 3] },
      itemInfo: { 60014: 3, 60011: 4 },
      skillLvList: [undefined, 2, 1, 1],
      wishCell: [undefined, undefined, 1001],
      epicStages: new Set([2001]),
      useHero: 6001,
      useFollowers: [0, 7006],
      useArtifacts: [0, 0, 8002, 0],
      petTwo: 0,
      dragonData: null,
      power: combatPower(heroRecord(CData.playerInfo)),
    });
  });

  test("of an empty record are empty", () => {
    CData.useHero = 0;
    play(newPlayer({ player: undefined, heros: {}, skills: {}, missions: {}, stageBase: undefined }));
    expect([CData.equipCell, CData.useHero, CData.epicStages.size]).toEqual([[], 0, 0]);
  });
});

describe("features and goods", () => {
  test("open when the server says so, the unreleased ones for developers only", () => {
    play(newPlayer({ unlocks: { 1: { configId: 1, unlockTime: at("2026-03-03") }, 18: { configId: 18 } } }));
    const answers = () => [1, 2, 18, 99].map(id => [ModuleUnLockHelper.isUnLock(id), ModuleUnLockHelper.isShow(id)]);
    const released = [
      [true, true],
      [false, true],
    ];
    expect(answers()).toEqual([...released, [false, false], [false, false]]);
    GameConfig.isDev = true;
    expect(answers()).toEqual([...released, [true, true], [false, false]]);
    expect([12, 24, 36].map(hours => ModuleUnLockHelper.isUnLockDiffDay(1, hours))).toEqual([false, true, true]);
  });

  test.each([
    ["a limit for ever", 1, "2025-01-01", [0, "永久限购"]],
    ["today", 2, today, [0, "今日限购"]],
    ["yesterday", 2, "2026-03-03", [3, "今日限购"]],
    ["on this week's Monday", 3, "2026-03-02", [0, "本周限购"]],
    ["on last week's Sunday", 3, "2026-03-01", [3, "本周限购"]],
    ["last month", 4, "2026-02-28", [3, "本月限购"]],
    ["in the season", 5, "2026-02-25", [0, "赛季剩余"]],
    ["before the season", 5, "2026-02-24", [3, "赛季剩余"]],
    ["without a limit", 0, today, [undefined, ""]],
  ])("bought 4 times %s", (_, limit, day, expected) => {
    vi.spyOn(st_shop, 1001 as never, "get").mockReturnValue({ limit, limit_arg: 3 } as never);
    const element = { endTime: at("2026-02-25", "00:00") + constant("element_last_day") * DAY };
    play(newPlayer({ element, shops: { 1001: { configId: 1001, buyTime: at(day), buyTimes: 4 } } }));
    expect(ModuleUnLockHelper.shopBuyLimit(1001)).toEqual(expected);
  });

  test("month cards run to the second; the last one for good", () => {
    play(
      newPlayer({ monthCard: { monthCardTime1: at(today), monthCardTime2: at(today) - 1, monthCard2FirstTime: 1 } }),
    );
    expect([1, 2, 3].map(MonthHelper.isActive)).toEqual([true, false, false]);
    expect([1, 2].map(MonthHelper.isPerpetualRight)).toEqual([false, true]);
  });

  test("what a player has of a prop depends on where it is kept", () => {
    const element = { elementEnergy: 6, elementPoints: 8 };
    play(newPlayer({ player: { gold: 1, energy: 5 }, element, items: items({ 71: 7, 1011: 2500 }) }));
    const { instance } = CommonUtils;
    expect([1, 2, 5, 6, 7, 8, 101, 102].map(id => instance.getHasNum(id))).toEqual([1, 0, 5, 6, 7, 8, 2500, 0]);
    expect([5, 7].map(id => instance.specialNum(id))).toEqual([5, 0]);
    expect(instance.getLootData(1, 101)).toMatchObject({ has: "2.5K" });
    expect(instance.getLootData(4, 6001)).toMatchObject({ name: "魔法学徒", has: "0" });
  });

  test("tickets are never spent unasked, and offered where the host allows it", () => {
    const shell = recordingShell();
    setShell(shell);
    play(newPlayer({ player: { ticket: 99 } }));
    const spend = vi.fn();
    CommonUtils.instance.costTicket(99, spend);
    CommonUtils.instance.costTicket(100, spend);
    CommonUtils.instance.costTicket(100, spend, "", true);
    host.bytedance = {} as never;
    CommonUtils.instance.costTicket(100, spend);
    expect(spend).not.toHaveBeenCalled();
    expect(shell.calls).toEqual([
      ["showConfirmPanel", "是否花费99彩钻", spend],
      ["showMsgLabel", "彩钻不足"],
      ["showPayPanel", 1],
      ["showPayPanel", 1],
      ["showMsgLabel", "彩钻不足"],
    ]);
  });
});

describe("equipment", () => {
  test.each<[string, Parameters<typeof equips>, boolean]>([
    ["anything for an empty part", [[1, 1]], true],
    [
      "the same again",
      [
        [1, 2, true],
        [1, 2],
      ],
      false,
    ],
    [
      "a higher level",
      [
        [1, 2, true],
        [1, 2, false, 2],
      ],
      true,
    ],
    [
      "a higher grade",
      [
        [1, 2, true],
        [7, 3],
      ],
      true,
    ],
    [
      "a lower grade with an S",
      [
        [1, 3, true],
        [19, 2],
      ],
      false,
    ],
    [
      "an S of the same grade",
      [
        [1, 2, true],
        [19, 2],
      ],
      true,
    ],
    [
      "a plain piece for an S, whatever its grade",
      [
        [19, 1, true],
        [1, 9],
      ],
      false,
    ],
  ])("is better: %s", (_, pieces, expected) => {
    play(newPlayer({ equips: equips(...pieces) }));
    expect(EquipHelper.ShowEquipStrong()).toBe(expected);
  });

  test.each<[string, Parameters<typeof equips>, boolean]>([
    [
      "two of the same",
      [
        [1, 1],
        [1, 1],
        [1, 1],
      ],
      true,
    ],
    [
      "one of them worn",
      [
        [1, 1],
        [1, 1],
        [1, 1, true],
      ],
      false,
    ],
    [
      "one of another grade",
      [
        [1, 1],
        [1, 1],
        [1, 2],
      ],
      false,
    ],
    [
      "another of the same part, which grade 4 wants",
      [
        [1, 4],
        [7, 4],
      ],
      true,
    ],
    [
      "another part",
      [
        [1, 4],
        [2, 4],
      ],
      false,
    ],
    [
      "an S for a plain one",
      [
        [1, 4],
        [19, 4],
      ],
      false,
    ],
    [
      "nothing above the highest grade",
      [
        [1, 11],
        [1, 11],
        [1, 11],
      ],
      false,
    ],
  ])("merges with %s", (_, pieces, expected) => {
    play(newPlayer({ equips: equips(...pieces) }));
    const [[configId, grade]] = pieces;
    expect(EquipHelper.isCanGrade(configId, 1, grade)).toBe(expected);
  });

  test("and artifacts grow for gold and their own material", () => {
    const worn = { equips: equips([1, 1, true]), artifacts: { 8001: { configId: 8001, level: 1, grid: 1 } } };
    play(newPlayer());
    const { need_gold: gold, need_chip } = StaticArtifactProxy.getArtifactUpgradeById(0, 4)!;
    const { synthesis } = StaticArtifactProxy.getArtifactById(8002);
    const rich = { player: { gold }, items: items({ 1061: 1, 80017: need_chip, 80027: synthesis }) };
    const answers = (fields: Parameters<typeof newPlayer>[0]) => {
      play(newPlayer(fields));
      return [EquipHelper.ShowWearRedPoint(), EquipHelper.isCanArtifactLvUp(8001), EquipHelper.isCanArtifactLvUp(8002)];
    };
    expect(answers(worn)).toEqual([false, false, false]);
    expect(answers({ ...worn, ...rich })).toEqual([true, true, true]);
    expect(
      answers({ ...rich, equips: equips([1, 1, true, 10]), artifacts: { 8001: { configId: 8001, level: 50 } } }),
    ).toEqual([false, false, true]);
  });
});

test("heroes rise for potions and gold, and shine or come for shards", () => {
  const { star2, unlock_piece } = st_hero[6001];
  const rise = (level: number, star: number, shards: number) => {
    play(
      newPlayer({
        player: { gold: 1e9 },
        heros: { 6001: { heroId: 6001, isUse: true, level, star } },
        items: items({ 1121: st_hero_level[198].next_level_item, 60014: shards, 60024: unlock_piece - 1 }),
      }),
    );
    return [HeroHelper.canLvUp(6001), HeroHelper.canStarUpAllHeros(), HeroHelper.hasHeroUnLock()];
  };
  expect(rise(199, 1, star2)).toEqual([true, true, false]);
  expect(rise(200, 2, star2)).toEqual([false, false, false]);
  expect(rise(200, 10, 9999)).toEqual([false, false, false]);
  CData.playerInfo.items.push(...newPlayer({ items: items({ 60034: st_hero[6003].unlock_piece }) }).items);
  expect(HeroHelper.hasHeroUnLock()).toBe(true);
});

describe("followers", () => {
  const rich = { player: { gold: 1e9 }, items: items({ 1151: 1e9, 1171: 100 }) };

  test("rise beyond their highest level with their stars", () => {
    const answer = (star: number) => {
      play(newPlayer({ ...rich, followers: { 7001: { followerId: 7001, level: 20, star } } }));
      return FollowerHelper.isShowLvTag(7001);
    };
    expect([0, 1].map(answer)).toEqual([false, true]);
  });

  test("strengthen their bond once all five have the stars", () => {
    const stars = (...stars: number[]) => {
      const followers = Object.fromEntries(stars.map((star, i) => [7001 + i, { followerId: 7001 + i, star }]));
      play(newPlayer({ followers, followerFriendship: { 1: { configId: 1, level: 2 } } }));
      return FollowerHelper.followerFriendRedPoint();
    };
    expect([stars(3, 3, 3, 3), stars(3, 3, 3, 3, 2), stars(3, 3, 3, 3, 3)]).toEqual([false, false, true]);
  });

  test("from quality 4 on want their first traits, and the better one to be in use", () => {
    const followers = {
      7021: { followerId: 7021, isUse: true, level: 200 },
      7022: { followerId: 7022, star: 1 },
      7006: { followerId: 7006 },
    };
    play(newPlayer({ ...rich, followers }));
    expect([FollowerHelper.isShowEffectTag(7021), FollowerHelper.hasRedPoint()]).toEqual([false, false]);
    play(newPlayer({ ...rich, followers, unlocks: { 31: { configId: 31 } } }));
    expect([7021, 7022].map(FollowerHelper.isShowEffectTag)).toEqual([true, false]);
    expect([FollowerHelper.hasRedPoint(), FollowerHelper.hasPowerFollower()]).toEqual([true, true]);
  });
});

describe("skills", () => {
  const skills = (count: number, level: number) =>
    Object.fromEntries(Array.from({ length: count }, (_, i) => [1001 + i, { skillId: 1001 + i, level }]));

  test.each([
    [5, 2, 0, 0],
    [5, 10, 3, 1],
    [10, 12, 6, 2],
    [10, 25, 10, 4],
  ])("%i at level %i resound at step %i with %i wishes", (count, level, steps, wishes) => {
    play(newPlayer({ skills: skills(count, level) }));
    expect([SkillHelper.getResonanceLv(), SkillHelper.getWishLv()]).toEqual([steps, wishes]);
  });

  test("rise for their own books or any books, up to level 50", () => {
    const answers = (level: number) => {
      play(newPlayer({ player: { gold: 1e9 }, items: items({ 9991: 1600 }), skills: skills(1, level) }));
      return [SkillHelper.isCanLvUp(1001), SkillHelper.hasSkillUp(), SkillHelper.isCanLvUp(1002)];
    };
    expect([49, 50].map(answers)).toEqual([
      [true, false, false],
      [false, false, false],
    ]);
  });

  test("are described in rounded numbers", () => {
    play(newPlayer());
    const numbers = {
      base_damage_rate: 100,
      level_damage_rate: 10,
      interval: 125,
      times: 1,
      explode_area: 35,
      cooldown: 1500,
    };
    const row = { ...StaticSkillProxy.getSkillById(1001), ...numbers };
    const books = [0, 1, 2, 3];
    expect([0, 1, 2, 3, 9].map(line => SkillHelper.showAttr(line, 3, row))).toEqual([
      { isShow: true, value: "12%" },
      { isShow: row.show_times === 1, value: "1" },
      { isShow: row.show_interval === 1, value: "0.13s" },
      { isShow: row.show_explode_area === 1, value: "35" },
      { isShow: false, value: "0" },
    ]);
    // 1.5 seconds less 5 per cent are 1.425, which rounds up
    expect(SkillHelper.showAttr(4, 15, row, books).value).toBe("1.43s");
  });
});
