import { series } from "../table.ts";

/** Reward for a number of waves. It stops growing at wave 100. */
export interface InfinityBattleRewardRow {
  wave: number;
  reward: number;
}

export const st_infinity_battle_reward = series<InfinityBattleRewardRow>(1, 200, wave =>
  ({ wave, reward: 42000 + Math.min(wave, 100) }));
