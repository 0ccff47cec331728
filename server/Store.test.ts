import { execFile } from "node:child_process";
import fs from "node:fs";
import { chmod, cp, mkdir, mkdtemp, open, readFile, rm, stat, truncate, utimes, writeFile } from "node:fs/promises";
import { syncBuiltinESMExports } from "node:module";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { promisify } from "node:util";
import { afterAll, expect, onTestFinished, test, vi } from "vitest";
import { newPlayer } from "../src/state/fixtures.ts";
import { spawnServer } from "./fixtures.ts";
import { newLedger } from "./Ledger.ts";
import { Player } from "./Player.ts";
import { Store } from "./Store.ts";

const folder = await mkdtemp(join(tmpdir(), "quarnel.store-"));
afterAll(() => rm(folder, { recursive: true }));
const entry = new Player(0, newPlayer(), newLedger()).write();
const dataOf = (folder: string) => join(folder, "data.mdb");
/** Whether a folder has that player, whole. */
async function isKept(folder: string, id: number) {
  const store = new Store(folder);
  const isWhole = Buffer.compare(entry.record, store.player(id)?.record ?? Buffer.of()) === 0;
  await store.close();
  return isWhole;
}

test("a folder has one server at a time, also when the last one died", async () => {
  const data = join(folder, "one");
  const server = await spawnServer(data);
  expect(() => new Store(data)).toThrow("runs already");
  await server.kill();
  const store = new Store(data);
  expect(() => new Store(data)).toThrow("runs already"); // with the same number, as in two containers
  await store.saveAccount("anna", { playerId: 0, passcode: "" });
  expect(store.account("anna")).toBeDefined();
  await store.close();
});

test("damaged players are left as they are, and the sentence names the copy that replaces them", async () => {
  const whole = join(folder, "whole");
  let store = new Store(whole);
  const id = await store.createPlayer("anna", { passcode: "" }, entry);
  await store.close();
  store = new Store(whole); // makes the day's copy
  await store.close();

  const size = (await readFile(dataOf(whole))).findLastIndex(Boolean); // Windows leaves room behind it
  const damages: { [name: string]: (data: string) => Promise<unknown> } = {
    emptied: data => truncate(data),
    shortened: data => truncate(data, Math.floor(size / 2)),
    "without its last page": data => truncate(data, size - 4096),
    "without its last bytes": data => truncate(data, size - 100),
    missing: data => rm(data),
    async "copied while the server wrote"(data) {
      const start = (await readFile(data)).subarray(0, 8192);
      const store = new Store(join(data, ".."));
      for (let i = 0; i < 9; i++) await store.saveAccount(`berta ${i}`, { playerId: 0, passcode: "" });
      await store.close();
      const file = await open(data, "r+");
      await file.write(start, 0, start.length, 0);
      await file.close();
    },
    async "with a key that can't be read"(data) {
      const bytes = await readFile(data);
      bytes.writeUInt16LE(0, bytes.lastIndexOf("anna") - 2); // its length
      await writeFile(data, bytes);
    },
    async "with a table that can't be found"(data) {
      const bytes = await readFile(data, "latin1");
      await writeFile(data, bytes.replaceAll("players\0", "playerz\0"), "latin1");
    },
    async "with more pages than any memory holds"(data) {
      const bytes = await readFile(data);
      for (const page of [0, 2048, 4096]) bytes.writeBigUInt64LE(1n << 50n, page + 144);
      await writeFile(data, bytes);
    },
    foreign: data => writeFile(data, "no players in here".repeat(1000)),
    async changed(data) {
      const bytes = await readFile(data);
      bytes[bytes.indexOf(entry.record) + 20] ^= 1;
      await writeFile(data, bytes);
    },
  };
  for (const [name, damage] of Object.entries(damages)) {
    const damaged = join(folder, name);
    await cp(whole, damaged, { recursive: true });
    const data = dataOf(damaged);
    await damage(data);
    const left = await readFile(data).catch(() => null);
    const copy = dataOf(join(damaged, "day-before"));
    expect(() => new Store(damaged), name).toThrow(`put ${copy} in its place`);
    expect(await readFile(data).catch(() => null), name).toEqual(left);

    await cp(copy, data);
    expect(await isKept(damaged, id), name).toBe(true);
  }
});

test("after a power cut the players are there, though the newest state was only half written", async () => {
  const data = join(folder, "cut");
  const store = new Store(data);
  const id = await store.createPlayer("anna", { passcode: "" }, entry);
  await store.close();
  const bytes = await readFile(dataOf(data));
  const numberOf = (page: number) => bytes.readBigUInt64LE(page + 152);
  const [last, next] = numberOf(0) > numberOf(4096) ? [0, 4096] : [4096, 0];
  bytes.writeBigUInt64LE(numberOf(last) + 1n, next + 152);
  bytes[next + 53] |= 16; // it was still on its way to the disk
  bytes.fill(0, next + 136, next + 144); // and nothing of it has come
  bytes[next + 160] ^= 1; // when the machine started anew
  await writeFile(dataOf(data), bytes);
  expect(await isKept(data, id)).toBe(true);
});

