import { st_element_badge } from "../seasonal/st_element_badge.ts";
import { st_element_chapter } from "../seasonal/st_element_chapter.ts";
import { st_element_effect } from "../seasonal/st_element_effect.ts";
import { st_element_rank } from "../seasonal/st_element_rank.ts";

const PASSIVE = 2;

/** The element tower: floors, resonance levels, badges and rank rewards. */
export class StaticElementProxy {
  private static badges: typeof st_element_badge;
  private static chapters: typeof st_element_chapter;
  private static effects: typeof st_element_effect;
  private static ranks: typeof st_element_rank;
  private static _chapterLen: number;
  private static specialEff: number[];
  /** The highest resonance level. */
  static maxLv: number;

  static loadData() {
    this.badges = st_element_badge;
    this.chapters = st_element_chapter;
    this.effects = st_element_effect;
    this.ranks = st_element_rank;
    this._chapterLen = Object.keys(st_element_chapter).length;
    const levels = Object.values(st_element_effect);
    this.specialEff = levels.filter(row => row.effect === PASSIVE).map(row => row.config_id);
    this.maxLv = levels.length;
  }

  /** What a number of badges gives: the best amount of each of the four kinds reached. */
  static getBadge(count: number) {
    const best: Partial<Record<number, number>> = {};
    for (const { badge_num, type, arg } of Object.values(this.badges)) {
      if (badge_num <= count && type >= 1 && type <= 4) best[type] = Math.max(best[type] ?? 0, arg);
    }
    return best;
  }

  static getAllBadge() {
    return this.badges;
  }

  /** The row of a floor. The element battle writes the floor's buffs into it under the names that other stages use. */
  static getChapter(id: number) {
    return this.chapters[id];
  }

  static get chapterLen() {
    return this._chapterLen;
  }

  static getEff(level: number) {
    return this.effects[level];
  }

  /** The next resonance level that brings a passive, the last one when none follows. */
  static nextSpecialEffId(level: number) {
    return this.specialEff.find(id => id > level) ?? this.specialEff[this.specialEff.length - 1];
  }

  static getRank(id: number) {
    return this.ranks[id];
  }

  static getRankData() {
    return this.ranks;
  }
}
