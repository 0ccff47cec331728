import type { NumberFont } from "#engine";

const INK = "#1a1230";
/** The signs that stand for thousands, millions, billions and trillions; ":" opens the damage of an element. */
const glyphs = { "<": "K", "=": "M", ">": "B", "?": "T", ":": "+" };

const font = (name: string, size: number, top: string, bottom: string, outlineColor = INK): NumberFont => ({
  name,
  size,
  fill: [top, bottom],
  outline: size * 0.14,
  outlineColor,
  glyphs,
});

/** The numbers that fly in a battle: plain damage, critical damage, healing. */
export const battleNumbers = {
  white: font("white", 28, "#ffffff", "#e4dcff"),
  red: font("red", 36, "#ffe27a", "#ff4d3e", "#4a1030"),
  green: font("green", 28, "#d8ffb0", "#5fd06a", "#12402e"),
};

/** Damage that an element adds: holy, arcane, fire, ice, thunder. */
export const elementNumbers = [
  font("holy", 28, "#fff8dc", "#ffc93e", "#5a3010"),
  font("arcane", 28, "#f0e4ff", "#a878ff", "#2c1266"),
  font("fire", 28, "#ffe0a0", "#ff6a3c", "#5a1430"),
  font("ice", 28, "#ffffff", "#7fd8ff", "#17406f"),
  font("thunder", 28, "#fffbe0", "#ffe03e", "#3a2a78"),
];
