import { spawnSync } from "node:child_process";
import { needChromium } from "./chromium.ts";

/** All that `npm test` proves, the quick things first: types, style, rules in Node, the game in a real browser. */
const steps = [
  ["tsx/dist/cli.mjs", "assets/build.ts"],
  ["typescript/bin/tsc"],
  ["@biomejs/biome/bin/biome", "check"],
  ["vitest/vitest.mjs", "run", "--project", "unit"],
  ["vitest/vitest.mjs", "run", "--project", "browser"],
];

try {
  process.env.QUARNEL_CHROMIUM = needChromium();
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
for (const [script, ...args] of steps) {
  console.log(`\n> ${[script, ...args].join(" ")}`);
  const { status } = spawnSync(process.execPath, [`node_modules/${script}`, ...args], { stdio: "inherit" });
  if (status !== 0) process.exit(status ?? 1);
}
