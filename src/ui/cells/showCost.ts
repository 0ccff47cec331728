import { RewardType } from "../../config/economy/RewardType.ts";
import { CData } from "../../state/CData.ts";
import { type Ladder, purse } from "../../state/rules/growth.ts";
import type { CostTag } from "../blocks/index.ts";

/**
 * Shows what the next level costs; returns whether the player can rise to it. Nothing at the top, unless the ladder
 * `goesOn` later.
 */
export function showCost(cost: CostTag, ladder: Ladder, level: number, goesOn = false) {
  const canRise = level < ladder.top;
  const picture = `${ladder.itemType === RewardType.ARTIFACT_CHIP ? "treasure_piece" : "item"}/${ladder.item}`;
  const price = canRise || goesOn ? ladder.price(level) : { gold: 0, items: 0 };
  return cost.show(purse(CData.playerInfo, ladder), price, picture) && canRise;
}
