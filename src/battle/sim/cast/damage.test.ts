/*
 * Pins the exact numbers and records that single hits produce: damage, bonuses, passives, dodging
 * and aftermath. `field` supplies a battle and monsters old enough to be hit, `cast` builds a cast
 * with chosen numbers and a hand-made record, and `hit` strikes once and returns the newest entry
 * of that record. Many tests set attribute 104 to 0, which keeps critical hits out of the expected
 * numbers.
 */
import { expect, test } from "vitest";
import { st_buff } from "../../../config/battle/st_buff.ts";
import { st_passive_skill } from "../../../config/battle/st_passive_skill.ts";
import { type SkillRow, st_skill } from "../../../config/battle/st_skill.ts";
import type { Battle } from "../Battle.ts";
import type { DamageEntry, SkillDamageCmd } from "../BattleCmd.ts";
import { BattleMode, BuffType, CmdType, DamageType, EnemyAttr, PassiveType, SkillKind } from "../enums.ts";
import { emptyField, newHero, spawn } from "../fixtures.ts";
import { keepNumbers } from "../hero/fixtures.ts";
import { SkillData } from "../hero/SkillData.ts";
import { Buff } from "../monster/Buff.ts";
import { addBuff } from "../monster/buffs.ts";
import type { Enemy } from "../monster/Enemy.ts";
import { SkillUse } from "./SkillUse.ts";

keepNumbers();

const always = 1_000_000;

/** Attributes of a new hero with some changed, by their ids. */
const attrs = (changes: Record<number, number>) => newHero().attrs.map((value, i) => changes[101 + i] ?? value);

/** A cast of a skill whose numbers a test may set at will. */
function cast(battle: Battle, skill: number, numbers: Partial<SkillData> = {}, row: Partial<SkillRow> = {}) {
  // `row` changes what `SkillData` is computed from, while `numbers` overwrite the finished
  // object. Both must be in place before `SkillUse` is built, because its constructor already
  // reads `maxTimes` and the bonuses to it.
  const data = Object.assign(new SkillData({ ...st_skill[skill], ...row }, 1), numbers);
  const use = new SkillUse(battle, data, battle.player.pos);
  // In a battle `actOnRecord` sets this record only while an effect acts. These tests hit
  // directly, so without it `hit` would have no entries to read.
  use._effectCmd = { cmd: CmdType.CMD_SKILL_DAMAGE, effects: [] as DamageEntry[] } as unknown as SkillDamageCmd;
  return use;
}

function hit(use: SkillUse, enemy: Enemy, kind = DamageType.DT_MAIN) {
  // Goes straight to the cast and so bypasses `SkillEffect.damage`, with its repeated boss hits
  // and its ending on shields.
  use.damage(enemy, kind);
  return use._effectCmd!.effects.at(-1)!;
}

/** A field whose monsters can be hit at once. */
function field(...args: Parameters<typeof emptyField>) {
  const battle = emptyField(...args);
  const add = (...monster: Parameters<typeof spawn> extends [Battle, ...infer Rest] ? Rest : never) => {
    // The monster is made in frame 1 and met in frame 10, because an age of 5 frames is still too
    // young to be hit, while 6 is enough.
    battle._frame = 1;
    const enemy = spawn(battle, ...monster);
    battle._frame = 10;
    return enemy;
  };
  return { battle, add };
}

test("a hit is worked out step by step, rounded down after each", () => {
  // Keys are attribute ids. `attrs` has id 101 at index 0, so 102 changes the second value; a 0
  // counts as a change, since `??` falls back only for missing ones.
  const hero = { 102: 345, 104: always, 109: 150, 114: 50, 116: 800, 118: 100, 119: 200, 120: 300 };
  const { battle, add } = field({ attrs: attrs(hero) });
  const numbers = { damageRate: 1200, damageRateAdd: 35 };
  // Each hit gets a fresh monster with 1000 hp, since the first one alone takes 898 and leaves
  // 102.
  const target = () => {
    const enemy = add({ property1: EnemyAttr.ATTR_FIRE_SUB, property1_num: 100 });
    for (const buff of [
      { ...st_buff[1004], arg1: 10 },
      { ...st_buff[1022], arg1: 10 },
    ]) {
      addBuff(enemy, new Buff(buff, 1, 0, 0), false);
    }
    return enemy;
  };
  expect(hit(cast(battle, 1002, numbers), target())).toMatchObject({ sub: 898, hp: 102, isCrit: true, isMain: true });
  const others = [SkillKind.ARCHER, SkillKind.ROLE, SkillKind.PET].map(
    skill_type => hit(cast(battle, 1002, numbers, { skill_type }), target()).sub,
  );
  expect(others).toEqual([790, 1077, 1167]);
});

