/*
 * Builds whole battles from a hero record and checks the hero inside them: its attributes, the
 * cards it is offered and takes, its passives, and what blows and kills do to it. Two helpers
 * shape the record and start the battle with a fixed seed; the tests then call battle and hero
 * methods and look straight at the hero's underscored fields. Many expected values rest on rows of
 * the config tables, so an edit there can break a test though no code has changed.
 */
import { expect, test } from "vitest";
import { Battle } from "../Battle.ts";
import type { BattleInput, HeroRecord } from "../BattleInput.ts";
import { BattleMode, CmdType, PassiveType, PlayAttr } from "../enums.ts";
import { emptyField, newHero } from "../fixtures.ts";
import { AttrCalc } from "./AttrCalc.ts";
import { RESTORE_CARD, randomSkillCards } from "./offers.ts";

/**
 * Object keys come back as strings, hence `Number(id)` before the lookup among the wishes.
 * Whole-number keys are also walked in ascending order, so neither the order of `skills` nor that
 * of `wishes` survives.
 */
const levels = (skills: Record<number, number>, ...wishes: number[]): HeroRecord["skillLevels"] =>
  Object.fromEntries(Object.entries(skills).map(([id, level]) => [id, { level, isWish: wishes.includes(Number(id)) }]));

/**
 * The seed stays the same, so random draws repeat from run to run. `input` is spread last: a
 * `player` in it would replace the hero made from `changes`.
 */
const made = (changes: Partial<HeroRecord>, input: Partial<BattleInput> = {}, mode = BattleMode.NORMAL, group = 1002) =>
  new Battle(group, { player: newHero(changes), ...input }, 12345, mode);

test("attributes are held within their bounds, bonuses are not", () => {
  // Slot 0 is the hit points, so 0 is raised to 1; crit damage 1200 is raised to 1500 and the
  // cooldown cut of 90 is lowered to 70.
  const { player } = made({ attrs: [0, 50, 0, 50, 1200, 50, 0, 0, 0, 0, 0, 0, 90] });
  expect([player.maxHp, player.critAdd, player.getAttr(PlayAttr.ATTR_SUB_CD)]).toEqual([1, 1500, 70]);
  // The starting attributes still begin with 0 although this hero's hit points became 1: a hero
  // must not write into values that the next one starts from.
  expect(AttrCalc.Instance.getPlayerInitAttr().slice(0, 7)).toEqual([0, 0, 0, 50, 1500, 50, 0]);
  // The bonus lies apart from the bounded value 50, so the sum of 2,000,050 is not cut.
  AttrCalc.Instance.addPlayerAddAttr(player._addAttrs, PlayAttr.ATTR_CRIT_RATE, 2_000_000);
  expect(player.critRate).toBe(2_000_050);
});

test("the skill book decides which level of a card is offered and what comes along with a skill", () => {
  const pooled = (level: number) => {
    const { player } = made({ skillLevels: levels({ 1001: level }) });
    return { ids: player._cardPool.map(card => card.config_id), held: player._skills[0].getAllCardIds(), player };
  };
  // The last digit of a card id is the level of the card. At skill level 4 the first levels are
  // offered, at 35 the second ones take their place.
  const young = pooled(4);
  expect(young.ids).toEqual(expect.arrayContaining([1001011, 1001021, 1001031, 1001041, 1001081]));
  expect(young.held).toEqual([1001011]);
  const old = pooled(35);
  expect(old.ids).toEqual(expect.arrayContaining([1001022, 1001032, 1001042, 1001082]));
  expect(old.ids).not.toContain(1001021);
  expect(old.player._skillBookCDs.get(1001)).toBe(5);
  // One skill level apart, 1001022 joins the cards that come with the skill. It stands before
  // 1001032, though that one was there earlier.
  expect(pooled(44).held).toEqual([1001011, 1001032]);
  expect(pooled(45).held).toEqual([1001011, 1001022, 1001032]);
});

