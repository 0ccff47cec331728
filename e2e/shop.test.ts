import { afterAll, beforeAll, expect, test } from "vitest";
import { st_pay } from "../src/config/shop/st_pay.ts";
import { newPlayer } from "../src/state/fixtures.ts";
import { TestGame } from "./game.ts";

let quarnel: TestGame;
beforeAll(async () => {
  quarnel = await TestGame.open();
});
afterAll(() => quarnel.close());

test("at home a purchase is simulated after a question, and the tickets are in the purse", async () => {
  const cleared = [1001, 1002, 1003, 1004, 1005].map(stageId => [stageId, { stageId, star: 3, rewarded: [0, 0, 0] }]);
  await quarnel.settle("paula", newPlayer({ stages: Object.fromEntries(cleared) }));
  const phone = await quarnel.phone();
  await phone.logIn("paula");
  await phone.tap("Main/center/MainPanel/fade/btn/shop");
  await phone.tap("Main/background/shopPanel/switch/pay");
  await phone.tap("Main/background/shopPanel/content/shopPay/ScrollView/view/content/cells/cell");
  await phone.tap("Main/popup/Confirm/bg/btn/Button_confirm");
  const purse = "Main/center/MainPanel/fade/ResShopUI/btn_energy";
  await expect.poll(() => phone.text(purse)).toBe(`${st_pay[1].first_tickets}`);
  expect(phone.errors).toEqual([]);
});
