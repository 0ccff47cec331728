import { keyed, series } from "../table.ts";

/** A reward on the score bar of the hero and equipment event. */
export interface ActiveHeroXequipBarRow {
  config_id: number;
  season_id: number;
  bar_id: number;
  score: number;
  reward: number;
}

export const st_active_heroXequip_bar = keyed("config_id", series(1, 10, season_id =>
  series<ActiveHeroXequipBarRow>(1, 6, bar_id => ({
    config_id: 6 * (season_id - 1) + bar_id,
    season_id,
    bar_id,
    score: 100 * bar_id,
    reward: (season_id % 2 ? 178000 : 178006) + bar_id,
  }))).flat());
