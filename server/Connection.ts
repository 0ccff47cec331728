import type { Socket } from "node:net";
import type { WebSocket } from "ws";
import { ErrInfo } from "../src/net/ErrInfo.ts";
import type { GameCmd } from "../src/net/GameCmd.ts";
import { writeFrames } from "./frames.ts";
import type { Push } from "./Player.ts";

/** One client's line to the server, and who speaks on it. */
export class Connection {
  /** Known after the login. */
  userId = "";
  playerId = 0;
  /** The seed of a battle that began on the line before this one, where the answer was lost. */
  unheardSeed = 0;
  /** Changes that were told here, those up to which the other end was asked, and those that it has heard. */
  private told = 0;
  private asked = 0;
  private heard = 0;

  constructor(
    private readonly socket: WebSocket,
    /** What the socket writes to. */
    private readonly wire: Socket,
    /** The client runs on this very machine. */
    readonly isLocal: boolean,
  ) {
    socket.on("pong", (change: Buffer) => {
      this.heard = Math.max(this.heard, Number(change.toString()));
    });
  }

  /** Whoever has an account may not have a player yet. */
  belongTo(userId: string, playerId = 0) {
    this.userId = userId;
    this.playerId = playerId;
    this.unheardSeed = 0;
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

  /** A change was saved that the game learns of on this line. */
  tells() {
    this.told++;
  }

  /** After what tells of changes: asks the other end whether it has arrived. Every WebSocket answers that by itself. */
  askIfHeard() {
    if (this.asked === this.told || this.socket.readyState !== this.socket.OPEN) return;
    this.asked = this.told;
    this.socket.ping(String(this.asked));
  }

  /** All changes that were told here have arrived. */
  get isHeard() {
    return this.heard === this.told;
  }

  close() {
    this.socket.close();
  }
}
