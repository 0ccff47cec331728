import { expect, test } from "vitest";
import { newPlayer as serversNewPlayer } from "../../../server/newPlayer.ts";
import { constant } from "../../config/accessors/constant.ts";
import { loadTables } from "../../config/accessors/loadTables.ts";
import { st_follower } from "../../config/followers/st_follower.ts";
import { st_artifact } from "../../config/gear/st_artifact.ts";
import { st_equip } from "../../config/gear/st_equip.ts";
import { st_equip_grade } from "../../config/gear/st_equip_grade.ts";
import { st_hero } from "../../config/heroes/st_hero.ts";
import { st_hero_level_effect } from "../../config/heroes/st_hero_level_effect.ts";
import { newPlayer, richPlayer } from "../fixtures.ts";
import { combatPower, heroRecord } from "./heroRecord.ts";

loadTables();

/** The attributes that differ from those of a new player. */
const gains = (fields: Parameters<typeof newPlayer>[0]) => {
  const start = heroRecord(newPlayer()).attrs;
  const { attrs } = heroRecord(newPlayer(fields));
  return Object.fromEntries(attrs.flatMap((value, i) => (value === start[i] ? [] : [[101 + i, value - start[i]]])));
};
const hero = (level: number, star: number, heroId = 6001) => ({
  heros: { [heroId]: { heroId, isUse: true, level, star } },
});
const worn = (...pieces: [configId: number, grade: number, level: number][]) => ({
  equips: Object.fromEntries(
    pieces.map(([configId, grade, level], i) => [i + 1, { equipId: i + 1, configId, grade, level, isTake: true }]),
  ),
});
const { start_hp, start_atk, level_up_hp, level_up_atk } = st_hero[6001];
const gainAt = (level: number) => st_hero_level_effect.find(row => row.hero_id === 6001 && row.level === level)!.arg2;
const [staff] = st_equip_grade;
const follower = st_follower[7021];
const artifact = st_artifact[8001];
/** What an assisting pet brings of its own. */
const assisting = (amount: number) => Math.floor((amount * constant("st_pet_assist_property")) / 100);
const unlocks = { 15: { configId: 15 } };

test("a new player goes into battle as the server makes them", () => {
  const record = heroRecord(serversNewPlayer("anna").record);
  expect(record).toEqual(heroRecord(newPlayer()));
  expect(record).toEqual({
    defaultSkill: 1001,
    inheritCards: [],
    skillLevels: Object.fromEntries([1001, 1002, 1003, 1004, 1005].map(id => [id, { level: 1, isWish: false }])),
    attrs: [start_hp, start_atk, 0, 50, 1500, 50, ...Array(14).fill(0)],
    roleSkills: {},
    initCardCount: 0,
    addCardPool: [],
    addLearnCards: [],
    passiveSkills: [],
    bossCard: 1,
    hp: 0,
  });
  expect(combatPower(record)).toBe(start_hp + 10 * start_atk);
});

