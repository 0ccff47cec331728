import { create } from "@bufbuild/protobuf";
import { beforeAll, expect, test } from "vitest";
import { loadTables } from "../../src/config/accessors/loadTables.ts";
import { StaticArtifactProxy } from "../../src/config/accessors/StaticArtifactProxy.ts";
import { StaticExtractProxy } from "../../src/config/accessors/StaticExtractProxy.ts";
import { RewardType } from "../../src/config/economy/RewardType.ts";
import {
  ArtifactExtractDataSchema,
  EquipExtractDataSchema,
  FollowerExtractDataSchema,
} from "../../src/proto/gen/pro_player_pb.ts";
import { summon } from "./artifactDraws.ts";
import { drawPiece } from "./equipmentDraws.ts";
import { recruit } from "./followerDraws.ts";

beforeAll(loadTables);

const DRAWS = 50_000;

/** Draws many times. Returns how often it was a hit, and the longest wait for one. */
function draw(isHit: () => boolean) {
  let [hits, wait, longest] = [0, 0, 0];
  for (let i = 0; i < DRAWS; i++) {
    wait++;
    if (!isHit()) continue;
    hits++;
    longest = Math.max(longest, wait);
    wait = 0;
  }
  return { rate: hits / DRAWS, longest };
}
/** Six times the usual scatter: once in a billion runs chance alone goes beyond it. */
const scatter = (rate: number) => 6 * Math.sqrt((rate * (1 - rate)) / DRAWS);

test.each([1, 2, 3, 4, 5, 6])("the best pieces of equipment box %i come as often as announced", id => {
  const row = StaticExtractProxy.getDataById(id);
  const pool = create(EquipExtractDataSchema, { configId: id, wishEquip: 19 });
  const { rate, longest } = draw(() => drawPiece(row, pool).isBest);
  const announced = row.pool_show_rate1 / 10000;
  expect(Math.abs(rate - announced)).toBeLessThan(scatter(announced));
  expect(longest).toBeLessThanOrEqual(row.pool_base1);
});

test("red followers come within a thousand draws, orange ones within a hundred, and the pool grows", () => {
  const pool = create(FollowerExtractDataSchema, { level: 1 });
  const early = Array.from({ length: 30 }, () => recruit(pool).quality);
  expect([Math.max(...early) <= 4, pool.level > 1]).toEqual([true, true]);
  pool.level = 8;
  const qualities: number[] = [];
  const waitFor = (quality: number) =>
    draw(() => qualities[qualities.push(recruit(pool).quality) - 1] === quality).longest;
  expect(waitFor(6)).toBeLessThanOrEqual(1000);
  expect(waitFor(5)).toBeLessThanOrEqual(100);
});

test("the featured artifact comes within fifty draws, and others of its quality as often as the list says", () => {
  const row = StaticArtifactProxy.getExtarctDataById(1);
  const pool = create(ArtifactExtractDataSchema);
  expect(draw(() => summon(row, pool).rewardId === row.guarantee_item_id && pool.times === 0).longest).toBe(50);
  const { rate } = draw(() => {
    const { rewardType, rewardId } = summon(row, create(ArtifactExtractDataSchema));
    return rewardType === RewardType.ARTIFACT && StaticArtifactProxy.getArtifactById(rewardId).quality === 7;
  });
  expect(Math.abs(rate - 0.016)).toBeLessThan(scatter(0.016));
});
