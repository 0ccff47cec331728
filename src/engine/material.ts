import type { Paper } from "./paper.ts";

type Four = readonly [red: number, green: number, blue: number, alpha: number];

/**
 * How sprites and skeletons are painted beyond their own colours. Values may be changed at any time;
 * one material may serve many pictures, and none of it costs more than a plain picture.
 */
export class Material {
  /** For the engine: what is painted with it. */
  readonly users = new Set<Paper>();
  private values = {
    fixColor: [1, 1, 1, 0] as Four,
    flash: 0,
    dissolveThreshold: 0,
    glow: 0,
    scroll: [0, 0] as readonly [x: number, y: number],
  };

  constructor(values: Partial<Material["values"]> = {}) {
    Object.assign(this.values, values);
  }

  /** Repaints in shades of one colour, each part 0 to 1; the fourth says how strongly. */
  get fixColor() {
    return this.values.fixColor;
  }
  set fixColor(fixColor) {
    this.set({ fixColor });
  }
  /** 0 to 1: toward white, for a hit. */
  get flash() {
    return this.values.flash;
  }
  set flash(flash) {
    this.set({ flash });
  }
  /** 0: whole, 1: gone; in between it is eaten away in scraps. */
  get dissolveThreshold() {
    return this.values.dissolveThreshold;
  }
  set dissolveThreshold(dissolveThreshold) {
    this.set({ dissolveThreshold });
  }
  /** 0 to 1: brightens what lies beneath instead of covering it. */
  get glow() {
    return this.values.glow;
  }
  set glow(glow) {
    this.set({ glow });
  }
  /** Times a second that a sprite's picture runs round, to the right and upward. */
  get scroll() {
    return this.values.scroll;
  }
  set scroll(scroll) {
    this.set({ scroll });
  }

  copy() {
    return new Material(this.values);
  }

  private set(values: Partial<Material["values"]>) {
    Object.assign(this.values, values);
    for (const paper of this.users) paper.changed();
  }
}
