import { create, equals, fromBinary, toBinary } from "@bufbuild/protobuf";
import { describe, expect, test } from "vitest";
import { Battle, BattleMode } from "../../battle/sim/index.ts";
import { loadTables } from "../../config/accessors/loadTables.ts";
import { st_equip } from "../../config/gear/st_equip.ts";
import { SStartPvpBattleSchema } from "../../proto/gen/pro_pvp_pb.ts";
import { VerfiyDataSchema } from "../../proto/gen/verify_pb.ts";
import { newPlayer, richPlayer } from "../fixtures.ts";
import { heroRecord } from "../rules/heroRecord.ts";
import {
  type BattleSetup,
  cardRefreshes,
  diamondBattle,
  dragonBattle,
  elementBattle,
  eliteBattle,
  endlessBattle,
  goldBattle,
  mainBattle,
  nextTowerBattle,
  pvpBattle,
  testBattle,
  towerBattle,
  verifySetup,
} from "./index.ts";

loadTables();
const player = newPlayer();
const rich = richPlayer();

/** Offers as "cards/picks/times". */
const offers = ({ input: { choose } }: BattleSetup) =>
  [choose?.union, choose?.start, choose?.level].map(o => o && `${o.randomCount}/${o.chooseCount}/${o.times}`);

test.each<[string, BattleSetup, group: number, BattleMode, start?: string, level?: string, buffs?: number[]]>([
  ["main stage", mainBattle(player, 1007), 1007, BattleMode.NORMAL, "0/0/0", "3/1/1"],
  ["gold mine", goldBattle(player, 2), 3002, BattleMode.NORMAL, "4/2/5", "4/2/2"],
  ["diamond mine", diamondBattle(player, 3), 5003, BattleMode.NORMAL, "0/0/0", "3/1/1"],
  ["elite stage", eliteBattle(player, 2003), 1003, BattleMode.NORMAL, "0/0/0", "3/1/1", [2003, 2009, 2014]],
  ["first floor of a run", towerBattle(player, 7), 4007, BattleMode.TOWER, "4/2/6", "3/1/0"],
  ["next floor of a run", nextTowerBattle(player, 5, 1, []), 4005, BattleMode.TOWER, "4/2/1", "3/1/0"],
  ["dragon", dragonBattle(player, { battleId: 4, buffConfigId: 1 }), 4, BattleMode.DRAGON, "4/2/0", "3/1/1", [3004]],
  ["element tower", elementBattle(player, 60), 7060, BattleMode.ELEMENT, undefined, undefined, [4001, 4006]],
  ["endless", endlessBattle(player, false), 6001, BattleMode.ENDLESS, "0/0/0", "3/1/1"],
  ["hard endless", endlessBattle(player, true), 6002, BattleMode.ENDLESS, "0/0/0", "3/1/1"],
  ["test fight in the tower", testBattle(player, 4007), 4007, BattleMode.NORMAL, "4/2/6", "0/0/0"],
  ["test fight without end", testBattle(player, 6001), 6001, BattleMode.ENDLESS, "0/0/0", "3/1/1"],
])("%s: monsters, mode and cards", (_, setup, group, mode, start, level, enemyBuffs = []) => {
  expect(setup).toMatchObject({ group, mode, input: { enemy: { enemyBuffs, bossBuffs: [] } } });
  expect(offers(setup)).toEqual(["0/0/0", start, level]);
});

test("every battle can be fought, by a beginner and by the richest", () => {
  for (const who of [player, rich]) {
    const setups = [
      mainBattle(who, 1001),
      eliteBattle(who, 2240),
      goldBattle(who, 14),
      nextTowerBattle(who, 300, 100, [1001011]),
      dragonBattle(who, { battleId: 94, buffConfigId: 80 }),
      elementBattle(who, 2000),
      endlessBattle(who, true),
    ];
    for (const { group, input, mode } of setups) {
      const battle = new Battle(group, input, 7, mode);
      expect(battle.player.hp).toBe(input.player.hp || input.player.attrs[0]);
    }
  }
});

test.each([
  [0, 2, 1, "0/0/0"],
  [1, 3, 2, "0/0/0"],
  [2, 5, 2, "3/1/1"],
  [4, 10, 3, "3/1/1", 8],
  [5, 10, 3, "4/2/1", 10],
  [8, 18, 4, "4/2/1", 10],
  [10, 25, 4, "4/2/2", 10],
])("resonance %i: cards before the battle, and refreshes", (_, level, refreshes, union, count = 5) => {
  const skills = Array.from({ length: count }, (_, i) => [1001 + i, { skillId: 1001 + i, level }]);
  const fields = { skills: Object.fromEntries(skills) };
  expect(cardRefreshes(newPlayer(fields))).toBe(refreshes);
  expect(cardRefreshes(newPlayer({ ...fields, monthCard: { unlimitCardTime: 1 } }))).toBe(refreshes + 5);
  expect(offers(mainBattle(newPlayer(fields), 1001))[0]).toBe(union);
});

