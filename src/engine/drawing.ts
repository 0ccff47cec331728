import { Graphics } from "pixi.js";
import type { Colour } from "./color.ts";
import { parts } from "./color.ts";
import { Component } from "./component.ts";
import type { Point } from "./node.ts";

/** How a shape is painted: filled, with a line round it, or both. */
export interface Ink {
  fill?: Colour;
  line?: Colour;
  /** Width of the line. */
  width?: number;
}

/** Shapes drawn by code, in the node's coordinates: bolts, rings, scraps, masks. */
export class Drawing extends Component {
  private shape = new Graphics();
  private masked: "inside" | "outside" | null = null;

  override onAttach() {
    this.node.draw(this.shape);
  }

  clear() {
    this.shape.clear();
    return this;
  }

  polygon(points: readonly Point[], ink: Ink) {
    this.shape.poly(points.map(({ x, y }) => ({ x, y: -y })));
    return this.ink(ink);
  }

  /** A line from point to point; it stays open. */
  line(points: readonly Point[], line: Colour, width: number) {
    points.forEach(({ x, y }, i) => {
      if (i) this.shape.lineTo(x, -y);
      else this.shape.moveTo(x, -y);
    });
    return this.ink({ line, width });
  }

  ellipse(x: number, y: number, halfWidth: number, halfHeight: number, ink: Ink) {
    this.shape.ellipse(x, -y, halfWidth, halfHeight);
    return this.ink(ink);
  }

  /** x and y are the lower left corner. */
  rect(x: number, y: number, width: number, height: number, ink: Ink, radius = 0) {
    if (radius) this.shape.roundRect(x, -y - height, width, height, radius);
    else this.shape.rect(x, -y - height, width, height);
    return this.ink(ink);
  }

  /** Brightens what lies beneath, for light and fire. */
  set glow(on: boolean) {
    this.shape.blendMode = on ? "add" : "inherit";
  }

  /** Uses the shapes as a mask: the node's children show only inside them, or only outside. */
  set mask(side: "inside" | "outside" | null) {
    if (this.masked) this.node.view.mask = null;
    this.masked = side;
    if (side) this.node.view.setMask({ mask: this.shape, inverse: side === "outside" });
  }

  private ink({ fill, line, width = 4 }: Ink) {
    if (fill) this.shape.fill(paintOf(fill));
    if (line) this.shape.stroke({ ...paintOf(line), width, join: "round", cap: "round" });
    return this;
  }
}

function paintOf(colour: Colour) {
  const [red, green, blue, alpha] = parts(colour);
  return { color: (red << 16) | (green << 8) | blue, alpha: alpha / 255 };
}
