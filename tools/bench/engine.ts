import { TestBrowser } from "../../e2e/browser.ts";

const limit = 2;

/** Script time a frame of 300 figures with four pieces and a shadow, and 100 numbers in flight. */
export async function engine() {
  const browser = await TestBrowser.open();
  try {
    const { page, errors } = await browser.page("/src/devtools/gallery/index.html?empty");
    await page.waitForFunction(() => document.title === "ready");
    const times = await page.evaluate(async () => {
      const { crowd } = await import(/* @vite-ignore */ "/tools/bench/crowd.ts" as string);
      const { game } = window as unknown as { game: unknown };
      crowd(game);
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
    const at = (part: number) => times[Math.floor(times.length * part)]!;
    console.log(
      `300 figures and 100 numbers: ${at(0.5).toFixed(2)} ms of script a frame (median of ${times.length}), ${at(0.95).toFixed(2)} ms at worst of 20`,
    );
    if (at(0.5) > limit) throw new Error(`more than ${limit} ms a frame`);
  } finally {
    await browser.close();
  }
}
