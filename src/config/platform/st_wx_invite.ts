import { grid, keyed } from "../table.ts";

/** Reward for friends who started playing from an invitation. */
export interface WxInviteRow {
  config_id: number;
  all_invite: number;
  desc: string;
  reward: number;
}

export const st_wx_invite = keyed("config_id", grid<WxInviteRow>()(["config_id", "all_invite", "desc", "reward"], [
  [1,  1, "累计邀约·1", 301],
  [2,  3, "累计邀约·2", 302],
  [3,  6, "累计邀约·3", 303],
  [4, 10, "累计邀约·4", 304],
  [5, 15, "累计邀约·5", 305],
  [6, 25, "累计邀约·6", 306],
]));
