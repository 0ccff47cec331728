import { fileURLToPath } from "node:url";
import { createCanvas, GlobalFonts, Path2D } from "@napi-rs/canvas";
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

/** The font's S looks like a 5, which misleads where letters are grades. Ours is a line, with its middle at 0, 0. */
const S = new Path2D("M19-21C11-34-19-38-19-13C-19 0 0-2 0 0C0 2 19 0 19 13C19 38-11 34-19 21");

function grade(letters: number, x: number, y: number, size: number) {
  const line = new Path2D();
  for (let i = 0; i < letters; i++)
    line.addPath(S, { a: size / 100, d: size / 100, e: x + (i + 0.5 - letters / 2) * size * 0.56, f: y });
  return line;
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
  pen.lineCap = "round";
  const own = /^S+$/.test(word) ? grade(word.length, width / 2, height / 2, size) : null;
  const weight = own ? size * 0.11 : 0;
  for (const [thick, colour] of [...outlines].reverse()) {
    pen.lineWidth = weight + thick * 2;
    pen.strokeStyle = colour;
    if (own) pen.stroke(own);
    else pen.strokeText(word, width / 2, height / 2);
  }
  const fill = pen.createLinearGradient(0, height / 2 - size / 2, 0, height / 2 + size / 2);
  fill.addColorStop(0, colours[0]);
  fill.addColorStop(1, colours[1]);
  pen.fillStyle = pen.strokeStyle = fill;
  pen.lineWidth = weight;
  if (own) pen.stroke(own);
  else pen.fillText(word, width / 2, height / 2);

  const squeeze = Math.min(1, within / width);
  const data = canvas.toBuffer("image/png").toString("base64");
  return (
    `<g transform="translate(${x},${y}) rotate(${turn}) scale(${squeeze})">` +
    `<image x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" href="data:image/png;base64,${data}"/></g>`
  );
}
