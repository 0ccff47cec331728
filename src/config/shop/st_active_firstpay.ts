import { grid, keyed } from "../table.ts";

/** A starter gift: bought once, claimed over three days. */
export interface ActiveFirstpayRow {
  config_id: number;
  name: string;
  /** Tickets. */
  price: number;
  /** Rewards of the three claims. The bundle gives those of all three gifts. */
  day1: number;
  day2: number;
  day3: number;
}

export const st_active_firstpay = keyed("config_id", grid<ActiveFirstpayRow>()(
  ["config_id", "name", "price", "day1", "day2", "day3"], [
  [1, "6元首充",   60, 100006, 100007, 100008],
  [2, "30元首充", 300, 100009, 100010, 100011],
  [3, "68元首充", 680, 100012, 100013, 100014],
  [4, "联合首充", 888,      0,      0,      0],
]));
