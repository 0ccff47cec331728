import { keyed, series } from "../table.ts";

/** A mission of the seven-day event. */
export interface ActiveSevendaysRow {
  config_id: number;
  days: number;
  mission_id: number;
  score: number;
}

export const st_active_sevendays = keyed("config_id", series(1, 7, days =>
  series<ActiveSevendaysRow>(1, 5, n => ({
    config_id: 5 * (days - 1) + n,
    days,
    mission_id: 1990 + 10 * days + n,
    score: n === 1 ? 10 : 20,
  }))).flat());
