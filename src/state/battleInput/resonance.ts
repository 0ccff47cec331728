import type { ChooseRule } from "../../battle/sim/BattleInput.ts";
import { MonthCard } from "../../config/shop/MonthCard.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { isCardActive } from "../rules/monthCards.ts";
import { resonance } from "../rules/skills.ts";

enum Effect {
  REFRESHES = 1,
  OFFERS = 2,
}

/** How often a player may have cards drawn anew in a battle; in the tower, on all floors of a run together. */
export function cardRefreshes(player: SPlayerInfo) {
  const gains = resonance(player).filter(step => step.unoin_effect === Effect.REFRESHES);
  return 1 + Math.max(0, ...gains.map(step => step.arg1)) + (isCardActive(player, MonthCard.PERMANENT) ? 5 : 0);
}

/** The cards that the resonance of the skills offers before a battle: what the last step reached says. */
export function resonanceOffer(player: SPlayerInfo): ChooseRule {
  const step = resonance(player).findLast(step => step.unoin_effect === Effect.OFFERS);
  if (!step) return { randomCount: 0, chooseCount: 0, times: 0 };
  const [randomCount, chooseCount] = step.arg2 === 1 ? [3, 1] : [4, 2];
  return { randomCount, chooseCount, times: step.arg1 };
}
