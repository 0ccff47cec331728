import { st_diamond_dungeon } from "../stages/st_diamond_dungeon.ts";
import { st_epic_chapter } from "../stages/st_epic_chapter.ts";
import { st_gold_dungeon } from "../stages/st_gold_dungeon.ts";
import { st_main_chapter } from "../stages/st_main_chapter.ts";
import { st_story } from "../stages/st_story.ts";
import { st_tower_dungeon } from "../stages/st_tower_dungeon.ts";
import { by, links, orNone, plain } from "./link.ts";
import { buff, cardLevel, monsterGroup, reward, skill, stage } from "./targets.ts";

export const stageLinks = [
  links("st_main_chapter", st_main_chapter, {
    monster_group: monsterGroup,
    star_reward1: reward,
    star_reward2: reward,
    star_reward3: reward,
    minute_map_reward: reward,
    minute_equip_reward: reward,
    minute_follower_exp_reward: orNone(reward),
  }),
  links("st_story", st_story, {
    chapter: stage,
    arg1: by("type", { 1: plain, 2: skill, 3: cardLevel }),
  }),
  links("st_gold_dungeon", st_gold_dungeon, { monster_group: monsterGroup, need_main_chapter: stage }),
  links("st_diamond_dungeon", st_diamond_dungeon, { monster_group: monsterGroup }),
  links("st_tower_dungeon", st_tower_dungeon, {
    monster_group: monsterGroup,
    first_reward: reward,
    normal_reward: reward,
  }),
  links("st_epic_chapter", st_epic_chapter, {
    require_main_chapter: stage,
    monster_group: monsterGroup,
    buff1: buff,
    buff2: orNone(buff),
    buff3: orNone(buff),
    buff4: orNone(buff),
    buff_boss: orNone(buff),
    reward,
  }),
];
