import { readdirSync, readFileSync } from "node:fs";
import type { Route } from "playwright-core";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import type { Player } from "../src/engine/player.ts";
import { newPlayer, richPlayer } from "../src/state/fixtures.ts";
import { editions } from "../tools/fingerprint.ts";
import { buildPage, Phone, TestGame } from "./game.ts";
import { missing } from "./oldest.ts";

declare const game: Player;

let quarnel: TestGame;
beforeAll(async () => {
  quarnel = await TestGame.open();
});
afterAll(() => quarnel?.close());

/** Notes in the page how far the loading bar has come, in every frame from the very beginning. */
function watchBar() {
  const shown: number[] = [];
  Object.assign(window, { shown });
  requestAnimationFrame(function look() {
    requestAnimationFrame(look);
    const bar = (window as { game?: Player }).game?.root.find("Main/start/loadingProgress/loadingbar");
    const value = bar?.components.map(component => "value" in component && component.value).find(Number.isFinite);
    if (typeof value === "number" && value !== shown.at(-1)) shown.push(value);
  });
}

test.each([1280, 1600])(
  "%i high: the start scene fills the screen, and its bar fills while the form is there",
  async height => {
    const phone = await quarnel.phone({ height, before: watchBar });
    await phone.sees("Main/start/LoginPanel");
    await phone.page.waitForFunction("shown.at(-1) === 1");
    const shown = await phone.page.evaluate(() => (window as unknown as { shown: number[] }).shown);
    expect(shown[0]).toBeLessThan(1);
    expect(shown).toEqual(shown.toSorted((a, b) => a - b));

    const middle = (path: string) => phone.page.evaluate(at => game.onPage(at).y, `Main/${path}`);
    expect(await phone.page.evaluate(() => game.at("Main/bg_2/picture").height)).toBeGreaterThanOrEqual(height);
    expect(await middle("start/loadingCom/logo")).toBeLessThan(height / 4);
    expect(await middle("start/LoginPanel/ly")).toBeGreaterThan(height / 2);
    expect(await middle("start/loadingProgress")).toBeGreaterThan(height * 0.85);
    // its pictures may have come before there was anything to draw them with; in one colour this takes some hundred bytes
    const logo = await phone.page.screenshot({ clip: { x: 210, y: 60, width: 300, height: 150 } });
    expect(logo.length).toBeGreaterThan(10_000);
    expect(phone.errors).toEqual([]);
    await phone.page.close();
  },
);

/** Looks elsewhere while a finger is down, and comes back without it: browsers don't always tell when it was lifted. */
async function leaveWithFinger({ page }: Phone, spot: { x: number; y: number }) {
  const line = await page.context().newCDPSession(page);
  await line.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [spot] });
  await page.evaluate(() => {
    for (const value of [true, false]) {
      Object.defineProperty(document, "hidden", { value, configurable: true });
      document.dispatchEvent(new Event("visibilitychange"));
    }
  });
}

test("somebody who has played before comes to the main screen", async () => {
  await quarnel.settle(
    "anna",
    newPlayer({
      stages: { 1001: { stageId: 1001, star: 3, rewarded: [0, 0, 0] } },
      unlocks: { 3: { configId: 3, unlockTime: 1 } },
    }),
  );
  const phone = await quarnel.phone();
  await phone.logIn("anna");
  await phone.sees("Main/center/MainPanel");
  const stage = "Main/background/stagePanel/content/chapter/bottom_stage/name";
  await phone.sees(stage);
  expect(await phone.text(stage)).toBe("第2关");

  // only a mouse's main button taps; a double tap opens a screen once, and doesn't close it again while its pictures
  // are still to come
  const bag = "Main/background/stagePanel/content/ways/StageTBtnPanel/bag";
  await phone.page.waitForFunction(at => game.isSeen(at), bag);
  const { x, y } = await phone.page.evaluate(at => game.onPage(at), bag);
  const opened = () => phone.page.evaluate(() => game.at("Main/top").children.map(({ name }) => name));
  await phone.page.mouse.click(x, y, { button: "right" });
  await phone.page.waitForTimeout(500);
  expect(await opened()).toEqual([]);
  await leaveWithFinger(phone, { x, y });
  await phone.page.mouse.dblclick(x, y);
  await phone.sees("Main/top/bag");
  await phone.page.waitForTimeout(1000);
  expect(await opened()).toEqual(["bag"]);
  expect(phone.errors).toEqual([]);
  await phone.page.close();
});

