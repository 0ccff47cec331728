import { afterAll, beforeAll, expect, test } from "vitest";
import { letters } from "../assets/letters.ts";
import type { Gallery } from "../src/devtools/gallery/Gallery.ts";
import type { Player } from "../src/engine/player.ts";
import type { TestBrowser } from "./browser.ts";
import { Phone, TestGame } from "./game.ts";

declare const decoded: ImageBitmap[];
declare const game: Player;
declare const engine: typeof import("../src/engine/index.ts");
/** The screen's component, as it stands in the page. */
declare const gallery: Gallery;

let quarnel: TestGame;
let page: Awaited<ReturnType<TestBrowser["page"]>>["page"];
let errors: string[];
const read = <T>(look: () => T) => page.evaluate(look);
const spot = (path: string) => page.evaluate(at => game.onPage(at), `Gallery/${path}`);
const click = (path: string) => new Phone(page, errors).tap(`Gallery/${path}`);

beforeAll(async () => {
  quarnel = await TestGame.open();
  ({ page, errors } = await quarnel.browser.page("/src/devtools/gallery/index.html"));
  await page.waitForFunction(() => document.title === "ready");
});
afterAll(() => quarnel?.close());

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
  await read(() => gallery.nickname.node.layout({ padding: [0, 64] }).name); // as beside a sign
  await click("sheet/page/tools/nickname");
  expect(await page.locator("input").evaluate(input => getComputedStyle(input).paddingLeft)).toBe("64px");
  const typing = await page.context().newCDPSession(page);
  await typing.send("Input.imeSetComposition", { text: "nihao", selectionStart: 5, selectionEnd: 5 });
  await typing.send("Input.insertText", { text: "你好" });
  await page.locator("input").dispatchEvent("keydown", { key: "Enter", keyCode: 229 }); // as Safari tells of taking it over
  await page.keyboard.insertText("<i>");
  await page.keyboard.press("Enter");
  await page.waitForFunction(() => !document.querySelector("input"));
  expect(await read(() => [gallery.nickname.text, game.text("Gallery/greeting")])).toEqual([
    "你好<i>",
    "欢迎，你好<i>！",
  ]);

  // Who types and goes straight on to a button has typed it all.
  await read(() => {
    const button = game.at("Gallery/sheet/page/buttons/wear");
    button.on("touchStart", () => {
      button.name = gallery.nickname.text;
    });
  });
  await click("sheet/page/tools/nickname");
  await page.keyboard.insertText("！");
  const { x, y } = await spot("sheet/page/buttons/wear");
  await page.touchscreen.tap(x, y);
  expect(await read(() => game.at("Gallery/sheet/page/buttons/#1").name)).toBe("你好<i>！");
});

test("a figure plays once, says so, and plays on", async () => {
  await click("stage/hero");
  await page.waitForFunction(() => gallery.finished.includes("jump"));
  expect(await read(() => gallery.hero.animation)).toBe("idle1");
});

test("a picture that is painted beside its place leaves its neighbour alone", async () => {
  const colours = await read(() => {
    const fill = (name: string, colour: string, beside: number) =>
      engine.paint(name, 40, 40, (pen, width, height) => {
        pen.fillStyle = colour;
        pen.fillRect(-beside, -beside, width + 2 * beside, height + 2 * beside);
      });
    fill("test/quiet", "#00ff00", 0);
    fill("test/loud", "#ff0000", 30);
    const [quiet] = ["test/quiet", "test/loud"].map(name => engine.picture(name)!.texture);
    const { source, frame } = quiet;
    const place = [frame.x, frame.y, frame.width, frame.height].map(side => side * source.resolution);
    const pen = (source.resource as HTMLCanvasElement).getContext("2d")!;
    const { data } = pen.getImageData(...(place as [number, number, number, number]));
    return [...new Set(new Uint32Array(data.buffer))];
  });
  expect(colours).toEqual([0xff00ff00]);
});

