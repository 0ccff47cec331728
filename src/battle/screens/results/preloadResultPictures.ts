import { bundle } from "#engine";

/** One picture of each sheet that results need and battles don't. */
const pictures = ["main/BG2", "item/1", "equip/itemframe_lv1"];

/** Loads what a result shows while the battle still runs, so that its rewards have their frames at once. */
export function preloadResultPictures() {
  // What fails to load now is tried again when it is shown.
  for (const picture of pictures)
    bundle("GameUI")
      .load(`assets/${picture}/spriteFrame`)
      .catch(() => {});
}
