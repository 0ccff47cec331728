import { Component } from "./component.ts";
import { Limb } from "./limb.ts";
import { Material } from "./material.ts";
import { type Cut, Paper, Scraps } from "./paper.ts";
import type { Puppet } from "./puppet.ts";

interface Tatter {
  piece: Scraps;
  x: number;
  y: number;
  vx: number;
  vy: number;
  angle: number;
  spin: number;
}

/** Pixels of a figure that a scrap takes, more or less. */
const SIZE = 30;
/** Pixels a second squared. */
const GRAVITY = 900;
const FLASH = 0.12;

const between = (from: number, to: number) => from + Math.random() * (to - from);

/** Tears a figure of paper to scraps, which fly apart and fade away. */
export class Tatters extends Component {
  timeScale = 1;
  private paper = new Paper();
  private flying: Tatter[] = [];
  private age = 0;
  private seconds = 1;

  /** Nothing is in the air any more. */
  get over() {
    return !this.flying.length;
  }

  override onAttach() {
    this.node.draw(this.paper);
    this.paper.material = new Material();
  }

  /** The figure as it stands at rest, its feet on this node's place. `force`: pixels a second at its edge. */
  tear(figure: Puppet, seconds: number, force = 260) {
    this.age = 0;
    this.seconds = seconds;
    const limbs = new Map<string, Limb>();
    const cuts = figure.pieces.flatMap(piece => {
      const limb = new Limb(piece, limbs.get(piece.parent ?? "") ?? null);
      limbs.set(piece.name, limb);
      const cut = piece.picture && !piece.ground ? [limb.wear(piece.picture)] : [];
      limb.move(1);
      return cut;
    });
    this.flying = cuts.flatMap(scrapsOf);
    const middle = this.flying.reduce((sum, { y }) => sum + y, 0) / (this.flying.length || 1);
    const reach = Math.max(1, ...this.flying.map(({ x, y }) => Math.hypot(x, y - middle)));
    for (const tatter of this.flying) {
      const speed = (force / reach) * between(0.6, 1.3);
      tatter.vx = tatter.x * speed;
      tatter.vy = (tatter.y - middle) * speed - force * 0.5;
    }
    this.paper.pieces = this.flying.map(({ piece }) => piece);
    this.paper.recut = true;
    this.draw();
  }

  clear() {
    this.flying = [];
    this.paper.pieces = [];
    this.paper.recut = true;
    this.paper.changed();
  }

  override onUpdate(dt: number) {
    if (!this.flying.length) return;
    const step = dt * this.timeScale;
    this.age += step;
    if (this.age >= this.seconds) return this.clear();
    for (const tatter of this.flying) {
      tatter.vy += GRAVITY * step;
      tatter.x += tatter.vx * step;
      tatter.y += tatter.vy * step;
      tatter.angle += tatter.spin * step;
    }
    this.draw();
  }

  private draw() {
    const left = 1 - this.age / this.seconds;
    const size = Math.min(1, 0.3 + 1.4 * left);
    for (const { piece, angle, x, y } of this.flying) {
      const [cos, sin] = [Math.cos(angle) * size, Math.sin(angle) * size];
      piece.place.set(cos, sin, -sin, cos, x, y);
      piece.alpha = Math.min(1, 2.5 * left);
    }
    this.paper.material!.flash = Math.max(0, 1 - this.age / FLASH);
  }
}

/** Tears a picture along crooked lines. Each scrap turns about its own middle. */
function scrapsOf(cut: Cut): Tatter[] {
  const { place, bounds, texture, tint } = cut;
  const [width, height] = [bounds.maxX - bounds.minX, bounds.maxY - bounds.minY];
  const scale = Math.hypot(place.a, place.b);
  const count = (length: number) => Math.min(4, Math.max(1, Math.round((length * scale) / SIZE)));
  const [columns, rows] = [count(width), count(height)];
  const across = (i: number, all: number) => (i === 0 || i === all ? i : i + between(-0.3, 0.3)) / all;
  const corners = Array.from({ length: rows + 1 }, (_, j) =>
    Array.from({ length: columns + 1 }, (_, i) => ({ u: across(i, columns), v: across(j, rows) })),
  );
  return Array.from({ length: columns * rows }, (_, at) => {
    const [i, j] = [at % columns, Math.floor(at / columns)];
    const shape = [corners[j][i], corners[j][i + 1], corners[j + 1][i + 1], corners[j + 1][i]].map(({ u, v }) => {
      const { x, y } = place.apply({ x: bounds.minX + u * width, y: bounds.minY + v * height });
      return { u, v, x, y };
    });
    const x = shape.reduce((sum, corner) => sum + corner.x, 0) / 4;
    const y = shape.reduce((sum, corner) => sum + corner.y, 0) / 4;
    const piece = new Scraps();
    piece.texture = texture;
    piece.tint = tint;
    for (const corner of shape) piece.corner(corner.x - x, corner.y - y, corner.u, corner.v);
    piece.indices.push(0, 1, 2, 0, 2, 3);
    return { piece, x, y, vx: 0, vy: 0, angle: 0, spin: between(-9, 9) };
  });
}
