import { keyed } from "../table.ts";

/** What a number of badges gives for good. Of one type only the highest holds. */
export interface ElementBadgeRow {
  badge_num: number;
  /** 1 resonance points in per cent, 2 levels of resonance at the start of a season, 3 energy of a free refill, 4 of a bought one. */
  type: number;
  /** What the milestone adds. */
  arg: number;
  desc: string;
}

const describe = (type: number, arg: number) =>
  type === 1 ? `挑战或者巡逻元素之塔获得的共鸣点数提升至${100 + arg}%` :
  type === 2 ? `赛季开始时获得${arg + 1}级共鸣等级` :
  type === 3 ? `每次免费获得元素之力提升至${5 + arg}点` :
  `每次购买获得元素之力提升至${100 + arg}点`;

const milestones: [badges: number, type: number, arg: number][] = [
  [ 1, 1,   50],
  [ 2, 2,    9],
  [ 3, 1,   80],
  [ 5, 3,    2],
  [ 7, 1,  120],
  [ 9, 4,   15],
  [11, 1,  200],
  [13, 2,   29],
  [15, 1,  280],
  [20, 3,    5],
  [25, 1,  380],
  [30, 4,   30],
  [35, 1,  500],
  [40, 2,   49],
  [45, 1,  600],
  [50, 3,   10],
  [55, 1,  700],
  [60, 4,   50],
  [65, 1,  850],
  [70, 1, 1000],
  [75, 1, 1100],
  [80, 1, 1200],
  [85, 1, 1300],
];
for (let badges = 90; badges <= 300; badges += 5) milestones.push([badges, 1, 40 * badges - 2100]);

export const st_element_badge = keyed("badge_num", milestones.map(([badge_num, type, arg]): ElementBadgeRow =>
  ({ badge_num, type, arg, desc: describe(type, arg) })));
