import { afterAll, beforeAll, expect, test } from "vitest";
import type { Gallery } from "../src/devtools/gallery/Gallery.ts";
import type { Player } from "../src/engine/player.ts";
import { TestBrowser } from "./browser.ts";

declare const game: Player;
/** The screen's component, as it stands in the page. */
declare const gallery: Gallery;

let browser: TestBrowser;
let page: Awaited<ReturnType<TestBrowser["page"]>>["page"];
let errors: string[];
const read = <T>(look: () => T) => page.evaluate(look);
const spot = (path: string) => page.evaluate(at => game.onPage(at), `Gallery/${path}`);
const click = async (path: string) => {
  const { x, y } = await spot(path);
  await page.mouse.click(x, y);
};

beforeAll(async () => {
  browser = await TestBrowser.open();
  ({ page, errors } = await browser.page("/src/devtools/gallery/index.html"));
  await page.waitForFunction(() => document.title === "ready");
});
afterAll(() => browser?.close());

test("a few nodes show 500 rows; a tap on a row's button buys, a drag from it scrolls and buys nothing", async () => {
  const row = "sheet/page/ScrollView/view/content/#1/bg/btn";
  await click(row);
  expect(await read(() => gallery.bought)).toEqual([1]);
  const { x, y } = await spot(row);
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x, y - 300, { steps: 12 });
  await page.mouse.up();
  expect(await read(() => gallery.bought)).toEqual([1]);
  expect(await read(() => gallery.list.scroll.offset)).toBeGreaterThan(250);
  const last = await read(() => {
    gallery.list.scroll.position = 0;
    const rows = gallery.list.scroll.content.children;
    return rows
      .reduce((a, b) => (a.y < b.y ? a : b))
      .at("bg/lines/title")
      .components.map(c => "text" in c && c.text);
  });
  expect(last).toEqual(["第500件宝物"]);
  expect(await read(() => gallery.list.scroll.content.children.length)).toBeLessThan(12);
  await read(() => {
    gallery.list.scroll.position = 1;
  });
});

test("tabs are chosen one at a time, and a slider follows the finger", async () => {
  await click("sheet/tabs/hero");
  expect(await read(() => gallery.tabs.index)).toBe(1);
  await click("sheet/tabs/bag");
  expect(await read(() => gallery.tabs.index)).toBe(0);
  const { x, y } = await spot("sheet/page/sound/volume");
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 400, y, { steps: 5 });
  await page.mouse.up();
  await page.waitForFunction(() => game.text("Gallery/sheet/page/sound/percent") === "100%");
});

test("Chinese is typed into an edit box, and markup in a player's name shows as typed", async () => {
  await click("sheet/page/tools/nickname");
  await page.waitForSelector("input");
  const typing = await page.context().newCDPSession(page);
  await typing.send("Input.imeSetComposition", { text: "nihao", selectionStart: 5, selectionEnd: 5 });
  await typing.send("Input.insertText", { text: "你好" });
  await page.keyboard.insertText("<i>");
  await page.keyboard.press("Enter");
  await page.waitForFunction(() => !document.querySelector("input"));
  expect(await read(() => [gallery.nickname.text, game.text("Gallery/greeting")])).toEqual([
    "你好<i>",
    "欢迎，你好<i>！",
  ]);
});

test("a figure plays once, says so, and plays on", async () => {
  await click("stage/hero");
  await page.waitForFunction(() => gallery.finished.includes("jump"));
  expect(await read(() => gallery.hero.animation)).toBe("idle1");
});

test("the screen fills a taller phone, and nothing went wrong", async () => {
  await page.setViewportSize({ width: 720, height: 1600 });
  await page.waitForFunction(() => game.root.height === 1600);
  expect((await spot("sheet")).y).toBeGreaterThan(1000);
  expect(errors).toEqual([]);
});
