/** "#rrggbb" or "#rrggbbaa", as designers write it; a # may be missing. */
export type Colour = string;

const known = new Map<string, readonly [red: number, green: number, blue: number, alpha: number]>();

/** The four parts of a colour, 0 to 255. */
export function parts(colour: Colour) {
  let found = known.get(colour);
  if (!found) {
    const digits = colour.replace("#", "");
    const long = digits.length < 6 ? digits.replace(/./g, "$&$&") : digits;
    const value = Number.parseInt(long.padEnd(8, "f"), 16);
    if (Number.isNaN(value)) throw new Error(`"${colour}" is no colour`);
    found = [value >>> 24, (value >>> 16) & 255, (value >>> 8) & 255, value & 255];
    known.set(colour, found);
  }
  return found;
}
