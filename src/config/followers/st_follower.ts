import { grid, keyed, series } from "../table.ts";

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

const qualities = grid<FollowerRow & { prefix: string }>()(
  ["quality", "prefix", "hp_basic", "hp_per_level", "atk_basic", "atk_per_level", "max_level", "level_per_star", "prop_basic",
   "passive_max_num", "passive_dust", "sell_chip_exp", "sell_chip_dust"], [
  [2, "见习",  250,  50,  50, 10,  20,  5,  200, 0,   0,   10,   1],
  [3, "",      375,  75,  75, 15,  30,  6,  400, 0,   0,   50,   2],
  [4, "精英",  500, 100, 100, 20,  50,  7,  650, 3, 100,  200,  10],
  [5, "皇家",  750, 150, 150, 30,  70,  8,  900, 4, 200, 1000,  50],
  [6, "宗师", 1250, 250, 250, 40, 100, 10, 1200, 5, 500, 5000, 300],
]);

export const st_follower = keyed("config_id", qualities.flatMap(({ prefix, ...numbers }) =>
  series(1, 10, (kind): FollowerRow => {
    const archer = kind <= 5;
    const element = ELEMENTS[(kind - 1) % 5];
    return Object.assign({ config_id: 7000 + 10 * (numbers.quality - 2) + kind }, numbers, {
      type: archer ? 1 : 2,
      icon_id: 7000 + kind,
      skill: 7000 + kind,
      name: `${prefix}${element}${archer ? "射手" : "巫师"}`,
      desc: `使用${element}${archer ? "箭" : "轰击"}攻击敌人，在战斗中根据英雄学习的法术数量提升自己的技能威力`,
      prop_type: archer ? 116 : 117,
      chip: 10,
      upgrade_self1: 10,
      upgrade_self2: 20,
    });
  })));
