import { show } from "#engine";
import screen from "./Gallery.prefab.tsx";
import { Gallery } from "./Gallery.ts";

/** The page without the gallery, "?empty", is for measurements. */
const player = await show();
if (location.search !== "?empty") Object.assign(window, { gallery: player.root.add(screen.create()).get(Gallery) });
document.title = "ready";
