import { keyed, series } from "../table.ts";

/** A main stage, and what it yields by the minute while it is the furthest one cleared. */
export interface MainChapterRow {
  config_id: number;
  /** Background of the stage screen, 1 to 5. */
  island: number;
  chapter_name: string;
  /** Equal to `config_id`: the battle is built with the stage id. */
  monster_group: number;
  icon: number;
  /** Rewards of the chests for one, two and three stars. */
  star_reward1: number;
  star_reward2: number;
  star_reward3: number;
  minute_gold: number;
  minute_exp: number;
  /** Rewards that the patrol finds along the way; 0 for none. */
  minute_map_reward: number;
  minute_equip_reward: number;
  minute_follower_exp_reward: number;
  need_access: number;
}

export const st_main_chapter = keyed("config_id", series<MainChapterRow>(1, 300, n => {
  const id = 1000 + n;
  const gold = n <= 90 ? 50 + 5 * n : 500 + 3 * (n - 90);
  return {
    config_id: id,
    island: (n - 1) % 5 + 1,
    chapter_name: `第${n}关`,
    monster_group: id,
    icon: id,
    star_reward1: 10 * id + 1,
    star_reward2: n === 1 ? 10002 : 10012,
    star_reward3: 10 * id + 3,
    minute_gold: gold,
    minute_exp: Math.floor(gold * 2 / 5),
    minute_map_reward: 10 * id + 4,
    minute_equip_reward: 10 * id + 5,
    minute_follower_exp_reward: n < 15 ? 0 : 10 * id + 7,
    need_access: n < 30 ? 0 : 1,
  };
}));
