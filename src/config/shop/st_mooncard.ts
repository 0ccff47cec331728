import { grid, keyed } from "../table.ts";

/** A month card: 1 junior, 2 senior, 3 for good. */
export interface MooncardRow {
  config_id: number;
  /** Tickets. */
  price: number;
  /** Template of the mail that brings the daily diamonds. */
  mail_id: number;
  /** Diamonds at the purchase and every day: in the first period, and from the first renewal on. */
  first_buy_diamond: number;
  first_buy_diamond_daily: number;
  second_buy_diamond: number;
  second_buy_diamond_daily: number;
}

export const st_mooncard = keyed("config_id", grid<MooncardRow>()(
  ["config_id", "price", "mail_id",
   "first_buy_diamond", "first_buy_diamond_daily", "second_buy_diamond", "second_buy_diamond_daily"], [
  [1,  300, 1,   300, 100,  450, 150],
  [2,  680, 2,   680, 200,  980, 300],
  [3, 1980, 3,  1980, 300,    0,   0],
]));
