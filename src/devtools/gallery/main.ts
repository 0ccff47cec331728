import { show } from "#engine";
import gallery from "./Gallery.prefab.tsx";

const player = await show();
player.root.add(gallery.create());
document.title = "ready";
