/** A tuning value of the dragon cave, as a run starts with it. Cards change it during the run. */
export interface ActiveDragoncaveRow {
  config_id: number;
  init_val: number;
}

const VALUES = [
  100000, // 1 sleep of the dragon
  10,     // 2 gold of a dig
  1000,   // 3 noise of a dig
  0,      // 4 noise reduction, per cent
  0,      // 5 chance of a critical dig, per cent
  150,    // 6 gold of a critical dig, per cent
  0,      // 7 extra hits: one for every full 100, the rest is the chance of one more
  0,      // 8 to 10 gold bonuses, per cent, each a factor of its own
  0,
  0,
  100,    // 11 and 12 first mine: gold and noise, per cent
  100,
  200,    // 13 and 14 second mine
  150,
  400,    // 15 and 16 third mine
  200,
  1000,   // 17 and 18 without use
  3,
  5,      // 19 digs between two offers of cards
  20,     // 20 most offers in a run
  10,     // 21 offers that lead to a golden one
];

export const st_active_dragoncave = VALUES.map((init_val, i): ActiveDragoncaveRow => ({ config_id: i + 1, init_val }));
