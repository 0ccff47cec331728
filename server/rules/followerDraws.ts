import { constant } from "../../src/config/accessors/constant.ts";
import { StaticFollowerProxy } from "../../src/config/accessors/StaticFollowerProxy.ts";
import { StaticFollwerExtractProxy } from "../../src/config/accessors/StaticFollwerExtractProxy.ts";
import type { ConstKey } from "../../src/config/general/st_const_data.ts";
import type { FollowerExtractData } from "../../src/proto/gen/pro_player_pb.ts";
import { drawFrom, pick } from "../draws.ts";
import type { RewardLine } from "./rewards.ts";

const qualities = [2, 3, 4, 5, 6] as const;
const ORANGE = 5;
const RED = 6;

/** Recruits a follower. The pool grows with the recruits; the two best qualities come for certain after a while. */
export function recruit(pool: FollowerExtractData): RewardLine & { quality: number } {
  const row = StaticFollwerExtractProxy.getDataById(pool.level);
  const chance = (quality: (typeof qualities)[number]) => row[`weight${(quality - 1) as 1}`];
  pool.orangeTimes++;
  pool.redTimes++;
  const isDue = (quality: typeof ORANGE | typeof RED, times: number, guarantee: ConstKey) =>
    chance(quality) > 0 && times >= constant(guarantee);
  const quality = isDue(RED, pool.redTimes, "follower_extract_max_pool5")
    ? RED
    : isDue(ORANGE, pool.orangeTimes, "follower_extract_max_pool4")
      ? ORANGE
      : pick(qualities, chance);
  if (quality === RED) pool.redTimes = 0;
  if (quality === ORANGE) pool.orangeTimes = 0;
  pool.times++;
  if (row.next_level && pool.times >= row.next_level) {
    pool.level++;
    pool.times = 0;
  }
  return { ...drawFrom(row[`pool${(quality - 1) as 1}`]), quality };
}

/** A new passive for a slot: any of them, by weight. */
export function drawPassive() {
  const passives = Array.from({ length: StaticFollowerProxy.getPassiveLen() }, (_, i) =>
    StaticFollowerProxy.getPassiveDataById(i + 1),
  );
  return pick(passives, passive => passive.weight).config_id;
}
