import { colours } from "./theme.ts";

/** What pictures are painted with on the spot. */

export type Pen = CanvasRenderingContext2D;
export type Fill = string | CanvasGradient;

export function box(pen: Pen, x: number, y: number, w: number, h: number, r: number, fill: Fill) {
  pen.fillStyle = fill;
  pen.beginPath();
  pen.roundRect(x, y, w, h, Math.max(0, Math.min(r, h / 2, w / 2)));
  pen.fill();
}

/** Colours that melt into each other from one height to another. */
export function down(pen: Pen, y0: number, y1: number, ...stops: string[]) {
  const fill = pen.createLinearGradient(0, y0, 0, y1);
  stops.forEach((colour, i) => {
    fill.addColorStop(i / (stops.length - 1), colour);
  });
  return fill;
}

/** An outline of SVG, with an edge of ink if one is wanted. */
export function shape(pen: Pen, path: string, fill: Fill, edge = 0) {
  const outline = new Path2D(path);
  if (edge) {
    pen.lineJoin = "round";
    pen.lineWidth = edge * 2;
    pen.strokeStyle = colours.ink;
    pen.stroke(outline);
  }
  pen.fillStyle = fill;
  pen.fill(outline);
}
