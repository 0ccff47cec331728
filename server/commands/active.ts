import { Active } from "../../src/proto/gen/pro_active_pb.ts";
import { claimDiamondsSpent, claimTicketsSpent } from "../../src/state/changes/recharge.ts";
import { grantClaim } from "../rules/rewards.ts";
import { playerCommands } from "./tables.ts";

// Rewards for what was spent in the periods that run now.

playerCommands.handle(Active.method.claimCostTicketReward, player => ({
  rewards: grantClaim(player, claimTicketsSpent(player.record)),
}));

playerCommands.handle(Active.method.claimCostDiamondReward, player => ({
  rewards: grantClaim(player, claimDiamondsSpent(player.record)),
}));
