import { create, type DescField, type DescMessage, type Message, ScalarType, toBinary } from "@bufbuild/protobuf";
import { reflect } from "@bufbuild/protobuf/reflect";
import type { RNG } from "../src/battle/sim/Util.ts";
import { recordingShell } from "../src/core/recordingShell.ts";
import { setShell } from "../src/core/Shell.ts";
import { CNet } from "../src/net/CNet.ts";
import { SocketClient } from "../src/net/SocketClient.ts";
import { ErrInfo } from "../src/proto/ErrInfo.ts";
import { commandOf, GameCmd } from "../src/proto/GameCmd.ts";
import { pushMessages } from "../src/proto/pushMessages.ts";
import { play, richPlayer } from "../src/state/fixtures.ts";
import { playerCommands } from "./commands/index.ts";
import { methodOf, type TestClient } from "./fixtures.ts";
import { writeFrames } from "./frames.ts";

/*
 * For tests: what no game would ask and no server would answer. Some of it is noise, the rest well-formed messages with
 * anything in them.
 */

/** What every command of a logged-in player asks with. */
const requests = playerCommands.names.map(name => methodOf(name));

/** Every whole number in a record: ids that exist, so that requests get further than the first check. */
function numbersOf(value: unknown, found = new Set<number>([0, 1, 2, 3, 4, 5, 10, 99, 2 ** 31, 2 ** 32 - 1])) {
  if (typeof value === "number" && Number.isInteger(value)) found.add(value);
  else if (typeof value === "object" && value)
    for (const [key, part] of Object.entries(value)) {
      if (Number.isInteger(Number(key))) found.add(Number(key));
      numbersOf(part, found);
    }
  return found;
}

class Nonsense {
  constructor(
    private readonly rng: RNG,
    private readonly numbers: readonly number[],
  ) {}

  below = (end: number) => this.rng.randomInt(0, end - 1);
  one = <Thing>(things: readonly Thing[]) => things[this.below(things.length)];

  message(schema: DescMessage): Message {
    const message = create(schema);
    const fields = reflect(schema, message);
    for (const field of schema.fields) {
      if (!this.below(8)) continue;
      const count = this.below(4);
      if (field.fieldKind === "list") for (let i = 0; i < count; i++) fields.get(field).add(this.value(field));
      else if (field.fieldKind === "map")
        for (let i = 0; i < count; i++) fields.get(field).set(this.number(), this.value(field));
      else fields.set(field, this.value(field) as never);
    }
    return message;
  }

  private value(field: DescField) {
    if (field.message) return reflect(field.message, this.message(field.message));
    if (field.enum) return this.one([...field.enum.values.map(({ number }) => number), 99]);
    if (field.scalar === ScalarType.BOOL) return this.below(2) === 1;
    if (field.scalar === ScalarType.STRING) return this.one(["", "anna", "💎", "x".repeat(300), "<b>", "QUARNEL"]);
    if (field.scalar === ScalarType.DOUBLE) return this.one([...this.numbers, -1, 0.5, 1e300, Number.NaN]);
    return this.number();
  }

  private number = () => this.one(this.numbers);

  /** A message's bytes; now and then some of them are wrong. */
  body(schema: DescMessage) {
    const body = toBinary(schema, this.message(schema));
    for (let n = this.below(4) - 1; n > 0 && body.length; n--) body[this.below(body.length)] = this.below(256);
    return body;
  }

  noise() {
    return Uint8Array.from({ length: this.below(40) }, () => this.below(256));
  }
}

/**
 * Sends a player's server so many requests and waits for every reply. Throws when one is missing, or says that the
 * server itself has failed. Returns how many were granted.
 */
export async function sendNonsense(client: TestClient, count: number, rng: RNG) {
  const nonsense = new Nonsense(rng, [...numbersOf(await client.record())]);
  let granted = 0;
  const atOnce = 100;
  for (let sent = 0; sent < count; sent += atOnce) {
    const batch = Array.from({ length: atOnce }, () => {
      const method = nonsense.one(requests);
      return { command: commandOf(method), body: nonsense.body(method.input) };
    });
    for (const { command, body } of batch) client.raw(command, body);
    for (const { command, body } of batch) {
      const reply = await client.next();
      if (reply?.rpcName !== command) throw new Error(`${GameCmd[command]} was answered with ${reply?.rpcName}`);
      if (reply.error === ErrInfo.ERR_SERVER_ERROR)
        throw new Error(`the server fails at ${GameCmd[command]} ${Buffer.from(body).toString("hex")}`);
      if (reply.isSuccess) granted++;
    }
  }
  return granted;
}

/** Sends what can't be read: noise, and requests that were cut short. Comes back when the server is through with it. */
export async function sendNoise(client: TestClient, count: number, rng: RNG) {
  const nonsense = new Nonsense(rng, [1, 1001]);
  for (let sent = 0; sent < count; ) {
    for (const end = sent + 1000; sent < end; sent++) {
      const method = nonsense.one(requests);
      const body = toBinary(method.input, nonsense.message(method.input));
      const frame = new Uint8Array(6 + body.length);
      new Uint16Array(frame.buffer, 0, 3).set([commandOf(method), body.length + 1 + nonsense.below(9), 1]);
      frame.set(body, 6);
      client.socket.send(nonsense.below(2) ? frame : nonsense.noise());
    }
    client.raw(GameCmd.HeartCmd, new Uint8Array());
    for (let reply = await client.next(); !reply?.isSuccess; reply = await client.next())
      if (!reply) throw new Error("the server has hung up");
  }
}

/** Tells the game itself nonsense, as if a server did. Returns whether the player can go on. */
export function tellNonsense(count: number, rng: RNG) {
  const shell = recordingShell();
  setShell(shell);
  const nonsense = new Nonsense(rng, [...numbersOf(play(richPlayer()))]);
  const news = Object.entries<DescMessage>(pushMessages);
  const line = { onmessage: (_: { data: ArrayBuffer }) => {}, close() {} };
  SocketClient.WebSocket = function connect() {
    return line;
  } as never;
  const client = new SocketClient();
  client.connect("", () => {}, CNet.rpcCallBack);
  for (let i = 0; i < count; i++) {
    const [command, schema] = nonsense.one(news);
    const [frame] = writeFrames(Number(command), ErrInfo.SUCCESS, 0, nonsense.body(schema));
    for (let n = nonsense.below(6) - 4; n > 0; n--) frame[nonsense.below(frame.length)] = nonsense.below(256);
    const isLeaving = [GameCmd.ReloginNotifyCmd, GameCmd.KickoutNotifyCmd, GameCmd.LoginCmd, GameCmd.ReconnectCmd];
    if (isLeaving.includes(frame[0] + 256 * frame[1])) continue;
    line.onmessage({ data: frame.slice(0, nonsense.below(20) ? undefined : nonsense.below(12)).buffer });
    shell.calls.length = 0;
  }
  client.close();
  CNet.end();
  return !shell.masked && !shell.waiting;
}
