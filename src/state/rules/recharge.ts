import { StaticRechargBonusProxy } from "../../config/accessors/StaticRechargBonusProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { Feature } from "./unlocks.ts";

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

/** Something can be claimed on one of the ladders that are open. */
export function laddersWait(record: PlayerRecord) {
  const open = [Ladder.DAILY, Ladder.TOTAL];
  if (Feature.SPENDING in record.unlocks) open.push(Ladder.DIAMONDS_SPENT, Ladder.TICKETS_SPENT);
  if (Feature.STAR_SHOP in record.unlocks) open.push(Ladder.CYCLIC);
  return open.some(ladder => ladderRewards(record, ladder).length > 0);
}

// ---- First purchases: each pays on three days

const FIRST_PAY_PARTS = 3;
const isToday = (time: number) => DateManager.instance.isSameDay(time);

export const firstPayWaits = ({ firstPays }: PlayerRecord) =>
  Object.values(firstPays).some(({ claimTimes, claimTime }) => claimTimes < FIRST_PAY_PARTS && !isToday(claimTime));

/** They are offered in an account's first days, and stay until the day on which the last part was claimed is over. */
export const isFirstPayOpen = ({ player, unlocks, firstPays }: PlayerRecord) =>
  Feature.SHOP in unlocks &&
  (DateManager.instance.getDayDiffTimes(player.createTime) < 8 ||
    Object.values(firstPays).some(({ claimTimes, claimTime }) => claimTimes < FIRST_PAY_PARTS || isToday(claimTime)));
