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
