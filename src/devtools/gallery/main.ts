import * as engine from "#engine";
import { Gallery } from "./Gallery.ts";

/**
 * "?empty", the page without the gallery, is for trials: the engine is at hand in the console. "?crowd" shows what a full
 * battle asks of the engine.
 */
const player = await engine.show();
Object.assign(window, { engine });
if (location.search === "?crowd") (await import("./crowd.ts")).crowd(player);
else if (location.search !== "?empty") {
  await Promise.all(["gear", "items"].map(engine.loadAtlas));
  const { default: screen } = await import("./Gallery.prefab.tsx");
  Object.assign(window, { gallery: player.root.add(screen.create()).get(Gallery) });
}
document.title = "ready";
