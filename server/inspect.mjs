// Reads all that is kept in a folder of players, and copies it to another one unless that is done. This is a process of
// its own: damaged data can end whoever reads it.
import { mkdirSync, renameSync, rmSync, statSync } from "node:fs";
import { join } from "node:path";
import { crc32 } from "node:zlib";
import { open } from "lmdb";

const [folder, copy, isCopied] = process.argv.slice(2);
let root;
/** Whether the file has fewer pages than it names: they are lost, or were given up before anything was written there. */
let endsEarly = false;

function read() {
  root = open({ path: folder, maxDbs: 4, noSubdir: false, readOnly: true });
  for (const name of ["accounts", "players", "world"])
    for (const { key, value } of root.openDB({ name })?.getRange() ?? [])
      if (value?.sum !== undefined && value.sum !== crc32(value.ledger, crc32(value.record)))
        throw new Error(`player ${key} isn't whole`);
  const { lastPageNumber, pageSize } = root.getStats();
  const missing = (lastPageNumber + 1) * pageSize - statSync(join(folder, "data.mdb")).size;
  endsEarly = missing > 0;
  if (endsEarly && missing % pageSize) throw new Error("its end is missing");
}

async function write() {
  const fresh = `${copy}.new`;
  rmSync(fresh, { recursive: true, force: true });
  try {
    mkdirSync(fresh);
    await root.backup(fresh, true);
    mkdirSync(copy, { recursive: true });
    if (!isCopied) renameSync(join(fresh, "data.mdb"), join(copy, "data.mdb"));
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
// whoever copies also reads the list of free pages, and is ended by it when that was lost
if (!isCopied || endsEarly) await attempt(2, write);
