import { grid, keyed } from "../table.ts";

/** A player's achievement that runs across everybody's screen. The server names the row and fills the words in brackets. */
export interface MarqueeRow {
  config_id: number;
  preority: number;
  desc: string;
}

export const st_marquee = keyed("config_id", grid<MarqueeRow>()(["config_id", "preority", "desc"], [
  [1, 1, "恭喜[#PLAYER]在补给箱中获得了[#ITEM]"],
  [2, 3, "恭喜[#PLAYER]在活动中获得了[#ITEM]"],
  [3, 1, "恭喜[#PLAYER]成功合成了[#ITEM]"],
  [4, 3, "恭喜[#PLAYER]成功合成了[#ITEM]"],
  [5, 2, "恭喜[#PLAYER]在佣兵招募获得了[#FOLLOWER]"],
  [6, 2, "恭喜[#PLAYER]获得了英雄[#HERO]"],
  [7, 3, "恭喜[#PLAYER]将英雄[#HERO]提升至[#N]星"],
  [8, 2, "恭喜[#PLAYER]获得了圣物[#ARTIFACT]"],
  [9, 4, "恭喜[#PLAYER]获得了宠物[#PET]"],
]));
