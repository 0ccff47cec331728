import { grid, keyed } from "../table.ts";

/** A trait that refining can give to a follower. */
export interface FollowerPassiveRow {
  /** By this number followers keep what they have: a new trait takes the next free one. */
  config_id: number;
  /** Family: one attribute or one passive skill. */
  group_id: number;
  name: string;
  desc: string;
  /** 2 to 6: frame and colour. */
  quality: number;
  /** 1 raises an attribute of the hero, 2 gives the hero a passive skill. */
  type: number;
  /** The attribute, or the passive skill. */
  arg1: number;
  /** Per mille. */
  arg2: number;
  /** Chance among all rows when a slot is refined. */
  weight: number;
}

const QUALITIES = [
  { quality: 2, numeral: "I",   weight: 2500 },
  { quality: 3, numeral: "II",  weight: 1250 },
  { quality: 4, numeral: "III", weight:  300 },
  { quality: 5, numeral: "IV",  weight:  100 },
  { quality: 6, numeral: "V",   weight:   20 },
];

/** Attribute, its name, and the per mille of the five qualities. */
const attributes: readonly (readonly [attribute: number, stem: string, ...permille: number[]])[] = [
  [104, "暴击",           10, 15, 20,  40,  80],
  [105, "暴击伤害",       20, 30, 40,  80, 160],
  [106, "命中",           10, 15, 20,  40,  80],
  [107, "最终神圣伤害",   20, 30, 40,  80, 160],
  [108, "最终奥术伤害",   20, 30, 40,  80, 160],
  [109, "最终火系伤害",   20, 30, 40,  80, 160],
  [110, "最终冰系伤害",   20, 30, 40,  80, 160],
  [111, "最终雷系伤害",   20, 30, 40,  80, 160],
  [114, "对一般魔物伤害", 10, 15, 20,  40,  80],
  [115, "对首领伤害",     10, 15, 20,  40,  80],
  [118, "佣兵独立伤害",   20, 30, 50, 100, 200],
];

const skills = grid<FollowerPassiveRow>()(
  ["config_id", "group_id", "quality", "name", "type", "arg1", "arg2", "weight", "desc"], [
  [56, 12, 5, "嗜血",  2, 2001, 0, 25, "本场战斗中，每击败100个怪，暴击伤害提升2点，该效果最多触发10次（相同效果不可叠加）"],
  [57, 12, 6, "嗜血+", 2, 2002, 0,  5, "本场战斗中，每击败100个怪，暴击伤害提升4点，该效果最多触发10次（相同效果不可叠加）"],
  [58, 13, 5, "睿智",  2, 2003, 0, 25, "释放魔法后，有15%几率立刻减少当前魔法20%冷却（相同效果不可叠加）"],
  [59, 13, 6, "睿智+", 2, 2004, 0,  5, "释放魔法后，有15%几率立刻减少当前魔法40%冷却（相同效果不可叠加）"],
  [60, 14, 5, "暴怒",  2, 2005, 0, 25, "英雄每拥有一个魔法，基础攻击力提升1%，该效果最多触发5次（相同效果不可叠加）"],
  [61, 14, 6, "暴怒+", 2, 2006, 0,  5, "英雄每拥有一个魔法，基础攻击力提升2%，该效果最多触发5次（相同效果不可叠加）"],
  [62, 15, 5, "沉稳",  2, 2007, 0, 25, "怪物距离英雄400范围内，距离越近，受到的伤害越高，最高不超过25%（相同效果不可叠加）"],
  [63, 15, 6, "沉稳+", 2, 2008, 0,  5, "怪物距离英雄400范围内，距离越近，受到的伤害越高，最高不超过50%（相同效果不可叠加）"],
]);

export const st_follower_passive = keyed("config_id", [
  ...attributes.flatMap(([arg1, stem, ...permille], family) =>
    QUALITIES.map(({ quality, numeral, weight }, i): FollowerPassiveRow => ({
      config_id: 5 * family + quality - 1,
      group_id: family + 1,
      name: stem + numeral,
      desc: `${stem}+${permille[i] / 10}%`,
      quality,
      type: 1,
      arg1,
      arg2: permille[i],
      weight,
    }))),
  ...skills,
]);
