import { each, type Node } from "./node.ts";
import { arriving, recall } from "./sheet.ts";
import { stage } from "./stage.ts";

/** Seconds after which something is shown without the pictures that are still missing. */
const LONGEST = 0.5;
/** The same for a page that a tab has turned to: the whole game stands still meanwhile. */
const STILL = 0.3;

/** What a node offers is another thing now: fingers that are on their way to it don't mean that. */
export const markNew = (node: Node) =>
  each(node, n => {
    n.sight = stage.sight;
  });

/** What waits to be shown, with the latest call for it: tabs may be changed faster than their pictures come. */
const waiting = new Map<Node, () => void>();
const later = new WeakMap<Node, (() => void)[]>();

/** Takes a step in the frame that first shows a node: a screen that was just opened may wait for its pictures. */
export function onceSeen(node: Node, step: () => void) {
  stage.onceLaidOut(() => {
    let screen: Node | null = node;
    while (screen && !waiting.has(screen)) screen = screen.parent;
    if (screen) later.set(screen, [...(later.get(screen) ?? []), step]);
    else step();
  });
}

/** Takes a node out, but leaves its last look until `appear` shows what replaces it. */
export function leave(node: Node) {
  const place = node.view.parent;
  node.detach();
  // off the stage its pictures would go at once, to make room for the new ones
  if (typeof document !== "undefined") place?.addChild(node.view);
}

/**
 * Shows what was just put on the stage only when its pictures are here, so that no empty frames fill up. Until then the
 * last look of the node that it replaces stays, which has been left. `done` is told when it shows.
 */
export function appear(node: Node, instead?: Node | null, done?: () => void) {
  if (typeof document === "undefined") return done?.(); // nothing is seen in Node
  const [place, ghost] = [node.view.parent, instead?.parent ? null : instead?.view];
  node.view.renderable = false;
  let begun: number | null = null;
  const look = () => {
    markNew(node);
    if (begun === null) recall(node.view); // sizes and texts stand by now, so all of its pictures have been asked for
    begun ??= stage.now;
    if (arriving.count && stage.now < begun + LONGEST && node.isValid) return stage.onceLaidOut(look);
    if (waiting.get(node) === look) {
      waiting.delete(node);
      node.view.renderable = true;
      for (const step of later.get(node) ?? []) step();
      later.delete(node);
    }
    if (ghost && ghost.parent === place && !instead?.parent) place?.removeChild(ghost);
    done?.();
  };
  waiting.set(node, look);
  stage.onceLaidOut(look);
}

/**
 * Lets the page show its last picture until all that a change has brought can be seen, so that nothing comes in pieces.
 * Further changes meanwhile don't make it longer.
 */
export function standStill() {
  if (typeof document === "undefined" || stage.isStill) return;
  const end = stage.now + STILL;
  const look = () => {
    recall(stage.root.view);
    stage.isStill = arriving.count > 0 && stage.now < end;
    if (stage.isStill) stage.onceLaidOut(look);
  };
  stage.onceLaidOut(look);
}
