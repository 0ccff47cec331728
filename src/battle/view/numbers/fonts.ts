import { ink, type NumberFont } from "#engine";

/** What the letters after the digits stand for: see `StringUtil.fightNumStringState`. */
const glyphs = { "<": "K", "=": "M", ">": "B", "?": "T" };

const font = (name: string, size: number, ...fill: NumberFont["fill"]): NumberFont => ({
  name: `battle-${name}`,
  size,
  fill,
  outline: size / 7,
  outlineColor: ink,
  glyphs,
});

export const redFont = font("red", 44, "#ffe45c", "#ff4a3a");
export const greenFont = font("green", 36, "#d6ff9a", "#4fd05e");
export const whiteFont = font("white", 36, "#ffffff", "#ffe9b8");

/** "Miss" and "Block". */
export const messageFont = font("message", 30, "#f4ecff", "#c8b4f0");

/** Numbers of the element passives begin with their element's sign. */
const element = (name: string, ...fill: NumberFont["fill"]): NumberFont => ({
  ...font(name, 38, ...fill),
  glyphs: { ...glyphs, ":": "✦" },
});
/** Holy, arcane, fire, ice, thunder. */
export const elementFonts = [
  element("holy", "#fff6c8", "#ffb62e"),
  element("arcane", "#ecdcff", "#9a5cff"),
  element("fire", "#ffe08a", "#ff5a2a"),
  element("ice", "#ffffff", "#5cc4ff"),
  element("thunder", "#ffffd0", "#ffd01e"),
];

/** Everything that they write. */
export const written: readonly (readonly [NumberFont, characters: string])[] = [
  ...[redFont, greenFont, whiteFont].map(font => [font, "0123456789<=>?"] as const),
  [messageFont, "MissBlock"],
];
