/*
 * Declares what the cells of the event, pass, fund and test battle tables name. Most columns have
 * one fixed lookup, but some change their meaning with a type. If the type stands in the same row,
 * `by` picks the lookup and reports a type it doesn't know. The steps of a fund keep their type in
 * another table, so they go through `measures`, which lets unknown types pass.
 */
import { st_test_battle } from "../devtools/st_test_battle.ts";
import { st_virtual_battle } from "../devtools/st_virtual_battle.ts";
import { st_active_extract } from "../events/st_active_extract.ts";
import { st_active_heroXequip } from "../events/st_active_heroXequip.ts";
import { st_active_heroXequip_bar } from "../events/st_active_heroXequip_bar.ts";
import { st_active_sevendays } from "../events/st_active_sevendays.ts";
import { st_active_sevendays_bar } from "../events/st_active_sevendays_bar.ts";
import { st_active_skill_learn } from "../events/st_active_skill_learn.ts";
import { st_active_skill_learn_bar } from "../events/st_active_skill_learn_bar.ts";
import { st_passport } from "../events/st_passport.ts";
import { st_permant_passport } from "../events/st_permant_passport.ts";
import { st_permant_passport_type } from "../events/st_permant_passport_type.ts";
import { st_push_face } from "../events/st_push_face.ts";
import { st_sign_passport } from "../events/st_sign_passport.ts";
import { st_player_level } from "../general/st_player_level.ts";
import { st_element_chapter } from "../seasonal/st_element_chapter.ts";
import { st_tower_dungeon } from "../stages/st_tower_dungeon.ts";
import { among, by, links, orNone, plain } from "./link.ts";
import {
  feature,
  follower,
  goods,
  loot,
  mission,
  monsterGroup,
  passive,
  prop,
  reward,
  rewardPool,
  skill,
  stage,
} from "./targets.ts";

/**
 * Used in two places: a fund may name the fund that must come before it, with 0 for none, and each
 * step must name the fund it belongs to.
 */
const fund = among("st_permant_passport_type", Object.keys(st_permant_passport_type));
/**
 * Asked by the hero and equipment event under type 4, where the argument is the key of a draw.
 */
const draw = among("st_active_extract", Object.keys(st_active_extract));

/** What a step of a fund asks for, by the fund's type. */
const measures: Record<number, (id: number) => string | undefined> = {
  1: stage,
  2: among(
    "st_player_level",
    st_player_level.map(row => row.level),
  ),
  3: among(
    "st_tower_dungeon",
    st_tower_dungeon.map(row => row.config_id),
  ),
  5: among("st_element_chapter", Object.keys(st_element_chapter)),
};

/**
 * Columns that both battle tables at the end of the list share. `st_virtual_battle` spreads them
 * and adds its own, so a change here reaches both.
 */
const testBattle = {
  monster_group: monsterGroup,
  start_skill: skill,
  follower_id1: follower,
  follower_id2: follower,
  hero_skill: skill,
};

/**
 * In the columns with `by`, each code in use must be listed, even one whose argument names
 * nothing. That is why `st_push_face` gives `plain` for 2, 3 and 4: without these entries its rows
 * would be told as having no meaning.
 */
export const eventLinks = [
  links("st_passport", st_passport, { free_reward: reward, small_reward: reward, big_reward: reward }),
  links("st_sign_passport", st_sign_passport, { free_reward: reward, paid_reward: reward }),
  links("st_permant_passport_type", st_permant_passport_type, {
    pre_unlock: orNone(feature),
    pre_passport: orNone(fund),
  }),
  links("st_permant_passport", st_permant_passport, {
    passport_id: fund,
    // The lookup takes two steps: the step's `passport_id` finds the fund, and the fund's type
    // finds the measure. With a fund of type 2, for example, an `arg` of 30 must be a level in
    // `st_player_level`. If the fund doesn't exist, `?.` keeps this from throwing and the fault is
    // told in the `passport_id` column. A type without an entry, such as 4, passes.
    arg: (id, { passport_id }) => measures[st_permant_passport_type[passport_id]?.type]?.(id),
    free_reward: reward,
    paid_reward: reward,
  }),
  links("st_active_sevendays", st_active_sevendays, { mission_id: mission }),
  links("st_active_sevendays_bar", st_active_sevendays_bar, { reward }),
  links("st_active_skill_learn", st_active_skill_learn, {
    arg: by("type", { 1: mission, 2: mission, 3: goods }),
  }),
  links("st_active_skill_learn_bar", st_active_skill_learn_bar, { reward }),
  links("st_active_heroXequip", st_active_heroXequip, {
    arg: by("type", { 2: mission, 3: goods, 4: draw }),
  }),
  links("st_active_heroXequip_bar", st_active_heroXequip_bar, { reward }),
  links("st_active_extract", st_active_extract, {
    reward_pool: rewardPool,
    need_item_id: prop,
    ...loot("guarantee_item_type", "guarantee_item_id", "guarantee_item_num"),
  }),
  links("st_push_face", st_push_face, {
    arg: by("type", { 1: feature, 2: plain, 3: plain, 4: plain }),
    shop_config_id: goods,
  }),
  links("st_test_battle", st_test_battle, testBattle),
  links("st_virtual_battle", st_virtual_battle, {
    ...testBattle,
    // The cell holds a list of ids; the first one that fails speaks for the whole list, and an
    // empty list passes.
    passive_skill: ids => ids.map(passive).find(Boolean),
  }),
];
