/**
 * Makes every picture and sound of the game and leaves them in .cache/assets, which is the page's root.
 * What nothing has changed about is not made again.
 */
import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import type { Product } from "./worker.ts";

const project = fileURLToPath(new URL("..", import.meta.url));
const folder = join(project, ".cache/assets");
const record = join(project, ".cache/assets.json");

const sources = filesIn(join(project, "assets")).concat(
  filesIn(join(project, "src/core/figures")),
  join(project, "package-lock.json"),
);
const hash = createHash("sha256");
for (const file of sources) hash.update(file.slice(project.length)).update(readFileSync(file));
const now = hash.digest("hex");

const made: { sources: string; products: Record<string, Product> } = existsSync(record)
  ? JSON.parse(readFileSync(record, "utf8"))
  : { sources: "", products: {} };
const there = Object.entries(made.products).filter(([, { files }]) =>
  files.every(file => existsSync(join(folder, file))),
);
if (made.sources !== now || there.length < Object.keys(made.products).length) {
  const started = performance.now();
  const { makeAll } = await import("./make.ts");
  mkdirSync(folder, { recursive: true });
  rmSync(record, { force: true }); // a build that is broken off is begun anew
  const products: Record<string, Product> = {};
  const write = (sources: string) => writeFileSync(record, JSON.stringify({ sources, products }));
  await makeAll(folder, Object.fromEntries(there), products).catch((error: Error) => {
    console.error(error.message); // the worker has said why
    write("");
    process.exit(1);
  });
  removeOthers(new Set(Object.values(products).flatMap(({ files }) => files)));
  write(now);
  console.log(`Pictures and sounds are ready after ${((performance.now() - started) / 1000).toFixed(1)} s`);
}

function filesIn(path: string): string[] {
  if (!statSync(path).isDirectory()) return path.endsWith(".test.ts") || path.endsWith(".md") ? [] : [path];
  return readdirSync(path)
    .sort()
    .flatMap(name => filesIn(join(path, name)));
}

/** What an earlier state of the game has left behind. */
function removeOthers(wanted: Set<string>, path = "") {
  for (const name of readdirSync(join(folder, path))) {
    const file = path ? `${path}/${name}` : name;
    if (statSync(join(folder, file)).isDirectory()) removeOthers(wanted, file);
    else if (!wanted.has(file)) rmSync(join(folder, file));
  }
}