/** Pictures that are wanted on the screen and aren't there. */
const HOLES = `(function find(node) {
  if (!node.live) return [];
  const holes = node.components.filter(({ look, paper }) => look?.picture && look.fill && !paper.pieces.length);
  return [...(node.boxWidth && node.boxHeight ? holes : []).map(({ look }) => look.picture), ...node.children.flatMap(find)];
})(game.root)`;

test("a start that breaks off says so, and goes on with the network", async () => {
  const page = await quarnel.browser.browser.newPage({ viewport: { width: 720, height: 1280 }, hasTouch: true });
  const start = vi.fn();
  page.on("domcontentloaded", start);
  let isLost = true;
  await page.route("**/assets/prefabs-*.js", route => (isLost ? route.abort() : route.continue()));
  await page.route("**/font/*", route => route.abort()); // some players block them
  const hasGivenUp = vi.fn();
  await page.exposeFunction("giveUp", hasGivenUp);
  await page.addInitScript(() => {
    const look = () => document.querySelector("#start p") && Reflect.get(window, "giveUp")();
    new MutationObserver(look).observe(document, { childList: true, subtree: true });
    // what others put into the page, such as extensions, may fail as it likes
    addEventListener("DOMContentLoaded", () => {
      Promise.reject("no wallet");
      throw new Error("no form to fill in");
    });
  });
  await page.goto(quarnel.browser.address);
  const phone = new Phone(page, []);
  await phone.sees("Main/start/loadingProgress");
  const info = () => phone.text("Main/start/loadingProgress/loadingInfoLab");
  await expect.poll(info).toContain("请检查网络");
  const slowly = async (route: Route) => {
    isLost = false;
    await page.waitForTimeout(5000);
    await route.continue();
  };
  await page.route(`${quarnel.browser.address}/`, slowly, { times: 1 });
  await phone.sees("Main/start/LoginPanel");
  expect(start).toHaveBeenCalledTimes(2); // many browsers ask again only so; in the others nobody may be in by then
  expect(hasGivenUp).not.toHaveBeenCalled();
  await expect.poll(() => page.evaluate("history.state")).toBe(null); // the next start may begin anew as often

  await page.unroute("**/font/*");
  await page.route("**/font/*", route => route.abort(), { times: 1 }); // a mere hiccup of the network
  const question = { body: "Log in to this network first", contentType: "text/html" }; // in place of a picture
  let isIn = () => {};
  const loggedIn = new Promise<void>(done => {
    isIn = done;
  });
  await page.route("**/atlas/effects.webp*", route => loggedIn.then(() => route.fulfill(question)), { times: 1 });
  await page.reload();
  await phone.sees("Main/start/LoginPanel");
  expect(await page.evaluate(() => document.fonts.size)).toBe(1);
  await phone.logIn("ida"); // faster than the battle's pictures
  await page.waitForFunction(() => !game.root.find("Main/start/LoginPanel")!.live);
  await expect.poll(info).toMatch(/首包 \d\d%/);
  isIn();
  await expect.poll(info).toContain("请检查网络");
  await phone.sees("Main/top/Fight");
  await page.waitForFunction(() => !game.root.find("Main/top/Fight/curtain"));
  expect(await page.evaluate(HOLES)).toEqual([]);
  await page.close();
});

