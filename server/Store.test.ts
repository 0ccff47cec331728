import { mkdir, mkdtemp, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, test } from "vitest";
import { spawnServer } from "./fixtures.ts";
import { Store } from "./Store.ts";

const folder = await mkdtemp(join(tmpdir(), "quarnel.store-"));
afterAll(() => rm(folder, { recursive: true }));

test("a folder has one server at a time, also when the last one died", async () => {
  const server = await spawnServer(folder);
  expect(() => new Store(folder)).toThrow("runs already");
  await server.kill();
  const store = new Store(folder);
  await store.saveAccount("anna", { playerId: 0, passcode: "" });
  await store.close();
});

test("a file that can't be read is named, and left as it is", async () => {
  const damaged = join(folder, "damaged");
  const players = "no players in here".repeat(1000);
  await mkdir(damaged);
  await writeFile(join(damaged, "data.mdb"), players);
  expect(() => new Store(damaged)).toThrow(damaged);
  expect(String(await readFile(join(damaged, "data.mdb")))).toBe(players);
});