describe("the hero", () => {
  const hero = heroRecord(rich);

  test("begins with the staff's spell, learnt or not, and meets its cards", () => {
    const equips = { 1: { equipId: 1, configId: 45, grade: 1, level: 1, isTake: true } };
    const { group, input } = mainBattle(newPlayer({ equips }), 1001);
    const { player, Skills } = new Battle(group, input, 7);
    expect([Skills, player._skills[0]?.level]).toEqual([[st_equip[45].start_skill], 1]);
    expect(player._cardPool.some(({ skill_id }) => skill_id === Skills[0])).toBe(true);
  });

  test("goes up the tower as the floor below has left it", () => {
    const { input } = nextTowerBattle(rich, 8, 333, [1001011, 1001021]);
    expect(input.player).toEqual({ ...hero, bossCard: 0, hp: 333, inheritCards: [1001011, 1001021] });
    expect(input.choose?.union?.times).toBe(0);
    expect(towerBattle(rich, 8).input.player).toEqual({ ...hero, bossCard: 0 });
  });

  test("has the element resonance in its tower alone, as far as it has come", () => {
    const { attrs, passiveSkills } = elementBattle(rich, 1).input.player;
    expect(passiveSkills).toEqual([...hero.passiveSkills, 200104, 200201, 200301]);
    // of the first 130 levels none shortens the cooldowns, and two give 50 and 100 hit
    expect([attrs[12], attrs[5]]).toEqual([hero.attrs[12], hero.attrs[5] + 150]);
    const bare = heroRecord(player).attrs;
    expect(elementBattle(player, 1).input.player).toMatchObject({ attrs: bare, passiveSkills: [200101] });
  });

  test("meets as many of the dragon's buffs as its tier asks for", () => {
    const buffs = (dan: number) =>
      dragonBattle(newPlayer({ dragon: { dan } }), { battleId: 1, buffConfigId: 1 }).input.enemy?.enemyBuffs;
    expect([0, 2, 3, 7].map(buffs)).toEqual([[3004], [3004], [3004, 3001], [3004, 3001, 3018]]);
  });

  test("takes both followers along, and a skill in the hard endless battle", () => {
    const { player, follower } = endlessBattle(rich, true).input;
    expect(follower).toEqual({
      archer: { config_id: 7041, skill_level: 9 },
      wizard: { config_id: 7046, skill_level: 6 },
    });
    expect(player.passiveSkills).toEqual([...hero.passiveSkills, 6003]);
  });

  test("comes from the server when players fight each other", () => {
    const { pet, ...battleDataSelf } = { ...hero, pet: undefined };
    const start = create(SStartPvpBattleSchema, { taticId: 5, battleDataSelf });
    const setup = pvpBattle(rich, start);
    expect(setup).toMatchObject({
      group: 5,
      mode: BattleMode.PVP,
      input: { player: { ...battleDataSelf, bossCard: 0 } },
    });
    setup.input.player.passiveSkills.push(1);
    expect(start.battleDataSelf?.passiveSkills).toEqual(hero.passiveSkills);
  });
});

test("a finish says with what the battle was made, and any other input differs", () => {
  const sent = toBinary(VerfiyDataSchema, create(VerfiyDataSchema, verifySetup(mainBattle(rich, 1050))));
  const isAgreed = (setup: BattleSetup) =>
    equals(VerfiyDataSchema, fromBinary(VerfiyDataSchema, sent), create(VerfiyDataSchema, verifySetup(setup)));
  expect(isAgreed(mainBattle(richPlayer(), 1050))).toBe(true);
  expect(isAgreed(mainBattle(rich, 1051))).toBe(false);
  const changes: ((input: BattleSetup["input"]) => void)[] = [
    input => input.player.attrs[1]++,
    input => input.player.passiveSkills.reverse(),
    input => delete input.player.pet,
    input => delete input.choose?.level,
    input => input.enemy?.bossBuffs.push(1),
    input => delete input.follower?.archer,
  ];
  for (const change of changes) {
    const setup = mainBattle(rich, 1050);
    change(setup.input);
    expect(isAgreed(setup)).toBe(false);
  }
});
