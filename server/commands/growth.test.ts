import { afterAll, beforeAll, describe, expect, test } from "vitest";
import { st_skill_level } from "../../src/config/battle/st_skill_level.ts";
import { st_follower } from "../../src/config/followers/st_follower.ts";
import { st_follower_level } from "../../src/config/followers/st_follower_level.ts";
import { st_pet_level } from "../../src/config/followers/st_pet_level.ts";
import { st_artifact } from "../../src/config/gear/st_artifact.ts";
import { st_artifact_upgrade } from "../../src/config/gear/st_artifact_upgrade.ts";
import { st_equip_level } from "../../src/config/gear/st_equip_level.ts";
import { st_hero } from "../../src/config/heroes/st_hero.ts";
import { st_hero_level } from "../../src/config/heroes/st_hero_level.ts";
import type { GameCmd } from "../../src/proto/GameCmd.ts";
import type { SPlayerInfo } from "../../src/proto/gen/pro_player_pb.ts";
import { levelPrice, newPlayer } from "../../src/state/fixtures.ts";
import { clock, TestServer } from "../fixtures.ts";

let server: TestServer;
beforeAll(async () => {
  clock.set("2026-05-13T12:00:00+08:00");
  server = await TestServer.open();
});
afterAll(async () => {
  await server.close();
  clock.release();
});

type Fields = Parameters<typeof newPlayer>[0];
/** Somebody who has this, and has come as far. */
const somebody = (fields: Fields) => server.enter(newPlayer(fields));

const base = { name: "anna", icon: 6001, level: 30, gold: 100_000, diamond: 10_000, ticket: 5000, energy: 50 };
const items = (counts: { [id: number]: number }, itemType = 1) =>
  Object.entries(counts).map(([id, itemNum]) => ({ itemId: Number(id), itemType, itemNum }));
/** The counts of all items: shards and chips by the number of what they belong to. */
const countsOf = ({ items }: SPlayerInfo) => Object.fromEntries(items.map(({ itemId, itemNum }) => [itemId, itemNum]));
const opened = (...features: number[]) => Object.fromEntries(features.map(id => [id, { configId: id, unlockTime: 1 }]));

const piece = (equipId: number, configId: number, grade: number, level = 1, isTake = false) => ({
  equipId,
  configId,
  grade,
  level,
  isTake,
});

