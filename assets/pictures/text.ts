import { fileURLToPath } from "node:url";
import { createCanvas, GlobalFonts } from "@napi-rs/canvas";
import { INK } from "./colours.ts";

const FACE = "ZCOOL KuaiLe";
let registered = false;

export interface Lettering {
  /** Its middle. */
  x?: number;
  y?: number;
  size: number;
  /** From top to bottom. */
  colours: readonly [top: string, bottom: string];
  /** Outlines from the inside to the outside; a fifth of the size in ink when left out. */
  outlines?: readonly (readonly [width: number, colour: string])[];
  turn?: number;
  /** Squeezes the text to this width. */
  within?: number;
  /** Pixels that a unit is painted with: twice as many as will be shown look best. */
  detail?: number;
}

/** A word in the game's own hand, as part of a picture. Pictures hold letters only where they are part of the art. */
export function lettering(word: string, look: Lettering) {
  if (!registered) {
    const file = "../../node_modules/@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2";
    GlobalFonts.registerFromPath(fileURLToPath(new URL(file, import.meta.url)), FACE);
    registered = true;
  }
  const {
    x = 256,
    y = 256,
    size,
    colours,
    outlines = [[size * 0.1, INK]],
    turn = 0,
    within = Infinity,
    detail = 1,
  } = look;
  const ruler = createCanvas(1, 1).getContext("2d");
  ruler.font = `${size}px "${FACE}"`;
  const border = Math.max(0, ...outlines.map(([width]) => width)) + 4;
  const width = Math.ceil(ruler.measureText(word).width + 2 * border);
  const height = Math.ceil(size * 1.3 + 2 * border);

  const canvas = createCanvas(Math.ceil(width * detail), Math.ceil(height * detail));
  const pen = canvas.getContext("2d");
  pen.scale(detail, detail);
  pen.font = ruler.font;
  pen.textAlign = "center";
  pen.textBaseline = "middle";
  pen.lineJoin = "round";
  for (const [thick, colour] of [...outlines].reverse()) {
    pen.lineWidth = thick * 2;
    pen.strokeStyle = colour;
    pen.strokeText(word, width / 2, height / 2);
  }
  const fill = pen.createLinearGradient(0, height / 2 - size / 2, 0, height / 2 + size / 2);
  fill.addColorStop(0, colours[0]);
  fill.addColorStop(1, colours[1]);
  pen.fillStyle = fill;
  pen.fillText(word, width / 2, height / 2);

  const squeeze = Math.min(1, within / width);
  const data = canvas.toBuffer("image/png").toString("base64");
  return (
    `<g transform="translate(${x},${y}) rotate(${turn}) scale(${squeeze})">` +
    `<image x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" href="data:image/png;base64,${data}"/></g>`
  );
}
