import { st_infinity_battle_rank } from "../seasonal/st_infinity_battle_rank.ts";
import { st_infinity_battle_reward } from "../seasonal/st_infinity_battle_reward.ts";

/** What the infinity mode pays for waves and ranks. */
export class StaticInfinityProxy {
  private static rewardData: typeof st_infinity_battle_reward;
  private static rankData: typeof st_infinity_battle_rank;

  static loadData() {
    this.rewardData = st_infinity_battle_reward;
    this.rankData = st_infinity_battle_rank;
  }

  /** The reward of wave i + 1. */
  static getRewardIdById(i: number) {
    return this.rewardData[i];
  }

  static getRankDataById(i: number) {
    return this.rankData[i];
  }

  static getRankData() {
    return this.rankData;
  }
}
