import crypto from "node:crypto";
import { syncBuiltinESMExports } from "node:module";
import { create } from "@bufbuild/protobuf";
import { afterAll, beforeAll, expect, test } from "vitest";
import { constant } from "../../src/config/accessors/constant.ts";
import { loadTables } from "../../src/config/accessors/loadTables.ts";
import { StaticActiveExtractProxy } from "../../src/config/accessors/StaticActiveExtractProxy.ts";
import { StaticArtifactProxy } from "../../src/config/accessors/StaticArtifactProxy.ts";
import { StaticExtractProxy } from "../../src/config/accessors/StaticExtractProxy.ts";
import { StaticFollwerExtractProxy } from "../../src/config/accessors/StaticFollwerExtractProxy.ts";
import { st_artifact_extract } from "../../src/config/gear/st_artifact_extract.ts";
import {
  ArtifactExtractDataSchema,
  EquipExtractDataSchema,
  FollowerExtractDataSchema,
} from "../../src/proto/gen/pro_player_pb.ts";
import { GREAT_PRIZE } from "../../src/state/rules/events.ts";
import { poolEntries } from "../draws.ts";
import { summon } from "./artifactDraws.ts";
import { drawPiece } from "./equipmentDraws.ts";
import { drawInEvent } from "./eventDraws.ts";
import { recruit } from "./followerDraws.ts";

const { randomInt } = crypto;
const setLuck = (luck: (below: number) => number) => {
  Object.assign(crypto, { randomInt: luck });
  syncBuiltinESMExports();
};

/** The same luck in every run, also where another file has brought the modules before. */
beforeAll(() => {
  loadTables();
  let seed = 7;
  setLuck(below => {
    seed = (seed + 0x6d2b79f5) | 0;
    let mixed = Math.imul(seed ^ (seed >>> 15), 1 | seed);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return Math.floor((((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32) * below);
  });
});
afterAll(() => setLuck(randomInt));

const DRAWS = 100_000;
const tiers = [1, 2, 3, 4] as const;
const levels = Array.from({ length: 10 }, (_, i) => i + 1);

/**
 * Draws many times, and compares how often each kind comes with what the player is told. Returns how long each kind has
 * stayed away at most. Five times the usual scatter is more than a true chance strays.
 */
function expectTrue(announced: readonly number[], drawKind: () => number) {
  const counts = announced.map(() => 0);
  const waits = announced.map(() => 0);
  const longest = announced.map(() => 0);
  for (let i = 0; i < DRAWS; i++) {
    const drawn = drawKind();
    counts[drawn]++;
    for (const kind of waits.keys()) waits[kind]++;
    longest[drawn] = Math.max(longest[drawn], waits[drawn]);
    waits[drawn] = 0;
  }
  const untrue = announced.filter((rate, kind) => {
    const scatter = Math.sqrt((rate * (1 - rate)) / DRAWS);
    return Math.abs(counts[kind] / DRAWS - rate) > 5 * scatter;
  });
  expect(untrue, `drawn ${counts}`).toEqual([]);
  return longest;
}

test.each([1, 2, 3, 4, 5, 6])("equipment pool %i gives what its list says, and the best in time", id => {
  const row = StaticExtractProxy.getDataById(id);
  const shown = tiers.filter(tier => row[`pool${tier}`]);
  const tierOf = new Map(
    shown.toReversed().flatMap(tier => poolEntries(row[`pool${tier}`]).map(e => [`${e.prop_id} ${e.arg1}`, tier - 1])),
  );
  const pool = create(EquipExtractDataSchema, { configId: id, wishEquip: 19 });
  const longest = expectTrue(
    shown.map(tier => row[`pool_show_rate${tier}`] / 10000),
    () => {
      const { rewardId, rewardNum } = drawPiece(row, pool).piece;
      return tierOf.get(`${rewardId} ${rewardNum}`)!;
    },
  );
  expect(longest[0]).toBe(row.pool_base1);
  if (row.pool_base2) expect(longest[1]).toBe(row.pool_base2);
});

test.each(levels)("the recruiting pool of level %i gives what its list says", level => {
  const { weight1, weight2, weight3, weight4, weight5 } = StaticFollwerExtractProxy.getDataById(level);
  expectTrue(
    [weight1, weight2, weight3, weight4, weight5].map(weight => weight / 10000),
    () => recruit(create(FollowerExtractDataSchema, { level })).quality - 2, // far from every guarantee
  );
});

test("red and orange followers come in time, and the pool grows", () => {
  const pool = create(FollowerExtractDataSchema, { level: 1 });
  const early = Array.from({ length: 30 }, () => recruit(pool).quality);
  expect([Math.max(...early) <= 4, pool.level > 1]).toEqual([true, true]);
  pool.level = 8;
  const waits = { 5: 0, 6: 0 };
  const longest = { 5: 0, 6: 0 };
  for (let i = 0; i < DRAWS; i++) {
    const { quality } = recruit(pool);
    for (const best of [5, 6] as const) {
      longest[best] = Math.max(longest[best], ++waits[best]);
      if (quality === best) waits[best] = 0;
    }
  }
  expect(longest[6]).toBeLessThanOrEqual(constant("follower_extract_max_pool5"));
  expect(longest[5]).toBeLessThanOrEqual(constant("follower_extract_max_pool4") + 1); // one later where a red one is due
});

test.each([1, 2])(
  "the event's great prize comes as often as its list says in season %i, and within a hundred draws",
  id => {
    const row = StaticActiveExtractProxy.getDataById(id);
    const drawn = { times: 0 };
    const [longest] = expectTrue([GREAT_PRIZE / 100, 1 - GREAT_PRIZE / 100], () =>
      drawInEvent(row, drawn).isGreat ? 0 : 1,
    );
    expect(longest).toBe(100);
  },
);

test("artifacts come as the list says, and the featured one in time", () => {
  const row = StaticArtifactProxy.getExtarctDataById(1);
  for (const pool of Object.values(st_artifact_extract)) {
    const { config_id, guarantee_item_id } = pool; // they differ in the featured artifact alone
    expect(pool).toEqual({ ...row, config_id, guarantee_item_id });
  }
  const entries = poolEntries(row.reward_pool);
  const kinds = [...new Set(entries.map(entry => entry.weight))].sort((a, b) => a - b);
  const kindOf = new Map(entries.map(e => [`${e.type} ${e.prop_id}`, kinds.indexOf(e.weight)]));
  expectTrue(
    [row.rate1, row.rate2, row.rate3, row.rate4, row.rate5, row.rate6].map(rate => rate / 1000),
    () => {
      const { rewardType, rewardId } = summon(row, create(ArtifactExtractDataSchema));
      return kindOf.get(`${rewardType} ${rewardId}`)!;
    },
  );
  const pool = create(ArtifactExtractDataSchema);
  let longest = 0;
  for (let i = 0; i < DRAWS; i++) {
    const { times } = pool;
    summon(row, pool);
    longest = Math.max(longest, times + 1);
  }
  expect(longest).toBe(row.guarantee_times);
});
