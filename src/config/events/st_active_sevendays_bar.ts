import { keyed, series } from "../table.ts";

/** A reward on the score bar of the seven-day event. */
export interface ActiveSevendaysBarRow {
  config_id: number;
  score: number;
  reward: number;
}

export const st_active_sevendays_bar = keyed("config_id", series<ActiveSevendaysBarRow>(1, 6, step =>
  ({ config_id: step, score: 100 * step, reward: 130000 + step })));
