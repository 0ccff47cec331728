/*
 * Looks up a recruit pool row by its level; loadData has to run before the first lookup.
 */
import { st_follower_extract } from "../followers/st_follower_extract.ts";

/** The levels of the recruit pool. */
export class StaticFollwerExtractProxy {
  private static data: typeof st_follower_extract;

  static loadData() {
    this.data = st_follower_extract;
  }

  static getDataById(level: number) {
    return this.data[level];
  }
}
