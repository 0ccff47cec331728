import type { Prop } from "../general/Prop.ts";
import { RewardType } from "./RewardType.ts";
import type { RewardRow } from "./st_reward.ts";

/** An item and how many of it, or a type, an id of that type and the amount (the grade of a piece of equipment). */
export type Line = readonly [item: Prop, amount: number] | readonly [type: RewardType, id: number, amount: number];

/** The lines of one reward, in the order in which they are shown. All of them are handed out. */
export const reward = (reward_id: number, ...lines: readonly Line[]): RewardRow[] =>
  lines.map(line => {
    const isItem = line.length === 2;
    return {
      reward_id,
      type: isItem ? RewardType.PROP : line[0],
      prop_id: isItem ? line[0] : line[1],
      arg1: isItem ? line[1] : line[2],
      arg2: 0,
      prob: 10000,
    };
  });

/** What a patrol finds by the minute. Below one piece a minute, the line holds one and its chance. */
export function perMinute(reward_id: number, item: Prop, amount: number): RewardRow {
  const certain = amount >= 1;
  return {
    reward_id,
    type: RewardType.PROP,
    prop_id: item,
    arg1: certain ? Math.round(amount) : 1,
    arg2: 0,
    prob: certain ? 10000 : Math.ceil(amount * 10000),
  };
}

/** The nearest amount that looks as if a person had chosen it: two digits and zeros. */
export function tidy(amount: number) {
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(Math.max(1, amount))) - 1);
  return Math.max(1, Math.round(amount / unit) * unit);
}
