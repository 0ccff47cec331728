/*
 * Checks how a skill's numbers come from its config row, level and cards, and how cooldowns,
 * bursts and levels behave from cast to cast. The first tests compute `SkillData` alone; the later
 * ones drive a `Skill`, where cards pushed straight into `_cards` count only after `updateData`.
 */
import { expect, test } from "vitest";
import { st_skill } from "../../../config/battle/st_skill.ts";
import type { SkillCardRow } from "../../../config/battle/st_skill_card.ts";
import { card, emptyField, spawn } from "../fixtures.ts";
import { keepNumbers } from "./fixtures.ts";
import { Skill } from "./Skill.ts";
import { SkillData } from "./SkillData.ts";

keepNumbers();

function data(skill: number, cards: SkillCardRow[] = [], level = 1, changes = {}) {
  // The row is copied before the changes go in, so the config table stays as it is for the other
  // tests.
  const made = new SkillData({ ...st_skill[skill], ...changes }, level);
  made.update(cards);
  return made;
}

test("a skill's own numbers grow with its level", () => {
  expect(data(1001)).toMatchObject({
    damageRate: 1000,
    subDamageRate: 400,
    subExploreDamageRate: 80,
    explodeRate: 250,
  });
  // Ten levels more raise all four rates by a fifth.
  expect(data(1001, [], 11)).toMatchObject({
    damageRate: 1200,
    subDamageRate: 480,
    subExploreDamageRate: 96,
    explodeRate: 300,
  });
  expect(data(1006, [], 3)).toMatchObject({ damageRate: 2184, explodeRate: 764, hitcount: 3 });
  expect(data(6005)).toMatchObject({ bulletCountAddFrame: 1200, bulletCountAddMaxTimes: 2, burnRate: 40 });
});

test("cards add up before they multiply, and of those that set a number the last one counts", () => {
  const wide = [card(5, 40), card(5, 50)];
  // 40 and 50 add up to 90 per cent on a base of 50, which gives 95. Applied one after the other
  // they would give 105.
  expect(data(1002, wide).explodeRange).toBe(95);
  expect(data(1002, [wide[1]], 1, { explode_area: 35 }).explodeRange).toBe(52.5);
  expect(data(1001, [card(100108, 4, 1), card(100108, 3, 1)]).extractUse).toEqual({ afterTimes: 3, useTimes: 1 });
  // One card effect can do both: the threshold is that of the last card, 20, while the damage adds
  // up to 90.
  expect(data(1013, [card(101305, 30, 50), card(101305, 20, 40)]).hpLowDmg).toEqual({ hp: 20, dmg: 90 });
  expect(data(1015, [card(101506, 3000, 100)]).shake).toEqual({ interval: 3000, range: 120, buff: 0 });
  // Cards of unknown types leave the numbers untouched.
  expect(data(1001, [card(0), card(1), card(999999)])).toEqual(data(1001));
});

test("of each type of buff a skill brings the strongest, by ascending type", () => {
  expect(data(1002, [card(8, 1002, 1001)]).buffs).toEqual([1002]);
  expect(data(1007, [card(8, 1003)]).buffs).toEqual([1003, 1008]);
  // A skill's own buff is there even before `update` is called.
  expect(new SkillData(st_skill[1007], 1)).toMatchObject({ buffs: [1008], shake: { range: 0 } });
});

test("cooldowns: cuts add up, a fifth remains, a pet begins half way", () => {
  const arcane = new Skill(1001, 1, 5, 10);
  arcane._cards.push(card(7, 20));
  arcane.updateData();
  // Cuts of 5, 10 and 20 leave 65 per cent of 1500. With 60 more just 5 would remain, so the floor
  // of 20 per cent gives 300.
  expect(arcane.totalCD).toBe(975);
  arcane._cards.push(card(7, 60));
  arcane.updateData();
  expect(arcane.totalCD).toBe(300);

  const pet = new Skill(9001, 1, 0, 0);
  expect([pet.cd, pet.totalCD]).toEqual([60000, 120000]);
  pet._cards.push(card(7, 50));
  pet.updateData();
  expect([pet.cd, pet.totalCD]).toEqual([60000, 60000]);
});

test("a cast with a boss about comes back sooner, and after every few casts a burst follows", () => {
  const battle = emptyField();
  spawn(battle, {}, 360, 0, true);
  const skill = new Skill(1001, 1, 5, 10);
  skill._cards.push(card(7, 20), card(100709, 30), card(900106, 10), card(100108, 4, 2));
  skill.updateData();
  const cast = () => skill.use(battle, battle.player.pos);
  cast();
  // The cuts of 30 and 10 per cent are both taken from the full 975 and rounded down separately.
  expect(skill.cd).toBe(975 - 292 - 97);
  skill.subCD((skill.totalCD * 15) / 100);
  // `subCD` does not round, so a fraction of a millisecond stays until the frames below bring the
  // cooldown to exactly 0.
  expect(skill.cd).toBe(586 - 146.25);
  for (let i = 0; i < 9; i++) skill.update();
  expect(skill.isReady).toBe(true);

  // With the cast above these make four, which starts a burst of two extra casts, three frames
  // apart. Extra casts do not count toward the next burst, so `_useTimes` stays 0.
  for (let i = 0; i < 3; i++) cast();
  const due = Array.from({ length: 9 }, () => {
    skill.update();
    if (!skill.needExtraUse) return false;
    skill.use(battle, battle.player.pos, true);
    return true;
  });
  expect(due).toEqual([false, false, true, false, false, true, false, false, false]);
  expect(skill._useTimes).toBe(0);
});

test("a level counts for plain casts at once, for others from the next card on; learn cards are held once", () => {
  const battle = emptyField();
  const skill = new Skill(1001, 10, 0, 0);
  skill.addLevel(3);
  expect([skill.data.level, skill.useBase(battle, battle.player.pos).data.level]).toEqual([10, 13]);
  // The learn card is already held, so `addCard` returns before it recomputes and the data stays
  // at level 10.
  skill.addCard(1001011);
  expect(skill.data.level).toBe(10);
  skill.addCard(1001021);
  expect([skill.data.level, skill.getAllCardIds()]).toEqual([13, [1001011, 1001021]]);
  skill.addCards([1001011]);
  expect(skill.getAllCardIds()).toEqual([1001011, 1001021, 1001011]);
});
