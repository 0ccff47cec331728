/**
 * Makes every picture and sound of the game and leaves them in .cache/assets, which is the page's root.
 * What nothing has changed about is not made again.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { fingerprint } from "../tools/fingerprint.ts";
import { letters } from "./letters.ts";
import type { Product } from "./worker.ts";

const folder = ".cache/assets";
const record = ".cache/assets.json";
const now = fingerprint("assets", "src/core/figures", "package-lock.json") + letters();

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

/** What an earlier state of the game has left behind. */
function removeOthers(wanted: Set<string>, path = "") {
  for (const name of readdirSync(join(folder, path))) {
    const file = path ? `${path}/${name}` : name;
    if (statSync(join(folder, file)).isDirectory()) removeOthers(wanted, file);
    else if (!wanted.has(file)) rmSync(join(folder, file));
  }
}
