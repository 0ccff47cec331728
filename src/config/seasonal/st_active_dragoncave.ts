import { grid } from "../table.ts";

/** A tuning value of the dragon cave, as a run starts with it. Cards change it during the run. */
export interface ActiveDragoncaveRow {
  config_id: number;
  init_val: number;
}

export const st_active_dragoncave = grid<ActiveDragoncaveRow>()(["config_id", "init_val"], [
  [ 1, 100000], // sleep of the dragon
  [ 2,     10], // gold of a dig
  [ 3,   1000], // noise of a dig
  [ 4,      0], // noise reduction, per cent
  [ 5,      0], // chance of a critical dig, per cent
  [ 6,    150], // gold of a critical dig, per cent
  [ 7,      0], // extra hits: one for every full 100, the rest is the chance of one more
  [ 8,      0], // gold bonuses, per cent, each a factor of its own
  [ 9,      0],
  [10,      0],
  [11,    100], // first mine: gold and noise, per cent
  [12,    100],
  [13,    200], // second mine
  [14,    150],
  [15,    400], // third mine
  [16,    200],
  [17,   1000], // without use
  [18,      3],
  [19,      5], // digs between two offers of cards
  [20,     20], // most offers in a run
  [21,     10], // offers that lead to a golden one
]);
