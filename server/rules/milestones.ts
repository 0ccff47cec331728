import { StaticRechargBonusProxy } from "../../src/config/accessors/StaticRechargBonusProxy.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { refuse } from "../command.ts";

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

/** The rewards of the steps after those that were claimed. There must be one. */
export function unclaimed(ladder: Ladder, claimed: number, reached: number): number[] {
  const steps = stepsOf(ladder).slice(claimed, reached);
  if (!steps.length) refuse(ErrInfo.ERR_REWARD_LIMITED);
  return steps.map(step => step.reward);
}
