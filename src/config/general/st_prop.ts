import type { Keyed } from "../table.ts";

export interface PropRow {
  config_id: number;
  name: string;
  /** Picture of that number. */
  icon: number;
  desc: string;
  /** 1 to 7: frame and colour. */
  quality: number;
  /** 1 patrol coin, 2 random box, 3 upgrade stone, 4 skill book or potion, 7 random box opened in the bag, 8 choice box, 0 none of these. */
  func: number;
  /** Depends on `func`: pool, part of equipment, skill, energy, or choice set. */
  arg1: number;
  arg2: number;
  /** Worth of one piece in diamonds. */
  price: number;
}

export const st_prop: Keyed<PropRow> = {};
