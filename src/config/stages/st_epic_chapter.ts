import { keyed, series } from "../table.ts";

/** One difficulty of an elite stage. */
export interface EpicChapterRow {
  config_id: number;
  name: string;
  /** Number of the elite stage, and its difficulty from 1 to 3. */
  row: number;
  col: number;
  require_main_chapter: number;
  monster_group: number;
  /** Buffs of every monster, 0 for none. */
  buff1: number;
  buff2: number;
  buff3: number;
  buff4: number;
  /** Buff of the bosses, 0 for none. */
  buff_boss: number;
  reward: number;
  need_access: number;
}

const DIFFICULTIES = ["普通", "困难", "炼狱"];

/** Swiftness, rebirth and toughness take turns; the hardest difficulty has the stronger form. */
const second = (row: number, col: number) => col === 1 ? 0 : [2005, 2008, 2011][row % 3] + col - 2;

/** Immunities take turns: freezing, numbness, stun, slowing. */
const third = (row: number, col: number) => col === 1 || (col === 2 && row < 5) ? 0 : 2013 + row % 4;

/** Magic shells, thicker with the rows. */
const fourth = (row: number, col: number) => col < 3 || row < 5 ? 0 : row < 10 ? 2017 : row < 20 ? 2018 : 2019;

export const st_epic_chapter = keyed("config_id", series(1, 80, row =>
  series<EpicChapterRow>(1, 3, col => {
    const config_id = 2000 + 3 * (row - 1) + col;
    const require_main_chapter = 1003 + 2 * row;
    return {
      config_id,
      name: `挑战${row}-${DIFFICULTIES[col - 1]}`,
      row,
      col,
      require_main_chapter,
      monster_group: [1003, 1005, 1007, 1010][row - 1] ?? require_main_chapter,
      buff1: 2000 + col,
      buff2: second(row, col),
      buff3: third(row, col),
      buff4: fourth(row, col),
      buff_boss: row > 30 ? 2020 : 0,
      reward: 18000 + config_id,
      need_access: config_id <= 2008 ? 0 : 1,
    };
  })).flat());
