/*
 * Looks up a dragon's row by its id, once loadData has set the table.
 */
import { st_dragon_battle } from "../seasonal/st_dragon_battle.ts";

/** The dragons of the raid. */
export class StaticDragonBattleProxy {
  private static data: typeof st_dragon_battle;

  static loadData() {
    this.data = st_dragon_battle;
  }

  static getDataById(id: number) {
    return this.data[id];
  }
}
