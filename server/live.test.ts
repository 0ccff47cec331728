import { once } from "node:events";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { afterEach, beforeEach, expect, test } from "vitest";
import { Login } from "../src/proto/gen/pro_login_pb.ts";
import { Account } from "../src/proto/gen/pro_player_pb.ts";
import { richPlayer } from "../src/state/fixtures.ts";
import { TestClient } from "./fixtures.ts";
import { newLedger } from "./Ledger.ts";
import { serveLive } from "./live.ts";
import { Player } from "./Player.ts";
import { Store } from "./Store.ts";

let folder: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "quarnel-live-"));
});
afterEach(() => rm(folder, { recursive: true }));

const quiet = () => ({ logLevel: "silent" as const, cacheDir: join(folder, "vite") });

test("the live page's server opens no file in an editor, gives away neither gift codes nor players, and is for this machine alone", async () => {
  const { port, close } = await serveLive({ port: 0, data: join(folder, "data"), host: "127.0.0.1" }, quiet());
  const ask = async (path: string) => (await fetch(`http://127.0.0.1:${port}${path}`)).status;
  const root = fileURLToPath(new URL("..", import.meta.url));
  const paths = [
    "/",
    "/src/main.ts",
    "/%.html",
    "/__open-in-editor?file=package.json",
    `/@fs${root}server/tables/cdkeys.ts`,
  ];
  expect(await Promise.all(paths.map(ask))).toEqual([200, 200, 400, 403, 403]);
  await expect(fetch(`http://127.0.0.2:${port}/`)).rejects.toThrow("fetch failed");
  await close();
});

test("the live game follows a changed table, and whoever plays goes on", async () => {
  const data = join(folder, "data");
  const store = new Store(data);
  await store.createPlayer("anna", { passcode: "" }, new Player(0, richPlayer(), newLedger()).write());
  await store.close();
  let given = 15;
  const transform = (code: string) => code.replace(/("energy_buy_give", *")\d+/, `$1${given}`);
  const { port, pages, close } = await serveLive(
    { port: 0, data, host: "127.0.0.1" },
    { ...quiet(), plugins: [{ name: "change", transform }] },
  );
  const anna = await TestClient.enter(port, "anna");
  const gain = async (client: TestClient) => {
    const { player } = await client.record();
    await client.ask(Account.method.buyEnergy, {});
    return (await client.record()).player!.energy - player!.energy;
  };
  expect(await gain(anna)).toBe(15);
  given = 70;
  pages.watcher.emit("change", fileURLToPath(new URL("../src/config/general/st_const_data.ts", import.meta.url)));
  await once(anna.socket, "close");
  const again = await TestClient.connect(port, "anna");
  await again.ask(Login.method.reconnect, { userId: "anna", passcode: anna.passcode });
  expect(await gain(again)).toBe(70);
  await close();
});
