import { hostname, networkInterfaces } from "node:os";
import { afterAll, expect, onTestFinished, test } from "vitest";
import type { ClientOptions } from "ws";
import { DateManager } from "../../src/core/DateManager.ts";
import { newPlayer } from "../../src/state/fixtures.ts";
import { editions } from "../../tools/fingerprint.ts";
import { speak, TestClient, TestServer } from "../fixtures.ts";
import { settings } from "../settings.ts";

const server = await TestServer.open({ host: "0.0.0.0" });
afterAll(() => server.close());
const connect = (host?: string, options?: ClientOptions) => TestClient.connect(server.port, "anna", host, options);

test("a session belongs to whoever has its passcode, and a player to one account", async () => {
  const anna = await connect();
  expect(await anna.asks("CreatePlayerCmd", { name: "anna" })).toBe("ERR_NOT_LOGIN");
  expect(await anna.asks("AuthVerifyCmd", { userId: "" })).toBe("ERR_INVALID_ARG");
  const { userId, passcode } = (await anna.asks("AuthVerifyCmd", { userId: "anna" })) as unknown as typeof anna;
  expect(await anna.asks("LoginCmd", { userId, passcode: "guess" })).toBe("ERR_NOT_LOGIN");
  expect(await anna.asks("ReconnectCmd", { userId, passcode })).toBe("ERR_RECONNECT_FAIL");
  expect(await anna.asks("LoginCmd", { userId, passcode })).toBe("ERR_CREATE_PLAYER");
  for (const name of ["", "<b>", "a".repeat(40), "two\nlines"])
    expect(`${name}: ${await anna.asks("CreatePlayerCmd", { name })}`).toBe(`${name}: ERR_NAME_ERROR`);
  // asked twice because the answer was lost
  const created = await anna.asks("CreatePlayerCmd", { name: "安娜" });
  expect(await anna.asks("CreatePlayerCmd", { name: "ben" })).toEqual(created);
  // whomever the game asks for, it gets its own player
  expect(await anna.asks("PlayerInfoCmd", { playerId: 1 })).toMatchObject({ player: { name: "安娜", energy: 50 } });

  const other = await connect();
  expect(await other.asks("ReconnectCmd", { userId, passcode: "guess" })).toBe("ERR_RECONNECT_FAIL");
  expect(await other.asks("ReconnectCmd", { userId, passcode })).toMatchObject({ clocks: DateManager.instance.clocks });
  await other.asks("AuthVerifyCmd", { userId: "anna" });
  // the new session ends the old one's passcode
  expect(await (await connect()).asks("ReconnectCmd", { userId, passcode })).toBe("ERR_RECONNECT_FAIL");
});

test("a line speaks for one player at a time", async () => {
  const ben = await TestClient.enter(server.port, "ben");
  const { passcode } = (await ben.asks("AuthVerifyCmd", { userId: "carl" })) as unknown as typeof ben;
  expect(await ben.asks("LoginCmd", { userId: "carl", passcode })).toBe("ERR_CREATE_PLAYER");
  expect(await ben.asks("PlayerInfoCmd")).toBe("ERR_NOT_LOGIN");
  expect(await ben.asks("CreatePlayerCmd", { name: "carl" })).toBeInstanceOf(Object);
  // who comes back elsewhere sends nobody else away
  await TestClient.enter(server.port, "ben");
  expect([await ben.asks("PlayerInfoCmd"), ben.told]).toMatchObject([{ player: { name: "carl" } }, []]);
  expect(await ben.asks("LoginCmd", { userId: "c".repeat(5000), passcode })).toBe("ERR_NOT_LOGIN");
});

