import { type Picture, picture } from "./atlas.ts";
import type { Colour } from "./color.ts";
import { face } from "./font.ts";
import { paint } from "./paint.ts";

/** A font for numbers, painted once: each character is a picture, so a thousand of them cost next to nothing. */
export interface NumberFont {
  /** Its name; two fonts have two. */
  name: string;
  /** The size it is painted in. Labels may show it in any other. */
  size: number;
  /** From top to bottom. */
  fill: readonly [Colour, Colour];
  outline: number;
  outlineColor: Colour;
  /** What some characters stand for: { "<": "K" }. */
  glyphs?: Record<string, string>;
}

const written = (size: number) => `${size}px "${face}"`;
const made = new Map<string, { picture: Picture; advance: number }>();
let ruler: CanvasRenderingContext2D | null = null;

/** The picture of a character, and how far the next one stands from it. */
export function glyph(font: NumberFont, char: string) {
  const name = `font/${font.name}/${char}`;
  let found = made.get(name);
  if (!found) {
    const text = font.glyphs?.[char] ?? char;
    const advance = widthOf(text, font.size);
    paint(
      name,
      Math.ceil(advance + font.outline * 2 + 4),
      Math.ceil(font.size * 1.2 + font.outline * 2),
      (pen, width, height) => {
        pen.font = written(font.size);
        pen.textAlign = "center";
        pen.textBaseline = "middle";
        pen.lineJoin = "round";
        pen.lineWidth = font.outline * 2;
        pen.strokeStyle = font.outlineColor;
        pen.strokeText(text, width / 2, height / 2);
        const fill = pen.createLinearGradient(0, height * 0.25, 0, height * 0.75);
        fill.addColorStop(0, font.fill[0]);
        fill.addColorStop(1, font.fill[1]);
        pen.fillStyle = fill;
        pen.fillText(text, width / 2, height / 2);
      },
    );
    found = { picture: picture(name)!, advance };
    made.set(name, found);
  }
  return found;
}

function widthOf(text: string, size: number) {
  if (typeof document === "undefined") return text.length * size * 0.6;
  ruler ??= document.createElement("canvas").getContext("2d")!;
  ruler.font = written(size);
  return ruler.measureText(text).width;
}
