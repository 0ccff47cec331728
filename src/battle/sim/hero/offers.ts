import { type SkillCardRow, st_skill_card } from "../../../config/battle/st_skill_card.ts";
import { st_infinity_battle_card } from "../../../config/seasonal/st_infinity_battle_card.ts";
import { Global, PlayAttr } from "../enums.ts";
import { StaticData } from "../StaticData.ts";
import { bLog } from "../Util.ts";
import { addCardCount, addFirstCards, getBookCD, isAvailable, mainCards } from "./cardPool.ts";
import { getRoleSkill, getSkill } from "./casting.ts";
import type { PlayerData } from "./PlayerData.ts";
import { calcSkillAdd } from "./passives.ts";
import { LEARN, Skill } from "./Skill.ts";

/** Heals. Fills the places of an offer for which no card is left. */
export const RESTORE_CARD = 1000000;
const RESTORE_PERCENT = 30;
const ADD_HURT_TYPE_DAMAGE = 200001;

interface Candidate {
  card: SkillCardRow;
  weight: number;
}

/**
 * Draws an offer of cards, of which so many will be chosen. Boss cards are drawn with nothing to choose: they teach no
 * new skill. The order of both lists and the way entries leave them decide what later draws find.
 */
export function randomSkillCards(hero: PlayerData, randomCount: number, chooseCount: number) {
  const battle = hero._battle;
  const { learns, offers } = candidates(hero, chooseCount);
  const free = Global.SKILL_MAX - hero._skills.length;
  if (chooseCount <= free || learns.length <= free) offers.push(...learns);
  else for (let i = 0; i < free; i++) offers.push(take(learns, battle.random2(1, weightOf(learns))));

  const result: number[] = [];
  let total = weightOf(offers);
  for (let i = 0; i < randomCount; i++) {
    if (total > 0) {
      const { card, weight } = take(offers, battle.random2(1, total));
      total -= weight;
      result.push(card.config_id);
    } else result.push(RESTORE_CARD);
  }
  return result;
}

function candidates(hero: PlayerData, chooseCount: number) {
  const learns: Candidate[] = [];
  const offers: Candidate[] = [];
  const canLearn = chooseCount !== 0 && hero._skills.length < Global.SKILL_MAX;
  for (const card of hero._cardPool) {
    const isHeld = getSkill(hero, card.skill_id) !== undefined;
    const isLearn = card.available_condition === LEARN;
    if (isLearn ? isHeld || !canLearn : !isHeld) continue;
    if (!isAvailable(hero, card)) continue;
    let { weight } = card;
    if (hero._data.skillLevels[card.skill_id].isWish) weight += Math.floor((weight * Global.WISH_PERCENT) / 100);
    (isLearn ? learns : offers).push({ card, weight });
  }
  if (hero._battle.IsEndless) addEndlessCards(hero, offers);
  return { learns, offers };
}

/** Cards that only the endless mode has, each from its wave on. */
function addEndlessCards(hero: PlayerData, offers: Candidate[]) {
  const { Level, IsHardEndless } = hero._battle;
  for (const card of StaticData.Instance.getEndlessCardPool()) {
    if (card.skill_id > 0 && !getSkill(hero, card.skill_id) && !getRoleSkill(hero, card.skill_id)) continue;
    const gate = st_infinity_battle_card[card.config_id];
    if (Level <= (IsHardEndless ? gate.wave_hard : gate.wave)) continue;
    if (isAvailable(hero, card)) offers.push({ card, weight: card.weight });
  }
}

const weightOf = (list: readonly Candidate[]) => list.reduce((sum, { weight }) => sum + weight, 0);

/** Takes the entry that a draw points at out of the list; the last one moves into its place. */
function take(list: Candidate[], drawn: number) {
  let rest = drawn;
  const index = Math.max(
    list.findIndex(({ weight }) => {
      rest -= weight;
      return rest <= 0;
    }),
    0,
  );
  const taken = list[index];
  const last = list.pop()!;
  if (index < list.length) list[index] = last;
  return taken;
}

/** Gives cards to the hero. Returns what it gained, for display. */
export function addSkillCards(hero: PlayerData, cardIds: readonly number[]) {
  const gained: number[] = [];
  const cameAlong: number[] = [];
  for (const id of cardIds) {
    const card = st_skill_card[id];
    if (!card) {
      bLog("skill card not found ", id);
      continue;
    }
    if (card.skill_id === 0) {
      if (addGeneralCard(hero, card)) gained.push(id);
      continue;
    }
    const roleSkill = getRoleSkill(hero, card.skill_id);
    const skill = getSkill(hero, card.skill_id);
    if (roleSkill) roleSkill.addCard(id);
    else if (skill) skill.addCard(id);
    else cameAlong.push(...learnSkill(hero, card.skill_id));
    addCardCount(hero, card);
    if (!roleSkill) gained.push(id);
  }
  const count = mainCards(hero).length;
  hero._archer?.updateCards(count);
  hero._wizard?.updateCards(count);
  calcSkillAdd(hero);
  return [...gained, ...cameAlong];
}

/** Nothing limits the number of skills here: only offers do. */
function learnSkill(hero: PlayerData, skillId: number) {
  const level = hero._data.skillLevels[skillId]?.level ?? 1;
  const skill = new Skill(skillId, level, getBookCD(hero, skillId), hero.getAttr(PlayAttr.ATTR_SUB_CD));
  hero._skills.push(skill);
  return addFirstCards(hero, skill);
}

/** A card of no skill. Returns whether it is listed among the gains. */
function addGeneralCard(hero: PlayerData, card: SkillCardRow) {
  hero._extraCards.push(card);
  if (card.card_effect === 0) hero.addHpPercent(RESTORE_PERCENT);
  if (card.card_effect !== ADD_HURT_TYPE_DAMAGE) return false;
  const add = hero._hurtTypeDmgAdd.get(card.effect_arg1) ?? 0;
  hero._hurtTypeDmgAdd.set(card.effect_arg1, add + card.effect_arg2);
  return true;
}
