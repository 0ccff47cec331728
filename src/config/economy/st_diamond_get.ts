import { grid } from "../table.ts";

/** One tier of the diamond treasure: it fills with every battle won and every quick patrol, and is bought out for tickets. */
export interface DiamondGetRow {
  config_id: number;
  /** Tickets. */
  price: number;
  /** Diamonds the tier starts with. */
  diamond_min: number;
  diamond_per_battle: number;
  /** The treasure counts as full here. */
  diamond_max: number;
}

export const st_diamond_get = grid<DiamondGetRow>()(
  ["config_id", "price", "diamond_min", "diamond_per_battle", "diamond_max"], [
  [1,   50,  100, 50,  1000],
  [2,  300,  600, 50,  4800],
  [3,  300,  600, 50,  4800],
  [4,  600, 1200, 50,  9600],
  [5,  600, 1200, 50,  9600],
  [6, 1200, 2400, 50, 19200],
  [7, 1200, 2400, 50, 19200],
  [8, 2000, 4000, 50, 24000],
]);
