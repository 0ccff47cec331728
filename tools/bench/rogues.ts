import { connect } from "node:net";
import { setTimeout as wait } from "node:timers/promises";
import { fight, modes } from "../../server/battles/fixtures.ts";
import { TestClient } from "../../server/fixtures.ts";
import { sendNoise } from "../../server/nonsense.ts";
import { RNG } from "../../src/battle/sim/Util.ts";
import { loadTables } from "../../src/config/accessors/loadTables.ts";
import { GameCmd } from "../../src/proto/GameCmd.ts";
import { Stage } from "../../src/proto/gen/pro_stage_pb.ts";

/*
 * Connections that misbehave for as long as this process lives: `tsx rogues.ts PORT COUNT`. Those who play have the
 * accounts "rogue 0" to "rogue COUNT". Says "all" when somebody has succeeded in each way.
 */

const [port, count] = process.argv.slice(2).map(Number);
const nothing = new Uint8Array();

loadTables();

const address = { port, host: "127.0.0.1" };
const plain = () => connect(address).on("error", () => {});
const visit = (name: string, options?: object) => TestClient.connect(port, name, undefined, options);
const enter = (name: string) => TestClient.enter(port, name);

/** Each does one thing once; `number` tells them apart. */
const ways: ((name: string, number: number) => Promise<unknown>)[] = [
  async function resetsWhatNobodyWanted() {
    const socket = plain();
    socket.write("GET /elsewhere HTTP/1.1\r\nHost: localhost\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n");
    await wait(100);
    socket.resetAndDestroy();
  },
  async function neverEndsItsQuestion() {
    const socket = plain();
    socket.write("GET / HTTP/1.1\r\n");
    for (let i = 0; i < 30 && !socket.destroyed; i++) {
      socket.write(`X-${i}: more\r\n`);
      await wait(100);
    }
    socket.destroy();
  },
  async function asksAndNeverReads(name) {
    const client = await enter(name);
    client.socket.pause();
    for (let i = 0; i < 100; i++) {
      client.raw(GameCmd.PlayerInfoCmd, nothing);
      await wait(20);
    }
    client.cut();
  },
  async function asksWithoutPause(name) {
    const client = await visit(name);
    for (let i = 0; i < 1000; i++) client.raw(GameCmd.HeartCmd, nothing);
    while (await client.next());
  },
  async function saysNothing(name) {
    const client = await visit(name, { autoPong: false });
    await Promise.race([client.next(), wait(5000)]);
    client.cut();
  },
  async function sendsNoise(name, number) {
    const client = await enter(name);
    await Promise.race([sendNoise(client, 1000, new RNG(number)), wait(5000)]);
    client.cut();
  },
  async function claimsWhatItNeverFought(name, number) {
    const client = await enter(name);
    const begun = await modes.gold.begin(client, await client.record(), () => 1);
    const { method, message } = modes.gold.finish(fight(begun, new RNG(number), 100), begun);
    const lie = { ...message, isFinish: true, bossHpPercent: 100 };
    for (let i = 0; i < 20; i++) {
      await client.send(method, lie);
      await wait(50);
    }
    client.cut();
  },
  async function looksForABetterSeed(name) {
    for (const stageId of [1, 2, 3]) {
      const client = await enter(name);
      await client.send(Stage.method.startGoldStage, { stageId });
      client.cut();
    }
  },
];

const succeeded = new Set<number>();

async function misbehave(number: number) {
  await wait(number); // one after the other: only then do all of them get in
  const way = number % ways.length;
  for (;;) {
    try {
      await ways[way](`rogue ${number}`, number);
      if (!succeeded.has(way) && succeeded.add(way).size === ways.length) console.log("all");
    } catch {
      // whoever is hung up on tries again
    }
    await wait(500);
  }
}
for (let number = 0; number < count; number++) void misbehave(number);
