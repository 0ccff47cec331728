import * as engine from "#engine";
import { Gallery } from "./Gallery.ts";

/** The page without the gallery, "?empty", is for measurements and trials: the engine is at hand in the console. */
const player = await engine.show();
Object.assign(window, { engine });
if (location.search !== "?empty") {
  await Promise.all(["heroes", "more-heroes", "gear", "items"].map(engine.loadAtlas));
  const { default: screen } = await import("./Gallery.prefab.tsx");
  Object.assign(window, { gallery: player.root.add(screen.create()).get(Gallery) });
}
document.title = "ready";
