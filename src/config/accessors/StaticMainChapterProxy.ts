/*
 * Keeps the main stages both as a table for lookups by id and as an array for walking through
 * them.
 */
import { type MainChapterRow, st_main_chapter } from "../stages/st_main_chapter.ts";

/** The main stages. */
export class StaticMainChapterProxy {
  private static data: typeof st_main_chapter;
  private static dataArr: MainChapterRow[];

  static loadData() {
    this.data = st_main_chapter;
    // Object.values visits integer keys in ascending order, so the lowest id comes first however
    // the table is written.
    this.dataArr = Object.values(st_main_chapter);
  }

  static getStagesById(id: number) {
    return this.data[id];
  }

  /** Every stage, the first one first. */
  static getAllStages() {
    return this.dataArr;
  }
}