test("offers: what they hold, and what fills them when nothing is left", () => {
  const five = { skillLevels: levels({ 1001: 1, 1002: 1, 1003: 1, 1004: 1, 1005: 1, 1006: 1, 1007: 1 }) };
  // Learn cards end in 11. With these five the hero has no place for another skill, so 1006 and
  // 1007 may not be offered.
  const learned = [1001, 1002, 1003, 1004, 1005].map(skill => skill * 1000 + 11);
  const full = made({ ...five, inheritCards: learned });
  for (let i = 0; i < 50; i++) {
    const offer = randomSkillCards(full.player, 4, 1);
    expect(new Set(offer).size).toBe(4);
    for (const id of offer) expect(id % 1000, "no learn card").not.toBe(11);
  }

  const { player } = made({ skillLevels: levels({ 1001: 1 }) });
  player._cardPool.length = 0;
  // Filling an offer from an empty pool must not draw a random number, or later draws of the
  // battle would shift.
  const before = player._battle._seed2;
  expect(randomSkillCards(player, 3, 1)).toEqual([RESTORE_CARD, RESTORE_CARD, RESTORE_CARD]);
  expect(player._battle._seed2).toBe(before);
});

test("with one place left, one of the skills to learn is drawn before the offer is", () => {
  const skillLevels = levels({ 1001: 1, 1002: 1, 1003: 1, 1004: 1, 1005: 1, 1006: 1, 1007: 1 });
  // Skill 1001 and three inherited ones make four, which leaves 1005, 1006 and 1007 to compete for
  // the fifth place. An offer may show one of them at most, but not the same one in all 300
  // rounds.
  const { player } = made({ skillLevels, inheritCards: [1002011, 1003011, 1004011] });
  const learnCards = new Set<number>();
  for (let i = 0; i < 300; i++) {
    const learn = randomSkillCards(player, 4, 2).filter(id => id % 1000 === 11);
    expect(learn.length).toBeLessThanOrEqual(1);
    for (const id of learn) learnCards.add(id);
  }
  expect(learnCards.size).toBeGreaterThan(1);
  // the last entry of weight 1 never comes up
  player._cardPool.splice(
    0,
    player._cardPool.length,
    ...player._cardPool.filter(card => card.card_id === 100102 || card.card_id === 100202),
  );
  // The row is replaced by a copy, since writing the weight into it would change the object for
  // whoever else holds it.
  player._cardPool[1] = { ...player._cardPool[1], weight: 1 };
  for (let i = 0; i < 300; i++) expect(randomSkillCards(player, 1, 1)).toEqual([1001021]);
});

test("taking cards: new skills, general cards, healing; followers grow with the hero's cards", () => {
  const follower = { archer: { config_id: 7001, skill_level: 0 }, wizard: { config_id: 7050, skill_level: 3 } };
  const battle = made({ hp: 100 }, { follower });
  // Drops the commands sent while the battle was set up, so that the heal is the sole one left to
  // compare.
  battle.AllCmd.length = 0;
  expect(battle.AddFixCard(RESTORE_CARD)).toEqual([]);
  expect(battle.AllCmd).toEqual([{ cmd: CmdType.CMD_ADD_HP, add: 150, hp: 250, passive: 0 }]);
  expect(battle.AddFixCard(2000011)).toEqual([2000011]);
  expect(battle.player._hurtTypeDmgAdd.get(1)).toBeGreaterThan(0);
  expect(battle.AddFixCard(1004011)).toEqual([1004011]);
  expect(battle.Skills).toEqual([1001, 1004]);
  expect(battle.player._wizard!.getSkillCards()).toEqual([]);
  battle.AddFixCard(1004021);
  expect(battle.player._archer!.getSkillCards()).toEqual([7001021]);
  // With the learn card these make 17 cards of skill 1001. The two of 1004 bring the total to 19;
  // the bounds of the filter below leave out the general card 2000011.
  for (let i = 0; i < 16; i++) battle.AddFixCard(1001021);
  // the youngest archer stops at its second card, the best wizard has them all
  expect(battle.player._archer!.getSkillCards()).toEqual([7001021]);
  expect(battle.player._wizard!.getSkillCards()).toHaveLength(9);
  // The entry says level 0, which a follower takes as 1.
  expect(battle.player._archer!.skill.level).toBe(1);
  expect(battle.GetSkillCardCount(1001)).toBe(17);
  expect(battle.Cards.filter(id => id < 2000000 && id > 1000000)).toHaveLength(19);
});

