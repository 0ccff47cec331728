import { once } from "node:events";
import { connect } from "node:net";
import { text } from "node:stream/consumers";
import { setTimeout as wait } from "node:timers/promises";
import { create, toBinary } from "@bufbuild/protobuf";
import { afterEach, expect, test, vi } from "vitest";
import type { ClientOptions, WebSocketServer } from "ws";
import { GameCmd } from "../src/proto/GameCmd.ts";
import { CReconnectSchema } from "../src/proto/gen/pro_login_pb.ts";
import { SPlayerInfoSchema } from "../src/proto/gen/pro_player_pb.ts";
import { newPlayer } from "../src/state/fixtures.ts";
import { speak, TestClient, TestServer, unhurried } from "./fixtures.ts";
import type { Limits } from "./limits.ts";

let server: TestServer;
afterEach(() => server.close());
const open = async (limits?: Partial<Limits>) => {
  server = await TestServer.open(limits);
};
/** What the server keeps of those who are there. */
const inside = () =>
  server.game as unknown as {
    lines: Map<number, unknown>;
    players: Map<number, unknown>;
    webSockets: WebSocketServer;
  };
const visit = (options?: ClientOptions) => TestClient.connect(server.port, "stranger", undefined, options);
const ask = (path: string, protocol: string) =>
  `GET ${path} HTTP/1.1\r\nHost: localhost\r\nConnection: Upgrade\r\nUpgrade: ${protocol}\r\n\r\n`;

test("a socket that nobody wants is let go, and may fail as it likes", async () => {
  await open();
  for (let i = 0; i < 20; i++) {
    const socket = connect({ port: server.port, host: "127.0.0.1" });
    socket.write(ask("/elsewhere", "websocket"));
    await wait(i);
    socket.resetAndDestroy();
  }
  expect(await speak(server.port, ask("/elsewhere", "websocket"))).toContain("404");
  // whoever would like another protocol is answered in this one, but not between two answers
  expect(await speak(server.port, ask("/payclient/gate", "h2c"))).toContain('"ret":0');
  await speak(server.port, ask("/payclient/gate", "h2c").repeat(3));
  expect(await (await visit()).asks("HeartCmd")).toBeInstanceOf(Object);
});

test("whoever is only slow to read gets everything, and whoever never does is hung up on", async () => {
  const mails = Array.from({ length: 100 }, (_, i) => ({
    mailId: i + 1,
    status: 1,
    createTime: Math.floor(Date.now() / 1000),
    configId: 4,
    params: "9".repeat(1000),
  }));
  const record = newPlayer({ mails });
  // more than systems keep on the way
  const count = Math.ceil(3e7 / toBinary(SPlayerInfoSchema, record).length);
  /** Asks for so many records at once, and reads each only when it is time. Returns how many come. */
  const demand = async (limits: Partial<Limits>, isTime: () => Promise<unknown>) => {
    await open({ ...unhurried, ...limits });
    const client = await server.enter(record);
    await wait(150); // a silence before counts for nothing
    client.socket.pause();
    for (let i = 0; i < count; i++) client.raw(GameCmd.PlayerInfoCmd, new Uint8Array());
    for (let answers = 0; ; answers++) {
      await isTime();
      client.socket.resume();
      if (answers === count || !(await client.next())) return answers;
      client.socket.pause();
    }
  };
  // to read half of it takes longer than the server waits for somebody who reads nothing
  expect(await demand({ unread: 1.5e7, readTime: 1 }, () => wait(15))).toBe(count);
  await server.close();
  const isHungUpOn = () => vi.waitFor(() => expect(inside().webSockets.clients.size).toBe(0), 60_000);
  expect(await demand({ unread: 1e6, readTime: 0.1 }, isHungUpOn)).toBeLessThan(count);
});

test("whoever asks faster than anybody plays has to wait, and is hung up on when it is far too much", async () => {
  await open({ visitor: { atOnce: 5, perSecond: 20 }, flood: 100 });
  const client = await visit();
  const begun = performance.now();
  for (let i = 0; i < 12; i++) client.raw(GameCmd.HeartCmd, new Uint8Array());
  for (let i = 0; i < 12; i++) expect((await client.next())?.isSuccess).toBe(true);
  expect(performance.now() - begun).toBeGreaterThan(250);
  for (let i = 0; i < 200; i++) client.raw(GameCmd.HeartCmd, new Uint8Array());
  while (await client.next());
  expect(client.socket.readyState).not.toBe(client.socket.OPEN);
});