// A plain hit is 100 here, at a rate of 1000. The child's rate gives 40, and half of that on top
// makes 60. The lonely row triples the added 35 to 105, which makes 205. The last row stays at 100
// because the monster is at full hp.
test.each<[string, Partial<SkillData>, DamageType, number]>([
  ["its rate", {}, DamageType.DT_MAIN, 100],
  ["explosions have a rate of their own", { explodeRate: 500 }, DamageType.DT_EXPLODED, 50],
  ["children too", { subDamageRate: 400, subDamageRateAdd: 50 }, DamageType.DT_CHILD, 60],
  ["the first hit", { firstDamageAdd: 150 }, DamageType.DT_FIRST, 250],
  ["a lonely monster multiplies what is added", { damageRateAdd: 35, lonelyDmgAdd: 200 }, DamageType.DT_LONELY, 205],
  ["unhurt monsters", { hpOverDmg: { hp: 80, dmg: 80 } }, DamageType.DT_MAIN, 180],
  ["hurt monsters", { hpLowDmg: { hp: 50, dmg: 50 } }, DamageType.DT_MAIN, 100],
])("what adds to a hit: %s", (_, numbers, kind, expected) => {
  const { battle, add } = field({ attrs: attrs({ 104: 0 }) });
  expect(hit(cast(battle, 1006, { damageRate: 1000, ...numbers }), add(), kind).sub).toBe(expected);
});

test.each<[string, BuffType, number, DamageType, number]>([
  ["the eye takes more from main hits", BuffType.BUFF_MAIN_ADD, 1002, DamageType.DT_LAST, 125],
  ["and less from all others", BuffType.BUFF_MAIN_ADD, 1002, DamageType.DT_SUB_MAIN, 75],
  ["what is sent hurts less", BuffType.BUFF_SEND_DMG_SUB, 1004, DamageType.DT_MAIN, 75],
  ["a ray is not sent", BuffType.BUFF_SEND_DMG_SUB, 1005, DamageType.DT_MAIN, 100],
  ["scales turn explosions away", BuffType.BUFF_DRAGON, 1002, DamageType.DT_EXPLODED, 75],
  ["and nothing else", BuffType.BUFF_DRAGON, 1002, DamageType.DT_MAIN, 100],
  ["stacks of the ice cone add up", BuffType.BUFF_DMG_OVERLAY, 1003, DamageType.DT_MAIN, 150],
  ["for the ice cone alone", BuffType.BUFF_DMG_OVERLAY, 1002, DamageType.DT_MAIN, 100],
])("what a monster carries: %s", (_, buff_type, skill, kind, expected) => {
  const { battle, add } = field({ attrs: attrs({ 104: 0 }) });
  const enemy = add();
  const row = { ...st_buff[1004], buff_type, arg1: 25, arg3: 1003 };
  // Two copies tell stacking from the rest: the ice cone gains 25 from each and reaches 150, while
  // the other buffs count once, as 125 and 75 show.
  for (let i = 0; i < 2; i++) addBuff(enemy, new Buff(row, 10, 0, 0), false);
  expect(hit(cast(battle, skill, { damageRate: 1000, explodeRate: 1000 }), enemy, kind).sub).toBe(expected);
});

test("a passive hurts monsters before the wall, the farther the more", () => {
  const { battle, add } = field({ attrs: attrs({ 104: 0 }) });
  battle.player._passiveSkills.set(PassiveType.PT_ADD_DIST_DMG, st_passive_skill[2007]);
  // The bonus grows from nothing at y 1030 to 24 at 631 and is gone at 630, so the last two places
  // pin the limit to one pixel.
  const subs = [1030, 700, 631, 630].map(y => hit(cast(battle, 1005, { damageRate: 1000 }), add({}, 360, y)).sub);
  expect(subs).toEqual([100, 120, 124, 100]);
});

test("a shield absorbs a hit with all that passives added to it", () => {
  const { battle, add } = field({ attrs: attrs({ 104: 0 }) });
  certain(battle, 1008);
  const enemy = add();
  addBuff(enemy, new Buff({ ...st_buff[1004], buff_type: BuffType.BUFF_DEF_TIMES, arg1: 0 }, 10, 0, 0), false);
  const use = cast(battle, 1005, { damageRate: 1000 });
  // This hit uses the shield up. The next takes 100 and the passive's 200, which leaves 700 of
  // 1000.
  expect(hit(use, enemy)).toMatchObject({ sub: 0, hp: 1000, isBlock: true, passive: [] });
  expect(hit(use, enemy)).toMatchObject({
    sub: 100,
    hp: 700,
    isBlock: false,
    passive: [{ sub: 200, type: PassiveType.PT_PUNISH }],
  });
});

