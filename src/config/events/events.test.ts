import { expect, test } from "vitest";
import { st_active_heroXequip } from "./st_active_heroXequip.ts";
import { st_active_sevendays } from "./st_active_sevendays.ts";
import { st_active_skill_learn } from "./st_active_skill_learn.ts";
import { st_permant_passport } from "./st_permant_passport.ts";
import { st_permant_passport_type } from "./st_permant_passport_type.ts";
import { st_sign_passport } from "./st_sign_passport.ts";

test.each([
  [1, 14, "第15关", 181014, 181114],
  [3, 12, "第75关", 181039, 181139],
  [8, 12, "第216关", 181051, 181151],
  [12, 10, "100级", 182019, 182119],
  [22, 20, "200层", 183002, 183103],
  [31, 11, "50次", 184011, 184111],
  [48, 10, "1600层", 185007, 185107],
])("period %i of the funds ends with step %i", (id, row_id, show, free_reward, paid_reward) => {
  const steps = st_permant_passport.filter(step => step.passport_id === id);
  expect(steps.at(-1)).toMatchObject({ row_id, show, free_reward, paid_reward });
  expect(steps).toHaveLength(row_id);
});

test("every period of a fund goes on where the one before it ended", () => {
  for (const { passport_id, type, pre_passport } of Object.values(st_permant_passport_type)) {
    if (!pre_passport) continue;
    expect(st_permant_passport_type[pre_passport].type).toBe(type);
    const args = (id: number) => st_permant_passport.filter(step => step.passport_id === id).map(step => step.arg);
    expect(args(passport_id)[0]).toBeGreaterThan(args(pre_passport).at(-1) as number);
  }
});

test("events name their missions and goods by season", () => {
  const row = (id: number) => Object.values(st_active_heroXequip[id]);
  expect([1, 16, 22, 220].map(row)).toEqual([
    [1, 1, 2, 10001, 40],
    [16, 1, 3, 10001, 0],
    [22, 1, 4, 1, 0],
    [220, 10, 4, 10, 0],
  ]);
  expect([5, 35].map(id => st_active_sevendays[id].mission_id)).toEqual([2005, 2065]);
  expect([1, 10, 15, 56].map(id => st_active_skill_learn[id].arg)).toEqual([4001, 4015, 4005, 4301]);
  expect([1, 6, 14].map(id => [st_sign_passport[id].free_reward, st_sign_passport[id].paid_reward])).toEqual([
    [140001, 140003],
    [140002, 140004],
    [141001, 141003],
  ]);
});
