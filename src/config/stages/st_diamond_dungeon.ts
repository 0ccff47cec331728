import { keyed, series } from "../table.ts";

/** A level of the diamond mine. */
export interface DiamondDungeonRow {
  config_id: number;
  name: string;
  monster_group: number;
  /** Diamonds for the first clear, and for a patrol afterwards. */
  first_diamond: number;
  normal_diamond: number;
  need_access: number;
}

const patrol = (level: number) =>
  level <= 34 ? 300 + 20 * (level - 1) : level === 35 ? 1000 : 1040 + 40 * (level - 36);

const firstClear = (level: number) =>
  level <= 34 ? 450 + 30 * (level - 1) : level === 35 ? 1500 : 3 * patrol(level);

export const st_diamond_dungeon = keyed("config_id", series<DiamondDungeonRow>(1, 50, level => ({
  config_id: level,
  name: `难度${level}`,
  monster_group: 5000 + level,
  first_diamond: firstClear(level),
  normal_diamond: patrol(level),
  need_access: level < 5 ? 0 : 1,
})));
