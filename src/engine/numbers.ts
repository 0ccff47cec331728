import { type Picture, picture } from "./atlas.ts";
import type { Colour } from "./color.ts";
import { face } from "./font.ts";
import { paint } from "./paint.ts";

/**
 * A font for numbers, painted once: each character is a picture, so a thousand of them cost next to nothing.
 * Letters stand as far apart as their outlines need; a negative `spacing` of the label brings them together.
 */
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

interface Glyph {
  /** The outlines of a number lie below all its letters, however close they stand. */
  outline: Picture;
  letter: Picture;
}

const written = (size: number) => `${size}px "${face}",sans-serif`;
const made = new Map<string, Glyph>();
let ruler: CanvasRenderingContext2D | null = null;

export function glyph(font: NumberFont, char: string): Glyph {
  const name = `font/${font.name}/${char}`;
  let found = made.get(name);
  if (!found) {
    const text = font.glyphs?.[char] ?? char;
    const { left, right } = extentOf(text, font.size);
    const edge = font.outline + 2 + font.size * 0.03;
    const width = Math.ceil(left + right + 2 * edge);
    const height = Math.ceil(font.size * 1.2 + font.outline * 2);
    const layer = (part: string, draw: (pen: CanvasRenderingContext2D) => void) => {
      paint(name + part, width, height, pen => {
        pen.font = written(font.size);
        pen.textBaseline = "middle";
        draw(pen);
      });
      return picture(name + part)!;
    };
    found = {
      outline: layer("/outline", pen => {
        pen.lineJoin = "round";
        pen.lineWidth = font.outline * 2;
        pen.strokeStyle = font.outlineColor;
        pen.strokeText(text, edge + left, height / 2);
      }),
      letter: layer("", pen => {
        const fill = pen.createLinearGradient(0, height * 0.25, 0, height * 0.75);
        fill.addColorStop(0, font.fill[0]);
        fill.addColorStop(1, font.fill[1]);
        pen.fillStyle = fill;
        pen.fillText(text, edge + left, height / 2);
      }),
    };
    made.set(name, found);
  }
  return found;
}

/** How far a text reaches to both sides of where it is written: only what is drawn, or thin figures would stand apart. */
function extentOf(text: string, size: number) {
  if (typeof document === "undefined") return { left: 0, right: text.length * size * 0.6 };
  ruler ??= document.createElement("canvas").getContext("2d")!;
  ruler.font = written(size);
  const { actualBoundingBoxLeft: left, actualBoundingBoxRight: right } = ruler.measureText(text);
  return { left, right };
}
