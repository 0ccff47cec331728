import { ink, type NumberFont } from "#engine";

const font = (name: string, size: number, ...fill: NumberFont["fill"]): NumberFont => ({
  name: `hud-${name}`,
  size,
  fill,
  outline: size / 6.5,
  outlineColor: ink,
});

/** Numbers of the display that change all the time: painted once, they cost next to nothing. */
export const plainDigits = font("plain", 30, "#ffffff", "#ffe9b8");
export const goldDigits = font("gold", 30, "#ffee9a", "#ffb62e");
/** The seconds on a skill that is not ready. */
export const largeDigits = font("large", 44, "#ffffff", "#cfd8ff");