describe("equipment", () => {
  test("rises for gold and stones, and gives them back", async () => {
    const [[gold, stones], [otherGold, otherStones]] = [
      levelPrice(st_equip_level, 1, 4),
      levelPrice(st_equip_level, 1, 2),
    ];
    const anna = await somebody({
      player: base,
      items: items({ 106: stones + 2, 107: otherStones }),
      equips: { 1: piece(1, 1, 1), 2: piece(2, 2, 1) },
    });
    const rise = (...levels: [equipId: number, level: number][]) =>
      anna.asks("EquipLevelUpCmd", { equipLevels: levels.map(([equipId, level]) => ({ equipId, level })) });
    expect(await rise([1, 11])).toBe("ERR_LEVEL_MAX");
    expect(await rise([1, 1])).toBe("ERR_LEVEL_MAX");
    expect(await rise([1, 2], [1, 3])).toBe("ERR_INVALID_ARG");
    expect(await rise([1, 2], [2, 3])).toBe("ERR_LACK_OF_PROP");
    expect(await rise([3, 2])).toBe("ERR_EQUIP_INFO");
    expect((await anna.record()).player?.gold).toBe(100_000);

    expect(await rise([1, 4], [2, 2])).toBeInstanceOf(Object);
    expect(anna.told).toEqual(["GoldChangeNotifyCmd", "PropChangeNotifyCmd", "PropChangeNotifyCmd"]);
    const risen = await anna.record();
    expect(risen).toMatchObject({
      player: { gold: 100_000 - gold - otherGold },
      equips: { 1: { level: 4 }, 2: { level: 2 } },
    });
    expect(countsOf(risen)).toEqual({ 106: 2, 107: 0 });
    expect(await anna.asks("RecoverEquipCmd", { equipId: [1, 1] })).toBe("ERR_INVALID_ARG");
    expect(await anna.asks("RecoverEquipCmd", { equipId: [1] })).toMatchObject({
      items: [
        { rewardType: 1, rewardId: 1, rewardNum: gold },
        { rewardType: 1, rewardId: 106, rewardNum: stones },
      ],
    });
    expect(await anna.asks("RecoverEquipCmd", { equipId: [1] })).toBe("ERR_EQUIP_LEVEL_NOT_ENOUGH");
  });

  test.each([
    ["two of its kind", piece(1, 1, 1), [piece(2, 1, 1), piece(3, 1, 1)], true],
    ["one of its kind", piece(1, 1, 1), [piece(2, 1, 1)], false],
    ["three of its kind", piece(1, 1, 1), [piece(2, 1, 1), piece(3, 1, 1), piece(4, 1, 1)], false],
    ["another kind", piece(1, 1, 1), [piece(2, 1, 1), piece(3, 7, 1)], false],
    ["a ring", piece(1, 1, 1), [piece(2, 1, 1), piece(3, 2, 1)], false],
    ["another grade", piece(1, 1, 1), [piece(2, 1, 1), piece(3, 1, 2)], false],
    ["what is worn", piece(1, 1, 1), [piece(2, 1, 1), piece(3, 1, 1, 1, true)], false],
    ["itself", piece(1, 1, 1), [piece(1, 1, 1), piece(3, 1, 1)], false],
    ["any staff, from purple on", piece(1, 1, 4), [piece(2, 7, 4)], true],
    ["what would make that staff", piece(1, 1, 5), [piece(2, 7, 5), piece(3, 1, 4), piece(4, 7, 4)], true],
    ["a piece that is named twice", piece(1, 1, 1), [piece(2, 1, 1), piece(2, 1, 1)], false],
    ["nothing above red", piece(1, 1, 11), [piece(2, 1, 11)], false],
  ])("is merged with %s: %o", async (_, target, costs, isMerged) => {
    const equips = Object.fromEntries([...costs, target].map(one => [one.equipId, one]));
    const anna = await somebody({ player: base, equips });
    const useEquips = costs.map(({ equipId }) => equipId);
    const reply = await anna.asks("EquipUpgradeCmd", { equipId: 1, useEquips });
    expect(typeof reply).toBe(isMerged ? "object" : "string");
    const left = (await anna.record()).equips;
    expect(Object.keys(left)).toEqual(isMerged ? ["1"] : Object.keys(equips));
    expect(left[1].grade).toBe(target.grade + Number(isMerged));
  });
});

const GOLD = base.gold;
const follower = (followerId: number, star = 0, level = 1) => ({ followerId, star, level });
const pet = (uniId: number, petId: number, level = 1, grid = 0) => ({ uniId, petId, level, grid });

const [heroGold, heroPotions] = levelPrice(st_hero_level, 1, 3);
const [followerGold, followerPotions] = levelPrice(st_follower_level, 1, 2);
const [recoveredGold, recoveredPotions] = levelPrice(st_follower_level, 1, 20);
const [petGold, petFood] = levelPrice(st_pet_level, 1, 2);
const artifact = st_artifact_upgrade.find(
  ({ quality, level }) => quality === st_artifact[8002].quality && level === 1,
)!;
const { sell_chip_exp, sell_chip_dust } = st_follower[7001];

/** Somebody with a little of everything. */
const furnished = {
  player: base,
  items: [
    ...items({
      112: heroPotions,
      114: 3,
      115: 200,
      117: 1000,
      125: petFood + 20,
      1001: st_skill_level[0].next_level_scroll - 20,
      999: 30,
      126: 1,
    }),
    ...items({ 6002: st_hero[6002].star2 + 80, 6003: st_hero[6003].unlock_piece - 1 }, 4),
    ...items({ 7041: 25, 7001: 5 }, 5),
    ...items({ 8001: st_artifact[8001].synthesis, 8002: artifact.need_chip + 10 }, 7),
  ],
  heros: {
    6001: { heroId: 6001, isUse: true, level: 1, star: 1 },
    6002: { heroId: 6002, level: 1, star: 1 },
    6004: { heroId: 6004, level: 200, star: 10 },
  },
  skills: {
    1001: { skillId: 1001, level: 1 },
    1002: { skillId: 1002, level: 50 },
  },
  followers: {
    7041: follower(7041),
    7031: { ...follower(7031), isUse: true },
    7001: follower(7001, 10, 20),
  },
  artifacts: { 8002: { configId: 8002, level: 1, grid: 1 }, 8003: { configId: 8003, level: 1 } },
  pets: { 1: pet(1, 9001, 2), 2: pet(2, 9011, 2), 3: pet(3, 9001, 1, 1), 4: pet(4, 9002) },
  activeSkillLearn: { season: 1, startTime: Date.parse("2026-05-13T00:00:00+08:00") / 1000 },
  unlocks: opened(15, 16, 30, 31, 33, 37),
};

