import { keyed } from "../table.ts";

/** How strong the dragon of a raid is, by the main stage that its players had cleared. */
export interface DragonBattleRow {
  config_id: number;
  main_chapter: number;
  /** Every segment has a percentage of these hit points. */
  hp_base: number;
}

const HP_BASE = [
  4000, 6000, 8000, 12000, 15222, 21386, 30046, 42214, 56188, 74786,
  99540, 132488, 176342, 234710, 306720, 386378, 486726, 613136, 772374, 972968,
  1225660, 1543980, 1944970, 2450102, 3086424, 3888006, 4897768, 6169778, 7772142, 9790662,
  12333414, 15536550, 19571578, 24654554, 31057636, 39123678, 49284566, 62084360, 78208414, 98520078,
  124106924, 156338982, 196942092, 248090318, 312522350, 393688154, 495933692, 624733624, 786984444, 991373748,
  1248845406, 1573185544, 1981760710, 2496447746, 3144805184, 3961548828, 4990410598,
];

const stage = (id: number) => [1001, 1023, 1025][id - 1] ?? 1028 + 3 * (id - 4);

/** From the last value on all dragons are equally strong. */
export const st_dragon_battle = keyed("config_id", Array.from({ length: 94 }, (_, i): DragonBattleRow =>
  ({ config_id: i + 1, main_chapter: stage(i + 1), hp_base: HP_BASE[Math.min(i, HP_BASE.length - 1)] })));
