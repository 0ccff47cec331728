import { expect, test } from "vitest";
import { st_unlock } from "../../src/config/general/st_unlock.ts";
import { live } from "./life.ts";

test("three weeks without paying: no stage stops a player for long, and what opens with a day finds him at its stage", () => {
  const stages = live("by a rule", 22, 1).evenings.map(({ stage }) => stage);
  const stuck = stages.filter((stage, day) => day >= 4 && stage === stages[day - 4]);
  expect(stuck, `evenings: ${stages}`).toEqual([]);
  for (const { name, day, main_chapter } of Object.values(st_unlock))
    if (day > 1 && day <= stages.length) expect(1000 + stages[day - 1], name).toBeGreaterThanOrEqual(main_chapter);
});