test("a tower floor goes on with the cards and hit points of the one before", () => {
  const skillLevels = levels({ 1001: 1, 1003: 1, 1005: 1 });
  // Skill 1005 stands before 1003 here, yet the skills come out by id. The learn card of 1001 is
  // listed too, and must not be held twice beside the one that the skill starts with.
  const cards = [1001011, 1001021, 1001021, 1005011, 1005021, 1003011, 1000000, 7001011];
  const { player, Skills } = made(
    { skillLevels, inheritCards: cards, initCardCount: 3, hp: 77 },
    {},
    BattleMode.TOWER,
    4002,
  );
  expect(Skills).toEqual([1001, 1003, 1005]);
  expect([player.hp, player._cardCount.get(1001021), player._skills[0].getAllCardIds()]).toEqual([
    77,
    2,
    [1001011, 1001021, 1001021],
  ]);
});

test("passives: the highest id of each effect acts, skills are raised or granted", () => {
  const skillLevels = levels({ 1001: 4, 1007: 6 }, 1007);
  // For both effects the higher id wins, whether it comes second (900121) or first (800106). The 0
  // among the ids has to be harmless.
  const { player } = made({ skillLevels, passiveSkills: [900106, 900121, 800106, 800101, 800901, 0, 3703, 2005] });
  expect(player.getPassiveSkill(PassiveType.PT_SUB_HOLY)?.config_id).toBe(900121);
  expect(player.getPassiveSkill(PassiveType.PT_ADD_DEF_ATTR)?.config_id).toBe(800106);
  // The level is already raised while the data still holds the old one, 34 against 4, because a
  // raised level reaches the data with the next card.
  expect(player._skills.map(skill => [skill.skillId, skill.level, skill.data.level])).toEqual([
    [1001, 34, 4],
    [1007, 12, 6],
  ]);
  // 10 per mille of the attack for each of two skills
  expect(player.attack).toBe(102);
});

test("wished skills come first among the cards that a battle begins with", () => {
  const skillLevels = levels({ 1001: 1, 1002: 1, 1005: 1, 1003: 1 }, 1005, 1002);
  const battle = made({ skillLevels, passiveSkills: [6003] });
  expect(battle.PassiveAddCards).toHaveLength(20);
  // Both wished skills precede 1001, and they come by id, not in the order in which the wishes
  // were written.
  expect(battle.PassiveAddCards.slice(0, 2)).toEqual([1002011, 1005011]);
});

test("blows at the wall: what a passive saves, and what it cannot", () => {
  const hurt = (passives: number[], ...blows: number[]) => {
    const battle = emptyField({ passiveSkills: passives });
    for (const blow of blows) battle.playerSubHp(blow, 0, 0);
    return [battle.player.hp, battle.IsFinish];
  };
  // The hero has 500 hit points. Passive 1007 steps in when a blow leaves less than 250: 250 does
  // not trigger it, 251 does, and 500 still does because the blow does not exceed what is left.
  // 501 kills at once.
  expect(hurt([], 499)).toEqual([1, false]);
  expect(hurt([], 500)).toEqual([0, true]);
  expect(hurt([1007], 250)).toEqual([250, false]);
  expect(hurt([1007], 251)).toEqual([500, false]);
  expect(hurt([1007], 500)).toEqual([500, false]);
  expect(hurt([1007], 501)).toEqual([0, true]);
  // Five blows are each followed by a rescue back to 500. The sixth finds none left and leaves
  // 200.
  expect(hurt([1007], 300, 300, 300, 300, 300, 300)).toEqual([200, false]);
});

test("kills make the hero stronger, a few steps long", () => {
  const { player } = emptyField({ passiveSkills: [2001] });
  const steps = new Set<number>();
  for (let kills = 1; kills <= 1200; kills++) {
    const before = player.critAdd;
    player.addKillCount();
    if (player.critAdd > before) steps.add(kills);
  }
  // Every hundredth kill counts, up to the tenth step; 1100 and 1200 bring nothing more.
  expect([...steps]).toEqual([100, 200, 300, 400, 500, 600, 700, 800, 900, 1000]);
});
