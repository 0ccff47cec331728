import { st_reward_pool } from "../economy/st_reward_pool.ts";
import { type Groups, group, place } from "./group.ts";

/** The pools that draws are made from. */
export class StaticRewardPoolProxy {
  private static data: typeof st_reward_pool;
  private static rewardList: Groups<number>;

  static loadData() {
    this.data = st_reward_pool;
    this.rewardList = group(st_reward_pool, entry => entry.reward_id, place);
  }

  /** The places of a pool's entries. */
  static getRewardListByRewardId(pool: number) {
    return this.rewardList[pool];
  }

  static getRewardByIndex(i: number) {
    return this.data[i];
  }
}
