/**
 * Makes every picture and sound of the game and leaves them in .cache/assets, which is the page's root.
 * What nothing has changed about is not made again.
 */
import { mkdirSync, readdirSync, rmSync, statSync } from "node:fs";
import { join } from "node:path";
import "../tools/advice.ts";
import { fingerprint } from "../tools/fingerprint.ts";
import { note, recall } from "../tools/notes.ts";
import { letters } from "./letters.ts";
import type { Product } from "./worker.ts";

const folder = ".cache/assets";
const record = ".cache/assets.json";
const now = fingerprint("assets", "src/core/figures", "package-lock.json") + letters();

const before = recall(record, folder);
if (before.sources !== now) {
  const started = performance.now();
  const { makeAll } = await import("./make.ts");
  mkdirSync(folder, { recursive: true });
  rmSync(record, { force: true }); // a build that is broken off is begun anew
  const products: Record<string, Product> = {};
  await makeAll(folder, before.products, products).catch((error: Error) => {
    note(record, folder, "", products);
    throw error;
  });
  removeOthers(new Set(Object.values(products).flatMap(({ files }) => files)));
  note(record, folder, now, products);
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
