import { copyFileSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import subsetFont from "subset-font";
import type { Product } from "./worker.ts";

const typeface = "node_modules/@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2";
const latin = Array.from({ length: 0xe0 }, (_, i) => String.fromCharCode(0x20 + i));
const textsIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: "utf8" })
    .filter(file => /(?<!\.test)\.tsx?$/.test(file))
    .map(file => readFileSync(join(folder, file), "utf8"));

/** All that the game and its server write by themselves, and what most keyboards type: a fifth of the typeface. */
export const letters = () =>
  [...new Set([...latin, ...textsIn("src").join(""), ...textsIn("server").join("")])].sort().join("");

/** The game begins with these letters; the whole typeface follows. */
export async function writeLetters(folder: string): Promise<Product> {
  const files = ["font/letters.woff2", "font/whole.woff2"] as const;
  const [first, whole] = files.map(file => join(folder, file)) as [string, string];
  mkdirSync(join(folder, "font"), { recursive: true });
  copyFileSync(typeface, whole);
  writeFileSync(first, await subsetFont(readFileSync(typeface), letters(), { targetFormat: "woff2" }));
  return { recipe: "", files: [...files] };
}
