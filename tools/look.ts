import { existsSync } from "node:fs";
import { mkdir, mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { build } from "vite";
import { TestBrowser } from "../e2e/browser.ts";
import { type ReadyPlayer, readyPlayers } from "../src/devtools/look/players.ts";
import { serveAlone } from "./soloPage.ts";

declare global {
  var draw: () => void;
}
declare const look: (screen: string, taps: readonly string[]) => Promise<void>;

/** `npm run look <screens> <player> [taps…]`: pictures of each screen at two heights, after the taps. */
const [screens, player = "", ...taps] = process.argv.slice(2);
if (!screens || !(player in readyPlayers)) {
  console.error(`npm run look <screens> <player> [taps…]
  screens  the paths of their prefabs: mailPanel/Email,common/Help~7
  player   ${Object.keys(readyPlayers).join(", ")}
  taps     nodes by the last words of their paths, in order: btn_getall LootPanel/back; ?btn_back only if it is there; 20s lets time pass`);
  process.exit(1);
}

const entry = "src/devtools/look/index.html";
const pictures = ".cache/look";
const site = await mkdtemp(join(tmpdir(), "quarnel-look-"));
const [browser] = await Promise.all([
  TestBrowser.open("http://localhost"),
  mkdir(pictures, { recursive: true }),
  build({
    mode: "test",
    logLevel: "error",
    build: { outDir: site, minify: false, copyPublicDir: false, rollupOptions: { input: entry } },
  }),
]);

/** Takes the picture at one height, with a player and a server of its own. Returns what went wrong. */
async function photograph(height: number) {
  const page = await browser.browser.newPage({ viewport: { width: 720, height } });
  const faults: string[] = [];
  page.on("pageerror", error => faults.push(error.stack ?? error.message));
  page.on("console", message => message.type() === "error" && faults.push(message.text()));
  // no port is needed: the page's files come straight from the disk
  await page.route("**/*", route => {
    const path = decodeURIComponent(new URL(route.request().url()).pathname);
    const file = [site, ".cache/assets"].map(folder => join(folder, path)).find(existsSync);
    return file ? route.fulfill({ path: file }) : route.fulfill({ status: 404 });
  });
  await serveAlone(page, player as ReadyPlayer);
  // nothing is drawn but what is photographed: without a graphics card that takes most of the time
  await page.addInitScript(() => {
    let next: FrameRequestCallback | null = null;
    globalThis.requestAnimationFrame = frame => {
      next = frame;
      return 0;
    };
    globalThis.draw = () => next?.(performance.now());
  });
  await page.goto(`http://localhost/${entry}`);
  await page.waitForFunction(() => "look" in globalThis, undefined, { polling: 100 });
  for (const screen of screens.split(",")) {
    const asked = [screen, taps] as const;
    await page.evaluate(([screen, taps]) => look(screen, taps), asked).catch(error => faults.push(error.message));
    await page.evaluate(() => draw());
    const name = [screen, player, ...taps, height].join("-").replace(/[^\w#~-]+/g, "_");
    const path = join(process.cwd(), pictures, `${name}.png`);
    await page.screenshot({ path });
    console.log(path);
  }
  return faults;
}

const faults = new Set((await Promise.all([1280, 1600].map(photograph))).flat());
await browser.close();
await rm(site, { recursive: true });
for (const fault of faults) console.error(fault);
process.exit(faults.size ? 1 : 0);
