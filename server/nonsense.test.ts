import { get, type IncomingMessage } from "node:http";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { RNG } from "../src/battle/sim/Util.ts";
import { ErrInfo } from "../src/proto/ErrInfo.ts";
import { GameCmd } from "../src/proto/GameCmd.ts";
import { newPlayer, richPlayer } from "../src/state/fixtures.ts";
import { playerCommands } from "./commands/index.ts";
import { clock, TestClient, TestServer, unhurried } from "./fixtures.ts";
import { sendNoise, sendNonsense, tellNonsense } from "./nonsense.ts";

let server: TestServer;
beforeAll(async () => {
  clock.set("2026-05-13T12:00:00+08:00");
  server = await TestServer.open(unhurried);
});
afterAll(async () => {
  await server.close();
  clock.release();
});

test("visitors may do nothing but log in, and nobody what is unknown", async () => {
  const client = await TestClient.connect(server.port, "visitor");
  const answerTo = async (command: number) => {
    client.raw(command, new Uint8Array());
    return ErrInfo[(await client.next())!.error];
  };
  for (const name of playerCommands.names.filter(name => name !== GameCmd.HeartCmd))
    expect(`${GameCmd[name]} ${await answerTo(name)}`).toBe(`${GameCmd[name]} ERR_NOT_LOGIN`);
  for (const unknown of [0, 7, GameCmd.SetProvinceCmd, 65535]) expect(await answerTo(unknown)).toBe("ERR_INVALID_ARG");
  expect(await answerTo(GameCmd.HeartCmd)).toBe("SUCCESS");
});

test.each([
  ["/payclient/gate", 200],
  ["//", 404],
  ["/%", 400],
  ["/payclient/order?yuan=6", 200],
])("whoever asks the web server for %s gets %i", async (path, status) => {
  const response = await new Promise<IncomingMessage>(done => get({ port: server.port, path }, done));
  response.resume();
  expect(response.statusCode).toBe(status);
});

/** Every number of a record. */
const numbers = (part: unknown): number[] =>
  typeof part === "number" ? [part] : typeof part === "object" ? Object.values(part ?? {}).flatMap(numbers) : [];

test.each([
  ["somebody new", () => newPlayer({ stages: { 1001: { stageId: 1001 } } })],
  ["somebody rich", () => richPlayer()],
])("noise changes nothing, and whatever %s asks for is answered", async (name, record) => {
  const id = await server.settle(name, record());
  const client = await TestClient.enter(server.port, name);
  const before = server.game.store.player(id);
  await sendNoise(client, 10_000, new RNG(1));
  expect(server.game.store.player(id)).toEqual(before);
  expect(await sendNonsense(client, 4000, new RNG(2))).toBeGreaterThan(150);
  expect(Math.min(...numbers(await client.record()))).toBeGreaterThanOrEqual(0);
});

test("the game bears what no server says", () => {
  vi.spyOn(console, "debug").mockImplementation(() => {});
  vi.spyOn(console, "error").mockImplementation(() => {});
  expect(tellNonsense(10_000, new RNG(3))).toBe(true);
  vi.restoreAllMocks();
});
