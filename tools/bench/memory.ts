import { closeGame, enter, fight, leave, opened, openGame, retreat, stage, takeTime, tap } from "../../e2e/fights.ts";
import { TestGame } from "../../e2e/game.ts";
import { countPixels, memory as measure, memoryAtRest } from "../../e2e/memory.ts";
import { richPlayer } from "../../src/state/fixtures.ts";
import { serveAlone } from "../soloPage.ts";

/** What the page that shows screens has at hand. */
declare const screens: string[];
declare const look: (screen: string, taps: readonly string[]) => Promise<void>;

/** Megabytes beside the heap that a phone has room for, while a screen opens and when all have been seen. */
const ROOM = { opening: 380, after: 250 };

const BATTLES = 100;
/** By then most of what battles use again has been made: views, sheets of pictures, compiled code. */
const WARM = 20;
/** Megabytes, nodes and textures that may be added after that. */
const LIMITS = { heap: 5, nodes: 0, textures: 20 };

/** Opens all screens one after the other on a phone with three pixels to one, and counts what it keeps for them. */
async function allScreens() {
  const quarnel = await TestGame.open();
  try {
    const phone = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 3 };
    const page = await quarnel.browser.browser.newPage(phone);
    await page.addInitScript(countPixels);
    await serveAlone(page, "rich");
    page.setDefaultTimeout(120_000);
    await page.goto(`${quarnel.browser.address}/src/devtools/look/index.html`);
    await page.waitForFunction(() => "look" in globalThis);
    const count = async (screen: string) => {
      const kinds = Object.entries((await measure({ page })).pixels);
      const total = kinds.reduce((sum, [, bytes]) => sum + bytes, 0) / 1e6;
      const parts = kinds.map(([kind, bytes]) => `${kind} ${(bytes / 1e6).toFixed(0)}`).join(", ");
      return { total, text: `${total.toFixed(0)} MB ${screen} (${parts})` };
    };
    const seen: Awaited<ReturnType<typeof count>>[] = [];
    for (const screen of await page.evaluate(() => screens)) {
      await page.evaluate(
        screen => Promise.race([look(screen, []), new Promise(done => setTimeout(done, 10_000))]),
        screen,
      );
      seen.push(await count(`with ${screen}`));
    }
    await page.waitForTimeout(12_000); // what the last screens had needs a moment to go
    const after = await count(`after ${seen.length} screens`);
    const worst = seen.sort((a, b) => b.total - a.total).slice(0, 3);
    console.log([after, ...worst].map(({ text }) => text).join("; "));
    if (after.total > ROOM.after || worst[0].total > ROOM.opening) throw new Error("more than a phone has room for");
  } finally {
    await quarnel.close();
  }
}

/** What a hundred battles in a row leave behind. */
async function battlesInARow() {
  const game = await openGame();
  try {
    const record = richPlayer();
    record.player!.energy = 1e6;
    await game.settle("rich", record);
    const phone = await game.phone({ before: countPixels });
    await enter(phone, "rich");
    await phone.sees(stage);
    await takeTime(phone);
    let warm = await measure(phone);
    for (let number = 1; number <= BATTLES; number++) {
      await tap(phone, `${stage}/btn_fight`);
      await opened(phone, "Fight");
      await fight(phone, "Fight", 20);
      await leave(phone, (await retreat(phone, "Fight"))!);
      if (number === WARM) warm = await memoryAtRest(phone);
    }
    const last = await memoryAtRest(phone);
    const grown = {
      heap: last.heap - warm.heap,
      nodes: last.nodes - warm.nodes,
      textures: last.textures - warm.textures,
    };
    console.log(
      `After ${BATTLES} battles: ${last.heap.toFixed(1)} MB of heap, ${last.nodes} nodes, ${last.textures} textures; ${grown.heap.toFixed(1)} MB, ${grown.nodes} nodes and ${grown.textures} textures more than after ${WARM}`,
    );
    const excess = Object.entries(LIMITS).find(([what, limit]) => grown[what as keyof typeof grown] > limit);
    if (excess) throw new Error(`more than ${excess[1]} (${excess[0]}) added`);
  } finally {
    await closeGame(game);
  }
}

export async function memory() {
  await allScreens();
  await battlesInARow();
}
