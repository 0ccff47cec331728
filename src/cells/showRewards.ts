import { StaticRewardProxy } from "../config/accessors/StaticRewardProxy.ts";
import type { RewardItem } from "./RewardItem.ts";

/** Shows a reward's lines in the cells that there are, and hides the cells that are left. */
export function showRewards(cells: readonly RewardItem[], reward: number) {
  const lines = StaticRewardProxy.getRIdsByConfId(reward) ?? [];
  cells.forEach((cell, i) => {
    cell.node.active = i < lines.length;
    if (cell.node.active) cell.setLootData(StaticRewardProxy.getRewardByIndex(lines[i]));
  });
}
