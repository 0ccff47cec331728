import { st_tower_dungeon } from "../stages/st_tower_dungeon.ts";

type TowerRow = (typeof st_tower_dungeon)[number];

/** The floors of the abyss. */
export class StaticTowerDungeonProxy {
  private static data: typeof st_tower_dungeon;
  private static dataMap: Record<number, TowerRow>;
  private static maxTower: number;

  static loadData() {
    this.data = st_tower_dungeon;
    this.dataMap = Object.fromEntries(st_tower_dungeon.map(row => [row.config_id, row]));
    this.maxTower = st_tower_dungeon.length;
  }

  static getDataByConfigId(floor: number) {
    return this.dataMap[floor];
  }

  /** The row of floor i + 1. */
  static getDataById(i: number) {
    return this.data[i];
  }

  /** The top floor. */
  static getMaxTower() {
    return this.maxTower;
  }

  static getData() {
    return this.data;
  }
}
