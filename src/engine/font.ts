import { addressOf } from "./files.ts";
import { untilNextTry } from "./sheet.ts";

/** The one hand that all texts are written in. */
export const face = "ZCOOL KuaiLe";

/** The letters of the game's own texts, which come first in a built page. Elsewhere the whole typeface is there at once. */
declare const __LETTERS__: string;
const first = new Set(typeof __LETTERS__ === "string" ? __LETTERS__ : "");
let isWhole = !first.size;

const fetchFont = (file: string) => new FontFace(face, `url(${addressOf(`font/${file}.woff2`)})`).load();

/** Must be there before the first text is drawn or measured. Where it is blocked, the browser's own letters have to do. */
export async function loadFont() {
  const file = isWhole ? "whole" : "letters";
  try {
    document.fonts.add(await fetchFont(file).catch(() => fetchFont(file))); // it may have been a mere hiccup
  } catch (error) {
    console.error(error);
    isWhole = true; // they can write anything
  }
}

let others: Promise<void> | undefined;
/** Brings the letters that only players use: whatever can be typed. */
export function loadOtherLetters() {
  others ??= (async () => {
    while (!isWhole)
      try {
        const font = await fetchFont("whole");
        document.fonts.clear();
        document.fonts.add(font);
        isWhole = true;
      } catch {
        await untilNextTry();
      }
  })();
  return others;
}

/** Ends when a text can be written; nothing, if it can be now. */
export const lettersFor = (text: string) =>
  isWhole || [...text].every(letter => first.has(letter)) ? null : loadOtherLetters();
