import { type MonsterGroupRow, st_monster_group } from "../battle/st_monster_group.ts";

/** The waves of every battle. */
export class StaticMonsterGroupProxy {
  private static groupMap: typeof st_monster_group;
  private static data?: MonsterGroupRow[];

  static loadData() {
    this.groupMap = st_monster_group;
  }

  /** The rounds of a group, in their order. */
  static getMonsterGroupByConfigId(id: number) {
    return this.groupMap[id];
  }

  /** A round by its place among those of all groups. */
  static getMonsterGroupByIndex(i: number) {
    this.data ??= Object.values(this.groupMap).flat();
    return this.data[i];
  }
}
