import { st_follower_level } from "../followers/st_follower_level.ts";

/** What each follower level costs. */
export class StaticFollowerLevelProxy {
  private static data: typeof st_follower_level;

  static loadData() {
    this.data = st_follower_level;
  }

  /** What the step from a level to the next costs. */
  static getDataById(level: number) {
    return this.data[level];
  }
}
