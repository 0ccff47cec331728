import type { RewardType } from "./RewardType.ts";

/** One line of a reward. Lines of one reward stand together, in the order in which screens list them. */
export interface RewardRow {
  reward_id: number;
  type: RewardType;
  prop_id: number;
  /** Amount, or the grade of a piece of equipment. */
  arg1: number;
  arg2: number;
  /** Chance of the line in ten-thousandths. */
  prob: number;
}

export const st_reward: RewardRow[] = [];
