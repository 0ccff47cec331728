import { series } from "../table.ts";

/** Price of the step from `level` to the next one. As many rows as a hero has levels. */
export interface HeroLevelRow {
  level: number;
  next_level_gold: number;
  /** Hero experience potions. */
  next_level_item: number;
}

const gold = (level: number) => level < 10 || level >= 50 ? 1000 * level : 5000 * Math.floor(level / 5);

export const st_hero_level = series<HeroLevelRow>(1, 200, level =>
  ({ level, next_level_gold: gold(level), next_level_item: 20 * level }));
