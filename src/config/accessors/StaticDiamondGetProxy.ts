import { st_diamond_get } from "../economy/st_diamond_get.ts";

/** The tiers of the diamond treasure. */
export class StaticDiamondGetProxy {
  private static data: typeof st_diamond_get;

  static loadData() {
    this.data = st_diamond_get;
  }

  /** The row of tier i + 1. */
  static getDataById(i: number) {
    return this.data[i];
  }

  static getData() {
    return this.data;
  }
}