test.each<[command: keyof typeof GameCmd, fields: object, outcome: string | object]>([
  ["UseHeroCmd", { heroId: 6002 }, { heros: { 6001: { isUse: false }, 6002: { isUse: true } } }],
  ["UseHeroCmd", { heroId: 6003 }, "ERR_HERO_ID"],
  ["UnLockHeroCmd", { heroId: 6002 }, "ERR_HERO_UNLOCK"],
  ["UnLockHeroCmd", { heroId: 6003 }, "ERR_LACK_OF_HERO_CHIP"],
  [
    "HeroLevelUpCmd",
    { heroId: 6001, level: 3 },
    { heros: { 6001: { level: 3 } }, gold: GOLD - heroGold, items: { 112: 0 } },
  ],
  ["HeroLevelUpCmd", { heroId: 6001, level: 4 }, "ERR_LACK_OF_PROP"],
  ["HeroLevelUpCmd", { heroId: 6004, level: 201 }, "ERR_HERO_LEVEL_MAX"],
  ["HeroAddStarCmd", { heroId: 6002 }, { heros: { 6002: { star: 2 } }, items: { 6002: 80 } }],
  ["HeroAddStarCmd", { heroId: 6004 }, "ERR_HERO_STAR_MAX"],

  [
    "SkillLevelUpCmd",
    { skillId: 1001, universalBookNum: 20 },
    {
      skills: { 1001: { level: 2 } },
      gold: GOLD - st_skill_level[0].next_level_gold,
      items: { 1001: 0, 999: 10 },
      missions: { 4005: { progress: 1 } },
    },
  ],
  ["SkillLevelUpCmd", { skillId: 1001, universalBookNum: 0 }, "ERR_LACK_OF_PROP"],
  ["SkillLevelUpCmd", { skillId: 1002 }, "ERR_LEVEL_MAX"],
  ["SkillLevelUpCmd", { skillId: 1003 }, "ERR_SKILL_NOT_UNLOCK"],
  ["SetWishSkillCmd", { skillId: 1001, grid: 1 }, "ERR_WISH_GRID_NOT_UNLOCK"],

  [
    "UseFollowerCmd",
    { pos: [{ followerId: 7041, pos: 1 }] },
    { followers: { 7041: { isUse: true }, 7031: { isUse: false } } },
  ],
  ["UseFollowerCmd", { pos: [{ followerId: 7041, pos: 2 }] }, "ERR_INVALID_ARG"],
  [
    "FollowerAddLevelCmd",
    { levels: [{ followerId: 7041, level: 2 }] },
    { followers: { 7041: { level: 2 } }, gold: GOLD - followerGold, items: { 115: 200 - followerPotions } },
  ],
  ["FollowerAddLevelCmd", { levels: [{ followerId: 7041, level: 101 }] }, "ERR_LEVEL_MAX"],
  [
    "FollowerRecoverCmd",
    { followers: [7001] },
    { followers: { 7001: { level: 1 } }, gold: GOLD + recoveredGold, items: { 115: 200 + recoveredPotions } },
  ],
  ["FollowerAddStarCmd", { followerId: 7041 }, { followers: { 7041: { star: 1 } }, items: { 7041: 15 } }],
  ["FollowerAddStarCmd", { followerId: 7001 }, "ERR_LEVEL_MAX"],
  [
    "SaleFollowerChipCmd",
    { chips: { 7001: 5 } },
    { items: { 7001: 0, 115: 200 + 5 * sell_chip_exp, 117: 1000 + 5 * sell_chip_dust } },
  ],
  ["SaleFollowerChipCmd", { chips: { 7041: 5 } }, "ERR_INVALID_ARG"],
  ["RefineFollowerCmd", { followerId: 7041 }, { items: { 117: 1000 - st_follower[7041].passive_dust } }],
  ["RefineFollowerCmd", { followerId: 7001 }, "ERR_INVALID_ARG"],
  ["LockFollowerPassiveCmd", { followerId: 7041, grid: 1, isLock: true }, "ERR_INVALID_ARG"],
  ["ActiveFollowerFriendShipCmd", { configId: 1, level: 1 }, "ERR_LEVEL_NOT_ENOUGH"],
  ["ActiveFollowerFriendShipCmd", { configId: 1, level: 2 }, "ERR_INVALID_ARG"],

  ["UnlockArtifactCmd", { configId: 8001 }, { artifacts: { 8001: { level: 1, grid: 0 } }, items: { 8001: 0 } }],
  ["UnlockArtifactCmd", { configId: 8002 }, "ERR_ACTIVATE_REPEAT"],
  [
    "UpgradeArtifactCmd",
    { configId: 8002, level: 2 },
    { artifacts: { 8002: { level: 2 } }, gold: GOLD - artifact.need_gold, items: { 8002: 10 } },
  ],
  ["UseArtifactCmd", { configId: 8003, grid: 1 }, "ERR_INVALID_ARG"],
  ["UseArtifactCmd", { configId: 8003, grid: 3 }, { artifacts: { 8003: { grid: 3 } } }],
  ["UseArtifactCmd", { configId: 8003, grid: 4 }, "ERR_SYSTEM_NOT_OPEN"],

  [
    "PetLevelUpCmd",
    { petLevels: [{ uniId: 4, level: 2 }] },
    { pets: { 4: { level: 2 } }, gold: GOLD - petGold, items: { 125: 20 } },
  ],
  [
    "RecoverPetCmd",
    { uniId: [1] },
    { pets: { 1: { level: 1 } }, gold: GOLD + petGold, items: { 125: 2 * petFood + 20 } },
  ],
  ["UsePetCmd", { uniId: 2, grid: 1 }, { pets: { 2: { grid: 1 }, 3: { grid: 0 } } }],
  ["PetCombineCmd", { mainUniId: 1, secondaryUniId: 3 }, "ERR_INVALID_ARG"],
  ["PetCombineCmd", { mainUniId: 1, secondaryUniId: 4 }, "ERR_INVALID_ARG"],
  ["PetCombineCmd", { mainUniId: 1, secondaryUniId: 1 }, "ERR_INVALID_ARG"],
  ["BuyShopItemCmd", { configId: 30001 }, { items: { 126: 0 }, pets: { 5: { level: 1 } } }],
])("%s %o", async (command, fields, outcome) => {
  const anna = await somebody(furnished);
  const before = await anna.record();
  const reply = await anna.asks(command, fields);
  const after = await anna.record();
  if (typeof outcome === "string") expect([reply, after]).toEqual([outcome, before]);
  else expect({ reply, ...after, gold: after.player?.gold, items: countsOf(after) }).toMatchObject(outcome);
});

