/*
 * Turns a hero's passive skills into what they do in battle: attributes, skill levels, starting
 * cards and bonuses. initPassiveSkill fills hero._passiveSkills with one row per effect and
 * applies the immediate ones. calcSkillAdd derives bonuses from the skills and cards held, so it
 * has to run again whenever those change; addSkillCards does that for the cards it gives. This
 * module and the offers import each other, which works because both use the imports only inside
 * functions.
 */
import { st_passive_skill } from "../../../config/battle/st_passive_skill.ts";
import { st_skill_card } from "../../../config/battle/st_skill_card.ts";
import { Global, PassiveType, PlayAttr, SkillType } from "../enums.ts";
import { bLog, byId } from "../Util.ts";
import { AttrCalc } from "./AttrCalc.ts";
import { addCardCount, initSkill, mainCards } from "./cardPool.ts";
import { getSkill } from "./casting.ts";
import { addSkillCards, randomSkillCards } from "./offers.ts";
import type { PlayerData } from "./PlayerData.ts";
import { learnCard } from "./Skill.ts";

/**
 * Chooses the passives that act in this battle, one for each effect: the highest id wins, whatever its value.
 * Then applies those that act at once; the others are looked up when their moment comes.
 */
export function initPassiveSkill(hero: PlayerData) {
  for (const id of hero._data.passiveSkills) {
    const row = st_passive_skill[id];
    if (!row) continue;
    const held = hero._passiveSkills.get(row.effect);
    // Rows are compared by id, so the order of the list doesn't matter, and a repeated id changes
    // nothing.
    if (!held || row.config_id > held.config_id) hero._passiveSkills.set(row.effect, row);
  }
  const add = (attr: PlayAttr, value: number) => AttrCalc.Instance.addPlayerAddAttr(hero._addAttrs, attr, value);
  // Per mille of the base value, rounded down: a base of 1050 with 50 gives 52. Bonuses added
  // earlier in the loop don't enter into it, so the order of the effects doesn't matter.
  const share = (attr: PlayAttr, perMille: number) => Math.floor((hero.getBaseAttr(attr) * perMille) / 1000);
  for (const [effect, { effect_arg1 }] of hero._passiveSkills) {
    switch (effect) {
      case PassiveType.PT_HP_ADD_HALF:
        // This argument is in percent, unlike the per mille of the attributes below: a base of
        // 1000 with 50 gives 500.
        hero._passiveHp = Math.floor((hero.getBaseAttr(PlayAttr.ATTR_HP) * effect_arg1) / 100);
        break;
      case PassiveType.PT_ADD_DEF_ATTR:
        add(PlayAttr.ATTR_DEF, share(PlayAttr.ATTR_DEF, effect_arg1));
        break;
      case PassiveType.PT_ADD_HP_ATTR:
        add(PlayAttr.ATTR_HP, share(PlayAttr.ATTR_HP, effect_arg1));
        break;
      case PassiveType.PT_ADD_ATK_ATTR:
        add(PlayAttr.ATTR_ATK, share(PlayAttr.ATTR_ATK, effect_arg1));
        break;
      case PassiveType.PT_ADD_CRIT_ATTR:
        // Added as it stands, not as a share of the base.
        add(PlayAttr.ATTR_CRIT_RATE, effect_arg1);
        break;
      default:
        // Here the effect code is itself the id of the skill to raise.
        if (effect >= SkillType.SKILL_ARCANE && effect <= SkillType.SKILL_BALL) raiseSkill(hero, effect, effect_arg1);
    }
  }
  // Has to follow the loop, which may have granted skills that count for the bonuses.
  calcSkillAdd(hero);
}

/** Raises a skill, or grants it while there is room; a granted one gets its own level twice. */
function raiseSkill(hero: PlayerData, skillId: number, levels: number) {
  const held = getSkill(hero, skillId);
  if (held) {
    held.addLevel(levels);
    return;
  }
  // The limit is checked here for a granted skill; a skill already held is raised even when the
  // hero is full.
  if (hero._skills.length >= Global.SKILL_MAX) return;
  const entry = hero._data.skillLevels[skillId];
  if (!entry) {
    bLog("[ERR] passive add skill ", skillId, " no level.");
    return;
  }
  initSkill(hero, skillId, [])!.addLevel(entry.level);
  // The skill didn't come through addSkillCards, so its learning card is counted here.
  addCardCount(hero, st_skill_card[learnCard(skillId)]);
}

/** Gives the random cards that a battle begins with: wished skills first, then whatever is drawn. */
export function initRandomSkills(hero: PlayerData) {
  const count = hero.getPassiveSkill(PassiveType.PT_RANDOM_SKILL)?.effect_arg1 ?? 0;
  if (count <= 0) return;
  const wished: number[] = [];
  for (const [skillId, { isWish }] of byId(hero._data.skillLevels)) {
    // Wished skills are learned only after the loop, so they are added to those held to respect
    // the limit. addSkillCards doesn't check it.
    if (wished.length >= count || hero._skills.length + wished.length >= Global.SKILL_MAX) break;
    if (isWish && !getSkill(hero, skillId)) wished.push(learnCard(skillId));
  }
  // Given before the draws, which then no longer offer the learning cards of these skills.
  if (wished.length > 0) addSkillCards(hero, wished);
  hero._passiveAddCards.push(...wished);
  for (let i = wished.length; i < count; i++) {
    // One card at a time, each given before the next draw: a skill just learned opens its own
    // cards to the following one.
    const cards = randomSkillCards(hero, 1, 1);
    addSkillCards(hero, cards);
    hero._passiveAddCards.push(...cards);
  }
}

/** Bonuses that grow with the hero's skills and cards. */
export function calcSkillAdd(hero: PlayerData) {
  // Role skills, followers and the pet are kept elsewhere and don't count.
  const skills = hero._skills.length;
  const forSkills = (code: PassiveType) => {
    const passive = hero.getPassiveSkill(code);
    return passive ? Math.floor(passive.effect_arg1 * skills) : 0;
  };
  const attack = hero.getPassiveSkill(PassiveType.PT_ADD_ATTACK);
  if (attack) {
    // Set afresh, not added to, so repeated calls don't pile up. With 20 per mille, 3 skills and a
    // base attack of 1000 it is 60.
    hero._atkSkillAdd = Math.floor((attack.effect_arg1 * skills * hero.getBaseAttr(PlayAttr.ATTR_ATK)) / 1000);
  }
  const crit = hero.getPassiveSkill(PassiveType.PT_SKILL_ADD_CRIT);
  // The second argument caps the number of cards: 5 for each of at most 10 makes 50 with 12 cards.
  if (crit) hero._critSkillAdd = Math.floor(crit.effect_arg1 * Math.min(mainCards(hero).length, crit.effect_arg2));
  hero._skillBossDmgAdd = forSkills(PassiveType.PT_BOSS_DMG_ADD);
  hero._skillMonsterDmgAdd = forSkills(PassiveType.PT_MONSTER_DMG_ADD);
  hero._skillFollowerDmgAdd = forSkills(PassiveType.PT_FOLLOWER_DMG_ADD);
  hero._skillHeroDmgAdd = forSkills(PassiveType.PT_HERO_DMG_ADD);
}
