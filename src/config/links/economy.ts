/*
 * Declares what the cells of the shop, mission, reward, item and constant tables name. Lookups
 * that more than one table file needs come from targets.ts, and those built at the top here serve
 * this file's tables. For items, missions and shop goods the meaning of an argument depends on
 * another column, so their checks read the row before they choose a lookup. Constants are chosen
 * by their key instead, first from a list and then by the ending of the name.
 */
import { MissionType } from "../economy/MissionType.ts";
import { ShopList } from "../economy/ShopList.ts";
import { st_mission } from "../economy/st_mission.ts";
import { st_reward } from "../economy/st_reward.ts";
import { st_reward_choice } from "../economy/st_reward_choice.ts";
import { st_reward_pool } from "../economy/st_reward_pool.ts";
import { st_shop } from "../economy/st_shop.ts";
import { PropFunc } from "../general/PropFunc.ts";
import { type ConstKey, st_const_data } from "../general/st_const_data.ts";
import { st_prop } from "../general/st_prop.ts";
import { st_unlock } from "../general/st_unlock.ts";
import { st_mail } from "../shop/st_mail.ts";
import { st_epic_chapter } from "../stages/st_epic_chapter.ts";
import { st_tower_dungeon } from "../stages/st_tower_dungeon.ts";
import { among, links, orNone, plain } from "./link.ts";
import {
  buff,
  feature,
  hero,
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
 * The ids are taken from the column, not from the position in the list. Rows that share a
 * `config_id` fold into one entry of the set.
 */
const choices = among(
  "st_reward_choice",
  st_reward_choice.map(row => row.config_id),
);
/**
 * Here the keys of the table are the ids, whereas the tower floors below are a list and give
 * theirs in `config_id`.
 */
const eliteStage = among("st_epic_chapter", Object.keys(st_epic_chapter));
const abyssFloor = among(
  "st_tower_dungeon",
  st_tower_dungeon.map(row => row.config_id),
);

/** What the first argument of an item names, by what the item does. */
const itemArgs: Partial<Record<PropFunc | 0, (id: number) => string | undefined>> = {
  [PropFunc.SURPRISE]: rewardPool,
  // Arguments up to 1000 pass without a lookup; from 1001 on they must be a skill. So 1000 is left
  // alone and 1003 is looked up.
  [PropFunc.BOOK]: id => (id > 1000 ? skill(id) : undefined),
  [PropFunc.BOX]: rewardPool,
  [PropFunc.CHOICE]: choices,
};

/** What the first argument of a mission names, by what the mission counts. */
const missionArgs: Partial<Record<MissionType, (id: number) => string | undefined>> = {
  [MissionType.STAGE]: stage,
  [MissionType.ELITE]: eliteStage,
  [MissionType.ABYSS]: abyssFloor,
};

/** The constants that name something. Those called `..._reward` name a reward, unless they are listed as a plain number. */
const constants: Partial<Record<ConstKey, (id: number) => string | undefined>> = {
  default_start_skill: skill,
  first_chapter: stage,
  first_hero: hero,
  start_reward: plain,
  st_double_battle_reward: plain,
  follower_price_type: prop,
  st_wx_yxq_guanzhu: reward,
  st_wx_yxq_fangwen: reward,
  st_wx_yxq_dianzan: reward,
  st_wx_invite_need_chapter: stage,
  st_infinite_battle: monsterGroup,
  st_infinite_battle_hard_monster_group: monsterGroup,
  st_infinite_battle_hard_monster_buff1: buff,
  st_infinite_battle_hard_monster_buff2: buff,
  st_infinite_battle_hard_monster_buff3: buff,
  st_infinite_battle_hard_player_passive: passive,
  vip_mail: among("st_mail", Object.keys(st_mail)),
};

/**
 * The `buy_type` under which `buy_arg` names a feature.
 */
const FEATURE_OPEN = 4;

export const economyLinks = [
  links("st_const_data", st_const_data, {
    // The list is asked first, so an entry there beats the ending: `start_reward` ends in
    // `_reward` but is listed as `plain` and isn't looked up. An unlisted key with that ending
    // must name a reward, and the rest go to `plain`, which accepts everything. `Number` is needed
    // because the lookups compare numbers; text that isn't a number becomes NaN, which does no
    // harm with `plain`.
    value: (value, { key }) => (constants[key] ?? (key.endsWith("_reward") ? reward : plain))(Number(value)),
  }),
  links("st_unlock", st_unlock, { main_chapter: stage, mission: orNone(mission) }),
  links("st_prop", st_prop, { arg1: (id, { func }) => itemArgs[func]?.(id) }),
  links("st_reward", st_reward, loot("type", "prop_id", "arg1")),
  links("st_reward_pool", st_reward_pool, loot("type", "prop_id", "arg1")),
  links("st_reward_choice", st_reward_choice, {
    config_id: prop,
    ...loot("type", "prop_id", "arg1"),
  }),
  links("st_mission", st_mission, {
    pre_mission: orNone(mission),
    // A mission type without an entry in `missionArgs` passes, whatever its argument is.
    arg1: (id, { mission_type }) => missionArgs[mission_type]?.(id),
    reward,
  }),
  links("st_shop", st_shop, {
    cost_item_id: orNone(prop),
    get_reward: orNone(reward),
    // The shop is asked before the kind of purchase: among the chapter gifts the argument is a
    // stage even if `buy_type` is 4. In other shops it is a feature when `buy_type` is 4 and
    // otherwise goes unchecked.
    buy_arg: (id, { shop_id, buy_type }) => {
      if (shop_id === ShopList.CHAPTER_GIFTS) return stage(id);
      return buy_type === FEATURE_OPEN ? feature(id) : undefined;
    },
  }),
];
