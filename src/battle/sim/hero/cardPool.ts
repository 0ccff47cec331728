import { type SkillCardRow, st_skill_card } from "../../../config/battle/st_skill_card.ts";
import { PlayAttr } from "../enums.ts";
import { StaticData } from "../StaticData.ts";
import { bLog, byId } from "../Util.ts";
import type { PlayerData } from "./PlayerData.ts";
import { LEARN, learnCard, Skill } from "./Skill.ts";

const UPGRADE = 2;

const BOOK_COOLDOWN = 1;
const BOOK_UPGRADE = 2;
const BOOK_FIRST_GET = 3;

/** Decides which cards this hero can meet in this battle, and gives it the skills it begins with. */
export function initSkillCards(hero: PlayerData) {
  const record = hero._data;
  const { upgraded, firstGets } = readSkillBooks(hero);
  for (const cardId of record.addLearnCards) firstGets.add(cardId);
  const inherited = inheritedCards(hero);
  const opened = new Set([...record.addCardPool, ...record.addLearnCards]);
  const initial: SkillCardRow[] = [];

  for (const card of StaticData.Instance.cards) {
    if (card.available_condition !== LEARN && card.available_condition !== UPGRADE) continue;
    if (!record.skillLevels[card.skill_id]) continue;
    const isInherited = inherited.has(card.skill_id);
    if (isInherited && card.available_condition === LEARN) addCardCount(hero, card);
    const eligible =
      card.can_level_up !== 0
        ? card.level === (upgraded.has(card.card_id) ? 2 : 1)
        : card.is_basic !== 0 || opened.has(card.card_id);
    if (!eligible) continue;
    hero._cardPool.push(card);
    if (isInherited && record.initCardCount > 0) initial.push(card);
    if (firstGets.has(card.card_id)) {
      const gets = hero._cardFirstGets.get(card.skill_id);
      if (gets) gets.push(card);
      else hero._cardFirstGets.set(card.skill_id, [card]);
    }
  }

  initDefaultSkill(hero, inherited.get(record.defaultSkill)!, initial);
  for (const skillId of [...inherited.keys()].sort((a, b) => a - b)) {
    if (skillId !== record.defaultSkill) initSkill(hero, skillId, inherited.get(skillId)!);
  }
}

function readSkillBooks(hero: PlayerData) {
  const upgraded = new Set<number>();
  const firstGets = new Set<number>();
  for (const [skillId, { level }] of byId(hero._data.skillLevels)) {
    const book = StaticData.Instance.getBookData(skillId);
    if (!book) bLog("[ERR]:not find st_skill_book ", skillId);
    for (const row of book ?? []) {
      if (row.level > level) continue;
      // cooldown cuts replace each other, though the skill screen adds them up
      if (row.effect === BOOK_COOLDOWN) hero._skillBookCDs.set(skillId, row.effect_arg1);
      else if (row.effect === BOOK_UPGRADE) upgraded.add(row.effect_arg1);
      else if (row.effect === BOOK_FIRST_GET) firstGets.add(row.effect_arg1);
      else bLog("[ERR]:not support st_skill_book effect ", row.effect);
    }
  }
  return { upgraded, firstGets };
}

/** Cards from the battle before, by skill. The default skill has a group in any case. */
function inheritedCards(hero: PlayerData) {
  const groups = new Map<number, SkillCardRow[]>([[hero._data.defaultSkill, []]]);
  for (const id of hero._data.inheritCards) {
    const card = st_skill_card[id];
    if (!card) continue;
    const group = groups.get(card.skill_id);
    if (group) group.push(card);
    else groups.set(card.skill_id, [card]);
  }
  return groups;
}

function initDefaultSkill(hero: PlayerData, inherited: SkillCardRow[], initial: SkillCardRow[]) {
  const skill = initSkill(hero, hero._data.defaultSkill, inherited);
  if (!skill || inherited.length > 0 || !(hero._data.initCardCount > 0)) return;
  const drawn: number[] = [];
  for (let i = 0; i < hero._data.initCardCount; i++) {
    const card = randomCardFromPool(hero, initial);
    if (!card) continue;
    addCardCount(hero, card);
    drawn.push(card.config_id);
  }
  skill.addCards(drawn);
}

/** Gives the hero a skill, with the cards it had before or else with those that come along. */
export function initSkill(hero: PlayerData, skillId: number, inherited: readonly SkillCardRow[]) {
  const entry = hero._data.skillLevels[skillId];
  if (!entry) {
    bLog("[ERR] initSkill ", skillId, " no level.");
    return null;
  }
  const skill = new Skill(skillId, entry.level, getBookCD(hero, skillId), hero.getAttr(PlayAttr.ATTR_SUB_CD));
  addCardCount(hero, st_skill_card[learnCard(skillId)]);
  hero._skills.push(skill);
  if (inherited.length === 0) {
    addFirstCards(hero, skill);
    return skill;
  }
  const cards = inherited.filter(card => card.available_condition !== LEARN && card.skill_id !== 0);
  for (const card of cards) addCardCount(hero, card);
  skill.addCards(cards.map(card => card.config_id));
  return skill;
}

/** The cards that come along with a new skill. */
export function addFirstCards(hero: PlayerData, skill: Skill) {
  const cards = hero._cardFirstGets.get(skill.skillId);
  if (!cards) return [];
  for (const card of cards) addCardCount(hero, card);
  const ids = cards.map(card => card.config_id);
  skill.addCards(ids);
  return ids;
}

export const getBookCD = (hero: PlayerData, skillId: number) => hero._skillBookCDs.get(skillId) ?? 0;

/** Counts a card of a skill. General cards are never counted, so nothing limits them. */
export function addCardCount(hero: PlayerData, card: SkillCardRow) {
  const count = hero._cardCount.get(card.config_id);
  if (count === undefined) {
    hero._cardCount.set(card.config_id, 1);
    hero._cardSet.add(card.card_id);
  } else if (card.available_condition !== LEARN) {
    hero._cardCount.set(card.config_id, count + 1);
  }
}

/** Not yet held as often as it may be, and everything it builds on is there. */
export function isAvailable(hero: PlayerData, card: SkillCardRow) {
  if ((hero._cardCount.get(card.config_id) ?? 0) >= card.card_num) return false;
  for (const needed of card.available_args) if (!hero._cardSet.has(needed)) return false;
  return true;
}

/** One draw by weight, wishes aside. The last unit of weight never comes up. */
export function randomCardFromPool(hero: PlayerData, rows: readonly SkillCardRow[]) {
  const cards = rows.filter(card => isAvailable(hero, card));
  const total = cards.reduce((sum, card) => sum + card.weight, 0);
  const drawn = hero._battle.random2(1, total);
  let sum = 0;
  return cards.find(card => {
    sum += card.weight;
    return sum >= drawn;
  });
}

/** Cards of the hero's own skills, in order of gain. */
export const mainCards = (hero: PlayerData) => hero._skills.flatMap(skill => skill.getAllCardIds());

/** Everything that the battle lists as the hero's cards. Those of role skills are not among them. */
export const allCards = (hero: PlayerData) => [
  ...mainCards(hero),
  ...hero._extraCards.map(card => card.config_id),
  ...[hero._archer?.skill, hero._wizard?.skill, hero._petSkill].flatMap(skill => skill?.getAllCardIds() ?? []),
];

export function getSkillCardCount(hero: PlayerData, skillId: number) {
  const skills = [...hero._skills, ...hero._roleSkills, hero._wizard?.skill, hero._archer?.skill, hero._petSkill];
  return skills.find(skill => skill?.skillId === skillId)?._cards.length ?? 0;
}