test("a bonus that grows with every hit is gone after its last step", () => {
  const { battle, add } = field({ attrs: attrs({ 104: 0 }) });
  // All four hits share one cast, since the steps are counted on it; a new cast for each hit would
  // start at the first step again.
  const use = cast(battle, 1012, { damageRate: 1000, dmgGradAdd: { add: 10, max: 3 } });
  const enemy = add();
  expect([1, 2, 3, 4].map(() => hit(use, enemy).sub)).toEqual([110, 120, 130, 100]);
});

test("the bonus of all elements counts twice, and no resistance is complete", () => {
  const { battle, add } = field({ attrs: attrs({ 104: 0, 112: 100 }) });
  const ice = (resistance: number) =>
    hit(cast(battle, 1003, { damageRate: 1000 }), add({ property1: EnemyAttr.ATTR_ICE_SUB, property1_num: resistance }))
      .sub;
  // The first value is 100 plus 10% twice. A resistance of 980 in full would leave 2, so the 6
  // shows that 5% still gets through. A negative resistance adds a fifth to 120, which gives 144.
  expect([ice(0), ice(980), ice(-200)]).toEqual([120, 6, 144]);
});

test("dodging: the draw is made only where the monster is the better one", () => {
  const { battle, add } = field({ attrs: attrs({ 104: 0, 106: 300 }) });
  const draws = (miss: number) => {
    const enemy = add({ property1: EnemyAttr.ATTR_MISS, property1_num: miss });
    const before = battle._seed1;
    const entry = hit(cast(battle, 1003), enemy);
    let count = 0;
    const after = battle._seed1;
    // Replays the generator from its state before the hit until it reaches the state after it; the
    // number of rounds is the number of draws the hit made.
    for (battle._seed1 = before; battle._seed1 !== after; count++) battle.random1(1, 1000);
    return { count, entry };
  };
  expect(draws(300)).toMatchObject({ count: 1, entry: { isMiss: false } });
  // A miss gets a short entry without `buffs` or `passive`, so code that writes to an entry must
  // allow for their absence.
  expect(draws(1400)).toEqual({
    count: 1,
    entry: { enemyId: 2, sub: 0, hp: 1000, isMain: true, isMiss: true },
  });
});

test("monsters that were just made are not hit at all", () => {
  const battle = emptyField();
  battle._frame = 100;
  const enemy = spawn(battle);
  const use = cast(battle, 1003);
  battle._frame = 105;
  use.damage(enemy, DamageType.DT_MAIN);
  expect(use._effectCmd!.effects).toEqual([]);
  battle._frame = 106;
  expect(hit(use, enemy).enemyId).toBe(enemy.id);
});

/** Gives the hero a passive that never fails. */
function certain(battle: Battle, id: number) {
  const row = st_passive_skill[id];
  // Copies the row, so the shared table keeps its own chance. Passives are keyed by effect, so a
  // second one with the same effect replaces the first.
  battle.player._passiveSkills.set(row.effect, { ...row, effect_arg1: 1000 });
}

test("a boss killed by the holy strike at all bosses: those who watch are told, and it counts twice", () => {
  const { battle, add } = field({ attrs: attrs({ 102: 500, 104: 0 }) });
  certain(battle, 200203);
  const boss = add({ hp_base: 600 }, 360, 0, true);
  const other = add({ hp_base: 90000 }, 300, 0, true);
  const entry = hit(cast(battle, 1004, { damageRate: 1000 }), boss);
  // The strike takes 3500 from each boss: 90000 becomes 86500, while the first, with only 600, is
  // dead before the hit's own damage, which is therefore recorded as 0.
  expect(entry).toEqual({
    enemyId: boss.id,
    sub: 0,
    hp: 0,
    isMain: true,
    isMiss: false,
    isBlock: true,
    isCrit: false,
    buffs: [],
    hitback: null,
    transmit: null,
    addTimes: 0,
    passive: [
      {
        sub: 3500,
        type: PassiveType.PT_HOLY_EXT_DMG,
        tag: [
          { id: boss.id, hp: 0 },
          { id: other.id, hp: 86500 },
        ],
      },
    ],
  });
  // The one death counts as two kills, and the 7000 is the full 3500 for each boss, whatever hp it
  // had left.
  expect([battle.KillCount, battle.SkillDamages.get(1004)]).toEqual([2, 7000]);
});

