import type { Figure } from "../figure.ts";

/** A thing of one icon: its colour, the colour of its smaller pieces, and what else it needs. */
export const thing = (icon: string, colour: string, second?: string, more?: Partial<Figure>): Figure =>
  ({ icon, colour, ...(second && { second }), ...more });

export const GOLD = "#ffc93e", STEEL = "#cfd8ec", WOOD = "#b07a48", LEATHER = "#9a6440", CREAM = "#fff4dc", RED = "#ff4d67";
export const VIOLET = "#a878ff", FIRE = "#ff6a3c", ICE = "#7fd8ff";
