import { Active } from "../../src/proto/gen/pro_active_pb.ts";
import { Ladder, reachedSteps, unclaimed } from "../rules/milestones.ts";
import { grantRewards } from "../rules/rewards.ts";
import { playerCommands } from "./tables.ts";

// Rewards for what was spent in the periods that run now.

playerCommands.handle(Active.method.claimCostTicketReward, player => {
  const { costBonus } = player.record;
  const reached = reachedSteps(Ladder.TICKETS_SPENT, costBonus.costTicket);
  const rewards = unclaimed(Ladder.TICKETS_SPENT, costBonus.ticketReward, reached);
  costBonus.ticketReward = reached;
  return { rewards: grantRewards(player, ...rewards) };
});

playerCommands.handle(Active.method.claimCostDiamondReward, player => {
  const { costBonus } = player.record;
  const reached = reachedSteps(Ladder.DIAMONDS_SPENT, costBonus.costDiamond);
  const rewards = unclaimed(Ladder.DIAMONDS_SPENT, costBonus.diamondReward, reached);
  costBonus.diamondReward = reached;
  return { rewards: grantRewards(player, ...rewards) };
});
