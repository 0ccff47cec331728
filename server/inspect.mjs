// Reads all that is kept in a folder of players, and copies it to another one unless that is done. This is a process of
// its own: damaged data can end whoever reads it.
import { mkdirSync, renameSync, rmSync, statSync } from "node:fs";
import { join } from "node:path";
import { crc32 } from "node:zlib";
import { open } from "lmdb";

const [folder, copy, isCopied] = process.argv.slice(2);
const fresh = `${copy}.new`;
let isRead = false;
try {
  const root = open({ path: folder, maxDbs: 4, noSubdir: false, readOnly: true });
  let tables = root.getStats().entryCount; // a first start that was broken off has left fewer than three
  for (const name of ["accounts", "players", "world"]) {
    const table = root.openDB({ name });
    if (!table) continue;
    tables--;
    let missing = table.getStats().entryCount; // whoever reads damaged keys is told that there are no more
    for (const { key, value } of table.getRange()) {
      if (value?.sum !== undefined && value.sum !== crc32(value.ledger, crc32(value.record)))
        throw new Error(`player ${key} isn't whole`);
      missing--;
    }
    if (missing) throw new Error(`${missing} of its ${name} are missing`);
  }
  if (tables) throw new Error(`${tables} of its tables are missing`);
  const { lastPageNumber, pageSize } = root.getStats();
  // whole pages may be missing at the end: they were given up before anything was written there
  const missing = (lastPageNumber + 1) * pageSize - statSync(join(folder, "data.mdb")).size;
  if (missing > 0 && missing % pageSize) throw new Error("its end is missing");
  isRead = true;

  // also when there is a copy: only this finds pages that are neither in use nor free, or both
  rmSync(fresh, { recursive: true, force: true });
  mkdirSync(fresh);
  await root.backup(fresh, true);
  mkdirSync(copy, { recursive: true });
  if (!isCopied) renameSync(join(fresh, "data.mdb"), join(copy, "data.mdb"));
} catch ({ message }) {
  console.log(message);
  // whatever else keeps the copy from being written is no fault of the data
  process.exitCode = isRead && !message.startsWith("MDB_") ? 2 : 1;
} finally {
  rmSync(fresh, { recursive: true, force: true });
}
// to close the database takes its locks away, and a server that opens it just then would write without them
process.exit();
