import { arriving, recall } from "./sheet.ts";
import { stage } from "./stage.ts";

/** Seconds after which something new is shown without the pictures that are still missing. */
const LONGEST = 0.5;
/** Seconds of a frame that count for it. Slow phones take longer to make a screen, before any picture can come. */
const COUNTED = 0.1;

let hasChanged = false;
let patience = LONGEST;
/** What the last frame lacked: nobody waits for it again. */
let missing = new Set<unknown>();
const isAwaited = () => patience > 0 && [...arriving].some(load => !missing.has(load));

/**
 * Another screen, or another page of one, comes up. The page shows its last picture, and the game rests as it does behind
 * a hidden page, until all of it can be seen: so nothing comes in pieces, and nothing begins to move unseen. Whatever has
 * made room for a screen that is still `coming` leaves no gap.
 */
export function standStill(coming?: Promise<unknown>) {
  hasChanged = true;
  if (!coming) return;
  const arrived = () => arriving.delete(coming);
  arriving.add(coming);
  coming.then(arrived, arrived);
}

/** For the page: so many seconds have passed. Returns whether there is a new frame to draw. */
export function pass(seconds: number) {
  if (stage.isStill && isAwaited()) {
    patience -= Math.min(seconds, COUNTED); // further changes meanwhile don't make it longer
    stage.idle(seconds);
    return false;
  }
  stage.frame(seconds);
  if (hasChanged) recall(stage.root.view); // sizes and texts stand by now, so all pictures have been asked for
  stage.isStill = hasChanged && isAwaited();
  hasChanged = false;
  if (!stage.isStill) {
    patience = LONGEST;
    missing = new Set(arriving);
  }
  return !stage.isStill;
}
