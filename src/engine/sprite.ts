import { picture, whenHere } from "./atlas.ts";
import { type Colour, parts } from "./color.ts";
import { Component } from "./component.ts";
import type { Material } from "./material.ts";
import { Cut, Paper, Scraps } from "./paper.ts";
import { stage } from "./stage.ts";
import type { Timer } from "./timer.ts";

/** Shows a picture in its node's box, or nothing. */
export class Sprite extends Component {
  override bound = ["picture", "color", "grey", "fill", "fillTo", "keep", "material"];
  private paper = new Paper();
  private whole = new Cut();
  private scraps = new Scraps();
  private look = {
    picture: null as string | null,
    color: "#ffffff" as Colour,
    grey: false,
    fill: 1,
    fillTo: "right" as "right" | "up" | "round",
    keep: false,
  };
  private requests = 0;
  private awaited = "";
  private running: Timer | null = null;

  /** The picture's name; null shows nothing. A request that is under way for another picture is dropped. */
  get picture() {
    return this.look.picture;
  }
  set picture(picture) {
    this.requests++;
    this.awaited = "";
    this.set({ picture });
  }
  /** Multiplies the picture's colours; its alpha counts too: "#01010100" hides it. */
  get color() {
    return this.look.color;
  }
  set color(color) {
    this.set({ color });
  }
  get grey() {
    return this.look.grey;
  }
  set grey(grey) {
    this.set({ grey });
  }
  /** The part that shows, 0 to 1. */
  get fill() {
    return this.look.fill;
  }
  set fill(fill) {
    this.set({ fill: Math.min(1, Math.max(0, fill || 0)) });
  }
  /** Which way the filled part grows: to the right, upward, or round clockwise from the top. */
  get fillTo() {
    return this.look.fillTo;
  }
  set fillTo(fillTo) {
    this.set({ fillTo });
  }
  /** Keeps the picture's proportions inside the box, rather than stretching it. */
  get keep() {
    return this.look.keep;
  }
  set keep(keep) {
    this.set({ keep });
  }
  get material() {
    return this.paper.material;
  }
  set material(material: Material | null) {
    this.paper.material = material;
    this.redraw();
  }

  /**
   * Begins a request for a picture that has to be loaded first. Returns a function that says, once it is loaded, whether it
   * may still be shown: not when the sprite is gone, and not when another picture was asked for since.
   */
  request(): () => boolean {
    const mine = ++this.requests;
    return () => mine === this.requests && this.isValid;
  }

  /** Gives the node the picture's own size. */
  fit() {
    const shown = this.look.picture && picture(this.look.picture);
    if (!shown) return;
    this.node.width = shown.width;
    this.node.height = shown.height;
  }

  override onAttach() {
    this.node.draw(this.paper);
    this.redraw();
  }
  override onResize() {
    this.redraw();
  }

  private set(change: Partial<Sprite["look"]>) {
    Object.assign(this.look, change);
    this.redraw();
  }

  private redraw() {
    const { paper, look, node } = this;
    const shown = look.picture && picture(look.picture);
    if (look.picture && !shown) this.await(look.picture);
    const scroll = paper.material?.scroll.some(speed => speed) ? paper.material.scroll : null;
    if (!scroll) this.running?.stop();
    else if (!this.running || this.running.over) this.running = this.every(0, () => this.redraw());
    const { boxWidth, boxHeight, anchorX, anchorY } = node;
    if (!shown || !boxWidth || !boxHeight || !look.fill) return this.show([]);

    let [width, height] = [boxWidth, boxHeight];
    if (look.keep) {
      const scale = Math.min(width / shown.width, height / shown.height);
      width = shown.width * scale;
      height = shown.height * scale;
    }
    const left = (boxWidth - width) / 2 - boxWidth * anchorX;
    const top = (boxHeight - height) / 2 - boxHeight * (1 - anchorY);
    const whole = look.fill === 1 && !shown.borders && !scroll;
    const piece = whole ? this.whole : this.scraps;
    const [red, green, blue, alpha] = parts(look.color);
    piece.texture = shown.texture;
    piece.tint = (blue << 16) | (green << 8) | red;
    piece.alpha = alpha / 255;
    piece.grey = look.grey ? 1 : 0;
    if (piece instanceof Cut) {
      Object.assign(piece.bounds, { minX: left, minY: top, maxX: left + width, maxY: top + height });
    } else {
      piece.clear();
      if (look.fill < 1 && look.fillTo === "round") this.fan(left, top, width, height);
      else if (scroll) this.run(left, top, width, height, scroll);
      else if (shown.borders) this.nine(left, top, width, height, shown.borders, shown.width, shown.height);
      else if (look.fillTo === "up")
        piece.rect(left, top + height * (1 - look.fill), left + width, top + height, 0, 1 - look.fill, 1, 1);
      else piece.rect(left, top, left + width * look.fill, top + height, 0, 0, look.fill, 1);
    }
    this.show([piece]);
  }

