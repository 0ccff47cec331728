import { StaticFollowerFriendshipProxy } from "../../config/accessors/StaticFollowerFriendshipProxy.ts";
import { StaticHeroPropertyProxy } from "../../config/accessors/StaticHeroPropertyProxy.ts";
import { CData } from "../../state/CData.ts";

export const TOP_BOND = 10;
type BondLevel = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10;

/** A bond at its place in the table: its five members, and the level that the player has reached, 0 before the first. */
export function bondAt(index: number) {
  const row = StaticFollowerFriendshipProxy.getDataById(index)!;
  const members = [row.follower_id1, row.follower_id2, row.follower_id3, row.follower_id4, row.follower_id5];
  return { row, members, level: CData.playerInfo.followerFriendship[row.config_id]?.level ?? 0 };
}

/** What a level of a bond gives, as the screens write it. */
export function bondBonusText(index: number, level: number) {
  const { row } = bondAt(index);
  const { name, show_player } = StaticHeroPropertyProxy.getPropertyById(row.property_type);
  const value = row[`property_num${level as BondLevel}`];
  return `${name}+${show_player > 1 ? `${+(value * 0.1).toFixed(1)}%` : value}`;
}
