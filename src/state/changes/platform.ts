import { st_wx_invite } from "../../config/platform/st_wx_invite.ts";
import { VisitType } from "../../proto/gen/pro_platform_pb.ts";
import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { barRewards, gameClubBar } from "../rules/events.ts";

/** What the player did in the game club, as the app around the game tells it. */
export function visitGameClub({ wxYxq }: PlayerRecord, { isFollow, likeNum }: { isFollow?: boolean; likeNum: number }) {
  if (isFollow) wxYxq.followTime ||= now();
  wxYxq.visitTime = now();
  wxYxq.likeDailyTimes = likeNum;
}

export function claimGameClub({ wxYxq }: PlayerRecord, { type }: { type: VisitType }) {
  if (type === VisitType.WX_FOLLOW) wxYxq.followRewardTime = now();
  else {
    if (type === VisitType.WX_VISIT) wxYxq.visitRewardTime = now();
    else wxYxq.likeRewardTime = now();
    wxYxq.barTimes++;
  }
}

/** The rewards for having come to the club often. */
export function claimGameClubBar({ wxYxq }: PlayerRecord) {
  const rewards = barRewards({ score: wxYxq.barTimes, reward: wxYxq.barReward }, gameClubBar());
  wxYxq.barReward += rewards.length;
  return rewards;
}

/** The rewards for invited friends. */
export function claimInvitations({ wxInvite }: PlayerRecord) {
  const reached = Object.values(st_wx_invite).filter(row => row.all_invite <= wxInvite.inviteNum);
  const rewards = reached.slice(wxInvite.reward).map(row => row.reward);
  wxInvite.reward = reached.length;
  return rewards;
}
