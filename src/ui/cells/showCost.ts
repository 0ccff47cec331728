import { RewardType } from "../../config/economy/RewardType.ts";
import { CData } from "../../state/CData.ts";
import { type Ladder, purse } from "../../state/rules/growth.ts";
import type { CostTag } from "../blocks/index.ts";

/** Shows what the next level costs, at the top too; returns whether the player can rise to it. */
export function showCost(cost: CostTag, ladder: Ladder, level: number) {
  const picture = `${ladder.itemType === RewardType.ARTIFACT_CHIP ? "treasure_piece" : "item"}/${ladder.item}`;
  const canPay = cost.show(purse(CData.playerInfo, ladder), ladder.price(level), picture);
  return canPay && level < ladder.top;
}