test("only the graphics card keeps a picture's pixels, and gets them again whenever it has lost them, without a network; the game rests until then", async () => {
  const { page, errors } = await quarnel.browser.page("/src/devtools/gallery/index.html?empty", {
    before: () => {
      const { createImageBitmap: decode } = window;
      const decoded: ImageBitmap[] = [];
      const note = async (file: Blob) => {
        decoded.push(await decode(file));
        return decoded.at(-1)!;
      };
      Object.assign(window, { decoded, createImageBitmap: note });
    },
  });
  await page.waitForFunction(() => document.title === "ready");
  const look = async () => (await page.screenshot()).toString("base64");
  const empty = await look();
  await page.evaluate(async () => {
    await engine.loadAtlas("faces");
    game.root.add(new engine.Node()).use(engine.Sprite, { picture: "hero_icon/6001" }).fit();
  });
  await expect.poll(look).not.toBe(empty);
  const seen = await look();
  await page.context().setOffline(true);
  const passed = await page.evaluate(async () => {
    const canvas = document.querySelector("canvas")!;
    const card = canvas.getContext("webgl2")!.getExtension("WEBGL_lose_context")!;
    const drawn = () => new Promise(done => requestAnimationFrame(() => requestAnimationFrame(done)));
    let passed = 0;
    // the second time while the pixels are on their way back
    for (let times = 1; times <= 2; times++) {
      const back = new Promise(done => canvas.addEventListener("webglcontextrestored", done, { once: true }));
      card.loseContext();
      const { now } = engine.stage;
      do await drawn();
      while (decoded.length < times || decoded.at(-1)!.width);
      passed += engine.stage.now - now;
      card.restoreContext();
      await back;
    }
    await drawn();
    return passed;
  });
  expect(passed).toBe(0);
  await expect.poll(look).toBe(seen);
  expect(await page.evaluate("decoded.map(({ width }) => width)")).toEqual([0, 0, 0]);
  expect(errors).toEqual([]);
  await page.close();
});

test("a letter that only players type is awaited, and never seen in another hand", async () => {
  const { page, errors } = await quarnel.browser.page("/src/devtools/gallery/index.html");
  await page.waitForFunction(() => document.title === "ready");
  let bring = () => {};
  const asked = new Promise<void>(done => {
    bring = done;
  });
  await page.route("**/font/*", route => asked.then(() => route.continue()));
  const rare = [..."鑫淼焱垚犇"].find(letter => !letters().includes(letter))!;
  await new Phone(page, errors).tap("Gallery/sheet/page/tools/nickname");
  await page.keyboard.insertText(rare);
  await expect.poll(() => page.evaluate(() => document.querySelector("input")!.style.color)).toBe("transparent");
  await page.keyboard.press("Enter");
  const width = () => page.evaluate(() => gallery.nickname.label.written.width);
  expect(await width()).toBe(0);
  bring();
  await expect.poll(width).toBeGreaterThan(0);
  const seen = await width();
  await page.evaluate(() => {
    gallery.nickname.text = "中";
  });
  expect(await width()).toBe(seen); // every other hand has broader ones
  expect(errors).toEqual([]);
  await page.close();
});

test("music waits for the first touch, repeats without end, and pauses with everything else", async () => {
  const { page, errors } = await quarnel.browser.page("/src/devtools/gallery/index.html?empty");
  await page.route("**/sound/*", route => {
    if (route.request().url().includes("/index.json")) return route.fulfill({ json: { "sound/hum": [0.1, 0.3] } });
    return route.fulfill({ body: hum(0.4), contentType: "audio/mpeg" });
  });
  // The page does it by itself: whatever a test evaluates counts as a touch.
  await page.addInitScript(() => {
    const start = setInterval(async () => {
      if (document.title !== "ready") return;
      clearInterval(start);
      const node = game.root.add(new engine.Node("music"));
      await node.use(engine.AudioSource, { clip: "sound/hum", loop: true }).play();
      setTimeout(() => console.log(engine.sound.context!.state), 200);
    }, 20);
  });
  const untouched = page.waitForEvent("console", message => message.type() === "log");
  await page.reload();
  expect((await untouched).text()).toBe("suspended");
  await page.mouse.click(300, 300);
  await page.waitForFunction(() => engine.sound.context!.currentTime > 0.6);
  expect(await page.evaluate(() => game.at("music").get(engine.AudioSource).playing)).toBe("sound/hum"); // 0.4 s long
  await page.evaluate(() => engine.sound.pause());
  await page.waitForFunction(() => engine.sound.context!.state === "suspended");
  expect(errors).toEqual([]);
  await page.close();
});

