import { TestGame } from "../../e2e/game.ts";

const limit = 2;

/** Script time a frame of 300 figures with four pieces and a shadow, and 100 numbers in flight. */
export async function engine() {
  const quarnel = await TestGame.open();
  try {
    const { page, errors } = await quarnel.browser.page("/src/devtools/gallery/index.html?crowd");
    await page.waitForFunction(() => document.title === "ready");
    const times = await page.evaluate(async () => {
      const all: number[] = [];
      const { requestAnimationFrame: next } = window;
      // Frames are counted, not seconds: a busy machine draws few of them.
      await new Promise<void>(done => {
        window.requestAnimationFrame = run =>
          next(now => {
            const begun = performance.now();
            run(now);
            if (all.push(performance.now() - begun) === 130) done();
          });
      });
      return all.slice(30).sort((a, b) => a - b);
    });
    if (errors.length) throw new Error(errors[0]);
    const at = (part: number) => times[Math.floor(times.length * part)];
    console.log(
      `300 figures and 100 numbers: ${at(0.5).toFixed(2)} ms of script a frame (median of ${times.length}), ${at(0.95).toFixed(2)} ms at worst of 20`,
    );
    if (at(0.5) > limit) throw new Error(`more than ${limit} ms a frame`);
  } finally {
    await quarnel.close();
  }
}
