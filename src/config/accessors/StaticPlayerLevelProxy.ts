/*
 * Turns the list of level rows into a map keyed by level, so lookups do not depend on a row's
 * place.
 */
import { type PlayerLevelRow, st_player_level } from "../general/st_player_level.ts";

/** The levels of the player's account. */
export class StaticPlayerLevelProxy {
  private static lvMap: Record<number, PlayerLevelRow>;

  static loadData() {
    this.lvMap = Object.fromEntries(st_player_level.map(row => [row.level, row]));
  }

  static getPlayerLevelByLv(level: number) {
    return this.lvMap[level];
  }
}
