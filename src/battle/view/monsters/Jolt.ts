import type { Point, Skeleton } from "#engine";

/** Seconds, the same at every speed of the battle. */
const FLASH = 0.3;
const FLIGHT = 0.14;

/** How a figure takes a hit: it turns white and is squashed, and flies to where it was pushed. */
export class Jolt {
  private flash = 0;
  private flight = 0;
  private from: Point = { x: 0, y: 0 };

  constructor(private figure: Skeleton) {}

  hit() {
    this.flash = FLASH;
  }

  /** The monster stands elsewhere now; its figure follows. */
  fling(dx: number, dy: number) {
    const { x, y } = this.figure.node;
    this.from = { x: x - dx, y: y - dy };
    this.flight = FLIGHT;
    this.figure.node.place(this.from.x, this.from.y);
  }

  /** `pale` is how white the figure is anyway. */
  advance(dt: number, pale: number) {
    const { node, material } = this.figure;
    if (this.flash) {
      this.flash = Math.max(0, this.flash - dt);
      const left = this.flash / FLASH;
      material!.flash = Math.max(left ** 2, pale);
      const press = 0.16 * Math.sin(left * Math.PI * 2) * left;
      node.scaleX = 1 + press;
      node.scaleY = 1 - press;
    }
    if (this.flight) {
      this.flight = Math.max(0, this.flight - dt);
      const left = this.flight / FLIGHT;
      const { x, y } = this.from;
      node.place(x * left, y * left + Math.min(26, 0.4 * Math.hypot(x, y)) * Math.sin(left * Math.PI));
    }
  }

  reset() {
    this.flash = this.flight = 0;
    this.figure.node.scale = 1;
    this.figure.node.place(0, 0);
  }
}
