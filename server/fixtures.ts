import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtemp, readdir, rm, writeFile } from "node:fs/promises";
import { connect } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import type { DescMethodUnary, DescService } from "@bufbuild/protobuf";
import { type DescMessage, fromBinary, type MessageInitShape, type MessageShape } from "@bufbuild/protobuf";
import { type ClientOptions, WebSocket } from "ws";
import { RewardType } from "../src/config/economy/RewardType.ts";
import { st_reward } from "../src/config/economy/st_reward.ts";
import { PackageIn, Split } from "../src/net/PackageIn.ts";
import { PackageOut } from "../src/net/PackageOut.ts";
import { ErrInfo } from "../src/proto/ErrInfo.ts";
import { commandOf, GameCmd } from "../src/proto/GameCmd.ts";
import type { RewardInfo } from "../src/proto/gen/common_pb.ts";
import { Auth } from "../src/proto/gen/pro_auth_pb.ts";
import { Login, SLoginSchema } from "../src/proto/gen/pro_login_pb.ts";
import { Account, type SPlayerInfo } from "../src/proto/gen/pro_player_pb.ts";
import { itemCount, propCount } from "../src/state/rules/items.ts";
import { encode } from "./command.ts";
import { GameServer } from "./GameServer.ts";
import type { Ledger } from "./Ledger.ts";
import { newLedger } from "./Ledger.ts";
import { type Limits, limits } from "./limits.ts";
import { listen } from "./listen.ts";
import { Player } from "./Player.ts";
import { SoloServer } from "./SoloServer.ts";
import { type PlayerEntry, Store } from "./Store.ts";

/** For tests: what these rewards hold, equal things together. */
export function held(...rewards: number[]) {
  const lines = new Map<string, { rewardType: number; rewardId: number; rewardNum: number }>();
  for (const { type, prop_id, arg1 } of rewards.flatMap(id => st_reward.filter(({ reward_id }) => reward_id === id))) {
    const line = lines.get(`${type} ${prop_id}`) ?? { rewardType: type, rewardId: prop_id, rewardNum: 0 };
    lines.set(`${type} ${prop_id}`, { ...line, rewardNum: line.rewardNum + arg1 });
  }
  return [...lines.values()];
}

/** How much somebody has of what a line of a reward brings: whoever is there already comes as shards. */
function amount(record: SPlayerInfo, { rewardType, rewardId }: RewardInfo) {
  const { equips, pets, followers, artifacts } = record;
  switch (rewardType) {
    case RewardType.PROP:
      return propCount(record, rewardId);
    case RewardType.EQUIP:
      return Object.keys(equips).length;
    case RewardType.PET:
      return Object.keys(pets).length;
    case RewardType.FOLLOWER:
      return Number(rewardId in followers) + itemCount(record, rewardId, RewardType.FOLLOWER_SHARD);
    case RewardType.ARTIFACT:
      return Number(rewardId in artifacts) + itemCount(record, rewardId, RewardType.ARTIFACT_CHIP);
    default:
      return itemCount(record, rewardId, rewardType);
  }
}

/** For tests: what a reply promises and its player hasn't got. */
export function missing(reply: object, before: SPlayerInfo, after: SPlayerInfo) {
  const { rewards = [] } = reply as { rewards?: RewardInfo[] };
  return rewards.filter(line => amount(after, line) <= amount(before, line));
}

const messages = new URL("../src/proto/gen/", import.meta.url);
const files: object[] = await Promise.all((await readdir(messages)).map(file => import(new URL(file, messages).href)));
const methods = files.flatMap(file => Object.values(file).filter(isService)).flatMap(service => service.methods);

/** For tests: the method that a command belongs to. */
export const methodOf = (command: GameCmd) =>
  methods.find(method => commandOf(method) === command) as DescMethodUnary<DescMessage, DescMessage>;

function isService(thing: unknown): thing is DescService {
  return (thing as DescService).kind === "service";
}

/** For tests: what a request brings to whoever has this record, or why it is refused. Without a line and a store. */
export function ask<M extends DescMessage>(
  record: SPlayerInfo,
  method: DescMethodUnary<M>,
  fields: MessageInitShape<M>,
) {
  const frames = new SoloServer(record, { arrives: true }).answerAtOnce(PackageOut.pack(method, fields).buffer);
  const reply = PackageIn.parse(frames.at(-1)!)!;
  return reply.isSuccess ? fromBinary(method.output, reply.content) : ErrInfo[reply.error];
}

