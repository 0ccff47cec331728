/**
 * Makes every picture and sound of the game and leaves them in .cache/assets, which is the page's root.
 * What nothing has changed about is not made again.
 */
import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";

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

const made = existsSync(record) ? JSON.parse(readFileSync(record, "utf8")) : { sources: "", products: {} };
const whole = Object.values<{ files: string[] }>(made.products).every(({ files }) =>
  files.every(file => existsSync(join(folder, file))),
);
if (made.sources !== now || !whole) {
  const started = performance.now();
  const { makeAll } = await import("./make.ts");
  mkdirSync(folder, { recursive: true });
  const products = await makeAll(folder, whole ? made.products : {}).catch((error: Error) => {
    console.error(error.message); // the worker has said why
    process.exit(1);
  });
  removeOthers(new Set(Object.values(products).flatMap(({ files }) => files)));
  writeFileSync(record, JSON.stringify({ sources: now, products }));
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