  /** Its atlas is still on the way. */
  private await(name: string) {
    if (this.awaited === name) return;
    this.awaited = name;
    whenHere(
      [name],
      () => this.awaited === name && this.isValid,
      () => this.redraw(),
    );
  }

  private show(pieces: (Cut | Scraps)[]) {
    const { paper } = this;
    if (pieces[0] !== paper.pieces[0]) {
      paper.pieces = pieces;
      paper.recut = true;
    }
    paper.changed();
  }

  /** Borders keep their size, the middle is stretched. In a box smaller than the picture all of it shrinks alike. */
  private nine(
    left: number,
    top: number,
    width: number,
    height: number,
    borders: readonly number[],
    w: number,
    h: number,
  ) {
    const [l, t, r, b] = borders as [number, number, number, number];
    const shrink = Math.min(1, width / w, height / h);
    const xs = [0, l * shrink, width - r * shrink, width];
    const ys = [0, t * shrink, height - b * shrink, height];
    const us = [0, l / w, 1 - r / w, 1];
    const vs = [0, t / h, 1 - b / h, 1];
    const end = width * this.look.fill;
    for (let i = 0; i < 3; i++) {
      const [x0, x1] = [xs[i], Math.min(xs[i + 1], end)];
      if (x1 <= x0) continue;
      const u1 = us[i] + ((us[i + 1] - us[i]) * (x1 - x0)) / (xs[i + 1] - x0);
      for (let j = 0; j < 3; j++)
        if (ys[j + 1] > ys[j])
          this.scraps.rect(left + x0, top + ys[j], left + x1, top + ys[j + 1], us[i], vs[j], u1, vs[j + 1]);
    }
  }

  /** A slice of cake that grows clockwise from the top. */
  private fan(left: number, top: number, width: number, height: number) {
    const { scraps } = this;
    const end = this.look.fill * 2 * Math.PI;
    const stops = [0, 1, 3, 5, 7].map(eighth => (eighth * Math.PI) / 4).filter(a => a < end);
    const centre = scraps.corner(left + width / 2, top + height / 2, 0.5, 0.5);
    let last = -1;
    for (const a of [...stops, end]) {
      const reach = 0.5 / Math.max(Math.abs(Math.sin(a)), Math.abs(Math.cos(a)));
      const [u, v] = [0.5 + Math.sin(a) * reach, 0.5 - Math.cos(a) * reach];
      const corner = scraps.corner(left + width * u, top + height * v, u, v);
      if (last >= 0) scraps.indices.push(centre, last, corner);
      last = corner;
    }
  }

  /** The picture runs round, a little further each frame: what leaves on one side comes in on the other. */
  private run(left: number, top: number, width: number, height: number, speed: readonly [number, number]) {
    const part = (s: number) => (((stage.now * s) % 1) + 1) % 1;
    const { frame } = this.scraps.texture;
    /** A pixel away from the edges, where the sheet's neighbours would shine through as a seam. */
    const inside = (at: number, pixels: number) => (at * (pixels - 2) + 1) / pixels;
    const [dx, dy] = [part(speed[0]), 1 - part(speed[1])];
    for (const [x0, x1, u] of [
      [0, dx, 1 - dx],
      [dx, 1, 0],
    ] as const)
      for (const [y0, y1, v] of [
        [0, dy, 1 - dy],
        [dy, 1, 0],
      ] as const)
        if (x1 > x0 && y1 > y0)
          this.scraps.rect(
            left + width * x0,
            top + height * y0,
            left + width * x1,
            top + height * y1,
            inside(u, frame.width),
            inside(v, frame.height),
            inside(u + x1 - x0, frame.width),
            inside(v + y1 - y0, frame.height),
          );
  }
}
