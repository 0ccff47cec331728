/*
 * Gives out one card's row by id or the whole shared table; loadData must run first.
 */
import { st_mooncard } from "../shop/st_mooncard.ts";

/** The month cards. */
export class StaticMoonCardProxy {
  private static data: typeof st_mooncard;

  static loadData() {
    this.data = st_mooncard;
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getData() {
    return this.data;
  }
}
