import type { Battle } from "../../src/battle/sim/index.ts";
import type { RNG } from "../../src/battle/sim/Util.ts";
import { st_skill_card } from "../../src/config/battle/st_skill_card.ts";

/** Takes so many cards of an offer, by their positions from 1. Nothing: he has others drawn, where he may. */
export type Choose = (
  battle: Battle,
  offer: readonly number[],
  count: number,
  mayRedraw: boolean,
) => number[] | undefined;

/** The cards that are worth most, in their order. */
function best(offer: readonly number[], count: number, worth: (card: number) => number) {
  const worths = offer.map(worth);
  return [...offer.keys()]
    .sort((a, b) => worths[b] - worths[a])
    .slice(0, count)
    .map(i => i + 1);
}

/** What a skill is worth, as thousands of battles with random cards have shown. */
// biome-ignore format: a table
const skillWorth: Record<number, number> = {
  1014: 9, 1005: 8, 1015: 7, 1012: 7, 1003: 6, 1004: 5, 1001: 5, 1008: 5, 1002: 4, 1006: 4, 1011: 4, 1013: 3, 1007: 1, 1009: 1, 1010: 1,
};
const worthOf = (skill: number) => skillWorth[skill] ?? 4;

/** The skills that are worth most get the books that fit any. */
export const favourites = [1014, 1005, 1015, 1012, 1003, 1001];

/** How well the travellers choose their cards: a third of them each way. */
export const ways: Record<string, (random: RNG) => Choose> = {
  "at random": random => (_, offer, count) => best(offer, count, () => random.next()),

  /** Golden cards first, then whatever belongs to the skill that he has strengthened most. */
  "by a rule": () => (battle, offer, count) =>
    best(offer, count, id => {
      const { is_goldcard, skill_id } = st_skill_card[id];
      return 100 * is_goldcard + battle.GetSkillCardCount(skill_id);
    }),

  /** Few skills, and strong ones: he learns another one only as the battle grows, and strengthens what he has. */
  well: () => (battle, offer, count, mayRedraw) => {
    const worth = (id: number) => {
      const { skill_id, is_goldcard, available_condition } = st_skill_card[id];
      const isNew = available_condition === 1;
      const fits = isNew ? battle.Level - 4 * battle.Skills.length : battle.GetSkillCardCount(skill_id);
      return worthOf(skill_id) + 4 * is_goldcard + fits;
    };
    if (mayRedraw && offer.every(id => worth(id) < 5)) return;
    return best(offer, count, worth);
  },
};
