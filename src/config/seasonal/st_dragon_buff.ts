import { keyed } from "../table.ts";

/** The buffs that the dragon wears for a season. The tier of a player says how many of them count. */
export interface DragonBuffRow {
  config_id: number;
  buff1: number;
  buff2: number;
  buff3: number;
}

const BODY = [3001, 3002, 3003, 3009, 3010];

/** The third buff is a strong one, and never the strong form of the set's other two. */
const STRONG = [
  3018, 3017, 3018, 3015, 3013, 3015, 3012, 3013, 3014, 3017,
  3016, 3012, 3015, 3020, 3019, 3017, 3011, 3014, 3016, 3011,
  3019, 3013, 3014, 3016, 3013, 3017, 3012, 3013, 3015, 3016,
  3017, 3016, 3011, 3014, 3015, 3016, 3018, 3013, 3016, 3017,
  3019, 3018, 3017, 3015, 3011, 3011, 3020, 3011, 3019, 3013,
  3020, 3020, 3019, 3014, 3014, 3015, 3018, 3019, 3014, 3015,
  3013, 3020, 3014, 3012, 3011, 3019, 3017, 3020, 3012, 3017,
  3012, 3016, 3013, 3015, 3016, 3020, 3016, 3012, 3016, 3014,
];

export const st_dragon_buff = keyed("config_id", STRONG.map((buff3, n): DragonBuffRow => ({
  config_id: n + 1,
  buff1: 3004 + n % 5,
  buff2: BODY[(n % 5 + Math.floor(n / 5) % 4) % 5],
  buff3,
})));
