// `npm start`: builds the game when it has changed, and serves it. Also on a fresh clone.
import { installPackages, run } from "./install.mjs";

installPackages();
run("npx", ["tsx", "tools/build.ts"]);
run(process.execPath, ["--import", "tsx", "server/main.ts"]);
