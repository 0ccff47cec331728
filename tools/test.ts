import { spawnSync } from "node:child_process";
import { needChromium } from "./chromium.ts";

/** All that `npm test` proves, the quick things first: types, style, rules in Node, the game in a real browser. */
const steps = [
  ["tsx", "assets/build.ts"],
  ["tsc"],
  ["biome", "check"],
  ["vitest", "run", "--project", "unit"],
  ["vitest", "run", "--project", "browser"],
];

try {
  process.env.QUARNEL_CHROMIUM = needChromium();
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
for (const step of steps) {
  console.log(`\n> ${step.join(" ")}`);
  const { status } = spawnSync("npx", step, { stdio: "inherit", shell: process.platform === "win32" });
  if (status !== 0) process.exit(status ?? 1);
}
