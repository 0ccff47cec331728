import { afterEach, expect, test, vi } from "vitest";
import { RNG } from "../../battle/sim/Util.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { BattleConfig } from "./BattleConfig.ts";
import { primChoose, randomChoose } from "./choose.ts";
import { Heap } from "./Heap.ts";
import { MEMORY } from "./MEMORY.ts";
import { ServerAction } from "./ServerAction.ts";

afterEach(() => void vi.restoreAllMocks());

test("a heap gives out its items in order, whatever came, went and was removed meanwhile", () => {
  const random = new RNG(7);
  const heap = new Heap<number>((a, b) => a < b);
  let kept: number[] = [];
  for (let i = 0; i < 3000; i++) {
    const what = random.randomInt(0, 9);
    if (what < 6) {
      const item = random.randomInt(0, 500);
      heap.add(item);
      kept.push(item);
    } else if (what < 8) {
      expect(heap.pop()).toBe(kept.length ? Math.min(...kept) : undefined);
      kept = kept.toSorted((a, b) => a - b).slice(1);
    } else {
      const item = kept[random.randomInt(0, kept.length)] ?? -1; // now and then one that isn't there
      heap.remove(item);
      if (kept.includes(item)) kept.splice(kept.indexOf(item), 1);
    }
    expect(heap.count()).toBe(kept.length);
  }
  expect(kept.length).toBeGreaterThan(100);
  const seen: number[] = [];
  heap.foreach(item => seen.push(item));
  const sorted = kept.toSorted((a, b) => a - b);
  expect(seen.toSorted((a, b) => a - b)).toEqual(sorted);
  expect(sorted.map(() => heap.pop())).toEqual(sorted);
  expect([heap.empty(), heap.top(), heap.pop()]).toEqual([true, undefined, undefined]);
});

test("of a skill's cards the highest is chosen, the first of equals, or else the first card", () => {
  const cards = [1008001, 1006009, 1008003, 1008003, 1006000];
  expect([1008, 1006, 1005].map(skill => primChoose(cards, skill))).toEqual([2, 1, 0]);
  const chosen = new Set(Array.from({ length: 200 }, (_, i) => randomChoose(cards, new RNG(i * 1e7))));
  expect([...chosen].sort()).toEqual([0, 1, 2, 3, 4]);
});

test("each action has its own address and fields, and only questions pass their handler on", () => {
  const call = vi.spyOn(ServerAction, "callSv");
  const heard = () => {};
  ServerAction.oppoLogin(heard, "t", "phone", "u");
  ServerAction.interstitialLog(heard, "s", 5, 12, true);
  expect(call.mock.calls).toEqual([
    [`${ServerAction.basePath}oppologin`, { token: "t", phoneInfo: "phone", randomUUID: "u" }, heard],
    [
      `${ServerAction.basePath}interstitialLog`,
      { sessionKey: "s", gameUserId: 5, levelId: 12, isFinish: true },
      undefined,
    ],
  ]);
});

test("places in the memory are counted for each kind of number", () => {
  expect([MEMORY.getUint16(), MEMORY.getUint16(), MEMORY.getUint8()]).toEqual([0, 1, 0]);
  expect([MEMORY.u8?.length, MEMORY.u16?.length, MEMORY.u32]).toEqual([10, 24, null]);
});

test("the board's tables are loaded before anybody is told; without them the load fails", async () => {
  const done = vi.fn();
  await expect(BattleConfig.loadData(done)).rejects.toThrow("config/object");
  expect(done).not.toHaveBeenCalled();
  expect(BattleConfig.getMonster(2)).toBeUndefined();

  const tables: Record<string, unknown> = { object: { wall: { anchor: { x: 24 } } }, monster: [{ id: 1 }, { id: 2 }] };
  vi.spyOn(GameAssetManager.instance, "loadBundleAsset").mockImplementation(
    async (_, path) => (tables[path.slice("config/".length)] ?? {}) as never,
  );
  await BattleConfig.loadData(done);
  expect(done).toHaveBeenCalledOnce();
  expect(BattleConfig.config.objects?.wall?.size).toBe(1);
  expect(BattleConfig.getMonster(2)).toEqual({ id: 2 });
  expect(BattleConfig.EnemyRect).toEqual({ left: 8, top: 53, right: 392, bottom: 533 });
});
