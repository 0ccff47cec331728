import { Component } from "./component.ts";
import type { Dragged, Touch } from "./input.ts";
import type { Node } from "./node.ts";
import { stage } from "./stage.ts";

/** Shows how much of its node's width is reached, 0 to 1. */
export class ProgressBar extends Component {
  override bound = ["value"];
  /** The part that grows; a laid-out child of this node. */
  bar!: Node;
  private reached = 0;

  get value() {
    return this.reached;
  }
  set value(value) {
    this.reached = Math.min(1, Math.max(0, value || 0));
    this.show();
  }

  override onLoad() {
    this.show();
  }

  private show() {
    if (!this.bar) return;
    this.bar.active = this.reached > 0;
    this.bar.layout({ width: `${this.reached * 100}%` });
  }
}

/** A handle on a line. It reports the player's changes, not those made by code. */
export class Slider extends Component implements Dragged {
  override bound = ["position"];
  handle!: Node;
  /** Fills up to the handle. */
  bar: ProgressBar | null = null;
  /** At every movement, with the position. */
  onSlide: ((position: number) => void) | null = null;
  private at = 0;

  /** 0 to 1. */
  get position() {
    return this.at;
  }
  set position(position) {
    this.at = Math.min(1, Math.max(0, position || 0));
    this.show();
  }

  override onLoad() {
    this.show();
  }
  override onResize() {
    this.show();
  }

  wants() {
    return true;
  }
  drag(touch: Touch) {
    const { x } = stage.root.pointTo(this.node, touch.x, touch.y);
    const before = this.at;
    this.position = x / this.node.width + this.node.anchorX;
    if (this.at !== before) this.onSlide?.(this.at);
  }

  private show() {
    if (this.bar) this.bar.value = this.at;
    if (this.handle) this.handle.x = (this.at - this.node.anchorX) * this.node.width;
  }
}
