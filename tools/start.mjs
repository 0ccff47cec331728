// `npm start`: builds the game when it has changed, and serves it. Also on a fresh clone.
import { installPackages, run } from "./install.mjs";

installPackages();
run("tools/build.ts");
run("server/main.ts");
