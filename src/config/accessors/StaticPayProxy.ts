/*
 * Gives out one tier by id or the whole shared table, after loadData has run.
 */
import { st_pay } from "../shop/st_pay.ts";

/** The recharge tiers. */
export class StaticPayProxy {
  private static data: typeof st_pay;

  static loadData() {
    this.data = st_pay;
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getData() {
    return this.data;
  }
}
