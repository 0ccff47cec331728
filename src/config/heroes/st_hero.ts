import { grid, keyed } from "../table.ts";

/** The stars that a hero can be raised to; every hero starts with one. */
export type HeroStar = 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10;

export interface HeroRow extends Record<`star${HeroStar}` | `skill_card${HeroStar}`, number> {
  /** Also the id of the hero's own skill. */
  config_id: number;
  name: string;
  model: number;
  desc: string;
  /** 4 to 6: frame and colour. */
  quality: number;
  /** Attack at level 1, and for every level above it. */
  start_atk: number;
  level_up_atk: number;
  start_hp: number;
  level_up_hp: number;
  /** Shards that unlock the hero. `star2` to `star10` are the shards of the later stars. */
  unlock_piece: number;
  /** Attack for each shard held once all ten stars are reached, and the most shards that count. */
  piece_to_attack: number;
  max_piece: number;
  lean_skill: number;
  /** Offset of the figure on the character screen. */
  position_x: number;
  position_y: number;
}

const heroes = grid<HeroRow>()(
  ["config_id", "name", "quality", "start_atk", "level_up_atk", "start_hp", "level_up_hp", "unlock_piece",
   "star2", "star3", "star4", "star5", "star6", "star7", "star8", "star9", "star10",
   "piece_to_attack", "max_piece", "position_x", "position_y", "desc"], [
  [6001, "魔法学徒", 4, 100, 5, 500, 10, 50,   50,  80, 120, 200, 200, 200, 200, 200, 200,   1,  500,   20,  120, "奥术魔法学徒，可以释放奥术能量击退靠近城墙的敌人"],
  [6002, "奥术先知", 5, 120, 6, 600, 12, 50,   50,  80, 120, 200, 200, 200, 200, 200, 200,   2,  500,  -50,   20, "奥术法师，可以释放奥术弹幕杀伤敌人"],
  [6003, "光辉圣女", 5, 120, 6, 600, 12, 50,   50,  80, 120, 200, 200, 200, 200, 200, 200,   2,  500,  -30,   80, "神圣法师，可以释放强大闪光杀伤直线上的敌人"],
  [6004, "奥丁",     6, 150, 7, 750, 15, 50,   50, 100, 150, 150, 200, 200, 200, 200, 200,   3, 1000, -180,  -70, "雷电系，可以释放大量雷电箭攻击近处的目标"],
  [6005, "菲尼克斯", 6, 150, 7, 750, 15, 50,   50, 100, 150, 150, 200, 200, 200, 200, 200,   3, 1000, -200, -180, "火焰系，可以释放凤凰冲击燃烧全场敌人"],
  [6006, "艾尔莎",   6, 150, 7, 750, 15, 50,   50, 100, 150, 150, 200, 200, 200, 200, 200,   3, 1000, -200, -210, "冰霜系，可以召唤冰霜冲击对小范围目标造成巨额伤害"],
  [6007, "莉莉丝",   6, 150, 7, 750, 15, 50,   50, 100, 150, 150, 200, 200, 200, 200, 200,   3, 1000, -155,  -85, "奥术系，可以召唤大量流星雨打击敌人"],
  [6008, "米迦勒",   6, 150, 7, 750, 15, 50,   50, 100, 150, 150, 200, 200, 200, 200, 200,   3, 1000, -600, -510, "神圣系，可以召唤三道神圣射线攻击血量最高的敌人。"],
]);

export const st_hero = keyed("config_id", heroes.map(hero => {
  const { config_id: id } = hero;
  const row = Object.assign(hero, { model: id, lean_skill: id }) as HeroRow;
  for (const star of [2, 3, 4, 5, 6, 7, 8, 9, 10] as const) row[`skill_card${star}`] = 100 * id + star - 1;
  return row;
}));
