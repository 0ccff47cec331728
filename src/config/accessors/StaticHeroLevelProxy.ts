import { st_hero_level } from "../heroes/st_hero_level.ts";

/** What each hero level costs; as many rows as a hero has levels. */
export class StaticHeroLevelProxy {
  private static data: typeof st_hero_level;

  static loadData() {
    this.data = st_hero_level;
  }

  /** What the step from level i + 1 costs. */
  static getDataById(i: number) {
    return this.data[i];
  }

  static getData() {
    return this.data;
  }
}