test("music goes on until the next track has come, and neither a change nor a pause clicks", async () => {
  const { page, errors } = await quarnel.browser.page("/src/devtools/gallery/index.html?empty");
  await page.route("**/sound/*", async route => {
    const url = route.request().url();
    if (url.includes("/index.json")) return route.fulfill({ json: { "sound/low": [0.1, 5], "sound/high": [0.1, 5] } });
    if (url.includes("high")) await new Promise(resolve => setTimeout(resolve, 200));
    return route.fulfill({ body: hum(5, url.includes("high") ? 12 : 20), contentType: "audio/mpeg" });
  });
  await page.mouse.click(300, 300);
  const [change, pause] = await page.evaluate(async () => {
    const music = game.root.add(new engine.Node("music")).use(engine.AudioSource, { loop: true });
    const play = (clip: string) => Object.assign(music, { clip }).play();
    await play("sound/low");
    const context = engine.sound.context!;
    const ear = new AnalyserNode(context, { fftSize: 32768 });
    engine.sound.mixer!.connect(ear);
    /** Also ends when nothing sounds any more. */
    const passed = async (seconds: number) => {
      const end = context.currentTime + seconds;
      while (context.state === "running" && context.currentTime < end)
        await new Promise(resolve => setTimeout(resolve, 10));
    };
    /** The last 0.7 seconds: their steepest step, and how loud each 32nd of them is. */
    const hear = () => {
      const wave = new Float32Array(ear.fftSize);
      ear.getFloatTimeDomainData(wave);
      const steepest = Math.max(...wave.slice(1).map((y, i) => Math.abs(y - wave[i])));
      const parts = Array.from({ length: 32 }, (_, i) => wave.slice(1024 * i, 1024 * (i + 1)).map(Math.abs));
      return { steepest, loud: parts.map(part => Math.max(...part)) };
    };
    await passed(0.8);
    await play("sound/high");
    await passed(0.2);
    const change = hear();
    engine.sound.pause();
    await passed(60);
    return [change, hear()] as const;
  });
  expect(Math.min(...change.loud)).toBeGreaterThan(0.1);
  expect(pause.loud.at(-1)).toBeLessThan(0.1);
  expect(Math.max(change.steepest, pause.steepest)).toBeLessThan(0.05);
  expect(errors).toEqual([]);
  await page.close();
});

/** A sound file of a plain tone. */
function hum(seconds: number, length = 20) {
  const samples = Math.round(seconds * 44100);
  const file = Buffer.alloc(44 + samples * 2);
  file.write("RIFF", 0);
  file.writeUInt32LE(36 + samples * 2, 4);
  file.write("WAVEfmt ", 8);
  file.writeUInt32LE(16, 16);
  for (const [at, value] of [
    [20, 1],
    [22, 1],
    [32, 2],
    [34, 16],
  ] as const)
    file.writeUInt16LE(value, at);
  file.writeUInt32LE(44100, 24);
  file.writeUInt32LE(88200, 28);
  file.write("data", 36);
  file.writeUInt32LE(samples * 2, 40);
  for (let i = 0; i < samples; i++) file.writeInt16LE(Math.sin(i / length) * 9000, 44 + i * 2);
  return file;
}

test("the screen fills a taller phone, and nothing went wrong", async () => {
  await page.setViewportSize({ width: 720, height: 1600 });
  await page.waitForFunction(() => game.root.height === 1600);
  expect((await spot("sheet")).y).toBeGreaterThan(1000);
  expect(errors).toEqual([]);
});
