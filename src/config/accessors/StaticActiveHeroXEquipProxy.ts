import { st_active_heroXequip } from "../events/st_active_heroXequip.ts";
import { type Groups, group, id } from "./group.ts";

const DRAW = 4;

/** The missions, gifts and draws of the hero and equipment event. */
export class StaticActiveHeroXEquipProxy {
  private static data: typeof st_active_heroXequip;
  private static season: Groups<number>;
  private static poolId: Record<number, number>;

  static loadData() {
    const rows = Object.values(st_active_heroXequip);
    this.data = st_active_heroXequip;
    this.season = group(rows, row => row.season_id, id);
    this.poolId = Object.fromEntries(rows.filter(row => row.type === DRAW).map(row => [row.season_id, row.arg]));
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

  /** The draw of a season. */
  static getPoolIdx(season: number) {
    return this.poolId[season];
  }
}
