import { st_monster_group } from "../battle/st_monster_group.ts";
import { type Groups, group, id, whole } from "./group.ts";

/** The waves of every battle. */
export class StaticMonsterGroupProxy {
  private static data: typeof st_monster_group;
  private static groupMap: Groups<(typeof st_monster_group)[number]>;

  static loadData() {
    this.data = st_monster_group;
    this.groupMap = group(st_monster_group, id, whole);
  }

  /** The rounds of a group, in their order. */
  static getMonsterGroupByConfigId(id: number) {
    return this.groupMap[id];
  }

  static getMonsterGroupByIndex(i: number) {
    return this.data[i];
  }
}
