/*
 * Gives out league rows singly by id or as the whole shared table, after loadData has set it.
 */
import { st_dragon_champion } from "../seasonal/st_dragon_champion.ts";

/** The leagues of the dragon raid. */
export class StaticDragonChampionProxy {
  private static data: typeof st_dragon_champion;

  static loadData() {
    this.data = st_dragon_champion;
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getData() {
    return this.data;
  }
}
