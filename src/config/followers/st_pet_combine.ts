import { grid, keyed } from "../table.ts";

/** Merging two pets of one colour into one of the next. */
export interface PetCombineRow {
  start_color: number;
  /** Chance of success, per mille. */
  upgrade_color_rate: number;
  /** Consolation for a failure. */
  fail_item: number;
  fail_item_num: number;
}

export const st_pet_combine = keyed("start_color", grid<PetCombineRow>()(
  ["start_color", "upgrade_color_rate", "fail_item", "fail_item_num"], [
  [1, 1000, 130, 1],
  [2, 1000, 130, 1],
  [3,  200, 130, 1],
  [4,   80, 131, 1],
  [5,   50, 132, 1],
  [6,   30, 133, 1],
]));
