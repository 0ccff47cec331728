import { StaticRechargBonusProxy } from "../../config/accessors/StaticRechargBonusProxy.ts";

/** The ladders of rewards for what was bought and spent. */
export enum Ladder {
  TOTAL = 0,
  DAILY = 1,
  TICKETS_SPENT = 2,
  DIAMONDS_SPENT = 3,
  CYCLIC = 4,
}

export const stepsOf = (ladder: Ladder) => StaticRechargBonusProxy.getTypeData(ladder);

/** How many steps an amount has reached. */
export const reachedSteps = (ladder: Ladder, amount: number) =>
  stepsOf(ladder).filter(({ recharge_num }) => recharge_num <= amount).length;
