/*
 * Gives out one monster's row by id or the whole shared table, once loadData has run.
 */
import { st_monster } from "../battle/st_monster.ts";

/** The monsters and bosses. */
export class StaticMonsterProxy {
  private static data: typeof st_monster;

  static loadData() {
    this.data = st_monster;
  }

  static getMonsterById(id: number) {
    return this.data[id];
  }

  static getAll() {
    return this.data;
  }
}
