import { keyed, series } from "../table.ts";

/** A mercenary who fights beside the hero. */
export interface FollowerRow {
  config_id: number;
  /** 1 archer, 2 wizard: one of each can be in use. */
  type: number;
  /** Picture and card group; the same for all qualities of one skill. */
  icon_id: number;
  /** 2 to 6: frame and colour. */
  quality: number;
  /** Shards that a duplicate turns into. */
  chip: number;
  /** Slots for passives, and the dust that one refining costs. */
  passive_max_num: number;
  passive_dust: number;
  name: string;
  desc: string;
  skill: number;
  hp_basic: number;
  atk_basic: number;
  hp_per_level: number;
  atk_per_level: number;
  /** Highest level without stars, and what every star adds to it. */
  max_level: number;
  level_per_star: number;
  /** Attribute of the hero that scales the follower's damage, and its per mille. */
  prop_type: number;
  prop_basic: number;
  /** Shards of one star: up to the fifth, and from the sixth on. */
  upgrade_self1: number;
  upgrade_self2: number;
  /** What one surplus shard sells for. */
  sell_chip_exp: number;
  sell_chip_dust: number;
}

const ELEMENTS = ["神圣", "奥术", "火焰", "冰霜", "闪电"];

const qualities = [
  { quality: 2, prefix: "见习", hp_basic:  250, atk_basic:  50, hp_per_level:  50, atk_per_level: 10, max_level:  20, level_per_star:  5, prop_basic:  200, passive_max_num: 0, passive_dust:   0, sell_chip_exp:   10, sell_chip_dust:   1 },
  { quality: 3, prefix: "",     hp_basic:  375, atk_basic:  75, hp_per_level:  75, atk_per_level: 15, max_level:  30, level_per_star:  6, prop_basic:  400, passive_max_num: 0, passive_dust:   0, sell_chip_exp:   50, sell_chip_dust:   2 },
  { quality: 4, prefix: "精英", hp_basic:  500, atk_basic: 100, hp_per_level: 100, atk_per_level: 20, max_level:  50, level_per_star:  7, prop_basic:  650, passive_max_num: 3, passive_dust: 100, sell_chip_exp:  200, sell_chip_dust:  10 },
  { quality: 5, prefix: "皇家", hp_basic:  750, atk_basic: 150, hp_per_level: 150, atk_per_level: 30, max_level:  70, level_per_star:  8, prop_basic:  900, passive_max_num: 4, passive_dust: 200, sell_chip_exp: 1000, sell_chip_dust:  50 },
  { quality: 6, prefix: "宗师", hp_basic: 1250, atk_basic: 250, hp_per_level: 250, atk_per_level: 40, max_level: 100, level_per_star: 10, prop_basic: 1200, passive_max_num: 5, passive_dust: 500, sell_chip_exp: 5000, sell_chip_dust: 300 },
];

export const st_follower = keyed("config_id", qualities.flatMap(({ prefix, ...numbers }) =>
  series<FollowerRow>(1, 10, kind => {
    const archer = kind <= 5;
    const element = ELEMENTS[(kind - 1) % 5];
    return {
      config_id: 7000 + 10 * (numbers.quality - 2) + kind,
      ...numbers,
      type: archer ? 1 : 2,
      icon_id: 7000 + kind,
      skill: 7000 + kind,
      name: `${prefix}${element}${archer ? "射手" : "巫师"}`,
      desc: `使用${element}${archer ? "箭" : "轰击"}攻击敌人，在战斗中根据英雄学习的法术数量提升自己的技能威力`,
      prop_type: archer ? 116 : 117,
      chip: 10,
      upgrade_self1: 10,
      upgrade_self2: 20,
    };
  })));