const { now } = Date;

/** For tests: sets the server's clock and stops it until `release`. */
export const clock = {
  set(time: string) {
    const ms = Date.parse(time);
    Date.now = () => ms;
  },
  skip(seconds: number) {
    const ms = Date.now() + 1000 * seconds;
    Date.now = () => ms;
  },
  release() {
    Date.now = now;
  },
};

const anyPace = { atOnce: Number.POSITIVE_INFINITY, perSecond: 1 };
/** For tests that ask faster than anybody plays. */
export const unhurried: Partial<Limits> = { visitor: anyPace, player: anyPace, flood: Number.POSITIVE_INFINITY };

type Opening = { host?: string; players?: Uint8Array } & Partial<Limits>;

/** For tests: the real server on a free port, with an empty store of its own. */
export class TestServer {
  private players = 0;

  private constructor(
    readonly port: number,
    readonly game: GameServer,
    private readonly end: () => Promise<void>,
  ) {}

  /** `players`: the store's file to begin with. */
  static async open({ host = "127.0.0.1", players, ...changed }: Opening = {}) {
    const folder = await mkdtemp(join(tmpdir(), "quarnel-server-"));
    if (players) await writeFile(join(folder, "data.mdb"), players);
    const game = new GameServer(new Store(folder), { ...limits, ...changed });
    const { port, close } = await listen(game, { port: 0, host });
    return new TestServer(port, game, async () => {
      await close();
      await rm(folder, { recursive: true, force: true });
    });
  }

  /** Gives an account a player with this record. */
  async settle(userId: string, record: SPlayerInfo, ledger: Partial<Ledger> = {}) {
    const player = new Player(0, record, { ...newLedger(), ...ledger });
    return this.game.store.createPlayer(userId, { passcode: "" }, player.write());
  }

  /** A player with this record, logged in over a connection of their own. */
  async enter(record: SPlayerInfo, ledger?: Partial<Ledger>) {
    const userId = `player ${++this.players}`;
    await this.settle(userId, record, ledger);
    return TestClient.enter(this.port, userId);
  }

  /** Makes everything that has happened to a player since then undone. */
  restore(userId: string, entry: PlayerEntry) {
    const { record, ledger } = Player.read(0, entry);
    return this.game.visit(userId, player => {
      Object.assign(player.record, record);
      Object.assign(player.ledger, ledger);
    });
  }

  /** A player as the server keeps them. */
  player(id: number) {
    return Player.read(id, this.game.store.player(id)!);
  }

  close() {
    return this.end();
  }
}

/** For tests: the server in a process of its own, for developers; with the page, when it is told where that is. */
export async function spawnServer(data: string, page?: string) {
  const env = { ...process.env, PORT: "0", QUARNEL_DATA: data, QUARNEL_DEVELOPMENT: "1", NODE_OPTIONS: "" };
  const file = fileURLToPath(new URL(page ? "./main.ts" : "./alone.ts", import.meta.url));
  const args = ["--import", "tsx", file, ...(page ? [page] : [])];
  const child = spawn(process.execPath, args, { env, stdio: ["ignore", "pipe", "inherit"] });
  const [ready] = await once(child.stdout, "data");
  return {
    port: Number(String(ready).match(/(\d+)\D*$/)![1]),
    /** Kills the process, as when a machine fails. */
    async kill() {
      if (child.signalCode) return;
      child.kill("SIGKILL");
      await once(child, "exit");
    },
  };
}

/** For tests: sends anything at all to a port. Returns what comes back until the server hangs up. */
export async function speak(port: number, text: string) {
  const socket = connect({ port, host: "127.0.0.1" });
  socket.write(text);
  let answer = "";
  for await (const piece of socket) answer += piece;
  return answer;
}

/** For tests: a client that sends exactly what the test wants. */
export class TestClient {
  playerId = 0;
  passcode = "";
  /** What was pushed since the last reply. */
  readonly pushes: PackageIn[] = [];
  private sequence = 0;
  private readonly frames: PackageIn[] = [];
  private held?: PackageIn;
  private wake?: () => void;

