import type { PlayerRecord } from "../PlayerRecord.ts";
import { Ladder, reachedSteps, stepsOf } from "../rules/recharge.ts";

const rewardsBetween = (ladder: Ladder, claimed: number, reached: number) =>
  stepsOf(ladder)
    .slice(claimed, reached)
    .map(step => step.reward);

export function claimTotalRecharge({ recharge }: PlayerRecord) {
  const claimed = recharge.totalReward;
  recharge.totalReward = reachedSteps(Ladder.TOTAL, recharge.totalTicket);
  return rewardsBetween(Ladder.TOTAL, claimed, recharge.totalReward);
}

export function claimDailyRecharge({ recharge }: PlayerRecord) {
  const claimed = recharge.dailyReward;
  recharge.dailyReward = recharge.dailyFinish;
  return rewardsBetween(Ladder.DAILY, claimed, recharge.dailyReward);
}

/** When all steps are claimed the ladder begins again, with what is left over. */
export function claimCyclicRecharge({ recharge }: PlayerRecord) {
  const steps = stepsOf(Ladder.CYCLIC);
  const claimed = recharge.cyclicReward;
  const reached = reachedSteps(Ladder.CYCLIC, recharge.cyclicTicket - recharge.cyclicClaimed);
  if (reached === steps.length) {
    recharge.cyclicReward = 0;
    recharge.cyclicClaimed += steps[steps.length - 1].recharge_num;
  } else recharge.cyclicReward = reached;
  return rewardsBetween(Ladder.CYCLIC, claimed, reached);
}

export function claimTicketsSpent({ costBonus }: PlayerRecord) {
  const claimed = costBonus.ticketReward;
  costBonus.ticketReward = reachedSteps(Ladder.TICKETS_SPENT, costBonus.costTicket);
  return rewardsBetween(Ladder.TICKETS_SPENT, claimed, costBonus.ticketReward);
}

export function claimDiamondsSpent({ costBonus }: PlayerRecord) {
  const claimed = costBonus.diamondReward;
  costBonus.diamondReward = reachedSteps(Ladder.DIAMONDS_SPENT, costBonus.costDiamond);
  return rewardsBetween(Ladder.DIAMONDS_SPENT, claimed, costBonus.diamondReward);
}
