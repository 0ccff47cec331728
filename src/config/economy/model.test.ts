import { expect, test } from "vitest";
import { st_unlock } from "../general/st_unlock.ts";
import { journey } from "./journey.ts";
import { companionsAfter, day, outfitFor, powerFor, stageAfter, strengthOf } from "./model.ts";

const evenings = journey(120);

test("the outfit for a main stage is strong enough for it", () => {
  for (let stage = 1; stage <= 163; stage++) {
    const days = (stage / stageAfter(1)) ** 2;
    const { power } = strengthOf(outfitFor(stage), companionsAfter(days));
    expect(power / powerFor(stage), `stage ${stage}`).toBeGreaterThan(0.85);
  }
});

test("a player who never pays keeps pace", () => {
  evenings.slice(0, 100).forEach(({ stage }, i) => {
    expect(stage, `evening of day ${i + 1}`).toBeGreaterThanOrEqual(Math.floor(stageAfter(i + 1)));
  });
});

test("in the first week every few battles lead to a new stage", () => {
  expect((7 * day.battles) / evenings[6].stage).toBeLessThan(5);
});

test("there is never a wall: no two days in a row without a new stage", () => {
  evenings.slice(2).forEach(({ stage }, i) => {
    expect(stage, `evening of day ${i + 3}`).toBeGreaterThan(evenings[i].stage);
  });
});

test("features that wait for a day and a stage find the player at that stage", () => {
  for (const { name, day, main_chapter } of Object.values(st_unlock)) {
    if (day > 1) expect(1000 + evenings[day - 1].stage, name).toBeGreaterThanOrEqual(main_chapter);
  }
});
