import { Node, Sprite, tween } from "#engine";
import { whole } from "../../blocks/index.ts";

/** Seconds in which the field lights up again. */
const FADE = 0.25;

/** Hides what lies over the field. The battle goes on at once, and so may the story: the light comes back slowly. */
export function liftDusk(overlay: Node) {
  overlay.active = false;
  const dusk = overlay.parent!.add(new Node("dusk")).layout(whole);
  dusk.siblingIndex = overlay.siblingIndex; // the wall's bar and the spells lie above it
  dusk.opacity = overlay.opacity;
  dusk.use(Sprite, { picture: "ui/white", color: overlay.get(Sprite).color });
  tween(dusk)
    .to(FADE, { opacity: 0 })
    .call(() => dusk.destroy());
}
