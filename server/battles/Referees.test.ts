import { expect, test, vi } from "vitest";
import type { ReplayRequest } from "../../src/battle/sim/index.ts";
import { Referees } from "./Referees.ts";

const lie = { record: { unions: [{ times: 0 }], starts: [], levels: [] } } as unknown as ReplayRequest;

test("whoever repeats lies waits behind those for whom less was done", async () => {
  const referees = new Referees(1);
  const order: number[] = [];
  const ask = async (player: number) => {
    await referees.judge(player, lie);
    order.push(player);
  };
  await Promise.all([1, 1, 1, 1, 2, 3].map(ask));
  expect(order).toEqual([1, 2, 3, 1, 1, 1]);
});

test("a battle has its own minute to be judged in, however long ago the one before it began", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const referees = new Referees(1);
  const judgement = await referees.judge(1, lie);
  vi.advanceTimersByTime(30_000);
  const next = referees.judge(2, lie);
  vi.advanceTimersByTime(59_000);
  expect(await next).toEqual(judgement);
});
