import type { Container } from "pixi.js";
import { Component } from "./component.ts";
import type { Node } from "./node.ts";
import { covered, makeRoom } from "./sheet.ts";
import { stage } from "./stage.ts";
import { standStill } from "./still.ts";

const covers = new Set<Cover>();

/** For nodes that nothing shines through: while one fills the stage and has faded in, what lies behind it isn't drawn. */
export class Cover extends Component {
  override onUpdate() {
    const { boxWidth, boxHeight, opacity } = this.node;
    const isWhole = boxWidth > stage.width - 1 && boxHeight > stage.height - 1 && opacity === 255;
    if (isWhole) covers.add(this);
    else covers.delete(this);
    hide();
  }
  /** A new screen has no size before the end of its first frame, in which what lies behind would still be seen. */
  override onResize() {
    if (this.enabled) this.onUpdate();
  }
  override onDisable() {
    covers.delete(this);
    hide();
  }
}

function hide() {
  const behind = new Set<Container>();
  for (const { node } of covers)
    for (let above: Node = node; above.parent; above = above.parent)
      for (const sibling of above.parent.children.slice(0, above.siblingIndex)) behind.add(sibling.view);
  for (const view of covered) {
    if (behind.has(view)) continue;
    covered.delete(view);
    view.renderable = true;
    standStill(); // its pictures may have gone meanwhile
  }
  const before = covered.size;
  for (const view of behind) {
    covered.add(view);
    view.renderable = false;
  }
  if (covered.size > before) makeRoom();
}
