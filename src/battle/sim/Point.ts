/** A place on the field, or a vector. Many keep the point they are given: pass a clone where it must not move along. */
export class Point {
  x: number;
  y: number;

  constructor(x: number, y: number) {
    this.x = x;
    this.y = y;
  }

  add(dx: number, dy: number) {
    this.x += dx;
    this.y += dy;
  }

  clone() {
    return new Point(this.x, this.y);
  }

  assign(p: Point) {
    this.x = p.x;
    this.y = p.y;
  }

  toString() {
    return `(${this.x},${this.y})`;
  }
}
