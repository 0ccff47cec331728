// `npm test`: proves the game, also on a fresh clone.
import { installPackages, run } from "./install.mjs";

installPackages();
run("npx", ["tsx", "tools/test.ts"]);
