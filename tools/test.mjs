// `npm test`: proves the game, also on a fresh clone.
import { installPackages, run } from "./install.mjs";

installPackages();
run("tools/test.ts");
