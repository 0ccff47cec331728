import { StaticRechargBonusProxy } from "../../config/accessors/StaticRechargBonusProxy.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

/** The ladders of rewards for what was bought and spent. */
export enum Ladder {
  TOTAL = 0,
  DAILY = 1,
  TICKETS_SPENT = 2,
  DIAMONDS_SPENT = 3,
  CYCLIC = 4,
}

export const stepsOf = (ladder: Ladder) => StaticRechargBonusProxy.getTypeData(ladder);

/** How many steps of a ladder were claimed, and how many were reached. */
export function climbed({ recharge, costBonus }: PlayerRecord, ladder: Ladder): [claimed: number, reached: number] {
  const reached = (amount: number) => stepsOf(ladder).filter(({ recharge_num }) => recharge_num <= amount).length;
  switch (ladder) {
    case Ladder.TOTAL:
      return [recharge.totalReward, reached(recharge.totalTicket)];
    case Ladder.DAILY:
      return [recharge.dailyReward, recharge.dailyFinish];
    case Ladder.TICKETS_SPENT:
      return [costBonus.ticketReward, reached(costBonus.costTicket)];
    case Ladder.DIAMONDS_SPENT:
      return [costBonus.diamondReward, reached(costBonus.costDiamond)];
    case Ladder.CYCLIC:
      return [recharge.cyclicReward, reached(recharge.cyclicTicket - recharge.cyclicClaimed)];
  }
}

/** The rewards that wait on a ladder. */
export const ladderRewards = (record: PlayerRecord, ladder: Ladder) =>
  stepsOf(ladder)
    .slice(...climbed(record, ladder))
    .map(step => step.reward);