test("whoever is there already comes as shards, and the reply says so", async () => {
  const anna = await somebody({ player: base, items: items({ 2005: 3 }) });
  const chosen = { propId: 2005, num: 3, chooseItems: [{ itemId: 1, num: 3 }] };
  expect(await anna.asks("UsePropCmd", chosen)).toMatchObject({
    rewards: [
      { rewardType: 2, rewardId: 7041, rewardNum: 1 },
      { rewardType: 5, rewardId: 7041, rewardNum: 20 },
    ],
  });
  expect(countsOf(await anna.record())).toMatchObject({ 2005: 0, 7041: 20 });
});

test("two pets of a colour become one of the next, and the levels of the second are paid back", async () => {
  const anna = await somebody(furnished);
  expect(await anna.asks("PetCombineCmd", { mainUniId: 1, secondaryUniId: 2 })).toMatchObject({
    success: true, // as always in the first colour
    items: [{ rewardNum: petGold }, { rewardId: 125, rewardNum: petFood }],
  });
  const { pets } = await anna.record();
  expect([Object.keys(pets), pets[1]]).toMatchObject([["1", "3", "4"], { petId: 9002, level: 2 }]);
});

test("a wish slot holds one skill", async () => {
  const ids = Array.from({ length: 15 }, (_, i) => 1001 + i);
  const anna = await somebody({ skills: Object.fromEntries(ids.map(skillId => [skillId, { skillId, level: 50 }])) });
  const wish = async (skillId: number, grid: number) => typeof (await anna.asks("SetWishSkillCmd", { skillId, grid }));
  expect([await wish(1001, 1), await wish(1002, 1), await wish(1002, 2)]).toEqual(["object", "string", "object"]);
});