test("what the elements add: arcane finishes, ice shatters, thunder drains, fire leaps", () => {
  const { battle, add } = field({ attrs: attrs({ 102: 100, 104: 0 }) });
  for (const id of [200301, 200401, 200501, 200601]) certain(battle, id);
  const extra = (skill: number, enemy: Enemy, buff?: number) => {
    if (buff) addBuff(enemy, new Buff(st_buff[buff], 10, 0, 0), false);
    return hit(cast(battle, skill, { damageRate: 1000, buffs: [] }), enemy).passive!.map(({ sub }) => sub);
  };
  const low = add({ hp_base: 5000 });
  low.subHp(4000);
  // At 1000 of 5000 hp the finish doesn't come yet; at 900 it does, with one more than is left.
  expect([extra(1001, low), low.hp]).toEqual([[], 900]);
  expect([extra(1001, low), low.hp]).toEqual([[901], 0]);
  expect(extra(1003, add())).toEqual([]);
  expect(extra(1003, add(), 1003)).toEqual([300]);
  expect(extra(1003, add(), 1008)).toEqual([500]);
  expect(extra(1006, add({ hp_base: 500 }), 1007)).toEqual([500]);

  // `near` and `edge` are both 50 away from the burning monster, and both are still reached.
  const near = add({ hp_base: 3000 }, 50, 800);
  const edge = add({ hp_base: 3000 }, 100, 850);
  const weak = add({ hp_base: 30 }, 100, 790);
  const burning = add({ hp_base: 100 }, 100, 800);
  // Monsters have already died above, so only the difference is checked: the burning one and
  // `weak`. The 400 is the hit's 100 and three leaps of 100.
  const kills = battle.KillCount;
  const { passive } = hit(cast(battle, 1002, { damageRate: 1000 }), burning);
  expect(passive).toMatchObject([
    {
      sub: 100,
      tag: [
        { id: near.id, hp: 2900 },
        { id: edge.id, hp: 2900 },
        { id: weak.id, hp: 0 },
      ],
    },
  ]);
  // the damage counts in full, also where it was more than was left
  expect([battle.KillCount - kills, battle.SkillDamages.get(1002)]).toEqual([2, 400]);
});

test("what a hit leaves behind: buffs, pushes, more repetitions, another cast", () => {
  const { battle, add } = field({ attrs: attrs({ 104: 0 }) });
  const tough = add({ hp_base: 9000, property1: EnemyAttr.ATTR_TOUGH, property1_num: 300 }, 360, 500);
  expect(hit(cast(battle, 1004, { buffs: [1003, 1008], hitback: 30 }), tough)).toMatchObject({
    buffs: [1003, 1008],
    hitback: { pos: { x: 360, y: 479 } },
  });
  const stubborn = add({ hp_base: 9000, property1: EnemyAttr.ATTR_TOUGH, property1_num: 1000 }, 360, 500);
  // At toughness 1000 nothing is left of the push and 1003 is refused, while 1004 gets in because
  // toughness doesn't apply to it.
  expect(hit(cast(battle, 1004, { buffs: [1003, 1004], hitback: 30 }), stubborn)).toMatchObject({
    buffs: [1004],
    hitback: null,
  });
  Object.assign(battle, { _mode: BattleMode.DRAGON });
  expect(hit(cast(battle, 1004, { hitback: 30 }), tough).hitback).toBeNull();
  // Without going back to the normal mode the next check would prove nothing, as dragon mode skips
  // every push.
  Object.assign(battle, { _mode: BattleMode.NORMAL });
  // a pull without a place to pull to moves nobody
  expect(hit(cast(battle, 1006, { pull: 3 }), tough).hitback).toBeNull();

  const use = cast(battle, 1005, { timesAddByKill: 2, maxTimes: 5 });
  const times = [9, 11].map(before => {
    // Twice the `maxTimes` of 5 is 10. From 9 a kill still adds its full 2 and ends at 11, where
    // `addMaxTimes` would stop at 10; from 11 it adds nothing.
    use._maxTimes = before;
    return [hit(use, add({ hp_base: 1 })).addTimes, use.maxTimes];
  });
  expect(times).toEqual([
    [2, 11],
    [0, 11],
  ]);
});
