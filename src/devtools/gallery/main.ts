import { loadAtlas, show } from "#engine";
import { Gallery } from "./Gallery.ts";

/** The page without the gallery, "?empty", is for measurements. */
const player = await show();
if (location.search !== "?empty") {
  await Promise.all(["heroes", "more-heroes", "gear", "items"].map(loadAtlas));
  const { default: screen } = await import("./Gallery.prefab.tsx");
  Object.assign(window, { gallery: player.root.add(screen.create()).get(Gallery) });
}
document.title = "ready";
