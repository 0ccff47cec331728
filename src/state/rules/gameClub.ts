import { DateManager } from "../../core/DateManager.ts";
import { VisitType } from "../../proto/gen/pro_platform_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

/** So many are rewarded every day. */
export const CLUB_LIKES = 2;
/** Whether following the game club, a visit or likes wait for their reward: following pays once, the others every day. */
export function isClubRewardOpen({ wxYxq: club }: PlayerRecord, type: VisitType) {
  const isToday = (time: number) => DateManager.instance.isSameDay(time);
  if (type === VisitType.WX_FOLLOW) return club.followTime > 0 && !club.followRewardTime;
  if (type === VisitType.WX_VISIT) return isToday(club.visitTime) && !isToday(club.visitRewardTime);
  return club.likeDailyTimes >= CLUB_LIKES && !isToday(club.likeRewardTime);
}
