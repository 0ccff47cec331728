import { Component, type Node, tween } from "#engine";
import { AudioManager } from "../core/AudioManager.ts";
import { shell } from "../core/Shell.ts";

/** Keeps its node gently on the move: islands hover, clouds drift, prizes float. */
export class Float extends Component {
  /** How far it goes to either side of its place, in pixels. */
  up = 8;
  across = 0;
  /** Of one round. */
  seconds = 5;
  /** Where in its round it begins, so that neighbours don't move as one. */
  phase = 0;
  private time = 0;
  private at = { x: 0, y: 0 };

  override onUpdate(dt: number) {
    this.time += dt;
    const turn = (this.time / this.seconds + this.phase) * 2 * Math.PI;
    const [x, y] = [Math.cos(turn) * this.across, Math.sin(turn) * this.up];
    this.node.shift(x - this.at.x, y - this.at.y);
    this.at = { x, y };
  }
}

/** Lets its node grow and shrink a little: here goes the way. */
export class Breathe extends Component {
  by = 0.025;
  seconds = 2.4;
  private time = 0;

  override onUpdate(dt: number) {
    this.time += dt;
    this.node.scale = 1 + this.by * Math.sin((this.time / this.seconds) * 2 * Math.PI);
  }
}

/** Turns its node slowly and for ever: light behind what is precious. */
export class Turn extends Component {
  /** Degrees a second. */
  speed = 8;

  override onUpdate(dt: number) {
    this.node.angle += this.speed * dt;
  }
}

/** Hops from one foot to the other: whoever is on the way. */
export class March extends Component {
  height = 9;
  lean = 3.5;
  seconds = 0.9;
  phase = 0;
  private time = 0;

  override onUpdate(dt: number) {
    this.time += dt;
    const step = Math.sin((this.time / this.seconds + this.phase) * 2 * Math.PI);
    this.node.place(this.node.x, Math.abs(step) * this.height);
    this.node.angle = step * this.lean;
  }
}

/** Makes what was composed for fixed measures as large as there is room for it. */
export class Fit extends Component {
  content!: Node;
  /** What it takes at its own size; a width of 0 doesn't count. */
  wide = 0;
  tall = 1280;
  /** It gets no smaller and no larger than this. */
  least = 0;
  most = 1.2;
  /** Fills the whole width; what is too much is cut off. */
  covers = false;
  /** How far above the lower edge its origin stands, at its own size; it stays where it is without. */
  below: number | null = null;

  override onEnable() {
    this.onResize(this.node.width, this.node.height);
  }
  override onResize(width: number, height: number) {
    const { content, wide, tall, least, most, covers, below } = this;
    if (!content || !height) return; // it is still being built
    const [across, up] = [wide ? width / wide : Number.POSITIVE_INFINITY, height / tall];
    const scale = covers ? Math.max(across, Math.min(up, across * most)) : Math.max(least, Math.min(across, up, most));
    content.scale = scale;
    content.active = scale > 0.25; // smaller it would be in the way
    if (below !== null) content.place(0, below * scale - height / 2);
  }
}

/** What each part of a screen showed last. */
const shown = new WeakMap<object, { whose: number; level: number }>();

/**
 * Tells whether a place shows a higher level than it did last: the next stage, say, after a victory. `whose` tells apart
 * those that it shows in turn.
 */
export function hasGrown(place: object, level: number, whose = 0) {
  const before = shown.get(place);
  shown.set(place, { whose, level });
  return before !== undefined && before.whose === whose && level > before.level;
}

/** Tells whether a level, or a number of stars, has just risen while it was looked at: that is heard, and to be seen. */
export function hasRisen(place: object, level: number, whose?: number) {
  const isHigher = hasGrown(place, level, whose);
  if (isHigher) AudioManager.inst.playOneShot("sound/rise");
  return isHigher;
}

/** Lets something appear as the next of several; `seen` is called when its turn has come. */
export function appearInTurn(node: Node, turn: number, seen = () => {}) {
  node.opacity = 0;
  tween(node)
    .wait(0.1 * turn)
    .call(() => {
      node.opacity = 255;
      node.scale = 1.2;
      seen();
    })
    .to(0.2, { scale: 1 }, "quartOut");
}

/** Something has just become more: it swells for a moment. */
export function pop(node: Node, size = 1.5) {
  node.scale = size;
  tween(node).to(0.4, { scale: 1 }, "quartOut");
}

/** A victory has won or opened something: it comes up out of nothing when somebody can see it. */
export function rise(node: Node) {
  node.scale = 0;
  shell.inTurn("opened", () => tween(node).to(0.5, { scale: 1 }, "backOut"));
}
