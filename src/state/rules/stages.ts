import { constant } from "../../config/accessors/constant.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { Prop } from "../../config/general/Prop.ts";
import { MonthCard } from "../../config/shop/MonthCard.ts";
import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { hasLastingRight } from "./monthCards.ts";

/** What a battle on a main stage pays, by the level that the hero reached: also when it was lost. */
export function stageIncome({ minute_gold = 0, minute_exp = 0 }, level = 0) {
  const share = level >= 15 ? 1 : level >= 10 ? 0.8 : level >= 5 ? 0.6 : 0;
  const income = (rewardId: Prop, perMinute: number) => ({
    rewardType: RewardType.PROP,
    rewardId,
    rewardNum: Math.floor(perMinute * share * constant("main_chapter_energy_cost") * 10),
  });
  return [income(Prop.GOLD, minute_gold), income(Prop.EXP, minute_exp)].filter(line => line.rewardNum > 0);
}

/** Seconds after which a patrol has brought something. */
export const SHORTEST_PATROL = 600;

/** The seconds of the patrol that pay: it brings no more than can be stored. 0 before the first one. */
export const patrolTime = ({ stagePatrol: { claimIdleTime: since } }: PlayerRecord) =>
  since && Math.max(0, Math.min(now() - since, 3600 * constant("max_patrol_time")));

/** How many quick patrols are left today: for energy, without end for whoever had the large month card, and for an advertisement. */
export const patrolsLeft = (record: PlayerRecord) => ({
  paid: hasLastingRight(record, MonthCard.BIG)
    ? Number.POSITIVE_INFINITY
    : Math.max(constant("fast_patrol_times") - record.stagePatrol.claimPatrolTimes, 0),
  free: Math.max(constant("fast_ad_patrol_times") - record.stagePatrol.claimPatrolFreeTimes, 0),
});
