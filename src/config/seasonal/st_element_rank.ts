import { grid, keyed } from "../table.ts";

/** Places of the season's ranking that share a reward. */
export interface ElementRankRow {
  config_id: number;
  start_rank: number;
  /** 99999 for all places from `start_rank` on. */
  end_rank: number;
  reward: number;
}

export const st_element_rank = keyed("config_id", grid<ElementRankRow>()(
  ["config_id", "start_rank", "end_rank", "reward"], [
  [1,   1,     1, 45001],
  [2,   2,     3, 45002],
  [3,   4,    10, 45003],
  [4,  11,    20, 45004],
  [5,  21,    50, 45005],
  [6,  51,   100, 45006],
  [7, 101, 99999, 45007],
]));
