import type { IncomingMessage, Server, ServerResponse } from "node:http";
import { type WebSocket, WebSocketServer } from "ws";
import { ErrInfo } from "../src/net/ErrInfo.ts";
import { GameCmd } from "../src/net/GameCmd.ts";
import { Connection } from "./Connection.ts";
import { Refusal } from "./command.ts";
import { playerCommands, visitorCommands } from "./commands/index.ts";
import { type Request, readRequest } from "./frames.ts";
import { Player } from "./Player.ts";
import type { Store } from "./Store.ts";

const gates = ["/payclient/gate", "/quarnback/client/gate"];
const socketPath = "/game";
const longestMessage = 6 + 0xffff;
const isLoopback = (address = "") => /^(::1|(::ffff:)?127\.\d+\.\d+\.\d+)$/.test(address);

/** The game server: tells clients where to connect, reads what they ask and answers in order. */
export class GameServer {
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: longestMessage });
  /** Whoever is logged in, by player. */
  private readonly online = new Map<number, Connection>();
  /** The last task of each account: its requests are answered one after the other, whichever line they come by. */
  private readonly turns = new Map<string, Promise<void>>();

  constructor(readonly store: Store) {}

  /** Takes the sockets of a web server; `answer` takes the gate's address. */
  attach(http: Server) {
    http.on("upgrade", (request, socket, head) => {
      if (request.url?.split("?")[0] !== socketPath) return;
      this.sockets.handleUpgrade(request, socket, head, client => this.welcome(client, request));
    });
  }

  /** Answers the question where the game is. False when something else was asked. */
  answer(request: IncomingMessage, response: ServerResponse) {
    if (!gates.includes(request.url?.split("?")[0] ?? "")) return false;
    response.setHeader("Content-Type", "application/json");
    response.setHeader("Access-Control-Allow-Origin", "*");
    response.end(JSON.stringify({ ret: 0, data: `ws://${request.headers.host}${socketPath}` }));
    return true;
  }

  private welcome(socket: WebSocket, request: IncomingMessage) {
    const connection = new Connection(socket, isLoopback(request.socket.remoteAddress));
    let last = Promise.resolve();
    socket.on("message", (data: Buffer, isBinary) => {
      const asked = isBinary ? readRequest(data) : null;
      if (asked) last = last.then(() => this.serve(connection, asked));
    });
    socket.on("close", () => this.leave(connection));
    socket.on("error", () => socket.terminate());
  }

  private async serve(connection: Connection, request: Request) {
    const { command, sequence } = request;
    try {
      const reply = await this.reply(connection, request);
      connection.send(command, ErrInfo.SUCCESS, sequence, reply);
    } catch (error) {
      if (!(error instanceof Refusal)) console.error(`${GameCmd[command]} failed:`, error);
      connection.send(command, error instanceof Refusal ? error.code : ErrInfo.ERR_SERVER_ERROR, sequence);
    }
  }

  private async reply(connection: Connection, request: Request) {
    if (request.broken) throw new Refusal(ErrInfo.ERR_PROTO_ERROR);
    const open = visitorCommands.find(request.command);
    if (open) return open({ connection, server: this }, request);
    const command = playerCommands.find(request.command);
    if (!command) throw new Refusal(ErrInfo.ERR_INVALID_ARG);
    if (!connection.playerId) throw new Refusal(ErrInfo.ERR_NOT_LOGIN);
    return this.inTurn(connection.userId, () => this.change(connection, player => command(player, request)));
  }

  /** Reads a player, lets a command change them, and writes them back before anybody hears of it. */
  private async change(connection: Connection, command: (player: Player) => Promise<Uint8Array>) {
    const before = this.store.player(connection.playerId);
    if (!before) throw new Refusal(ErrInfo.ERR_DB_ERROR);
    const player = Player.read(connection.playerId, before);
    const reply = await command(player);
    await this.store.savePlayer(player.id, player.write());
    for (const push of player.pushes) connection.push(push);
    return reply;
  }

  /** Runs a task when all earlier ones of the account are over. */
  inTurn<Result>(userId: string, task: () => Promise<Result>): Promise<Result> {
    const result = (this.turns.get(userId) ?? Promise.resolve()).then(task);
    const over = result.then(
      () => {},
      () => {},
    );
    this.turns.set(userId, over);
    over.then(() => {
      if (this.turns.get(userId) === over) this.turns.delete(userId);
    });
    return result;
  }

  /** From now on this line speaks for the player. Another one that did is told so and closed. */
  enter(connection: Connection, userId: string, playerId: number) {
    const other = this.online.get(playerId);
    if (other && other !== connection) {
      other.push({ command: GameCmd.ReloginNotifyCmd, body: new Uint8Array() });
      other.playerId = 0;
      other.close();
    }
    connection.userId = userId;
    connection.playerId = playerId;
    this.online.set(playerId, connection);
  }

  private leave(connection: Connection) {
    if (this.online.get(connection.playerId) === connection) this.online.delete(connection.playerId);
  }
}
