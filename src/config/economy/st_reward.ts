import { communityRewards } from "./contents/community.ts";
import { eventRewards } from "./contents/events.ts";
import { goods, goodsRewards } from "./contents/goods.ts";
import { mainLineRewards, missionReward, missions } from "./contents/missions.ts";
import { seasonalRewards } from "./contents/seasonal.ts";
import { shopRewards } from "./contents/shop.ts";
import { stageRewards } from "./contents/stages.ts";
import type { RewardType } from "./RewardType.ts";
import { reward } from "./reward.ts";

/** One line of a reward. Lines of one reward stand together, in the order in which screens list them. */
export interface RewardRow {
  reward_id: number;
  type: RewardType;
  prop_id: number;
  /** Amount, or the grade of a piece of equipment. */
  arg1: number;
  arg2: number;
  /** Chance of the line in ten-thousandths. Only what patrols find by the minute has less than 10000. */
  prob: number;
}

export const st_reward: RewardRow[] = communityRewards.concat(
  stageRewards,
  mainLineRewards.flatMap((lines, i) => reward(50001 + i, ...lines)),
  shopRewards,
  eventRewards,
  seasonalRewards,
  goods.flatMap(goodsRewards),
  missions.flatMap(mission => reward(missionReward(mission.config_id), ...mission.lines)),
);
