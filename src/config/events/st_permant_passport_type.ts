import { grid, keyed } from "../table.ts";

/** A period of one of the five funds. The next one opens when it is bought and claimed to the end. */
export interface PermantPassportTypeRow {
  passport_id: number;
  /** 1 stages, 2 player level, 3 abyss, 4 dragon raids, 5 element tower. */
  type: number;
  /** Tickets for the paid track. */
  price: number;
  /** Feature that opens the first period, 0 for the others. */
  pre_unlock: number;
  pre_passport: number;
  /** Worth of the paid track in per cent of its price. */
  multi: number;
  desc: string;
}

const DESC = [
  "通关指定关卡后可领取",
  "玩家达到指定等级后可领取",
  "深渊探险达到指定层数后可领取",
  "领取巨龙挑战奖励指定次数后可领取",
  "元素之塔达到指定层级后可领取",
];

const periods = grid<PermantPassportTypeRow>()(
  ["passport_id", "type", "price", "pre_unlock", "pre_passport", "multi"], [
  [ 1, 1,  300, 21,  0, 3000],
  [ 2, 1,  800,  0,  1, 3600],
  [ 3, 1, 1000,  0,  2, 3600],
  [ 4, 1, 1600,  0,  3, 3600],
  [ 5, 1, 1600,  0,  4, 3600],
  [ 6, 1, 1600,  0,  5, 3600],
  [ 7, 1, 1600,  0,  6, 3600],
  [ 8, 1, 1600,  0,  7, 3600],
  [11, 2,  600, 22,  0, 3000],
  [12, 2, 1200,  0, 11, 3600],
  [21, 3,  800, 23,  0, 2500],
  [22, 3, 1000,  0, 21, 3000],
  [23, 3, 1200,  0, 22, 3200],
  [31, 4, 1280, 24,  0, 5000],
  [41, 5,  600, 41,  0, 3000],
  [42, 5, 1200,  0, 41, 3000],
  [43, 5, 2400,  0, 42, 3000],
  [44, 5, 3600,  0, 43, 3000],
  [45, 5, 3600,  0, 44, 3000],
  [46, 5, 3600,  0, 45, 3000],
  [47, 5, 3600,  0, 46, 3000],
  [48, 5, 3600,  0, 47, 3000],
]);

export const st_permant_passport_type = keyed("passport_id", periods.map(period =>
  Object.assign(period, { desc: DESC[period.type - 1] })));