test("a game that is gone for good is asked for a few times, and says so on its picture", async () => {
  const page = await quarnel.browser.browser.newPage({ viewport: { width: 720, height: 1280 }, hasTouch: true });
  const start = vi.fn();
  page.on("domcontentloaded", start);
  await page.route("**/assets/index-*.js", route => route.fulfill({ status: 404 }));
  await page.route(`${quarnel.browser.address}/`, async route => {
    const response = await route.fetch();
    // as older browsers read it
    await route.fulfill({ response, body: (await response.text()).replaceAll("dvh", "unknown") });
  });
  await page.goto(quarnel.browser.address);
  await expect.poll(() => start.mock.calls.length, { timeout: 60_000 }).toBe(6);
  await page.waitForTimeout(4000);
  expect(start).toHaveBeenCalledTimes(6);
  const picture = page.locator("#start");
  expect(await picture.boundingBox()).toEqual({ x: 0, y: 0, width: 720, height: 1280 });
  expect(await picture.textContent()).toContain("请检查网络");
  await page.close();
});

test("a phone's keyboard and home bar leave the game its size and its tabs", async () => {
  const page = await quarnel.browser.browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  const phone = new Phone(page, []);
  const line = await page.context().newCDPSession(page);
  await line.send("Emulation.setSafeAreaInsetsOverride", { insets: { bottom: 34 } });
  await page.goto(quarnel.browser.address);
  const bottomOf = (element: string) => page.locator(element).evaluate(node => node.getBoundingClientRect().bottom);
  const height = () => page.locator("canvas").evaluate(canvas => canvas.clientHeight);
  await phone.tap("Main/start/LoginPanel/ly/EditBox");
  expect([await bottomOf("canvas"), await height()]).toEqual([810, 810]);
  await page.setViewportSize({ width: 390, height: 480 }); // as older phones do while somebody types
  await expect.poll(() => bottomOf("input")).toBeLessThan(446);
  expect(await height()).toBe(810);
  await page.keyboard.press("Enter");
  await expect.poll(height, { timeout: 5000 }).toBe(446); // it was no keyboard
  await page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(() => bottomOf("canvas")).toBe(810);
  await page.close();
});

test("a browser without WebGL hears what is missing", async () => {
  const { page } = await quarnel.browser.page("/", {
    before: () => {
      const { getContext } = HTMLCanvasElement.prototype;
      HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, kind: string, look?: object) {
        return kind.startsWith("webgl") ? null : Reflect.apply(getContext, this, [kind, look]);
      } as typeof getContext;
      // WebKit says nothing about a module that breaks off after it has waited
      addEventListener("error", event => event.stopImmediatePropagation(), true);
    },
  });
  await expect.poll(() => page.locator("#start").textContent(), { timeout: 20_000 }).toContain("没有开启 WebGL");
  await page.close();
});

