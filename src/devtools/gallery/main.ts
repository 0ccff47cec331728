import { show } from "#engine";
import gallery from "./Gallery.prefab.tsx";

/** The page without the gallery, "?empty", is for measurements. */
const player = await show();
if (location.search !== "?empty") player.root.add(gallery.create());
document.title = "ready";
