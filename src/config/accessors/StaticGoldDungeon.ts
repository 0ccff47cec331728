/*
 * Gives out the gold mine's levels and the highest of them, worked out once by loadData.
 */
import { st_gold_dungeon } from "../stages/st_gold_dungeon.ts";

/** The levels of the gold mine. */
export class StaticGoldDungeon {
  private static data: typeof st_gold_dungeon;
  private static maxLv: number;

  static loadData() {
    this.data = st_gold_dungeon;
    // Takes the highest id, not the row count, so gaps do no harm; the 1 keeps an empty table from
    // giving -Infinity.
    this.maxLv = Math.max(1, ...Object.values(st_gold_dungeon).map(row => row.config_id));
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getMaxLv() {
    return this.maxLv;
  }

  static getData() {
    return this.data;
  }
}