test("players of another user aren't taken for damaged, which would cost them a day", async context => {
  context.skip(process.platform === "win32", "no process can be somebody else there");
  const data = join(folder, "others");
  await new Store(data).close();
  await chmod(folder, 0o755); // only what is in it is closed
  const isRoot = !process.geteuid!(); // to whom nothing is closed
  for (const closed of [dataOf(data), data]) {
    await chmod(closed, 0);
    if (isRoot) process.seteuid!("nobody");
    try {
      expect(() => new Store(data)).toThrow("the owner of all in it");
    } finally {
      if (isRoot) process.seteuid!(0);
    }
  }
});

test("a first start that a full disk broke off is made up for", async () => {
  const data = join(folder, "begun");
  await mkdir(data);
  for (const name of ["data.mdb", "lock.mdb"]) await writeFile(join(data, name), "");
  await new Store(data).close();
});

test("on a full disk the server refuses and lives, also when it starts there, and loses nothing that was saved; the log stays short", async context => {
  context.skip(process.platform === "win32", "no process has a limit there");
  const full = join(folder, "full");
  await mkdir(full);
  // a process whose files can't grow beyond 512 KB
  const fill = `
    import fs from "node:fs";
    import { syncBuiltinESMExports } from "node:module";
    fs.statfsSync = () => ({ bavail: 0, bfree: 0 });
    syncBuiltinESMExports();
    import { Store } from "${new URL("Store.ts", import.meta.url)}";
    const store = new Store("${full}");
    const refused = [];
    const create = () => store.createPlayer("anna", { passcode: "" }, { record: new Uint8Array(9000), ledger: new Uint8Array() });
    while (refused.length < 6) {
      const tries = await Promise.allSettled([create(), create()]);
      for (const { reason } of tries) if (reason) refused.push(reason.message);
      await new Promise(resolve => setTimeout(resolve, 10));
    }
    const { playerId } = store.account("anna");
    const longer = { record: new Uint8Array(1e6), ledger: new Uint8Array() };
    for (let i = 0; i < 50; i++) await store.savePlayer(playerId, longer).catch(({ message }) => refused.push(message));
    console.log(JSON.stringify([playerId, ...new Set(refused)]));
    process.exit();`;
  const script = `trap '' XFSZ; ulimit -f 1024; exec "$0" --import tsx --input-type=module -e "$1"`;
  const start = async () => {
    const { stdout, stderr } = await promisify(execFile)("sh", ["-c", script, process.execPath, fill]);
    expect(stderr.split("Error:").length).toBeLessThan(20);
    return JSON.parse(stdout) as [last: number, refusal: string];
  };
  const [, refusal] = await start();
  expect(refusal).toContain("as soon as there is room");
  const [last, again] = await start();
  expect(again).toBe(refusal);

  const store = new Store(full);
  expect(store.account("anna")?.playerId).toBe(last);
  expect(store.player(last)?.record).toHaveLength(9000);
  await store.createPlayer("berta", { passcode: "" }, entry);
  await store.close();
});

test("players whom a full disk had no room for are tried again when there is more, also where only root can write", async () => {
  const store = new Store(join(folder, "reserve"));
  const id = await store.createPlayer("anna", { passcode: "" }, entry);
  const disk = vi.spyOn(fs, "statfsSync").mockReturnValue({ bavail: 0, bfree: 5 } as fs.StatsFs);
  syncBuiltinESMExports();
  onTestFinished(() => {
    disk.mockRestore();
    syncBuiltinESMExports();
  });
  const { root } = store as unknown as { root: { batch(): Promise<boolean> } };
  vi.spyOn(root, "batch").mockRejectedValueOnce(new Error("ENOSPC"));
  for (const _ of [1, 2]) await expect(store.savePlayer(id, entry)).rejects.toThrow("as soon as there is room");
  disk.mockReturnValue({ bavail: 0, bfree: 6 } as fs.StatsFs);
  await store.savePlayer(id, entry);
  await store.close();
});

test("when a day begins the players are copied, as soon as the machine has a process for it", async () => {
  const data = join(folder, "days");
  const store = new Store(data);
  await store.createPlayer("anna", { passcode: "" }, entry);
  await store.close();
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  const running = new Store(data);
  const id = await running.createPlayer("berta", { passcode: "" }, entry);
  const copy = dataOf(join(data, "day-before"));
  const yesterday = Date.now() / 1000 - 86400;
  await utimes(copy, yesterday, yesterday);
  const { execPath } = process;
  process.execPath = "/nowhere";
  const log = vi.spyOn(console, "error").mockReturnValue();
  vi.advanceTimersByTime(60_000);
  await vi.waitFor(() => expect(log).toHaveBeenCalledWith(expect.stringContaining("/nowhere")), 20_000);
  process.execPath = execPath;
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  await vi.waitFor(async () => expect((await stat(copy)).mtimeMs / 1000).toBeGreaterThan(yesterday + 1000), 20_000);
  await running.close();
  expect(await isKept(join(data, "day-before"), id)).toBe(true);
});
