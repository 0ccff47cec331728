import { Resvg } from "@resvg/resvg-js";
import type { Point } from "./silhouette.ts";

/** A frame of an atlas, drawn in units of 512. */
export interface Picture {
  /** The game's path for it: "skillIcon/1001". */
  name: string;
  draw(): string;
  /** Pixels of the game that 512 units take. */
  size: number;
  /**
   * Left out: the drawing fills a square.
   * A point: cut to what is drawn, and placed by this point.
   * A box: exactly this part of the drawing.
   */
  frame?: Point | Box;
  /** The point that a box is placed by; its middle when left out. */
  origin?: Point;
  /** Borders that keep their size when the picture is stretched, in units of 512. */
  borders?: Borders;
  /** Its upper edge fits its lower one, and it is laid end to end. */
  endless?: boolean;
}
export type Box = readonly [x: number, y: number, width: number, height: number];
export type Borders = readonly [left: number, top: number, right: number, bottom: number];

/** Pictures that are drawn on one sheet and loaded together. */
export interface PictureSet {
  /** Pixels of the sheet to one of the game. */
  scale: number;
  pictures: readonly Picture[];
  /** Of the compressed sheet, up to 100. */
  quality?: number;
  /** The sheet's greatest width in its pixels. */
  widest?: number;
}

/** A picture in pixels of its sheet, four bytes each. */
export interface Rendered {
  width: number;
  height: number;
  /** From the top left. */
  origin: Point;
  pixels: Buffer;
}

/** Wings, hats and halos may reach this far out of the square. */
const MARGIN = 170;

export function render(picture: Picture, scale: number): Rendered {
  const unit = (picture.size * scale) / 512;
  const svg = picture.draw();
  if (!picture.frame) return renderBox(svg, squareAround(svg, picture.name), unit);
  if (picture.frame.length === 4) {
    const box = renderBox(svg, picture.frame, unit);
    if (!picture.origin) return box;
    const [left, top] = picture.frame;
    return { ...box, origin: [(picture.origin[0] - left) * unit, (picture.origin[1] - top) * unit] };
  }

  const whole = renderBox(svg, [-MARGIN, -MARGIN, 512 + 2 * MARGIN, 512 + 2 * MARGIN], unit);
  const drawn = boundsOf(whole, picture.name);
  const [x, y] = picture.frame;
  return { ...cut(whole, drawn), origin: [(x + MARGIN) * unit - drawn[0], (y + MARGIN) * unit - drawn[1]] };
}

function renderBox(svg: string, [x, y, width, height]: Box, unit: number): Rendered {
  const [across, down] = [Math.max(1, Math.round(width * unit)), Math.max(1, Math.round(height * unit))];
  const image = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${across}" height="${down}"` +
      ` viewBox="${x} ${y} ${width} ${height}" preserveAspectRatio="none">${svg}</svg>`,
    { font: { loadSystemFonts: false } },
  ).render();
  return { width: across, height: down, origin: [across / 2, down / 2], pixels: straighten(image.pixels) };
}

/** The renderer multiplies colours by their alpha; files want them as they are, or edges turn dark. */
function straighten(pixels: Buffer) {
  for (let i = 0; i < pixels.length; i += 4) {
    const alpha = pixels[i + 3];
    if (alpha && alpha < 255)
      for (let c = i; c < i + 3; c++) pixels[c] = Math.min(255, Math.round((pixels[c] * 255) / alpha));
  }
  return pixels;
}

/** The smallest box that holds all that is not clear. */
function boundsOf({ width, height, pixels }: Rendered, name: string): Box {
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++)
      if (pixels[(y * width + x) * 4 + 3]) {
        left = Math.min(left, x);
        right = Math.max(right, x);
        top = Math.min(top, y);
        bottom = y;
      }
  if (right < 0) throw new Error(`${name} shows nothing`);
  return [left, top, right - left + 1, bottom - top + 1];
}

function cut({ width: across, pixels }: Rendered, [x, y, width, height]: Box): Omit<Rendered, "origin"> {
  const part = Buffer.alloc(width * height * 4);
  for (let row = 0; row < height; row++) {
    const from = ((y + row) * across + x) * 4;
    pixels.copy(part, row * width * 4, from, from + width * 4);
  }
  return { width, height, pixels: part };
}

function squareAround(svg: string, name: string): Box {
  const rough = 0.125;
  const [x, y, width, height] = boundsOf(
    renderBox(svg, [-MARGIN, -MARGIN, 512 + 2 * MARGIN, 512 + 2 * MARGIN], rough),
    name,
  );
  const side = (Math.max(width, height) / rough) * 1.02;
  return [(x + width / 2) / rough - MARGIN - side / 2, (y + height / 2) / rough - MARGIN - side / 2, side, side];
}
