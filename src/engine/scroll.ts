import { Component } from "./component.ts";
import type { Dragged, Touch } from "./input.ts";
import type { Node } from "./node.ts";
import { stage } from "./stage.ts";

/** A finger that moves less than this still taps. */
const slop = 12;
/** Pixels a second. A finger that comes down on a faster scroll halts it, and presses nothing. */
const fast = 100;

/**
 * Moves its content under the finger. The content is the child of a clipping node ("view"), hangs at its top,
 * or at its left end when it is horizontal, and is as long as what lies in it.
 */
export class ScrollView extends Component implements Dragged {
  override bound = ["horizontal", "enabledByTouch"];
  /** May be changed for another child of the view. */
  content!: Node;
  horizontal = false;
  /** Off: the player can't scroll, code still can. */
  enabledByTouch = true;
  onScroll: (() => void) | null = null;
  private held = false;
  private last = 0;
  private speed = 0;
  /** Pixels since the last frame. */
  private thrown = 0;
  private travel: { to: number; left: number } | null = null;

  private get room() {
    const { parent } = this.content;
    return parent ? (this.horizontal ? parent.width : parent.height) : 0;
  }
  /** How far it can scroll. */
  get reach() {
    return Math.max(0, (this.horizontal ? this.content.width : this.content.height) - this.room);
  }
  /** Where the content stands while nothing is scrolled. */
  private get start() {
    const { content, horizontal } = this;
    const view = content.parent ?? content;
    return horizontal
      ? content.width * content.anchorX - view.width * view.anchorX
      : view.height * (1 - view.anchorY) - content.height * (1 - content.anchorY);
  }
  /** How far it is scrolled: 0 at the start. */
  get offset() {
    return this.horizontal ? this.start - this.content.x : this.content.y - this.start;
  }
  set offset(offset) {
    this.stop();
    this.put(Math.min(this.reach, Math.max(0, offset)));
  }
  /** 1 = top, 0 = bottom; horizontally 0 = left, 1 = right. */
  get position() {
    const part = this.reach ? this.offset / this.reach : 0;
    return this.horizontal ? part : 1 - part;
  }
  set position(position) {
    this.offset = (this.horizontal ? position : 1 - position) * this.reach;
  }

  /** Glides there in some seconds. */
  scrollTo(offset: number, seconds = 0) {
    if (!seconds) this.offset = offset;
    else this.travel = { to: Math.min(this.reach, Math.max(0, offset)), left: seconds };
  }

  /** Scrolls until a node of the content stands in the middle, as soon as everything is laid out. */
  reveal(node: Node) {
    stage.onceLaidOut(() => {
      if (!node.isValid || !this.isValid) return;
      const { content, horizontal, offset, room } = this;
      const middle = node.pointTo(
        content.parent!,
        (0.5 - node.anchorX) * node.width,
        (0.5 - node.anchorY) * node.height,
      );
      const view = content.parent!;
      const along = horizontal ? middle.x + view.width * view.anchorX : view.height * (1 - view.anchorY) - middle.y;
      this.offset = offset + along - room / 2;
    });
  }

  /** Ends a running scroll where it stands. */
  stop() {
    this.speed = 0;
    this.travel = null;
  }

  /** A drag along its way, and whatever halts it while it runs. */
  wants({ x, y, startX, startY }: Touch) {
    if (!this.enabledByTouch || this.held || !this.reach) return false;
    const [along, across] = this.horizontal ? [x - startX, y - startY] : [y - startY, x - startX];
    return (
      Math.abs(this.speed) > fast ||
      this.travel !== null ||
      (Math.abs(along) > slop && Math.abs(along) >= Math.abs(across))
    );
  }
  drag(touch: Touch) {
    const at = this.horizontal ? -touch.x : touch.y;
    if (!this.held) {
      this.held = true;
      this.last = this.horizontal ? -touch.startX : touch.startY;
      this.stop();
    }
    const moved = at - this.last;
    this.last = at;
    this.thrown += moved;
    const outside = this.offset < 0 || this.offset > this.reach;
    this.put(this.offset + (outside ? moved / 3 : moved));
  }
  drop() {
    this.held = false;
  }

  /** The mouse wheel of a player at a desk. */
  wheel(distance: number) {
    if (this.enabledByTouch) this.offset += distance;
  }

  override onDisable() {
    this.held = false;
    this.stop();
  }

  override onUpdate(dt: number) {
    if (this.held) {
      // The speed at which it will be thrown: a mean over the last few frames.
      if (dt) this.speed = this.speed * 0.6 + (this.thrown / dt) * 0.4;
      this.thrown = 0;
      return;
    }
    this.thrown = 0;
    const { offset, reach, travel } = this;
    if (travel) {
      const part = Math.min(1, dt / travel.left);
      travel.left -= dt;
      this.put(offset + (travel.to - offset) * part);
      if (travel.left <= 0) this.travel = null;
      return;
    }
    const end = Math.min(reach, Math.max(0, offset));
    if (Math.abs(offset - end) > 0.01) {
      // Beyond its ends it springs back.
      this.speed *= 0.6 ** (dt * 60);
      const back = end + (offset - end) * 0.8 ** (dt * 60);
      this.put(Math.abs(back - end) < 0.5 ? end : back + this.speed * dt);
    } else if (this.speed) {
      this.put(offset + this.speed * dt);
      this.speed *= 0.95 ** (dt * 60);
      if (Math.abs(this.speed) < 10) this.speed = 0;
    }
  }

  private put(offset: number) {
    if (this.horizontal) this.content.x = this.start - offset;
    else this.content.y = this.start + offset;
    this.onScroll?.();
  }
}
