import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import type { FollowerFriendshipRow, FriendshipLevel } from "../../config/followers/st_follower_friendship.ts";
import { CData } from "../../state/CData.ts";
import { bondBetween } from "../../state/rules/followers.ts";

/** A bond at its place in the table. */
export const bondAt = (index: number) => bondBetween(CData.playerInfo, index + 1);

/** What a level of a bond gives, as the screens write it. */
export function bondBonusText(row: FollowerFriendshipRow, level: number) {
  const { name, show_player } = StaticHeroPropertyProxy.getPropertyById(row.property_type);
  const value = row[`property_num${level as FriendshipLevel}`];
  return `${name}+${show_player > 1 ? `${+(value * 0.1).toFixed(1)}%` : value}`;
}