  private constructor(
    readonly socket: WebSocket,
    readonly userId: string,
  ) {
    socket.on("message", (data: Buffer) => this.receive(PackageIn.parse(new Uint8Array(data))!));
    socket.on("close", () => this.wake?.());
  }

  static async connect(port: number, userId: string, host = "127.0.0.1", options: ClientOptions = {}) {
    const socket = new WebSocket(`ws://${host}:${port}/game`, options);
    const client = new TestClient(socket, userId);
    await once(socket, "open");
    return client;
  }

  /** Logs in, and makes a player when the account has none. */
  static async enter(port: number, userId: string) {
    const client = await TestClient.connect(port, userId);
    await client.logIn();
    return client;
  }

  async logIn() {
    const { userId } = this;
    const auth = await this.ask(Auth.method.authVerify, { userId });
    this.passcode = auth.passcode;
    const login = await this.send(Login.method.login, { userId, passcode: auth.passcode });
    const { playerId } = login.isSuccess
      ? login.getProtoFormatData(SLoginSchema)
      : await this.ask(Login.method.createPlayer, { name: userId });
    this.playerId = playerId;
    return this.record();
  }

  record() {
    return this.ask(Account.method.playerInfo, { playerId: this.playerId });
  }

  private receive(frame: PackageIn) {
    if (this.held) this.held.addContent(frame.content);
    if (frame.ext === Split.part) {
      this.held ??= frame;
      return;
    }
    this.frames.push(this.held ?? frame);
    this.held = undefined;
    this.wake?.();
  }

  /** The next reply. Undefined when the connection was cut. */
  async next(): Promise<PackageIn | undefined> {
    for (;;) {
      const frame = this.frames.shift();
      if (frame && !GameCmd[frame.rpcName]?.includes("Notify") && frame.rpcName !== GameCmd.ElementResetCmd)
        return frame;
      if (frame) this.pushes.push(frame);
      else if (this.socket.readyState !== this.socket.OPEN) return;
      else
        await new Promise<void>(resolve => {
          this.wake = resolve;
        });
    }
  }

  raw(command: number, body: Uint8Array, sequence = ++this.sequence) {
    const frame = new Uint8Array(6 + body.length);
    new Uint16Array(frame.buffer, 0, 3).set([command, body.length, sequence]);
    frame.set(body, 6);
    this.socket.send(frame);
  }

  /** Sends a request and returns the reply, whatever it says. */
  async send<M extends DescMessage>(method: DescMethodUnary<M>, fields: MessageInitShape<M>, sequence?: number) {
    const command = commandOf(method);
    this.pushes.length = 0;
    this.raw(command, encode(method.input, fields), sequence);
    const reply = await this.next();
    if (reply?.rpcName !== command) throw new Error(`${GameCmd[command]} was answered with ${reply?.rpcName}`);
    return reply;
  }

  /** Sends a request that must be granted, and returns what it brings. */
  async ask<Asked extends DescMessage, Answer extends DescMessage>(
    method: DescMethodUnary<Asked, Answer>,
    fields: MessageInitShape<Asked>,
    sequence?: number,
  ): Promise<MessageShape<Answer>> {
    const reply = await this.send(method, fields, sequence);
    if (!reply.isSuccess) throw new Error(`${method.name}: ${ErrInfo[reply.error]}`);
    return fromBinary(method.output, reply.content);
  }

  /** Sends a request that must be refused, and returns why it was. */
  async refusal<M extends DescMessage>(method: DescMethodUnary<M>, fields: MessageInitShape<M>, sequence?: number) {
    return ErrInfo[(await this.send(method, fields, sequence)).error];
  }

  /** Sends a request by its name. Returns the reply, or why there is none. */
  async asks(name: keyof typeof GameCmd, fields: object = {}) {
    const method = methodOf(GameCmd[name]);
    const reply = await this.send(method, fields as MessageInitShape<DescMessage>);
    return reply.isSuccess ? fromBinary(method.output, reply.content) : ErrInfo[reply.error];
  }

  /** The names of what was pushed with the last reply. */
  get told() {
    return this.pushes.map(({ rpcName }) => GameCmd[rpcName]);
  }

  cut() {
    this.socket.terminate();
  }
}
