import { afterAll, beforeAll, expect, onTestFinished, test } from "vitest";
import { newPlayer, richPlayer } from "../src/state/fixtures.ts";
import {
  closeGame,
  comes,
  enter,
  fight,
  isShown,
  leave,
  opened,
  openGame,
  reach,
  retreat,
  stage,
  takeTime,
  tap,
} from "./fights.ts";
import type { TestGame } from "./game.ts";
import { countPixels, memoryAtRest } from "./memory.ts";
import { Relay } from "./relay.ts";

declare const inside: typeof import("../src/devtools/inside.ts");

let quarnel: TestGame;
beforeAll(async () => {
  quarnel = await openGame();
});
afterAll(() => closeGame(quarnel));

/** Somebody with a pet, strong enough to be in no hurry. */
async function settleRich(name: string) {
  const record = richPlayer();
  record.player!.energy = 10_000;
  await quarnel.settle(name, record);
}

test("a battle can be left at any moment and leaves nothing behind, not even in memory", async () => {
  await settleRich("rich");
  const phone = await quarnel.phone({ before: countPixels });
  await enter(phone, "rich");
  await phone.sees(stage);
  await takeTime(phone);
  const play = async (...moments: string[]) => {
    for (const moment of moments) {
      await tap(phone, `${stage}/btn_fight`);
      await opened(phone, "Fight");
      if (moment) expect(await fight(phone, "Fight", 600, moment)).toBe(`Main/top/Fight/${moment}`);
      await leave(phone, (await retreat(phone, "Fight"))!);
    }
    return memoryAtRest(phone);
  };
  const first = await play("skillChoosePanel", "turnCd", "skill_get", "dragonCutIn", "");
  const last = await play("", "", "", "");
  expect(last.nodes).toBe(first.nodes);
  expect(last.heap - first.heap).toBeLessThan(2);
  expect(last.textures - first.textures).toBeLessThan(10);
  expect(phone.errors).toEqual([]);
  await phone.page.close();
});

/** Looks elsewhere for a while, where browsers draw few frames or none. Returns how many steps the battle took. */
const LOOK_AWAY = `(async () => {
  const { above: { BattleManager: manager } } = inside;
  const { requestAnimationFrame: draw } = window;
  const see = isHidden => {
    Object.defineProperty(document, "hidden", { value: isHidden, configurable: true });
    document.dispatchEvent(new Event("visibilitychange"));
  };
  const drawRarely = run => setTimeout(() => run(performance.now()), 100);
  window.requestAnimationFrame = drawRarely;
  await new Promise(draw);
  see(true);
  const before = manager.usedTime;
  await new Promise(done => setTimeout(done, 1500));
  see(false);
  await new Promise(drawRarely);
  window.requestAnimationFrame = draw;
  return manager.usedTime - before;
})()`;

test("a battle rests in a hidden page, begins again from its seed after a reload, and outlives all lines", async () => {
  const stages = [1001, 1002, 1003, 1004].map(stageId => [stageId, { stageId, star: 3, rewarded: [0, 0, 0] }]);
  await quarnel.settle("dora", newPlayer({ stages: Object.fromEntries(stages) }));
  const relay = await Relay.before(quarnel.browser.address);
  onTestFinished(() => relay.close());
  const phone = await quarnel.phone({ address: relay.address });
  const battle = () =>
    phone.page.evaluate(
      `(({ randomSeed, curStageCfg }) => [randomSeed, curStageCfg.config_id])(inside.above.BattleManager)`,
    );
  await enter(phone, "dora");
  await phone.tap(`${stage}/btn_fight`);
  await phone.sees("Main/top/Fight");
  expect(await phone.page.evaluate(LOOK_AWAY)).toBeLessThan(15); // half of the time
  const begun = await battle();

  await phone.page.reload();
  await phone.logIn("dora");
  await phone.sees("Main/top/Fight");
  expect(await battle()).toEqual(begun);

  await phone.page.evaluate(() => {
    inside.CNet.retryDelay = 50;
  });
  await takeTime(phone);
  await fight(phone, "Fight", 10);
  const mend = relay.break();
  await phone.sees("Main/popup/waiting");
  mend();
  await fight(phone, "Fight", 10);
  await expect.poll(() => isShown(phone, "Main/popup/waiting")).toBe(false);
  await leave(phone, (await retreat(phone, "Fight"))!);
  expect(phone.errors).toEqual([]);
});

test("who has 3 s from question to answer logs in, retreats, wins and buys, also when the line stands still", async () => {
  await settleRich("lena");
  const relay = await Relay.before(quarnel.browser.address);
  onTestFinished(() => relay.close());
  const phone = await quarnel.phone({ address: relay.address });
  await phone.sees("Main/BattleManager");
  relay.delay = 3000;
  await phone.page.reload(); // the game's files are on the phone by now
  await enter(phone, "lena");
  await phone.sees(stage);
  await phone.page.evaluate("window.line = inside.CNet._socketClient");
  await takeTime(phone);
  await reach(phone, `${stage}/btn_fight`);
  await opened(phone, "Fight");
  await fight(phone, "Fight", 10);
  await leave(phone, (await retreat(phone, "Fight"))!);

  setTimeout(relay.hold("up", "down"), 8000);
  await reach(phone, `${stage}/btn_fight`);
  await comes(phone, "Main/top/Fight", 60_000);
  const result = (await fight(phone, "Fight"))!;
  expect(await isShown(phone, `${result}/bg/title/title_win_battle_temp`)).toBe(true);
  await leave(phone, result);

  await reach(phone, "Main/center/MainPanel/fade/btn/shop");
  await reach(phone, "Main/background/shopPanel/switch/pay");
  const purse = () => phone.text("Main/center/MainPanel/fade/ResShopUI/btn_energy");
  const before = await purse();
  await reach(phone, "Main/background/shopPanel/content/shopPay/ScrollView/view/content/cells/cell");
  expect(await isShown(phone, "Main/popup/waiting")).toBe(true);
  await reach(phone, "Main/popup/Confirm/bg/btn/Button_confirm");
  await expect.poll(purse).not.toBe(before);
  expect(await phone.page.evaluate("line === inside.CNet._socketClient")).toBe(true);
  expect(phone.errors).toEqual([]);
});

test("a hero whose pictures an update has moved still comes to the battle", async () => {
  await settleRich("paula");
  const phone = await quarnel.phone();
  const { page } = phone;
  await phone.sees("Main/BattleManager"); // with its first pictures
  await page.route("**/atlas/hero-*", route => route.abort());
  await page.route("**/atlas/{index,moved-*}.*", async route => {
    const response = await route.fetch({ url: route.request().url().replace("moved-", "hero-") });
    const body = await response.body();
    const isText = response.url().includes(".json");
    await route.fulfill({ response, body: isText ? String(body).replaceAll('"hero-', '"moved-') : body });
  });
  await enter(phone, "paula");
  await phone.tap(`${stage}/btn_fight`);
  await phone.sees("Main/top/Fight");
  const missing = `(({ puppet, limbs }) => puppet && limbs.flatMap(limb => limb.missing))(game.at("Main/top/Fight").components.at(-1).heroSpine)`;
  await expect.poll(() => page.evaluate(missing)).toEqual([]);
  await page.close();
});
