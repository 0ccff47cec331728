import { bundle } from "#engine";

/** One picture of each sheet that results need and battles don't. */
const pictures = ["main/BG2", "item/1", "equip/itemframe_lv1"];

/** Has what a result shows brought while the battle runs, so that its rewards lie in their frames at once. */
export function sendForResult() {
  // What can't be had now is tried again when it is shown.
  for (const picture of pictures)
    bundle("GameUI")
      .load(`assets/${picture}/spriteFrame`)
      .catch(() => {});
}
