import { picture } from "./atlas.ts";
import { type Colour, parts } from "./color.ts";
import { Component } from "./component.ts";
import type { Material } from "./material.ts";
import type { Point } from "./node.ts";
import { Paper, Scraps } from "./paper.ts";

/** A picture laid along a line of points: beams, chains, trails. Its lower edge is the line's beginning. */
export class Ribbon extends Component {
  override bound = ["picture", "width", "color", "glow", "tile"];
  picture: string | null = null;
  width = 20;
  color: Colour = "#ffffff";
  /** Brightens what lies beneath. */
  glow = false;
  /** Repeats the picture at its own proportions, rather than stretching it over the whole length. */
  tile = false;
  private paper = new Paper();
  private scraps = new Scraps();

  get material() {
    return this.paper.material;
  }
  set material(material: Material | null) {
    this.paper.material = material;
  }

  override onAttach() {
    this.node.draw(this.paper);
    this.paper.pieces = [this.scraps];
  }

  /** Lays it anew; two points make a straight beam. */
  lay(points: readonly Point[]) {
    const { scraps, paper } = this;
    scraps.clear();
    paper.changed();
    const shown = this.picture && picture(this.picture);
    if (!shown || points.length < 2) return;
    scraps.texture = shown.texture;
    const [red, green, blue, alpha] = parts(this.color);
    scraps.tint = (blue << 16) | (green << 8) | red;
    scraps.alpha = alpha / 255;
    scraps.glow = this.glow ? 1 : 0;

    const lengths = points.slice(1).map((p, i) => Math.hypot(p.x - points[i].x, p.y - points[i].y));
    const whole = lengths.reduce((sum, length) => sum + length, 0) || 1;
    const unit = this.tile ? (shown.height * this.width) / shown.width : whole;
    /** Each bend gets one edge across, which both of its sides share. */
    const across = points.map((p, i) => {
      const [a, b] = [points[Math.max(0, i - 1)], points[Math.min(points.length - 1, i + 1)]];
      const length = Math.hypot(b.x - a.x, b.y - a.y) || 1;
      return {
        x: p.x,
        y: -p.y,
        dx: (((b.y - a.y) / length) * this.width) / 2,
        dy: (((b.x - a.x) / length) * this.width) / 2,
      };
    });
    let done = 0;
    lengths.forEach((length, i) => {
      const [from, to] = [across[i], across[i + 1]];
      for (let at = 0; at < length - 0.01; ) {
        const start = ((done + at) % unit) / unit;
        const step = Math.min(length - at, unit * (1 - start) || unit);
        const [s, e] = [at / length, (at + step) / length];
        const v = [1 - start, 1 - start - step / unit] as const;
        const corner = (t: number, side: number, v: number) =>
          scraps.corner(
            from.x + (to.x - from.x) * t + side * (from.dx + (to.dx - from.dx) * t),
            from.y + (to.y - from.y) * t + side * (from.dy + (to.dy - from.dy) * t),
            side < 0 ? 0 : 1,
            v,
          );
        const a = corner(s, -1, v[0]);
        corner(s, 1, v[0]);
        corner(e, 1, v[1]);
        corner(e, -1, v[1]);
        scraps.indices.push(a, a + 1, a + 2, a, a + 2, a + 3);
        at += step;
      }
      done += length;
    });
  }
}
