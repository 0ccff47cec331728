// `npm run build`: the page's files for a web server, in dist/. Also on a fresh clone.
import { installPackages, run } from "./install.mjs";

installPackages();
run("tools/build.ts");
run("tools/sizes.ts");
