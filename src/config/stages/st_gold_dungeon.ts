import { keyed } from "../table.ts";

/** A level of the gold mine. */
export interface GoldDungeonRow {
  config_id: number;
  name: string;
  monster_group: number;
  /** Gold for a small monster, and how many of them a patrol counts. */
  gold_small: number;
  gold_small_num: number;
  gold_boss: number;
  /** Main stage that must be cleared first. */
  need_main_chapter: number;
  need_access: number;
}

const STAGES = [1007, 1008, 1009, 1012, 1015, 1020, 1025, 1030, 1035, 1040, 1050, 1060, 1070, 1080];

export const st_gold_dungeon = keyed("config_id", STAGES.map((need_main_chapter, i): GoldDungeonRow => {
  const level = i + 1;
  const gold_small = 400 + 80 * i;
  return {
    config_id: level,
    name: `难度${level}`,
    monster_group: 3000 + level,
    gold_small,
    gold_small_num: 50,
    gold_boss: 75 * gold_small,
    need_main_chapter,
    need_access: level < 5 ? 0 : 1,
  };
}));
