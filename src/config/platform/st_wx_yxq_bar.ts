import { grid, keyed } from "../table.ts";

/** Reward for a number of daily tasks done in the game club. */
export interface WxYxqBarRow {
  config_id: number;
  need_times: number;
  reward_id: number;
}

export const st_wx_yxq_bar = keyed("config_id", grid<WxYxqBarRow>()(["config_id", "need_times", "reward_id"], [
  [1,  6, 211],
  [2, 10, 212],
  [3, 16, 213],
  [4, 28, 214],
  [5, 40, 215],
]));
