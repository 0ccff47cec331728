import { createHash } from "node:crypto";
import { readdirSync, readFileSync, statSync } from "node:fs";
import { join } from "node:path";

/** All that lies in a folder, in one order on every system. */
const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: "utf8" })
    .map(file => file.replaceAll("\\", "/"))
    .sort();

/** One mark for a file, or for all files of folders but tests and hidden ones: it changes whenever one of them does. */
export function fingerprint(...places: string[]) {
  const hash = createHash("md5");
  for (const place of places) {
    const files = statSync(place).isFile() ? [""] : filesIn(place);
    for (const file of files) {
      const path = join(place, file);
      if (statSync(path).isFile() && !/\.test\.|(^|\/)\./.test(file)) hash.update(file).update(readFileSync(path));
    }
  }
  return hash.digest("hex");
}

/** A short mark for each file in a folder. */
export const fingerprints = (folder: string) =>
  Object.fromEntries(
    filesIn(folder)
      .filter(file => statSync(join(folder, file)).isFile())
      .map(file => [file, fingerprint(join(folder, file)).slice(0, 8)]),
  );

/** What a page and its server must have in common, or the server decides battles otherwise than the page has shown them. */
export const editions = () => ({
  tables: fingerprint("src/config"),
  battle: fingerprint("src/battle/sim", "src/state"),
});
