import type { Component } from "./component.ts";
import type { Node } from "./node.ts";
import { guard, stage } from "./stage.ts";

/** A subtree has become active: loads what never loaded in its active part, parents first, then enables all of it. */
export function wake(root: Node) {
  const all: Component[] = [];
  (function visit(n: Node) {
    n.live = true;
    n.sight = stage.sight;
    all.push(...n.components);
    for (const child of n.children) if (child.active) visit(child);
  })(root);
  begin(all);
}

/** Each step looks again: an earlier one may have hidden, moved or enabled the node. */
export function begin(all: Component[]) {
  for (const c of all)
    if (!c.loaded && c.node.live) {
      c.loaded = true;
      guard(() => c.onLoad?.());
    }
  for (const c of all)
    if (c.loaded && !c.enabled && c.node.live) {
      c.enabled = true;
      stage.join(c);
      guard(() => c.onEnable?.());
    }
}

/** A subtree is no longer active. */
export function sleep(root: Node) {
  const all: Component[] = [];
  (function visit(n: Node) {
    if (!n.live) return;
    n.live = false;
    all.push(...n.components);
    for (const child of n.children) visit(child);
  })(root);
  for (const c of all)
    if (c.enabled && !c.node.live) {
      c.enabled = false;
      guard(() => c.onDisable?.());
    }
}

/** The last step of a component. */
export function end(c: Component) {
  if (c.loaded) guard(() => c.onDestroy?.());
  for (const bus of c.buses) bus.offAll(c);
}
