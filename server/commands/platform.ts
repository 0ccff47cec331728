import { constant } from "../../src/config/accessors/constant.ts";
import type { ConstKey } from "../../src/config/general/st_const_data.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Platform, VisitType } from "../../src/proto/gen/pro_platform_pb.ts";
import { claimGameClub, claimGameClubBar, claimInvitations, visitGameClub } from "../../src/state/changes/platform.ts";
import { isClubRewardOpen } from "../../src/state/rules/gameClub.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { known, refuse } from "../command.ts";
import { grantClaim, grantRewards } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { playerCommands } from "./tables.ts";

const clubRewards: { [type: number]: ConstKey } = {
  [VisitType.WX_FOLLOW]: "st_wx_yxq_guanzhu",
  [VisitType.WX_VISIT]: "st_wx_yxq_fangwen",
  [VisitType.WX_LIKE]: "st_wx_yxq_dianzan",
};

/** What the player did in the game club, as the app around the game tells it. */
playerCommands.handle(Platform.method.performWxYxq, (player, asked) => {
  demand(player, Feature.GAME_CLUB);
  visitGameClub(player.record, asked);
  return {};
});

playerCommands.handle(Platform.method.claimWxYxqReward, (player, asked) => {
  demand(player, Feature.GAME_CLUB);
  const reward = known(clubRewards[asked.type]);
  if (!isClubRewardOpen(player.record, asked.type)) refuse(ErrInfo.ERR_REWARD_LIMITED);
  claimGameClub(player.record, asked);
  return { rewards: grantRewards(player, constant(reward)) };
});

playerCommands.handle(Platform.method.claimWxYxqBarReward, player => ({
  rewards: grantClaim(player, claimGameClubBar(player.record)),
}));

playerCommands.handle(Platform.method.claimWxInviteReward, player => ({
  rewards: grantClaim(player, claimInvitations(player.record)),
}));
