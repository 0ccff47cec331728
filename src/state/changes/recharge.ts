import type { PlayerRecord } from "../PlayerRecord.ts";
import { climbed, Ladder, ladderRewards, stepsOf } from "../rules/recharge.ts";

/** Claims whatever waits on one of the ladders for what was bought and spent. */
export function claimLadder(record: PlayerRecord, ladder: Ladder) {
  const { recharge, costBonus } = record;
  const rewards = ladderRewards(record, ladder);
  const [, reached] = climbed(record, ladder);
  const steps = stepsOf(ladder);
  if (ladder === Ladder.TOTAL) recharge.totalReward = reached;
  else if (ladder === Ladder.DAILY) recharge.dailyReward = reached;
  else if (ladder === Ladder.TICKETS_SPENT) costBonus.ticketReward = reached;
  else if (ladder === Ladder.DIAMONDS_SPENT) costBonus.diamondReward = reached;
  else if (reached < steps.length) recharge.cyclicReward = reached;
  else {
    // when all steps are claimed the ladder begins again, with what is left over
    recharge.cyclicReward = 0;
    recharge.cyclicClaimed += steps[steps.length - 1].recharge_num;
  }
  return rewards;
}
