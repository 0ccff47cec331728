/*
 * Looks up heroes by id in the table that loadData sets.
 */
import { st_hero } from "../heroes/st_hero.ts";

/** The heroes. */
export class StaticHeroProxy {
  private static data: typeof st_hero;

  static loadData() {
    this.data = st_hero;
  }

  static getHeroById(id: number) {
    return this.data[id];
  }

  /**
   * Throws for an unknown id, where getHeroById gives undefined.
   */
  static getQualityById(id: number) {
    return this.data[id].quality;
  }

  static getAllHero() {
    return this.data;
  }
}
