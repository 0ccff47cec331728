import { st_hero_level_effect } from "../heroes/st_hero_level_effect.ts";
import { type Groups, group, place } from "./group.ts";

/** What heroes gain at set levels. */
export class StaticHeroLevelEffectProxy {
  private static data: typeof st_hero_level_effect;
  private static heroIds: Groups<number>;

  static loadData() {
    this.data = st_hero_level_effect;
    this.heroIds = group(st_hero_level_effect, row => row.hero_id, place);
  }

  /** The places of a hero's rows, lowest level first. */
  static getHeroEIdsByHeroId(hero: number) {
    return this.heroIds[hero];
  }

  static getEffectyById(i: number) {
    return this.data[i];
  }
}
