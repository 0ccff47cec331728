// `npm run dev`: the game for those who build it, live from its sources.
import { installPackages, run } from "./install.mjs";

installPackages();
run("assets/build.ts");
// developers have a panel in the page, and the server obeys it
Object.assign(process.env, { QUARNEL_DEVELOPMENT: "1", VITE_BUILD_TYPE: "1" });
run("server/dev.ts");
