import { grid, keyed } from "../table.ts";

/** A tier of the dragon raid. Its players are ranked in groups of fifteen. */
export interface DragonChampionRow {
  config_id: number;
  name: string;
  /** Places that rise a tier at the season's end, counted from the first, and places that fall, counted from the last. */
  player_up: number;
  player_down: number;
  reward1: number;
  reward2_3: number;
  reward4_7: number;
  reward8_11: number;
  reward12_15: number;
  /** For a battle a day. */
  reward_everyday: number;
  /** How many of the season's buffs the dragon has. */
  buff_number: number;
}

const tiers = grid<DragonChampionRow>()(["config_id", "name", "player_up", "player_down", "buff_number"], [
  [1, "青铜组", 10, 0, 1],
  [2, "白银组", 10, 0, 1],
  [3, "黄金组",  8, 2, 2],
  [4, "铂金组",  6, 4, 2],
  [5, "钻石组",  6, 5, 3],
  [6, "大师组",  5, 6, 3],
  [7, "王者组",  0, 5, 3],
]);

export const st_dragon_champion = keyed("config_id", tiers.map((tier): DragonChampionRow => {
  const rewards = 156000 + 100 * tier.config_id;
  return Object.assign(tier, {
    reward1: rewards + 1,
    reward2_3: rewards + 2,
    reward4_7: rewards + 3,
    reward8_11: rewards + 4,
    reward12_15: rewards + 5,
    reward_everyday: rewards,
  });
}));
