import type { Keyed } from "../table.ts";

/** A monster. Times in milliseconds, distances in pixels, speeds in pixels per second. */
export interface MonsterRow {
  config_id: number;
  /** 1: listed in the handbook. */
  book_show: number;
  monster_name: string;
  desc: string;
  /** 1 ordinary, 2 boss. */
  type: number;
  /** Skeleton. */
  model: string;
  /** How it dies: 1 as all do, 1022 to 1026 in the explosion of that element. */
  dead: number;
  /** Box that is hit, the feet at the bottom centre. */
  model_size_w: number;
  model_size_h: number;
  /** Scale in the handbook and on the stage screen, in per cent. */
  model_view_percent: number;
  has_shadow: number;
  /** Before the wave's multipliers. */
  hp_base: number;
  attack_base: number;
  /** Wind-up of a blow, and the time from one blow to the next. */
  pre_attack: number;
  attack_rate: number;
  base_move: number;
  /** Distance from the wall at which it stops and strikes; 1 is melee. */
  attack_range: number;
  /** Speed of its projectile, 0 when the blow lands at once. */
  attack_speed: number;
  skill1: number;
  skill1_arg1: number;
  skill1_arg2: number;
  skill2: number;
  skill2_arg1: number;
  skill2_arg2: number;
  skill3: number;
  skill3_arg1: number;
  skill3_arg2: number;
  /** An attribute and what is added to it, in per mille. */
  property1: number;
  property1_num: number;
  property2: number;
  property2_num: number;
  property3: number;
  property3_num: number;
  fly?: boolean;
}

export const st_monster: Keyed<MonsterRow> = {};
