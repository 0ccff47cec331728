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

  constructor(
    private readonly socket: WebSocket,
    /** The client runs on this very machine. */
    readonly isLocal: boolean,
  ) {}

  send(command: GameCmd, error: ErrInfo, sequence: number, body: Uint8Array = new Uint8Array()) {
    for (const frame of writeFrames(command, error, sequence, body)) this.socket.send(frame);
  }

  push({ command, body }: Push) {
    this.send(command, ErrInfo.SUCCESS, 0, body);
  }

  close() {
    this.socket.close();
  }
}
