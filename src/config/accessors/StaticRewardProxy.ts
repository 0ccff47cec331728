import { type RewardRow, st_reward } from "../economy/st_reward.ts";
import { type Groups, group, place } from "./group.ts";

/** The rewards, line by line. A reward may be asked for by its number or by the same as text. */
export class StaticRewardProxy {
  private static data: typeof st_reward;
  private static rewardIdMap: Groups<number>;

  static loadData() {
    this.data = st_reward;
    this.rewardIdMap = group(st_reward, line => line.reward_id, place);
  }

  /** The places of a reward's lines, in the order in which they are shown. */
  static getRIdsByConfId(reward: number | string) {
    return this.rewardIdMap[reward];
  }

  static getRewardByIndex(i: number) {
    return this.data[i];
  }

  /** The line that stands for the whole reward where there is room for one. */
  static getRewardById(reward: number | string): RewardRow | undefined {
    return this.data[this.rewardIdMap[reward]?.[0]];
  }
}
