// Reads all that is kept in a folder of players, and copies it when another one is named. This is a process of its own:
// damaged data can end whoever reads it.
import { mkdirSync, renameSync, rmSync } from "node:fs";
import { join } from "node:path";
import { crc32 } from "node:zlib";
import { open } from "lmdb";

const [folder, copy] = process.argv.slice(2);
let root;

function read() {
  root = open({ path: folder, maxDbs: 4, noSubdir: false, readOnly: true });
  for (const name of ["accounts", "players", "world"])
    for (const { key, value } of root.openDB({ name })?.getRange() ?? [])
      if (value?.sum !== undefined && value.sum !== crc32(value.ledger, crc32(value.record)))
        throw new Error(`player ${key} isn't whole`);
}

async function write() {
  const fresh = `${copy}.new`;
  rmSync(fresh, { recursive: true, force: true });
  try {
    mkdirSync(fresh);
    await root.backup(fresh, true);
    mkdirSync(copy, { recursive: true });
    renameSync(join(fresh, "data.mdb"), join(copy, "data.mdb"));
  } finally {
    rmSync(fresh, { recursive: true, force: true });
  }
}

/** The exit code says which of the two has failed. */
async function attempt(code, task) {
  try {
    await task();
  } catch (problem) {
    console.log(problem.message);
    process.exit(code);
  }
}
await attempt(1, read);
if (copy) await attempt(2, write);
