import { clampChroma, formatHex, oklch } from "culori";
import { qualityColours } from "../../src/core/ConstColor.ts";

/** The outline of everything, and the paper rim of what acts. */
export const INK = "#1a1230";
export const PAPER = "#fff6e0";

/** 1 holy, 2 arcane, 3 fire, 4 ice, 5 thunder. */
export type Element = 1 | 2 | 3 | 4 | 5;

/** An element's colours: its own, the plate under its icons, the icon on the plate, and the dark edge of its effects. */
export const ELEMENTS: Record<Element, { word: string; main: string; plate: string; icon: string; edge: string }> = {
  1: { word: "holy", main: "#ffd76a", plate: "#b0641a", icon: "#fff2c4", edge: "#8a4a12" },
  2: { word: "arcane", main: "#b48cff", plate: "#4f259e", icon: "#dcc6ff", edge: "#3d1a86" },
  3: { word: "fire", main: "#ff7043", plate: "#96202c", icon: "#ffb648", edge: "#5a1430" },
  4: { word: "ice", main: "#8fe1ff", plate: "#1d5cb0", icon: "#d2f5ff", edge: "#17406f" },
  5: { word: "thunder", main: "#ffe45c", plate: "#3d42a0", icon: "#ffec6a", edge: "#3a2a78" },
};
export const elements = [1, 2, 3, 4, 5] as const;

/** Quality 1 to 7: the rim's colour, and the plate that a thing lies on, darker and a little warmer. */
const plates = ["#6f789c", "#5c9a3e", "#4460d8", "#7d50d8", "#d0801c", "#c22c48", "#9a4ab0"];
export const QUALITIES = qualityColours.map((rim, i) => ({ rim, plate: plates[i] }));
export const RAINBOW = ["#ff8ad8", "#ffb05a", "#ffe45c", "#7ee08a", "#6fc8ff", "#b48cff"];

/** A colour made lighter or darker, with its chroma multiplied and its hue turned by degrees. */
export function shade(colour: string, lighter: number, chroma = 1, turn = 0) {
  const { l, c, h = 0 } = oklch(colour)!;
  const lightness = Math.min(0.985, Math.max(0.02, l + lighter));
  return formatHex(clampChroma({ mode: "oklch", l: lightness, c: c * chroma, h: h + turn }, "oklch"));
}

/** Degrees from a colour's hue toward another one, at most so many. */
function toward(colour: string, hue: number, most: number) {
  const { c, h } = oklch(colour)!;
  if (!c || h === undefined) return 0;
  const way = ((hue - h + 540) % 360) - 180;
  return Math.max(-most, Math.min(most, way));
}

const YELLOW = 95;
const VIOLET = 290;

/** Light leans to yellow and shade to violet: that is what makes flat colours look painted. */
export const tones = (colour: string) => ({
  shine: shade(colour, 0.17, 0.7, toward(colour, YELLOW, 14)),
  light: shade(colour, 0.07, 1, toward(colour, YELLOW, 10)),
  dark: shade(colour, -0.18, 1.05, toward(colour, VIOLET, 18)),
  deep: shade(colour, -0.4, 0.75, toward(colour, VIOLET, 30)),
});
