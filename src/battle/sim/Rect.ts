import type { Point } from "./Point.ts";
import { sqrt } from "./trig.ts";
import { lineX } from "./Util.ts";

/**
 * A monster's box, and the tests whether something hits it. All edges belong to it.
 * Some tests are wrong by exact geometry. Server and client agree on their results: leave them alone.
 */
export class Rect {
  x: number;
  y: number;
  width: number;
  height: number;

  constructor(x: number, y: number, width: number, height: number) {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
  }

  get left() {
    return this.x;
  }
  get top() {
    return this.y;
  }
  get right() {
    return this.x + this.width;
  }
  get bottom() {
    return this.y + this.height;
  }

  assign(r: Rect) {
    this.x = r.x;
    this.y = r.y;
    this.width = r.width;
    this.height = r.height;
  }

  isInserectPoint(p: Point) {
    return this.x <= p.x && p.x <= this.x + this.width && this.y <= p.y && p.y <= this.y + this.height;
  }

  /** A circle from outside counts only when it reaches a corner, not when it bulges through an edge. */
  isInserectCircle(c: Point, r: number) {
    const { x, y } = c;
    const left = this.x;
    const top = this.y;
    const right = left + this.width;
    const bottom = top + this.height;
    if (top > y + r || bottom < y - r || left > x + r || right < x - r) return false;
    if (left <= x && x <= right && top <= y && y <= bottom) return true;
    return (
      reaches(left - x, top - y, r) ||
      reaches(right - x, top - y, r) ||
      reaches(left - x, bottom - y, r) ||
      reaches(right - x, bottom - y, r)
    );
  }

  isInserectRect(r: Rect) {
    return !(
      this.x > r.x + r.width ||
      this.x + this.width < r.x ||
      this.y > r.y + r.height ||
      this.y + this.height < r.y
    );
  }

  isInserectLine(a: Point, b: Point) {
    const left = this.x;
    const top = this.y;
    const right = left + this.width;
    const bottom = top + this.height;
    if (a.x < left && b.x < left) return false;
    if (a.y < top && b.y < top) return false;
    if (a.x > right && b.x > right) return false;
    if (a.y > bottom && b.y > bottom) return false;
    return (
      this.isInserectPoint(a) ||
      this.isInserectPoint(b) ||
      segmentsCross(a, b, left, top, left, bottom) ||
      segmentsCross(a, b, left, top, right, top) ||
      segmentsCross(a, b, left, bottom, right, bottom) ||
      segmentsCross(a, b, right, top, right, bottom)
    );
  }

  /** A beam along the line from a to b, which counts as endless. */
  isInserectLineRange(a: Point, b: Point, width: number) {
    const half = width / 2;
    const a1 = Math.floor(a.x - half);
    const b1 = Math.floor(b.x - half);
    const a2 = Math.floor(a.x + half);
    const b2 = Math.floor(b.x + half);
    const top = this.y;
    const bottom = top + this.height;
    return (
      this.spans(lineX(a1, a.y, b1, b.y, top), lineX(a2, a.y, b2, b.y, top)) ||
      this.spans(lineX(a1, a.y, b1, b.y, bottom), lineX(a2, a.y, b2, b.y, bottom))
    );
  }

  /** Between the line from a to b and the upright one through c. */
  isInserectTaper(a: Point, b: Point, c: Point) {
    const top = this.y;
    const bottom = top + this.height;
    return this.spans(lineX(a.x, a.y, b.x, b.y, top), c.x) || this.spans(lineX(a.x, a.y, b.x, b.y, bottom), c.x);
  }

  private spans(from: number, to: number) {
    return !(this.x + this.width < from) && !(this.x > to);
  }

  toString() {
    return `{x:${this.x},y:${this.y},w:${this.width},h:${this.height}}`;
  }
}

const reaches = (dx: number, dy: number, r: number) => sqrt(dx * dx + dy * dy) <= r;

/** Whether p1-p2 crosses the edge q1-q2. Parallel ones never do, not even on top of each other. */
function segmentsCross(p1: Point, p2: Point, q1x: number, q1y: number, q2x: number, q2y: number) {
  const d = (p2.y - p1.y) * (q2x - q1x) - (p1.x - p2.x) * (q1y - q2y);
  if (d === 0) return false;
  const x =
    ((p2.x - p1.x) * (q2x - q1x) * (q1y - p1.y) +
      (p2.y - p1.y) * (q2x - q1x) * p1.x -
      (q2y - q1y) * (p2.x - p1.x) * q1x) /
    d;
  const y =
    -(
      (p2.y - p1.y) * (q2y - q1y) * (q1x - p1.x) +
      (p2.x - p1.x) * (q2y - q1y) * p1.y -
      (q2x - q1x) * (p2.y - p1.y) * q1y
    ) / d;
  return (
    (x - p1.x) * (x - p2.x) <= 0 &&
    (y - p1.y) * (y - p2.y) <= 0 &&
    (x - q1x) * (x - q2x) <= 0 &&
    (y - q1y) * (y - q2y) <= 0
  );
}
