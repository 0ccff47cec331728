import type { RNG } from "../../battle/sim/Util.ts";

/** Where the highest card of a skill lies: card 1008003 is level 3 of skill 1008. 0 when there is none. */
export function primChoose(cards: readonly number[], skillId: number) {
  let best = 0;
  let highest = -1;
  for (const [i, card] of cards.entries()) {
    if (Math.floor(card / 1000) !== skillId || card % 1000 <= highest) continue;
    best = i;
    highest = card % 1000;
  }
  return best;
}

/** The place of any card. */
export const randomChoose = (cards: readonly number[], generator: Pick<RNG, "randomInt">) =>
  generator.randomInt(0, cards.length - 1);
