import { expect, test } from "vitest";
import type { ReplayRequest } from "../../src/battle/sim/index.ts";
import { Referees } from "./Referees.ts";

test("whoever repeats lies waits behind those for whom less was done", async () => {
  const referees = new Referees(1);
  const order: number[] = [];
  const lie = { record: { unions: [{ times: 0 }], starts: [], levels: [] } } as unknown as ReplayRequest;
  const ask = async (player: number) => {
    await referees.judge(player, lie);
    order.push(player);
  };
  await Promise.all([1, 1, 1, 1, 2, 3].map(ask));
  expect(order).toEqual([1, 2, 3, 1, 1, 1]);
});
