import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import type { DescMessage, DescMethodUnary, MessageInitShape } from "@bufbuild/protobuf";
import { fightTrial } from "../../server/battles/fixtures.ts";
import { clock, spawnServer, TestClient, TestServer, unhurried } from "../../server/fixtures.ts";
import { newLedger } from "../../server/Ledger.ts";
import { sendNoise, sendNonsense, tellNonsense } from "../../server/nonsense.ts";
import { Player } from "../../server/Player.ts";
import { Store } from "../../server/Store.ts";
import { RNG } from "../../src/battle/sim/Util.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Hero } from "../../src/proto/gen/pro_hero_pb.ts";
import { Account } from "../../src/proto/gen/pro_player_pb.ts";
import { Skill } from "../../src/proto/gen/pro_skill_pb.ts";
import { Stage } from "../../src/proto/gen/pro_stage_pb.ts";
import { newPlayer, richPlayer } from "../../src/state/fixtures.ts";

const BATTLES = 500;
const MESSAGES = 1_000_000;
const CLIENTS = 200;
const ROGUES = 1000;
const GOES = 5;
const TAPS = 10;
/** Milliseconds within which ninety-nine of a hundred requests are answered. */
const LIMIT = 50;
/** Milliseconds within which every other request is answered while others misbehave. */
const LIMIT_AMONG_ROGUES = 20;

/** What players do all the time: each changes something, or asks for much. */
const requests: [DescMethodUnary, (round: number) => object][] = [
  [Hero.method.useHero, round => ({ heroId: 6001 + (round % 8) })],
  [Skill.method.skillLevelUp, round => ({ skillId: 1001 + (round % 15) })],
  [Stage.method.startStage, round => ({ stageId: 1001 + (round % 20) })],
  [Account.method.guide, round => ({ guideId: 1 + round })],
  [Account.method.playerInfo, () => ({})],
];

/** Somebody after a few weeks. */
function regular() {
  const { heros, equips, skills, items, unlocks, stages, player } = richPlayer();
  const cleared = Object.fromEntries(Object.entries(stages).slice(0, 40));
  return newPlayer({ heros, equips, skills, items, unlocks, stages: cleared, player });
}

/**
 * Two hundred restless players: each taps again a moment after every answer. Then all of them at the same instant. Beside
 * them there may be others who misbehave.
 */
async function crowd(rogues = 0) {
  const folder = await mkdtemp(join(tmpdir(), "quarnel-bench-"));
  const store = new Store(folder);
  const names = Array.from({ length: CLIENTS }, (_, i) => `player ${i}`);
  for (const name of [...names, ...Array.from({ length: rogues }, (_, i) => `rogue ${i}`)])
    await store.createPlayer(name, { passcode: "" }, new Player(0, regular(), newLedger()).write());
  await store.close();
  const server = await spawnServer(folder);
  const others = rogues ? await misbehave(server.port, rogues) : undefined;
  const clients = await Promise.all(names.map(name => TestClient.enter(server.port, name)));

  const tap = async (client: TestClient, i: number) => {
    const [method, fields] = requests[i % requests.length];
    const begun = performance.now();
    const reply = await client.send(method, fields(i) as MessageInitShape<DescMessage>);
    if (!reply.isSuccess) throw new Error(`${method.name} is refused: ${ErrInfo[reply.error]}`);
    return performance.now() - begun;
  };
  const goes: number[][] = [];
  for (let go = 0; go < GOES; go++) {
    const times: number[] = [];
    const play = async (client: TestClient, i: number) => {
      for (let taps = 0; taps < TAPS; taps++) {
        await new Promise(resolve => setTimeout(resolve, 100 + 400 * Math.random()));
        times.push(await tap(client, i + taps));
      }
    };
    await Promise.all(clients.map(play));
    goes.push(times.sort((a, b) => a - b));
  }
  const instant = await Promise.all(clients.map(tap));
  others?.kill();
  await server.kill();
  await rm(folder, { recursive: true });

  // whatever else this machine does can only make it slower
  const at = (part: number) => Math.min(...goes.map(times => times[Math.floor(times.length * part)]));
  console.log(
    `${CLIENTS} restless players${rogues ? ` beside ${rogues} who misbehave` : ""} are answered in ${at(0.5).toFixed(0)} ms, ` +
      `${at(0.99).toFixed(0)} at worst of 100; all who tap at the same instant within ${Math.max(...instant).toFixed(0)}`,
  );
  if (rogues && at(0.5) > LIMIT_AMONG_ROGUES) throw new Error(`more than ${LIMIT_AMONG_ROGUES} ms`);
  if (!rogues && at(0.99) > LIMIT) throw new Error(`more than ${LIMIT} ms at worst of 100`);
}

/** Comes back when they are there and have misbehaved in every way. */
async function misbehave(port: number, count: number) {
  const rogues = fileURLToPath(new URL("./rogues.ts", import.meta.url));
  const child = spawn(process.execPath, ["--import", "tsx", rogues, String(port), String(count)], {
    stdio: ["ignore", "pipe", "inherit"],
  });
  const [said] = await Promise.race([once(child.stdout, "data"), once(child, "exit")]);
  if (String(said).trim() !== "all") throw new Error("those who should misbehave don't");
  return child;
}

/** Honest battles of all modes, each by a player of their own. */
async function battles(server: TestServer) {
  const won: { [mode: string]: number } = {};
  for (let number = 0; number < BATTLES; number++) {
    const { name, client, finish, fought } = await fightTrial(server, number);
    const { error } = await client.send(finish.method, finish.message as MessageInitShape<DescMessage>);
    if (error) throw new Error(`battle ${number} (${name}) is refused: ${ErrInfo[error]}`);
    won[name] = (won[name] ?? 0) + Number(fought.battle.IsWin);
    client.cut();
  }
  const wins = Object.entries(won).map(([name, count]) => `${name} ${count}`);
  console.log(`${BATTLES} honest battles were granted; won: ${wins.join(", ")}`);
}

/** What no game asks and no server answers. */
async function nonsense(server: TestServer) {
  const { debug, error } = console;
  Object.assign(console, { debug() {}, error() {} });
  if (!tellNonsense(MESSAGES / 2, new RNG(1))) throw new Error("the game hangs");
  Object.assign(console, { debug, error });
  for (let i = 1; i <= 10; i++) {
    const client = await server.enter(richPlayer());
    const before = server.game.store.player(client.playerId)!;
    await sendNoise(client, (0.4 * MESSAGES) / 10, new RNG(i));
    if (Buffer.compare(before.record, server.game.store.player(client.playerId)!.record) !== 0)
      throw new Error("noise changes a record");
    await sendNonsense(client, (0.1 * MESSAGES) / 10, new RNG(i));
    client.cut();
  }
  console.log(`${MESSAGES} senseless messages did no harm to the game or the server`);
}

export async function server() {
  await crowd();
  await crowd(ROGUES);
  clock.set("2026-05-13T12:00:00+08:00");
  const server = await TestServer.open(unhurried);
  await battles(server);
  await nonsense(server);
  await server.close();
  clock.release();
}
