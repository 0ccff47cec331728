// `npm start`: plays the game from a fresh clone.
import { installPackages, run } from "./install.mjs";

installPackages();
run("npx", ["tsx", "assets/build.ts"]);
run(process.execPath, ["--import", "tsx", "server/main.ts"]);
