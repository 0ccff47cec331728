import { series } from "../table.ts";

/** Price of a piece's step from `level` to the next one. */
export interface EquipLevelRow {
  level: number;
  next_level_gold: number;
  /** Upgrade stones of the piece's part. */
  next_level_map: number;
}

const price = (level: number): [gold: number, stones: number] => {
  if (level < 10) return [1000 * level, Math.ceil(level / 3)];
  if (level < 15) return [10000, 4];
  if (level < 50) return [5000 * Math.floor(level / 5), 5 * Math.floor(level / 5) - 10];
  return [1000 * level, level - 10];
};

export const st_equip_level = series<EquipLevelRow>(1, 200, level => {
  const [next_level_gold, next_level_map] = price(level);
  return { level, next_level_gold, next_level_map };
});
