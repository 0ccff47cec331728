import { createHash } from "node:crypto";
import { readdirSync, readFileSync, statSync } from "node:fs";
import { join } from "node:path";

/** One mark for a file, or for all files of folders: it changes whenever one of them does. Tests don't count. */
export function fingerprint(...places: string[]) {
  const hash = createHash("md5");
  for (const place of places) {
    const files = statSync(place).isFile() ? [""] : readdirSync(place, { recursive: true, encoding: "utf8" }).sort();
    for (const file of files) {
      const path = join(place, file);
      if (statSync(path).isFile() && !file.includes(".test.")) hash.update(file).update(readFileSync(path));
    }
  }
  return hash.digest("hex");
}

/** What a page and its server must have in common, or the server decides battles otherwise than the page has shown them. */
export const editions = () => ({
  tables: fingerprint("src/config"),
  battle: fingerprint("src/battle/sim", "src/state"),
});
