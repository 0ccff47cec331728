import { once } from "node:events";
import type { Socket } from "node:net";
import { setTimeout as wait } from "node:timers/promises";
import type { WebSocket } from "ws";
import { ErrInfo } from "../src/proto/ErrInfo.ts";
import type { GameCmd } from "../src/proto/GameCmd.ts";
import { type Request, readRequest, writeFrames } from "./frames.ts";
import type { Limits } from "./limits.ts";
import type { Push } from "./Player.ts";

/** One client's line to the server, and who speaks on it. */
export class Connection {
  /** Known after the login. */
  userId = "";
  playerId = 0;
  /** The seed of a battle that began on the line before this one, where the answer was lost. */
  unconfirmedSeed = 0;
  /** The page is from before an update: what it says of its battles was true by the rules of then. */
  isOld = false;
  /** How many changes were sent on this line, how many of them the last ping covers, and how many the game has. */
  private pushed = 0;
  private pinged = 0;
  private confirmed = 0;
  /** What has arrived and waits for its turn; null for what can't be read. */
  private readonly waiting: (Request | null)[] = [];
  /** Requests of late: each counts until the pace has made up for it, and a long answer as several. */
  private asked = 0;
  private askedAt = 0;
  /** Something has come since the last look. */
  private isAlive = true;
  private isCut = false;

  constructor(
    private readonly socket: WebSocket,
    /** What the socket writes to. */
    readonly wire: Socket,
    /** The client is near enough to log in with nothing but a name. */
    readonly needsNoCredential: boolean,
    private readonly limits: Limits,
  ) {
    socket.on("pong", (change: Buffer) => {
      this.confirmed = Math.max(this.confirmed, Number(change.toString()));
    });
    socket.on("error", () => this.cut());
    // comes when nothing at all was read for so long: a slow line may take longer for all of it
    wire.setTimeout(1000 * limits.readTime);
    wire.on("timeout", () => wire.writableLength > limits.unread && this.cut());
    const watch = setInterval(() => this.look(), 1000 * limits.silence);
    socket.on("close", () => clearInterval(watch));
  }

  /** Whoever has an account may not have a player yet. */
  belongTo(userId: string, playerId = 0) {
    this.userId = userId;
    this.playerId = playerId;
    this.unconfirmedSeed = 0;
  }

  // ---- What the client asks

  /** Has every request answered in turn. What comes faster than it can be answered stays on the client's side. */
  hear(answer: (request: Request) => Promise<void>) {
    let isAnswering = false;
    const take = async (request: Request | null) => {
      const { waiting, limits } = this;
      if (this.isCut) return;
      this.isAlive = true;
      if (waiting.push(request) === limits.waiting) this.socket.pause();
      if (waiting.length > limits.flood) this.cut();
      if (isAnswering) return;
      isAnswering = true;
      while (waiting.length && (await this.isReady())) {
        const next = waiting.shift();
        if (next) await answer(next);
        if (waiting.length === limits.waiting - 1) this.socket.resume();
      }
      isAnswering = false;
    };
    this.socket.on("message", (data: Buffer, isBinary) => take(isBinary ? readRequest(data) : null));
    for (const sign of ["ping", "pong"]) this.socket.on(sign, () => take(null));
  }

  /** Waits until the client may ask again, and has read what it was told. False when it is too late for that. */
  private async isReady() {
    const { visitor, player, unread } = this.limits;
    const { atOnce, perSecond } = this.playerId ? player : visitor;
    const now = performance.now() / 1000;
    this.asked = Math.max(0, this.asked - (now - this.askedAt) * perSecond) + 1;
    this.askedAt = now;
    if (this.asked > atOnce) {
      if (!this.isOpen) return false;
      await wait((1000 * (this.asked - atOnce)) / perSecond);
    }
    // on a line that breaks meanwhile this never ends: nobody is left to be answered
    if (this.wire.writableLength > unread && this.isOpen) await once(this.wire, "drain").catch(() => this.cut());
    return !this.isCut;
  }

  // ---- What it is told

  send(command: GameCmd, error: ErrInfo, sequence: number, body: Uint8Array = new Uint8Array()) {
    // what is said at once also leaves at once
    this.wire.cork();
    process.nextTick(() => this.wire.uncork());
    for (const frame of writeFrames(command, error, sequence, body)) this.socket.send(frame);
    // whoever owns much has a long record: one answer alone makes nobody wait
    this.asked += Math.min(body.length / this.limits.bytes, this.limits.player.atOnce);
  }

  push({ command, body }: Push) {
    this.send(command, ErrInfo.SUCCESS, 0, body);
  }

  /** Counts a saved change that is sent to the game on this line. */
  countPush() {
    this.pushed++;
  }

  /** Called after changes were sent. The pong, which every WebSocket sends by itself, confirms that they have arrived. */
  ping() {
    if (this.pinged !== this.pushed) this.demandPong();
  }

  private demandPong() {
    if (!this.isOpen) return;
    this.pinged = this.pushed;
    this.socket.ping(String(this.pinged));
  }

  /** All changes that were sent on this line have arrived. */
  get isConfirmed() {
    return this.confirmed === this.pushed;
  }

  // ---- Its end

  /** Called now and then: a line that has been silent since the last time is dead. */
  private look() {
    if (!this.isAlive && !this.waiting.length) return this.cut();
    this.isAlive = false;
    this.demandPong();
  }

  get isOpen() {
    return this.socket.readyState === this.socket.OPEN;
  }

  close() {
    this.socket.close();
  }

  /** Hangs up on a client that doesn't keep to what games do. */
  private cut() {
    this.isCut = true;
    this.waiting.length = 0;
    this.socket.terminate();
  }
}
