import { randomInt } from "node:crypto";
import { StaticRewardPoolProxy } from "../src/config/accessors/StaticRewardPoolProxy.ts";
import type { RewardLine } from "./rules/rewards.ts";

const PARTS = 1_000_000;

/** Whether something happens that does so `chance` times in `of`. */
export const happens = (chance: number, of = 1) => randomInt(PARTS) < Math.round((PARTS * chance) / of);

/**
 * The chance of a single draw that makes an announced one true. The announced chance counts in that something comes for
 * certain when it hasn't for long.
 */
export function chanceBehind(announced: number, guarantee: number) {
  if (!guarantee) return 0;
  let [low, high] = [0, announced];
  for (let i = 0; i < 40; i++) {
    const chance = (low + high) / 2;
    if (chance / (1 - (1 - chance) ** guarantee) > announced) high = chance;
    else low = chance;
  }
  return low;
}

/** One of the entries, each as often as its weight says. */
export function pick<Entry>(entries: readonly Entry[], weight: (entry: Entry) => number): Entry {
  let left = randomInt(entries.reduce((sum, entry) => sum + weight(entry), 0));
  return entries.find(entry => {
    left -= weight(entry);
    return left < 0;
  })!;
}

export const poolEntries = (pool: number) =>
  StaticRewardPoolProxy.getRewardListByRewardId(pool).map(i => StaticRewardPoolProxy.getRewardByIndex(i));

/** What one draw from a reward pool brings. */
export function drawFrom(pool: number): RewardLine {
  const { type, prop_id, arg1 } = pick(poolEntries(pool), entry => entry.weight);
  return { rewardType: type, rewardId: prop_id, rewardNum: arg1 };
}
