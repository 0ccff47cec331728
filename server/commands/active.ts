import { Active } from "../../src/proto/gen/pro_active_pb.ts";
import { claimLadder } from "../../src/state/changes/recharge.ts";
import { Ladder } from "../../src/state/rules/recharge.ts";
import { grantClaim } from "../rules/rewards.ts";
import { playerCommands } from "./tables.ts";

// Rewards for what was spent in the periods that run now.

playerCommands.handle(Active.method.claimCostTicketReward, player => ({
  rewards: grantClaim(player, claimLadder(player.record, Ladder.TICKETS_SPENT)),
}));

playerCommands.handle(Active.method.claimCostDiamondReward, player => ({
  rewards: grantClaim(player, claimLadder(player.record, Ladder.DIAMONDS_SPENT)),
}));
