import { TestGame } from "../../e2e/game.ts";

/** Milliseconds of script in a frame, usually and in the worst of a hundred. */
const LIMITS = { median: 6, worst: 16 };
/** Hard endless waves at their fullest, against a hero who has most of the cards by then. */
const BATTLE = "group=6002&stage=300&strength=3&seconds=1860&speed=2.5";

/** What it costs to show the busiest wave of the game at the highest speed, the simulation included. */
export async function view() {
  const quarnel = await TestGame.open();
  try {
    // small, since a browser without a graphics card makes the script wait for the pixels
    const { page, errors } = await quarnel.browser.page(`/src/devtools/battle/index.html?${BATTLE}`, {
      width: 180,
      height: 320,
    });
    await page.waitForFunction(() => document.title === "ready", null, { timeout: 60_000 });
    const times = await page.evaluate(async () => {
      const all: number[] = [];
      const { stage } = (window as unknown as { engine: typeof import("../../src/engine/index.ts") }).engine;
      const { requestAnimationFrame: next } = window;
      window.requestAnimationFrame = run =>
        next(now => {
          const [begun, shown] = [performance.now(), stage.now];
          run(now);
          if (stage.now !== shown) all.push(performance.now() - begun); // faster screens skip some
        });
      await new Promise(resolve => setTimeout(resolve, 20_000));
      return all.slice(30).sort((a, b) => a - b);
    });
    if (errors.length) throw new Error(errors[0]);
    const at = (part: number) => times[Math.floor(times.length * part)];
    console.log(
      `The busiest endless wave at speed 2.5: ${at(0.5).toFixed(2)} ms of script a frame (median of ${times.length}), ${at(0.99).toFixed(2)} ms at worst of 100`,
    );
    if (at(0.5) > LIMITS.median || at(0.99) > LIMITS.worst)
      throw new Error(`more than ${LIMITS.median} ms a frame, or ${LIMITS.worst} ms at worst of 100`);
  } finally {
    await quarnel.close();
  }
}
