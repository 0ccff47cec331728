import { keyed, series } from "../table.ts";

/** A level of a season's passport. */
export interface PassportRow {
  config_id: number;
  season_id: number;
  row_id: number;
  /** Energy spent since the season began. */
  energy_cost: number;
  free_reward: number;
  small_reward: number;
  big_reward: number;
}

export const st_passport = keyed("config_id", series(1, 3, season_id =>
  series<PassportRow>(1, 30, row_id => ({
    config_id: 30 * (season_id - 1) + row_id,
    season_id,
    row_id,
    energy_cost: 200 * row_id,
    free_reward: 121000 + row_id,
    small_reward: 121100 + row_id,
    big_reward: 122100 + row_id,
  }))).flat());