test("a phone that gets no newer browser than Safari 15 plays, too", async () => {
  // it can't even read a file with one of these in it, and nothing can be forgotten there
  const assets = `${buildPage()}/assets`;
  const scripts = readdirSync(assets).filter(file => file.endsWith(".js"));
  const isUnreadable = (file: string) => /\bstatic ?{|\(\?<[=!]/.test(readFileSync(`${assets}/${file}`, "utf8"));
  expect(scripts.filter(isUnreadable)).toEqual([]);

  const phone = await quarnel.phone({ lacks: [...missing, "Navigator.prototype.clipboard"] }); // as over plain http
  await phone.logIn("otto");
  await phone.sees("Main/top/Fight");
  await phone.page.evaluate(`inside.shell.showTopPanel("common/Player")`);
  await phone.tap("Main/top/Player/bg/card/lines/id/btn_copy");
  await phone.tap("Main/top/Player/bg/card/lines/name/btn_name");
  await phone.tap("Main/top/chang_name/bg/name/name");
  await phone.page.keyboard.press("ControlOrMeta+V");
  expect(await phone.page.locator("input").inputValue()).toMatch(/^otto\d{6}$/);
  expect(phone.errors).toEqual([]);
  await phone.page.close();
});

test("whoever hands the page on hands on the notices of all that it is made of", () => {
  const [, ...parts] = readFileSync(`${buildPage()}/licenses.txt`, "utf8").split("\n## ");
  expect(parts.filter(part => !/copyright|creativecommons/i.test(part))).toEqual([]);
});

test("pictures that can't be fetched at first come as soon as they can", async () => {
  await quarnel.settle("paula", richPlayer());
  const phone = await quarnel.phone();
  await phone.sees("Main/BattleManager"); // nobody gets in without the battles' pictures
  const holes = () => phone.page.evaluate(HOLES) as Promise<string[]>;
  await phone.page.route("**/atlas/**", route => route.abort());
  await phone.logIn("paula");
  await phone.sees("Main/center/MainPanel");
  await expect.poll(holes).toContain("main/sky_1");
  await phone.page.waitForTimeout(1000); // by now all that is shown has been asked for
  await phone.page.unroute("**/atlas/**");
  await expect.poll(holes).toEqual([]);
  await phone.page.close();
});

test.each([
  ["and its successor goes on", true],
  ["and goes on itself when there is no other", false],
])("a page from before an update is loaded anew once, %s", async (_, isReplaced) => {
  const name = `olga ${isReplaced}`;
  await quarnel.settle(name, newPlayer({ stages: { 1001: { stageId: 1001, star: 3, rewarded: [0, 0, 0] } } }));
  const page = await quarnel.browser.browser.newPage({ viewport: { width: 720, height: 1280 }, hasTouch: true });
  let loads = 0;
  page.on("load", () => loads++);
  const { tables } = editions();
  await page.route("**/assets/*.js", async route => {
    const response = await route.fetch();
    const body = await response.text();
    await route.fulfill({ response, body: loads && isReplaced ? body : body.replaceAll(tables, "0".repeat(32)) });
  });
  await page.goto(quarnel.browser.address);
  const phone = new Phone(page, []);
  await phone.logIn(name);
  await phone.sees("Main/popup/Tips");
  expect(await phone.text("Main/popup/Tips")).toBe("游戏已更新，正在重新载入");
  await expect.poll(() => loads).toBe(2);
  await phone.sees("Main/start/LoginPanel");
  const reason = "Main/start/LoginPanel/ly/reason";
  if (isReplaced) expect(await phone.text(reason)).toBe("游戏已更新，请重新登录");
  expect(await phone.text("Main/start/LoginPanel/ly/EditBox")).toBe(name);
  await phone.logIn(name);
  await phone.sees("Main/center/MainPanel");
  await page.waitForTimeout(3000);
  expect(loads).toBe(2);
  await page.close();
});

test("in WeChat, as developers can try it, somebody logs in and watches an advertisement for energy", async () => {
  await quarnel.settle("wendy", newPlayer({ stages: { 1001: { stageId: 1001, star: 3, rewarded: [0, 0, 0] } } }));
  const address = "/src/devtools/hosts/index.html?host=wechat&account=wendy&delay=0";
  const { page, errors } = await quarnel.browser.page(address, { width: 1020 });
  const phone = new Phone(page, errors);
  await phone.tap("Main/center/MainPanel/fade/ResUI/btn_energy");
  const watch = async () => {
    await phone.tap("Main/top/BuyEnergy/bg/ways/energy1/BtnBuy"); // it may still be on its way in
    return Number.parseInt(await phone.text("Main/top/BuyEnergy/bg/scene/own/energy"), 10);
  };
  await expect.poll(watch, { timeout: 30_000, interval: 500 }).toBeGreaterThan(50);
  expect(await page.locator("li").first().textContent()).toContain("show");
  expect(errors).toEqual([]);
  await page.close();
});
