/*
 * Finds passport rows by id, and for each season keeps a list of ids, not rows, built by loadData.
 */
import { st_passport } from "../events/st_passport.ts";

/** The levels of the season passport. */
export class StaticPassportProxy {
  private static data: typeof st_passport;
  private static seasonData: Record<number, number[]>;

  static loadData() {
    this.data = st_passport;
    this.seasonData = {};
    for (const { config_id, season_id, row_id } of Object.values(st_passport)) {
      this.seasonData[season_id] ??= [];
      // Placed by row_id instead of pushed, so the table's order does not matter: row_id 3 lands
      // at index 2.
      this.seasonData[season_id][row_id - 1] = config_id;
    }
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getData() {
    return this.data;
  }

  /** A season's levels, level 1 first. */
  static getSeasonData(season: number) {
    return this.seasonData[season];
  }
}
