import { TestBrowser } from "../../e2e/browser.ts";

/** Megabytes of decoded pictures that a phone has room for. */
const ROOM = 150;
const tabs = ["showShopPanel", "showEquipPanel", "showStagePanel", "showRaidPanel", "showSkillPanel"];

/** Opens all screens one after the other, and finds the one with which decoded pictures take the most. */
export async function pictures() {
  const browser = await TestBrowser.open();
  try {
    const { page } = await browser.page("/src/devtools/look/page.html?player=gear&open=tab:showStagePanel");
    await page.waitForFunction(() => document.title === "ready");
    const seen = await page.evaluate(async tabs => {
      const engine = "/src/engine/index.ts"; // as the page itself names it
      const { bundle, decodedBytes } = (await import(engine)) as typeof import("#engine");
      const { look } = globalThis as unknown as { look(player: string, screen: string): Promise<void> };
      const seen: [screen: string, megabytes: number][] = [];
      for (const screen of [...tabs.map(tab => `tab:${tab}`), ...bundle("GameUI").paths]) {
        await Promise.race([look("gear", screen), new Promise(done => setTimeout(done, 3000))]);
        let most = 0;
        for (let i = 0; i < 10; i++) {
          await new Promise(done => setTimeout(done, 50));
          most = Math.max(most, decodedBytes() / 1e6);
        }
        seen.push([screen, most]);
      }
      return seen;
    }, tabs);
    const worst = seen.sort(([, a], [, b]) => b - a).slice(0, 5);
    console.log(
      `Pictures of ${seen.length} screens in a row: at most ${worst.map(([name, mb]) => `${mb.toFixed(0)} MB (${name})`).join(", ")}`,
    );
    if (worst[0]![1] > ROOM) throw new Error(`more than ${ROOM} MB of pictures`);
  } finally {
    await browser.close();
  }
}
