/*
 * Gives out the mine's levels singly or as a whole table, after loadData has set it.
 */
import { st_diamond_dungeon } from "../stages/st_diamond_dungeon.ts";

/** The levels of the diamond mine. */
export class StaticDiamondDungeonProxy {
  private static data: typeof st_diamond_dungeon;
  private static maxStages: number;

  static loadData() {
    this.data = st_diamond_dungeon;
    // A count of rows, which equals the highest id only while ids run from 1 without gaps.
    this.maxStages = Object.keys(st_diamond_dungeon).length;
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getStageCount() {
    return this.maxStages;
  }

  static getData() {
    return this.data;
  }
}
