import { networkInterfaces } from "node:os";
import { afterAll, expect, test } from "vitest";
import { TestClient, TestServer } from "../fixtures.ts";

const server = await TestServer.open("0.0.0.0");
afterAll(() => server.close());
const connect = (host?: string, page?: string) => TestClient.connect(server.port, "anna", host, page);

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
  expect(await other.asks("ReconnectCmd", { userId, passcode })).toBeInstanceOf(Object);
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

const address = Object.values(networkInterfaces())
  .flat()
  .find(one => one?.family === "IPv4" && !one.internal)?.address;

test("an account that is only typed opens on this very machine alone", async () => {
  const outcome = async (client: TestClient, platform = 0) =>
    typeof (await client.asks("AuthVerifyCmd", { userId: "anna", platform }));
  if (address) expect(await outcome(await connect(address))).toBe("string");
  expect(await outcome(await connect(), 2)).toBe("string");
  expect(await outcome(await connect(undefined, "https://elsewhere.example"))).toBe("string");
  expect(await outcome(await connect(undefined, "http://localhost:8080"))).toBe("object");
});
