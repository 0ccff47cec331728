import type { Socket } from "node:net";
import type { WebSocket } from "ws";
import { ErrInfo } from "../src/proto/ErrInfo.ts";
import type { GameCmd } from "../src/proto/GameCmd.ts";
import { writeFrames } from "./frames.ts";
import type { Push } from "./Player.ts";

/** One client's line to the server, and who speaks on it. */
export class Connection {
  /** Known after the login. */
  userId = "";
  playerId = 0;
  /** The seed of a battle that began on the line before this one, where the answer was lost. */
  unconfirmedSeed = 0;
  /** How many changes were sent on this line, how many of them the last ping covers, and how many the game has. */
  private pushed = 0;
  private pinged = 0;
  private confirmed = 0;

  constructor(
    private readonly socket: WebSocket,
    /** What the socket writes to. */
    private readonly wire: Socket,
    /** The client runs on this very machine. */
    readonly isLocal: boolean,
  ) {
    socket.on("pong", (change: Buffer) => {
      this.confirmed = Math.max(this.confirmed, Number(change.toString()));
    });
  }

  /** Whoever has an account may not have a player yet. */
  belongTo(userId: string, playerId = 0) {
    this.userId = userId;
    this.playerId = playerId;
    this.unconfirmedSeed = 0;
  }

  send(command: GameCmd, error: ErrInfo, sequence: number, body: Uint8Array = new Uint8Array()) {
    // what is said at once also leaves at once
    this.wire.cork();
    process.nextTick(() => this.wire.uncork());
    for (const frame of writeFrames(command, error, sequence, body)) this.socket.send(frame);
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
    if (this.pinged === this.pushed || this.socket.readyState !== this.socket.OPEN) return;
    this.pinged = this.pushed;
    this.socket.ping(String(this.pinged));
  }

  /** All changes that were sent on this line have arrived. */
  get isConfirmed() {
    return this.confirmed === this.pushed;
  }

  close() {
    this.socket.close();
  }
}
