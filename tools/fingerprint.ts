import { createHash } from "node:crypto";
import { readdirSync, readFileSync, statSync } from "node:fs";
import { join } from "node:path";

/** One mark for all files of a folder: it changes whenever one of them does. Tests don't count. */
export function fingerprint(folder: string) {
  const hash = createHash("md5");
  const files = readdirSync(folder, { recursive: true, encoding: "utf8" }).sort();
  for (const file of files) {
    const path = join(folder, file);
    if (statSync(path).isFile() && !file.includes(".test.")) hash.update(file).update(readFileSync(path));
  }
  return hash.digest("hex");
}
