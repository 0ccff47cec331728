import { Component, Drawing, type Point, part, prefab } from "#engine";

const YELLOW = "#f8ff33";

/** A bolt of lightning along a path. It flashes for some frames, and takes another way in each of them. */
export class LightenItem extends Component {
  draw!: Drawing;
  /** Width of the line from point to point, by the number of the point that it leads to. */
  lightWiths = [5.5, 5, 4.5, 4, 3.5, 3, 2.5, 2, 1.5, 1, 0.5, 0.25, ...Array<number>(7).fill(0.125)];
  points: readonly Point[] = [];
  /** Frames that are left to draw. */
  shineTimes = 35;
  /** What would stray less than this is drawn straight. */
  curDetail = 3;
  protected width = 0;

  override onStart() {
    this.draw = this.node.get(Drawing);
  }

  doShine(points: readonly Point[]) {
    this.points = points;
    this.shineTimes = 25;
  }

  override onUpdate() {
    if (this.shineTimes < 0) return;
    this.draw.clear();
    this.shineTimes--;
    if (this.shineTimes >= 0) this.drawAll();
  }

  protected drawAll() {
    for (const [k, { x, y }] of this.points.entries()) {
      const from = this.points[k - 1];
      if (!from) continue;
      this.width = this.lightWiths[k] ?? this.lightWiths.at(-1)!;
      this.drawLighting(from.x + 2, from.y + 2, x, y, 35);
      this.drawLighting(from.x, from.y, x, y, 15);
      this.drawLighting(from.x - 2, from.y - 2, x, y, 35);
    }
  }

  /** The middle strays by up to half of `stray`, and so do both halves, by half as much. */
  drawLighting(x1: number, y1: number, x2: number, y2: number, stray: number, detail = this.curDetail) {
    if (stray < detail) return this.drawLine(x1, y1, x2, y2);
    const x = (x1 + x2) / 2 + (Math.random() - 0.5) * stray;
    const y = (y1 + y2) / 2 + (Math.random() - 0.5) * stray;
    this.drawLighting(x1, y1, x, y, stray / 2, detail);
    this.drawLighting(x2, y2, x, y, stray / 2, detail);
  }

  drawLine(x1: number, y1: number, x2: number, y2: number) {
    const ends = [
      { x: x1, y: y1 },
      { x: x2, y: y2 },
    ];
    this.draw.line(ends, YELLOW, this.width);
  }

  /** A bolt of this kind has no second way to be drawn. */
  drawLighting2() {}
}

/** The same with two strands of one width, and it burns as long as it is there. */
export class LightenItemTest extends LightenItem {
  protected override width = 4;

  override onUpdate() {
    if (this.shineTimes <= 0) return;
    this.draw.clear();
    this.drawAll();
  }

  protected override drawAll() {
    for (const [k, { x, y }] of this.points.entries()) {
      const from = this.points[k - 1];
      if (!from) continue;
      this.drawMainLighting(from.x - 2, from.y - 2, x - 2, y - 2, 15);
      this.drawMainLighting(from.x + 2, from.y + 2, x - 2, y - 2, 15);
    }
  }

  drawMainLighting(x1: number, y1: number, x2: number, y2: number, stray: number) {
    this.drawLighting(x1, y1, x2, y2, stray, 3);
  }
}

export default prefab("Battle", "Prefab/effect/LightenItem", LightenItem, () => <node use={part(Drawing)} />);
