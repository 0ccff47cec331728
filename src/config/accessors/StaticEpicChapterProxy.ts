import { st_epic_chapter } from "../stages/st_epic_chapter.ts";

/** The elite stages: rows of three difficulties. */
export class StaticEpicChapterProxy {
  private static data: typeof st_epic_chapter;
  private static groups: number[];
  private static groupIds: Record<number, number[]>;

  static loadData() {
    this.data = st_epic_chapter;
    this.groups = [];
    this.groupIds = {};
    for (const { config_id, row, col } of Object.values(st_epic_chapter)) {
      if (col === 1) this.groups.push(row);
      this.groupIds[row] ??= [];
      this.groupIds[row][col - 1] = config_id;
    }
    this.groups.sort((a, b) => a - b);
  }

  static getEpicById(id: number) {
    return this.data[id];
  }

  static getEpicStageById(id: number) {
    return this.data[id];
  }

  /** The numbers of the rows. */
  static getGroups() {
    return this.groups;
  }

  /** The three difficulties of a row, given by its number. */
  static getGroupIdsByIdx(row: number) {
    return this.groupIds[row];
  }
}
