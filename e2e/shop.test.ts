import { afterAll, beforeAll, expect, test } from "vitest";
import { newPlayer } from "../src/state/fixtures.ts";
import { closeGame, openGame } from "./fights.ts";
import type { TestGame } from "./game.ts";

let quarnel: TestGame;
beforeAll(async () => {
  quarnel = await openGame();
});
afterAll(() => closeGame(quarnel));

test("on a developer's server a tap on a price pays, and the tickets are in the purse", async () => {
  const cleared = [1001, 1002, 1003, 1004, 1005].map(stageId => [stageId, { stageId, star: 3, rewarded: [0, 0, 0] }]);
  await quarnel.settle("paula", newPlayer({ stages: Object.fromEntries(cleared) }));
  const phone = await quarnel.phone();
  await phone.logIn("paula");
  await phone.tap("Main/center/MainPanel/fade/btn/shop");
  await phone.tap("Main/background/shopPanel/switch/pay");
  await phone.tap("Main/background/shopPanel/content/shopPay/ScrollView/view/content/cells/cell");
  const purse = "Main/center/MainPanel/fade/ResShopUI/btn_energy";
  await expect.poll(() => phone.text(purse)).toBe("120");
  expect(phone.errors).toEqual([]);
});
