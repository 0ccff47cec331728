import { st_wx_invite } from "../../src/config/platform/st_wx_invite.ts";
import { st_wx_yxq_bar } from "../../src/config/platform/st_wx_yxq_bar.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import * as messages from "../../src/proto/gen/pro_platform_pb.ts";
import { Platform } from "../../src/proto/gen/pro_platform_pb.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { refuse } from "../command.ts";
import { constant } from "../constants.ts";
import { grantRewards } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { isToday, now } from "../time.ts";
import { playerCommands } from "./tables.ts";

const { VisitType } = messages;
const LIKES = 2;

/** What the player did in the game club, as the app around the game tells it. */
playerCommands.handle(Platform.method.performWxYxq, (player, { isFollow, likeNum }) => {
  demand(player, Feature.GAME_CLUB);
  const { wxYxq } = player.record;
  if (isFollow) wxYxq.followTime ||= now();
  wxYxq.visitTime = now();
  wxYxq.likeDailyTimes = likeNum;
  return {};
});

playerCommands.handle(Platform.method.claimWxYxqReward, (player, { type }) => {
  demand(player, Feature.GAME_CLUB);
  const { wxYxq } = player.record;
  if (type === VisitType.WX_FOLLOW) {
    if (!wxYxq.followTime || wxYxq.followRewardTime) refuse(ErrInfo.ERR_REWARD_LIMITED);
    wxYxq.followRewardTime = now();
    return { rewards: grantRewards(player, constant("st_wx_yxq_guanzhu")) };
  }
  if (type === VisitType.WX_VISIT) {
    if (!isToday(wxYxq.visitTime) || isToday(wxYxq.visitRewardTime)) refuse(ErrInfo.ERR_REWARD_LIMITED);
    wxYxq.visitRewardTime = now();
  } else if (type === VisitType.WX_LIKE) {
    if (wxYxq.likeDailyTimes < LIKES || isToday(wxYxq.likeRewardTime)) refuse(ErrInfo.ERR_REWARD_LIMITED);
    wxYxq.likeRewardTime = now();
  } else refuse(ErrInfo.ERR_INVALID_ARG);
  wxYxq.barTimes++;
  const reward = type === VisitType.WX_VISIT ? "st_wx_yxq_fangwen" : "st_wx_yxq_dianzan";
  return { rewards: grantRewards(player, constant(reward)) };
});

playerCommands.handle(Platform.method.claimWxYxqBarReward, player => {
  const { wxYxq } = player.record;
  const reached = Object.values(st_wx_yxq_bar).filter(row => row.need_times <= wxYxq.barTimes);
  const rewards = reached.slice(wxYxq.barReward).map(row => row.reward_id);
  if (!rewards.length) refuse(ErrInfo.ERR_REWARD_LIMITED);
  wxYxq.barReward = reached.length;
  return { rewards: grantRewards(player, ...rewards) };
});

playerCommands.handle(Platform.method.claimWxInviteReward, player => {
  const { wxInvite } = player.record;
  const reached = Object.values(st_wx_invite).filter(row => row.all_invite <= wxInvite.inviteNum);
  const rewards = reached.slice(wxInvite.reward).map(row => row.reward);
  if (!rewards.length) refuse(ErrInfo.ERR_REWARD_LIMITED);
  wxInvite.reward = reached.length;
  return { rewards: grantRewards(player, ...rewards) };
});
