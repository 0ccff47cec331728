import type { Colour } from "#engine";

/** How a screen of a battle shows an element, or what has none. */
export interface ElementLook {
  /** "" for none. */
  word: string;
  /** Its own colour, and the two of a plate under it. */
  main: Colour;
  plate: Colour;
  deep: Colour;
}

const looks: readonly ElementLook[] = [
  { word: "", main: "#b9f08a", plate: "#4d8a52", deep: "#254a3c" },
  { word: "神圣", main: "#ffd76a", plate: "#b8701f", deep: "#5e3018" },
  { word: "奥术", main: "#b48cff", plate: "#6236b8", deep: "#2f1a6a" },
  { word: "火焰", main: "#ff8a52", plate: "#ae2f30", deep: "#5a1430" },
  { word: "冰霜", main: "#8fe1ff", plate: "#2a70c4", deep: "#173f80" },
  { word: "雷电", main: "#ffe45c", plate: "#4a4fb4", deep: "#26286e" },
];

/** By a skill's `hurt_type`, 1 to 5; anything else has no element. */
export const elementLook = (hurtType = 0) => looks[hurtType] ?? looks[0];
export const elementCount = looks.length;
