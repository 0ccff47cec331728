import type { Colour } from "#engine";
import { ConstColor } from "../core/ConstColor.ts";

/** Colours that carry meaning, once for the whole game. */
export const colours = {
  ink: "#1a1230",
  paper: "#fff6e0",
  /** Grounds, from the bar at the screen's edge to the sunk box inside a panel. */
  night: "#1d1640",
  panel: "#332c74",
  sunk: "#241d58",
  /** Texts: plain, warm, beside the point, and what deserves a look. */
  white: "#ffffff",
  cream: "#ffe9b8",
  soft: "#cfc6f4",
  gold: "#ffd23e",
  /** Too little of something, and what a step adds. */
  lack: ConstColor.ItemLack,
  gain: "#8df07a",
} as const satisfies Record<string, Colour>;

/** Elements 1 to 5: holy, arcane, fire, ice, thunder. Light for lines and glows, deep for what they lie on. */
export const elementColours = {
  1: { light: "#ffd76a", deep: "#a85c18" },
  2: { light: "#b48cff", deep: "#5a2cae" },
  3: { light: "#ff8a5a", deep: "#a02434" },
  4: { light: "#8fe1ff", deep: "#1f62b8" },
  5: { light: "#ffe45c", deep: "#3f46ae" },
} as const satisfies Record<number, { light: Colour; deep: Colour }>;
export type Element = keyof typeof elementColours;

/** Sizes of text. Nothing that has to be read is smaller than the last. */
export const sizes = { title: 40, large: 32, body: 28, small: 24, least: 20 } as const;

/** A raised shape: its face from top to bottom, and the lip beneath it. */
export interface Tones {
  top: Colour;
  bottom: Colour;
  lip: Colour;
}

/** What a button promises: the one way on, go, do something, claim, not yet. */
export const looks = {
  main: { top: "#8be07c", bottom: "#2f9a48", lip: "#1b6b30" },
  go: { top: "#66c773", bottom: "#2f9443", lip: "#1b6b30" },
  plain: { top: "#61b0f8", bottom: "#2b7ec2", lip: "#1a5a96" },
  claim: { top: "#ffc768", bottom: "#e08a12", lip: "#a45f08" },
  grey: { top: "#928fac", bottom: "#63607b", lip: "#45425b" },
  quiet: { top: "#6d80e8", bottom: "#434fb2", lip: "#2f3487" },
} as const satisfies Record<string, Tones>;
export type Look = keyof typeof looks;

/** What a bar measures. */
export const bars = {
  blue: { top: "#71c6ff", bottom: "#2794d2", lip: "#1a5a96" },
  green: { top: "#67d774", bottom: "#2da342", lip: "#1b6b30" },
  red: { top: "#ff7f86", bottom: "#cf2240", lip: "#890020" },
  gold: { top: "#ffe28a", bottom: "#e8a50c", lip: "#a45f08" },
} as const satisfies Record<string, Tones>;
export type BarColour = keyof typeof bars;