test("a long answer counts as several requests", async () => {
  const patience = { atOnce: 5, perSecond: 20 };
  await open({ visitor: patience, player: patience, bytes: 50 });
  const time = async (name: "PlayerInfoCmd" | "HeartCmd") => {
    const client = await server.enter(newPlayer());
    await wait(1000); // what the login has cost is made up for
    const begun = performance.now();
    for (let i = 0; i < 6; i++) await client.asks(name);
    return performance.now() - begun;
  };
  expect(await time("PlayerInfoCmd")).toBeGreaterThan((await time("HeartCmd")) + 200);
});

test("whoever has gathered pieces for years is answered as soon as anybody else", async () => {
  await open();
  const pieces = Array.from({ length: 12_000 }, (_, i) => [i + 1, { equipId: i + 1, configId: 1, grade: 4, level: 1 }]);
  const client = await server.enter(newPlayer({ equips: Object.fromEntries(pieces) }));
  const begun = performance.now();
  await client.asks("HeartCmd");
  expect(performance.now() - begun).toBeLessThan(3000);
});

test("a line that gives no sign of life is closed", async () => {
  await open({ silence: 0.5 });
  const [deaf, alive] = [await visit({ autoPong: false }), await visit()];
  await once(deaf.socket, "close");
  await wait(1000);
  expect(await alive.asks("HeartCmd")).toBeInstanceOf(Object);
});

test("where a fault has cost somebody the answer, they don't wait for ever", async () => {
  await open({ silence: 0.1 });
  vi.spyOn(server.game, "answer").mockReturnValueOnce(true);
  expect(await speak(server.port, "GET / HTTP/1.1\r\nHost: localhost\r\n\r\n")).toBe("");
});

test("strangers never shut out players: the one who came first gives way", async () => {
  await open({ strangers: 3 });
  const player = await server.enter(newPlayer());
  const strangers = Array.from({ length: 6 }, () => connect({ port: server.port, host: "127.0.0.1" }));
  await Promise.all(strangers.slice(0, 3).map(socket => once(socket.resume(), "close")));
  expect(strangers.map(socket => socket.destroyed)).toEqual([true, true, true, false, false, false]);
  expect(await player.asks("HeartCmd")).toBeInstanceOf(Object);
  for (const socket of strangers) socket.destroy();
});

test("hundreds of pages load at once, as after an update, and none loses a line to the others", async () => {
  await open();
  const lines = [];
  while (lines.length < 6 * 200) {
    const line = connect({ port: server.port, host: "127.0.0.1" });
    await once(line, "connect");
    lines.push(line);
  }
  lines[0].write("GET /payclient/gate HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n\r\n");
  const answer = await text(lines[0]).catch(String);
  for (const line of lines) line.destroy();
  expect(answer).toContain('"ret":0');
});

test("nothing of players who have left stays in memory", async () => {
  await open();
  const game = inside();
  const kept = () => [game.lines.size, game.players.size];
  const clients = [await server.enter(newPlayer()), await server.enter(newPlayer())];
  expect(kept()).toEqual([2, 2]);
  for (const client of clients) client.cut();
  await vi.waitFor(() => expect(kept()).toEqual([0, 0]), 20_000);

  // a line that is closed while the server still lets it in
  const [{ userId, passcode }] = clients;
  const returning = await TestClient.connect(server.port, userId);
  let goOn = () => {};
  const turn = new Promise<void>(resolve => {
    goOn = resolve;
  });
  server.game.inTurn(userId, () => turn);
  returning.raw(GameCmd.ReconnectCmd, toBinary(CReconnectSchema, create(CReconnectSchema, { userId, passcode })));
  returning.socket.close();
  await vi.waitFor(() => expect(game.webSockets.clients.size).toBe(0), 20_000);
  goOn();
  await server.game.inTurn(userId, async () => {});
  expect(kept()).toEqual([0, 0]);
});
