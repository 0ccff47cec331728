import { keyed, series } from "../table.ts";

/** A floor of the element tower. */
export interface ElementChapterRow {
  chapter_id: number;
  monster_group: number;
  reward: number;
  /** Buffs of every monster, 0 for none: dodge, toughness, speed. */
  monster_buff1: number;
  monster_buff2: number;
  monster_buff3: number;
  /** Resonance points for a victory. */
  element_point: number;
  /** Badges for a season that ends on this floor. */
  badge_num: number;
  /** The three buffs again, under the names that other modes' stages have. Set when a battle is prepared. */
  buff1?: number;
  buff2?: number;
  buff3?: number;
}

/** The five strengths of a buff, one for each hundred floors from its first on. */
const strength = (first: number, floors: number) => first + Math.min(Math.floor(floors / 100), 4);

export const st_element_chapter = keyed("chapter_id", series<ElementChapterRow>(1, 2000, floor => ({
  chapter_id: floor,
  monster_group: 7000 + floor,
  reward: 44000 + Math.min(Math.ceil(floor / 10), 54),
  monster_buff1: strength(4001, floor),
  monster_buff2: floor < 50 ? 0 : strength(4006, floor - 50),
  monster_buff3: floor <= 150 ? 0 : strength(4011, floor - 100),
  element_point: 497 + 3 * floor,
  badge_num: 1 + Math.floor(floor / 100),
})));
