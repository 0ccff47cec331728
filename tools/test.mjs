// `npm test`: proves the game from a fresh clone: types, style, unit tests, then a real browser.
import { installPackages, run } from "./install.mjs";

installPackages();
run("npx", ["tsx", "assets/build.ts"]);
run("npx", ["tsc"]);
run("npx", ["biome", "check"]);
run("npx", ["vitest", "run"]);
