import { picture } from "./atlas.ts";
import { type Colour, parts } from "./color.ts";
import { Component } from "./component.ts";
import { Cut, Paper } from "./paper.ts";

type Range = number | readonly [from: number, to: number];

/** What flies apart, and how. Two numbers mean: anything between them. */
export interface Burst {
  picture: string;
  count: number;
  /** Seconds that each spark lives. */
  seconds: Range;
  /** Pixels a second at the start. */
  speed?: Range;
  /** Degrees, counter-clockwise from the right; all round when left out. */
  direction?: Range;
  /** Where they begin: as far from x, y as this. */
  spread?: number;
  x?: number;
  y?: number;
  /** Pixels a second squared, downward. */
  gravity?: number;
  scale?: Range;
  /** Grows or shrinks to this part of its scale. */
  scaleTo?: number;
  /** Degrees a second. */
  spin?: Range;
  colors?: readonly Colour[];
  glow?: boolean;
}

interface Spark {
  cut: Cut;
  age: number;
  seconds: number;
  x: number;
  y: number;
  vx: number;
  vy: number;
  gravity: number;
  scale: number;
  scaleTo: number;
  angle: number;
  spin: number;
  alpha: number;
}

const any = (range: Range) => (typeof range === "number" ? range : range[0] + Math.random() * (range[1] - range[0]));
const radians = Math.PI / 180;

/** Throws sparks, scraps and dust by the hundred; all of a node's sparks are one thing to draw. */
export class Sparks extends Component {
  private paper = new Paper();
  private flying: Spark[] = [];
  timeScale = 1;

  /** None is in the air any more. */
  get over() {
    return !this.flying.length;
  }

  override onAttach() {
    this.node.draw(this.paper);
  }

  burst(b: Burst) {
    const shown = picture(b.picture);
    if (!shown) return;
    const { width, height, originX, originY, texture } = shown;
    for (let i = 0; i < b.count; i++) {
      const cut = new Cut();
      cut.texture = texture;
      Object.assign(cut.bounds, { minX: -originX, minY: -originY, maxX: width - originX, maxY: height - originY });
      const [red, green, blue, alpha] = parts(b.colors?.[Math.floor(Math.random() * b.colors.length)] ?? "#ffffff");
      cut.tint = (blue << 16) | (green << 8) | red;
      cut.glow = b.glow ? 1 : 0;
      const way = any(b.direction ?? [0, 360]) * radians;
      const [speed, off] = [any(b.speed ?? 0), Math.random() * (b.spread ?? 0)];
      const turn = Math.random() * 360 * radians;
      this.flying.push({
        cut,
        age: 0,
        seconds: any(b.seconds),
        x: (b.x ?? 0) + Math.cos(turn) * off,
        y: (b.y ?? 0) + Math.sin(turn) * off,
        vx: Math.cos(way) * speed,
        vy: Math.sin(way) * speed,
        gravity: b.gravity ?? 0,
        scale: any(b.scale ?? 1),
        scaleTo: b.scaleTo ?? 1,
        angle: b.spin ? turn : 0,
        spin: any(b.spin ?? 0) * radians,
        alpha: alpha / 255,
      });
    }
    this.draw();
  }

  clear() {
    this.flying = [];
    this.draw();
  }

  override onUpdate(seconds: number) {
    const dt = seconds * this.timeScale;
    if (this.over || !dt) return;
    for (const s of this.flying) {
      s.age += dt;
      s.vy -= s.gravity * dt;
      s.x += s.vx * dt;
      s.y += s.vy * dt;
      s.angle += s.spin * dt;
    }
    this.flying = this.flying.filter(s => s.age < s.seconds);
    this.draw();
  }

  private draw() {
    const { paper, flying } = this;
    for (const { cut, age, seconds, scale, scaleTo, angle, x, y, alpha } of flying) {
      const t = age / seconds;
      const size = scale * (1 + (scaleTo - 1) * t);
      const [cos, sin] = [Math.cos(angle) * size, Math.sin(angle) * size];
      cut.place.set(cos, -sin, sin, cos, x, -y);
      cut.alpha = alpha * Math.min(1, 3 * (1 - t)); // fades in its last third
    }
    if (paper.pieces.length !== flying.length) {
      paper.pieces = flying.map(s => s.cut);
      paper.recut = true;
    }
    paper.changed();
  }
}
