/*
 * Builds one price row for each follower level from 1 to 200, with gold and potions each coming
 * from a banded formula, and keys the rows by level.
 */
import { keyed, series } from "../table.ts";

/** Price of a follower's step from `level` to the next one. */
export interface FollowerLevelRow {
  level: number;
  next_level_gold: number;
  /** Follower experience potions. */
  next_level_item: number;
}

/**
 * The first matching band wins, so the limits must stay in rising order. Rounding down holds a
 * price for five levels: 15 to 19 all cost 7500.
 */
const gold = (level: number) =>
  level <=  10 ? 500 * level :
  level <=  49 ? 2500 * Math.floor(level / 5) :
  level <=  75 ? 25000 + 1000 * (level - 50) :
  level <= 100 ? 50000 + 2500 * (level - 75) :
  level <= 107 ? 134400 + 5600 * (level - 101) :
  level <= 111 ? 176000 + 8000 * (level - 108) :
  224000 + 24000 * (level - 112);

/**
 * From level 101 on, gold is exactly eight times this: 16800 potions go with 134400 gold.
 */
const potions = (level: number) =>
  level <=  25 ? 40 * level :
  level <=  50 ? 1000 + 50 * (level - 25) :
  level <=  77 ? 2250 + 100 * (level - 50) :
  level <= 100 ? 4950 + 150 * (level - 77) :
  level <= 107 ? 16800 + 700 * (level - 101) :
  level <= 111 ? 22000 + 1000 * (level - 108) :
  28000 + 3000 * (level - 112);

export const st_follower_level = keyed("level", series<FollowerLevelRow>(1, 200, level =>
  ({ level, next_level_gold: gold(level), next_level_item: potions(level) })));
