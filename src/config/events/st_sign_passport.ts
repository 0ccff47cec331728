import { keyed, series } from "../table.ts";

/** A day of a sign passport. */
export interface SignPassportRow {
  config_id: number;
  /** The season. */
  type: number;
  day: number;
  free_reward: number;
  paid_reward: number;
}

export const st_sign_passport = keyed("config_id", series(1, 3, type =>
  series<SignPassportRow>(1, 7, day => {
    // the first and the last day give more than those between them
    const reward = 139000 + 1000 * type + (day === 1 || day === 7 ? 1 : 2);
    return { config_id: 7 * (type - 1) + day, type, day, free_reward: reward, paid_reward: reward + 2 };
  })).flat());
