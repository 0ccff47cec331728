import type { CostTag } from "../blocks/index.ts";
import { RewardType } from "../config/economy/RewardType.ts";
import { CData } from "../state/CData.ts";
import { type Ladder, purse } from "../state/rules/growth.ts";

/**
 * Shows what the next level costs; returns whether the player can pay for it. There is nothing to see at the top, unless
 * the ladder `goesOn` later.
 */
export function showCost(cost: CostTag, ladder: Ladder, level: number, goesOn = false) {
  const isShown = goesOn || level < ladder.top;
  cost.node.active = isShown;
  const picture = `${ladder.itemType === RewardType.ARTIFACT_CHIP ? "treasure_piece" : "item"}/${ladder.item}`;
  return isShown && cost.show(purse(CData.playerInfo, ladder), ladder.price(level), picture);
}
