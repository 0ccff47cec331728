/*
 * Prices each pet level from 1 to 200 in gold and experience by banded formulas and keys the rows
 * by level; no max_level in st_pet goes beyond 200.
 */
import { keyed, series } from "../table.ts";

/** Price of a pet's step from `level` to the next one. */
export interface PetLevelRow {
  level: number;
  next_level_gold: number;
  /** Pet experience. */
  next_level_item: number;
}

/**
 * Each band counts from its own first level: 88 costs 448000 and 89 costs 454000.
 */
const gold = (level: number) =>
  level <=  87 ? 10000 + 5000 * (level - 1) :
  level <=  95 ? 448000 + 6000 * (level - 88) :
  level <= 106 ? 500000 + 10000 * (level - 96) :
  level <= 116 ? 620000 + 20000 * (level - 107) :
  840000 + 40000 * (level - 117);

/**
 * From level 88 on, gold is exactly twenty times this, 448000 against 22400, so changing one
 * formula alone breaks that ratio.
 */
const experience = (level: number) =>
  level <=  11 ? 80 * level :
  level === 12 ? 900 :
  level <=  15 ? 1000 + 100 * (level - 13) :
  level <=  22 ? 1400 + 200 * (level - 16) :
  level <=  95 ? 2900 + 300 * (level - 23) :
  level <= 106 ? 25000 + 500 * (level - 96) :
  level <= 116 ? 31000 + 1000 * (level - 107) :
  42000 + 2000 * (level - 117);

export const st_pet_level = keyed("level", series<PetLevelRow>(1, 200, level =>
  ({ level, next_level_gold: gold(level), next_level_item: experience(level) })));
