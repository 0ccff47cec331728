import { runInThisContext } from "node:vm";
import { build, type Rolldown } from "vite";

/** Milliseconds until every table can be asked: made from nothing, as when the game starts, and made ready again. */
const LIMITS = { made: 100, ready: 10 };
const TRIES = 30;

const median = (tries: number[]) => tries.sort((a, b) => a - b)[tries.length / 2];

/** How long the tables keep the game waiting when it starts. */
export async function tables() {
  const options = {
    ssr: "src/config/accessors/loadTables.ts",
    write: false,
    rolldownOptions: { output: { format: "cjs" } },
  } as const;
  const { output } = (await build({
    configFile: false,
    logLevel: "silent",
    build: options,
  })) as Rolldown.RolldownOutput;
  const made: number[] = [];
  const ready: number[] = [];
  for (let i = 0; i < TRIES; i++) {
    const begun = performance.now();
    const fresh = {} as typeof import("../../src/config/accessors/loadTables.ts");
    runInThisContext(`exports => {${output[0].code}}//${i}`)(fresh); // the number keeps it from being remembered
    fresh.loadTables();
    const done = performance.now();
    fresh.loadTables();
    made.push(done - begun);
    ready.push(performance.now() - done);
  }
  const waits = { made: median(made), ready: median(ready) };
  console.log(`All tables: ${waits.made.toFixed(0)} ms from nothing, ${waits.ready.toFixed(1)} ms once more`);
  if (waits.made > LIMITS.made || waits.ready > LIMITS.ready) throw new Error("the tables keep the game waiting");
}
