import { once } from "node:events";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { normalizePath } from "vite";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Login } from "../src/proto/gen/pro_login_pb.ts";
import { Account } from "../src/proto/gen/pro_player_pb.ts";
import { richPlayer } from "../src/state/fixtures.ts";
import { speak, TestClient } from "./fixtures.ts";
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
  const paths = [
    "/",
    "/src/main.ts",
    "/%.html",
    "/__open-in-editor?file=package.json",
    `/@fs${new URL("tables/cdkeys.ts", import.meta.url).pathname}`,
  ];
  expect(await Promise.all(paths.map(ask))).toEqual([200, 200, 400, 403, 403]);
  const newer = "GET / HTTP/1.1\r\nHost: localhost\r\nConnection: Upgrade\r\nUpgrade: h2c\r\n\r\n";
  expect(await speak(port, newer)).toContain("200 OK");
  await expect(fetch(`http://127.0.0.2:${port}/`)).rejects.toThrow("fetch failed");
  await close();
});

test("the live game follows a changed table, once it is whole, and whoever plays goes on", async () => {
  const data = join(folder, "data");
  const store = new Store(data);
  await store.createPlayer("anna", { passcode: "" }, new Player(0, richPlayer(), newLedger()).write());
  await store.close();
  const [table, game] = ["../src/config/general/st_const_data.ts", "GameServer.ts"].map(file =>
    normalizePath(fileURLToPath(new URL(file, import.meta.url))),
  ) as [string, string];
  const save = (file: string) => pages.watcher.emit("change", file);
  let given = 15;
  let halfTyped = "";
  let typeOn: (() => void) | undefined;
  let noticed = () => {};
  const change = {
    name: "change",
    async transform(code: string, file: string) {
      if (file === halfTyped) throw new Error("half typed");
      if (file !== table) return;
      const changed = code.replace(/("energy_buy_give", *")\d+/, `$1${given}`);
      if (typeOn)
        await new Promise<void>(resolve => {
          noticed = resolve;
          typeOn!();
        });
      return changed;
    },
    hotUpdate(this: { environment: { name: string } }) {
      if (this.environment.name === "ssr") noticed();
    },
  };
  const { port, pages, close } = await serveLive(
    { port: 0, data, host: "127.0.0.1" },
    { ...quiet(), plugins: [change] },
  );
  const anna = await TestClient.enter(port, "anna");
  const gain = async (client: TestClient) => {
    const { player } = await client.record();
    await client.ask(Account.method.buyEnergy, {});
    return (await client.record()).player!.energy - player!.energy;
  };
  expect(await gain(anna)).toBe(15);

  // while the changed table is loaded, another file begins to change
  const log = vi.spyOn(console, "error").mockReturnValue();
  typeOn = () => {
    typeOn = undefined;
    halfTyped = game;
    save(game);
  };
  given = 99;
  save(table);
  await vi.waitFor(() => expect(log).toHaveBeenCalled(), 60_000);
  log.mockRestore();
  expect(await gain(anna)).toBe(15);

  halfTyped = "";
  given = 70;
  save(table);
  await once(anna.socket, "close");
  const again = await TestClient.connect(port, "anna");
  await again.ask(Login.method.reconnect, { userId: "anna", passcode: anna.passcode });
  expect(await gain(again)).toBe(70);
  await close();
});
