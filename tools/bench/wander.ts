import { spawnSync } from "node:child_process";

/** `npm run bench wander SEED TAPS`: taps at random through the whole game. Ends with 1 when something was found. */
export function wander(seed = "1", taps = "5000") {
  const run = ["vitest", "run", "--project", "unit", "tools/solo/wander.test.ts", "--testTimeout", "0"];
  const env = { ...process.env, WANDER_SEED: seed, WANDER_TAPS: taps };
  const { status } = spawnSync("npx", run, { stdio: "inherit", env, shell: process.platform === "win32" });
  process.exit(status ?? 1);
}
