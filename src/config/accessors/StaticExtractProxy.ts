/*
 * Gives out one draw pool by id or the whole shared table; loadData must run first.
 */
import { st_extract } from "../shop/st_extract.ts";

/** The pools of the equipment draws. */
export class StaticExtractProxy {
  private static data: typeof st_extract;

  static loadData() {
    this.data = st_extract;
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getData() {
    return this.data;
  }
}