test.each<[string, Parameters<typeof newPlayer>[0], ReturnType<typeof gains>]>([
  [
    "levels: 19 more of them, and the gains of level 10 and 20",
    hero(20, 1),
    { 101: 19 * level_up_hp + gainAt(20), 102: 19 * level_up_atk + gainAt(10) },
  ],
  [
    "the gains of a resting hero that are for all",
    { heros: { ...hero(1, 1).heros, 6002: { heroId: 6002, level: 40, star: 1 } } },
    { 103: 100 },
  ],
  [
    "shards at ten stars, 500 at most",
    { ...hero(1, 10), items: [{ itemId: 6001, itemType: 4, itemNum: 600 }] },
    { 102: 500 },
  ],
  ["shards at nine stars: none", { ...hero(1, 9), items: [{ itemId: 6001, itemType: 4, itemNum: 600 }] }, {}],
  ["a plain staff at level 10", worn([1, 1, 10]), { 102: staff.start_num + 9 * staff.upgrade_num }],
  ["a piece in the bag: nothing", { equips: { 1: { equipId: 1, configId: 1, grade: 1, level: 10 } } }, {}],
  [
    "followers, with a trait and an empty place for one",
    { unlocks, followers: { 7021: { followerId: 7021, isUse: true, level: 2, passives: [3, 0] } } },
    {
      101: follower.hp_basic + follower.hp_per_level,
      102: follower.atk_basic + follower.atk_per_level,
      104: 20,
      116: follower.prop_basic,
    },
  ],
  ["followers before they are open", { followers: { 7021: { followerId: 7021, isUse: true, level: 2 } } }, {}],
  ["a bond, even then", { followerFriendship: { 2: { configId: 2, level: 3 } } }, { 103: 24 }],
  [
    "an artifact in the bag",
    { artifacts: { 8001: { configId: 8001, level: 3 } } },
    {
      101: artifact.start_hp + 2 * artifact.hp_per_level,
      102: artifact.start_atk + 2 * artifact.atk_per_level,
    },
  ],
  [
    "a pet in the lead, whole, and an assistant, a part of it rounded down",
    {
      pets: {
        1: { uniId: 1, petId: 9001, level: 1, grid: 1 },
        2: { uniId: 2, petId: 9011, level: 1, grid: 2 },
        3: { uniId: 3, petId: 9021, level: 9 },
      },
    },
    { 101: 150 + assisting(150), 102: 30 + assisting(30), 103: 11 + assisting(11) },
  ],
])("a hero gains from %s", (_, fields, expected) => {
  expect(gains(fields)).toEqual(expected);
});

test("equipment lines hold from their grade on, the red ones too", () => {
  const lines = (grade: number) => heroRecord(newPlayer(worn([37, grade, 1]))).passiveSkills;
  expect([1, 7, 12, 14, 15].map(lines)).toEqual([
    [],
    [1008],
    [1008, 3701],
    [1008, 3701, 3702, 3703],
    [1008, 1009, 3701, 3702, 3703],
  ]);
});

test("per cents count for all equipment together, once, and for nothing else", () => {
  // each of two pieces gives its attack and 2 per cent; for that of the artifact no per cent counts
  const { part, s_number } = st_equip[47];
  const { start_num } = st_equip_grade.find(
    row => row.equip_part === part && row.has_s === s_number && row.equip_grade === 4,
  )!;
  const { start_hp, start_atk } = st_artifact[8009];
  const fields = { ...worn([47, 4, 1], [48, 4, 1]), artifacts: { 8009: { configId: 8009, level: 1 } } };
  expect(gains(fields)).toEqual({ 101: start_hp, 102: Math.floor(2 * start_num * 1.04) + start_atk });
});

test("attributes stay within their bounds, and power counts what is above the start", () => {
  const record = heroRecord(newPlayer());
  const power = combatPower(record);
  record.attrs[3] = 150; // crit rate, 50 at the start
  expect(combatPower(record)).toBe(10 * power);
  record.attrs[3] = 55;
  expect(combatPower(record)).toBe(power);
  const refined = { followerId: 7041, isUse: true, level: 1, passives: Array(13000).fill(5) };
  expect(heroRecord(newPlayer({ unlocks, followers: { 7041: refined } })).attrs[3]).toBe(1000000);
});

test("what many sources bring comes in one order: equipment, artifacts, followers, pets", () => {
  const record = heroRecord(richPlayer());
  expect(record.passiveSkills).toEqual([
    ...[1008, 1009, 3701, 3702, 3703, 1007],
    ...[802105, 802205, 802305, 802407],
    ...[2001, 2006],
    ...[900126, 900226, 900324],
  ]);
  expect(record).toMatchObject({
    skillLevels: { 1002: { level: 40, isWish: true } },
    roleSkills: { 6008: { level: 9, cards: [2, 3, 4, 5, 6, 7, 8, 9, 10].map(star => 6008001 + 10 * (star - 1)) } },
    pet: { skillId: 9001, skillLevel: 8, cards: [2, 3, 4, 5, 6, 7, 8].map(card => 9001001 + 10 * card) },
    bossCard: 2,
  });
});
