/*
 * Declares which columns of the battle tables hold ids from other tables, and when they do. Each
 * `links` call pairs a table with one check per column; the checks run later, when `broken` walks
 * the rows, and answer with a text for a wrong id or undefined for a good one. Where a column's
 * meaning hangs on a code in the same row, the check first uses that code to pick the right
 * lookup.
 */
import { BuffType } from "../battle/BuffType.ts";
import { EnemySkillType } from "../battle/EnemySkillType.ts";
import { st_buff } from "../battle/st_buff.ts";
import { st_monster } from "../battle/st_monster.ts";
import { st_monster_group } from "../battle/st_monster_group.ts";
import { st_passive_skill } from "../battle/st_passive_skill.ts";
import { st_skill } from "../battle/st_skill.ts";
import { st_skill_card } from "../battle/st_skill_card.ts";
import { st_skill_sound } from "../battle/st_skill_sound.ts";
import { among, links, orNone } from "./link.ts";
import { attribute, buff, card, prop, skill } from "./targets.ts";

/**
 * The keys come as strings and `among` turns them into numbers, so numeric cells match. 0 passes
 * as an empty place, both in the monster groups and in the skills that call monsters.
 */
const monster = orNone(among("st_monster", Object.keys(st_monster)));

/** What the first argument of a card names, by the card's effect. */
const cardEffects: Record<number, (id: number) => string | undefined> = {
  8: buff,
  9: skill,
  100406: orNone(buff),
  100609: skill,
  101408: skill,
  101507: buff,
};
const EFFECT_BUFFS = 8;

/** What the first argument of a monster's skill names, by the skill. */
const monsterSkills: Partial<Record<EnemySkillType | 0, (id: number) => string | undefined>> = {
  [EnemySkillType.EST_START]: buff,
  [EnemySkillType.EST_HALF_HP]: buff,
  [EnemySkillType.EST_DEAD]: buff,
  [EnemySkillType.EST_NEAR_WALL]: buff,
  [EnemySkillType.EST_CLEAR_DECREASE]: buff,
  [EnemySkillType.EST_DEAD_CALL]: monster,
  [EnemySkillType.EST_ATK_CALL]: monster,
};

const ROLE_SKILL_BUFF = 8005;

export const battleLinks = [
  links("st_skill", st_skill, { uplevel_item: orNone(prop) }),
  links("st_skill_sound", st_skill_sound, { skill_id: skill }),
  links("st_skill_card", st_skill_card, {
    skill_id: orNone(skill),
    // This cell holds a list. Each id is looked up and the first fault is returned, so a second
    // wrong id shows up once the first is mended. An empty list passes.
    available_args: ids => ids.map(card).find(Boolean),
    // An effect without an entry in `cardEffects` gives undefined and passes: its argument is
    // taken as a plain number. A new effect that names a row needs an entry there to be checked.
    effect_arg1: (id, row) => cardEffects[row.card_effect]?.(id),
    // The second and third arguments are buffs under effect 8 alone, and there 0 leaves one out.
    effect_arg2: (id, row) => (row.card_effect === EFFECT_BUFFS ? orNone(buff)(id) : undefined),
    effect_arg3: (id, row) => (row.card_effect === EFFECT_BUFFS ? orNone(buff)(id) : undefined),
  }),
  links("st_monster", st_monster, {
    // Each of the three skills is paired with its own first argument, so the numbers in the column
    // and in `row.skill` must agree. Skill 0 has no entry and passes.
    skill1_arg1: (id, row) => monsterSkills[row.skill1]?.(id),
    skill2_arg1: (id, row) => monsterSkills[row.skill2]?.(id),
    skill3_arg1: (id, row) => monsterSkills[row.skill3]?.(id),
    property1: orNone(attribute),
    property2: orNone(attribute),
    property3: orNone(attribute),
  }),
  links("st_monster_group", Object.values(st_monster_group).flat(), {
    monster1: monster,
    monster2: monster,
    monster3: monster,
    monster4: monster,
    boss: monster,
  }),
  links("st_buff", st_buff, {
    // The argument is looked up as an attribute for this buff type alone; under other types it
    // goes unchecked.
    arg1: (id, row) => (row.buff_type === BuffType.BUFF_ADD_ATTR ? attribute(id) : undefined),
    arg3: (id, row) => (row.buff_type === BuffType.BUFF_DMG_OVERLAY ? skill(id) : undefined),
  }),
  links("st_passive_skill", st_passive_skill, {
    // Codes 1001 to 1015 are skill ids as well as effects: 1003 must exist as a skill, while 8005
    // lies outside the range and is left alone here.
    effect: code => (code >= 1001 && code <= 1015 ? skill(code) : undefined),
    effect_arg2: (id, row) => (row.effect === ROLE_SKILL_BUFF ? buff(id) : undefined),
  }),
];
