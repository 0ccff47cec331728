import { grid } from "../table.ts";

/** Places of the weekly ranking that share a reward. */
export interface InfinityBattleRankRow {
  config_id: number;
  start_rank: number;
  /** 99999 for all places from `start_rank` on. */
  end_rank: number;
  reward: number;
}

export const st_infinity_battle_rank = grid<InfinityBattleRankRow>()(
  ["config_id", "start_rank", "end_rank", "reward"], [
  [1,   1,     1, 43001],
  [2,   2,     3, 43002],
  [3,   4,    10, 43003],
  [4,  11,    20, 43004],
  [5,  21,    50, 43005],
  [6,  51,   100, 43006],
  [7, 101, 99999, 43007],
]);
