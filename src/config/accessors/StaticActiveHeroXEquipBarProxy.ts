import { st_active_heroXequip_bar } from "../events/st_active_heroXequip_bar.ts";
import { type Groups, group, id } from "./group.ts";

/** The score bars of the hero and equipment event. */
export class StaticActiveHeroXEquipBarProxy {
  private static data: typeof st_active_heroXequip_bar;
  private static season: Groups<number>;

  static loadData() {
    this.data = st_active_heroXequip_bar;
    this.season = group(Object.values(st_active_heroXequip_bar), row => row.season_id, id);
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getData() {
    return this.data;
  }

  static getSeasonData(season: number) {
    return this.season[season];
  }
}