test.each([
  ["emma", ["emma"], "emma"],
  ["emma", [" emma ", "Emma", "Emma "], "emma"],
  ["Finn ", ["finn", "Finn", "Finn "], "Finn "], // a phone has written it so
  ["Gina", ["gina"], "Gina"],
  ["gina", ["gina"], "gina"], // who have a player each keep them
  ["Gina", ["Gina"], "Gina"],
])("the player %j is found by whoever types %j", async (userId, typed, found) => {
  if (!server.game.store.account(userId)) await server.settle(userId, newPlayer());
  const client = await connect();
  for (const name of typed)
    expect(await client.asks("AuthVerifyCmd", { userId: name })).toMatchObject({ userId: found });
});

test("a page hears when its tables or battle rules are others than the server's", async () => {
  const { tables, battle } = editions();
  await server.settle("dora", newPlayer({ stages: { 1001: { stageId: 1001, star: 3 } } }));
  const client = await TestClient.enter(server.port, "dora");
  const { userId, passcode } = client;
  for (const [tableMd5, battleMd5, told] of [
    [tables, battle, []],
    ["", "", []], // it isn't built
    ["0", battle, ["OldPageNotifyCmd"]],
    [tables, "0", ["OldPageNotifyCmd"]],
  ] as const)
    for (const command of ["LoginCmd", "ReconnectCmd"] as const) {
      expect(await client.asks(command, { userId, passcode, tableMd5, battleMd5 })).toBeInstanceOf(Object);
      expect([command, tableMd5, battleMd5, client.told]).toEqual([command, tableMd5, battleMd5, told]);
    }
});

const address = Object.values(networkInterfaces())
  .flat()
  .find(one => one?.family === "IPv4" && !one.internal)?.address;

test("an account that is only typed opens for whoever is near, and for no page or proxy from elsewhere", async () => {
  const outcome = async (client: TestClient, platform = 0) => {
    const reply = await client.asks("AuthVerifyCmd", { userId: "anna", platform });
    return typeof reply === "string" ? reply : "open";
  };
  const own = `http://127.0.0.1:${server.port}`;
  expect(await outcome(await connect())).toBe("open");
  expect(await outcome(await connect(undefined, { origin: own }))).toBe("open");
  const [machine] = hostname().split(".");
  for (const host of [machine, `${machine}.local:${server.port}`])
    expect(await outcome(await connect(undefined, { origin: `http://${host}`, headers: { host } }))).toBe("open");
  expect(await outcome(await connect(), 2)).toBe("ERR_CONFIG");
  const strange: ClientOptions[] = [
    { origin: "https://elsewhere.example" },
    { origin: `http://localhost:${server.port + 1}` },
    // a name that leads here is still somebody else's
    { origin: "http://elsewhere.example", headers: { host: "elsewhere.example" } },
    { headers: { "x-forwarded-for": "127.0.0.1" } },
    { origin: own, headers: { forwarded: "for=127.0.0.1" } },
    { origin: own, headers: { "x-real-ip": "127.0.0.1" } },
  ];
  for (const options of strange)
    expect([options, await outcome(await connect(undefined, options))]).toEqual([options, "ERR_CONFIG"]);

  if (!address) return;
  expect(await outcome(await connect(address))).toBe("ERR_CONFIG");
  settings.localNetwork = true;
  onTestFinished(() => {
    settings.localNetwork = false;
  });
  expect(await outcome(await connect(address))).toBe("open");
  expect(await outcome(await connect(address, { origin: "http://elsewhere.example" }))).toBe("ERR_CONFIG");
});

test.each([
  [{}, "ws://quarnel.example/game"],
  [{ origin: "https://quarnel.example" }, "wss://quarnel.example/game"],
  [{ referer: "https://quarnel.example/" }, "wss://quarnel.example/game"],
  [{ "x-forwarded-proto": "https", "x-forwarded-host": "play.example" }, "wss://play.example/game"],
])("whoever asks for the game with %j is sent to %s", async (headers, address) => {
  const lines = Object.entries({ host: "quarnel.example", connection: "close", ...headers }).map(line =>
    line.join(": "),
  );
  const answer = await speak(server.port, `GET /payclient/gate HTTP/1.1\r\n${lines.join("\r\n")}\r\n\r\n`);
  expect(answer).toContain(`"${address}"`);
});
