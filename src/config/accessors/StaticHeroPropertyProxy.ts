import { st_hero_property } from "../battle/st_hero_property.ts";

/** The attributes of a hero: names, units and bounds. */
export class StaticHeroPropertyProxy {
  private static data: typeof st_hero_property;

  static loadData() {
    this.data = st_hero_property;
  }

  static getPropertyById(id: number) {
    return this.data[id];
  }
}
