import { TestGame } from "../../e2e/game.ts";
import { serveAlone } from "../soloPage.ts";

/** What the page that shows screens has at hand. */
declare const screens: string[];
declare const look: (screen: string, taps: readonly string[]) => Promise<void>;
declare const decodedBytes: () => number;

/** Megabytes of decoded pictures that a phone has room for. */
const ROOM = 150;

/** Opens all screens one after the other, and finds the one with which decoded pictures take the most. */
export async function pictures() {
  const quarnel = await TestGame.open();
  try {
    const page = await quarnel.browser.browser.newPage({ viewport: { width: 720, height: 1600 } }); // tall phones show the most
    await serveAlone(page, "rich");
    page.setDefaultTimeout(120_000);
    await page.goto(`${quarnel.browser.address}/src/devtools/look/index.html`);
    await page.waitForFunction(() => "look" in globalThis);
    const seen = await page.evaluate(async () => {
      const seen: [screen: string, megabytes: number, whileOpening: number][] = [];
      for (const screen of screens) {
        let first = 0;
        const watch = setInterval(() => {
          first = Math.max(first, decodedBytes() / 1e6);
        }, 20);
        await Promise.race([look(screen, []), new Promise(done => setTimeout(done, 10_000))]);
        await new Promise(done => setTimeout(done, 700)); // what the last screen had needs a moment to go
        clearInterval(watch);
        seen.push([screen, decodedBytes() / 1e6, first]);
      }
      return seen;
    });
    const worst = seen.sort(([, a], [, b]) => b - a).slice(0, 5);
    console.log(
      `Pictures of ${seen.length} screens in a row: at most ${worst.map(([name, mb]) => `${mb.toFixed(0)} MB (${name})`).join(", ")}; ` +
        `${Math.max(...seen.map(([, , first]) => first)).toFixed(0)} MB for the moment in which one opens`,
    );
    if (worst[0]![1] > ROOM) throw new Error(`more than ${ROOM} MB of pictures`);
  } finally {
    await quarnel.close();
  }
}
