import { RewardType } from "../../src/config/economy/RewardType.ts";
import type { RewardPoolRow } from "../../src/config/economy/st_reward_pool.ts";
import type { ArtifactExtractRow } from "../../src/config/gear/st_artifact_extract.ts";
import { pick, poolEntries } from "../draws.ts";
import { line, type RewardLine } from "./rewards.ts";

/** The kinds of prize in a pool, the rarest first: all entries of one weight. */
function kindsOf(pool: number): RewardPoolRow[][] {
  const kinds = new Map<number, RewardPoolRow[]>();
  for (const entry of poolEntries(pool)) kinds.set(entry.weight, [...(kinds.get(entry.weight) ?? []), entry]);
  return [...kinds].sort(([a], [b]) => a - b).map(([, entries]) => entries);
}

/** Summons by the rates that the player is shown. The artifact that the pool is named after comes within some draws. */
export function summon(row: ArtifactExtractRow, drawn: { times: number }): RewardLine {
  const rates = [row.rate1, row.rate2, row.rate3, row.rate4, row.rate5, row.rate6];
  const kinds = kindsOf(row.reward_pool).map((entries, i) => ({ entries, rate: rates[i] }));
  drawn.times++;
  const { type, prop_id, arg1 } = pick(pick(kinds, kind => kind.rate).entries, () => 1);
  const featured = line(row.guarantee_item_type, row.guarantee_item_id, row.guarantee_item_num);
  const prize = drawn.times >= row.guarantee_times ? featured : line(type, prop_id, arg1);
  if (prize.rewardType === RewardType.ARTIFACT && prize.rewardId === featured.rewardId) drawn.times = 0;
  return prize;
}
