import { randomUUID } from "node:crypto";
import type { IncomingMessage, Server, ServerResponse } from "node:http";
import { type WebSocket, WebSocketServer } from "ws";
import { loadTables } from "../src/config/accessors/loadTables.ts";
import { ErrInfo } from "../src/proto/ErrInfo.ts";
import { GameCmd } from "../src/proto/GameCmd.ts";
import { Connection } from "./Connection.ts";
import { catchUp } from "./catchUp.ts";
import { type Command, known, Refusal, refuse } from "./command.ts";
import { playerCommands, visitorCommands } from "./commands/index.ts";
import { type Request, readRequest } from "./frames.ts";
import { news } from "./news.ts";
import { Player } from "./Player.ts";
import { readFormer } from "./readFormer.ts";
import { keepUp } from "./rules/days.ts";
import { credit } from "./rules/recharge.ts";
import { settle } from "./rules/settle.ts";
import { Shared } from "./Shared.ts";
import type { PlayerEntry, Store } from "./Store.ts";
import { settings } from "./settings.ts";

const gates = ["/payclient/gate", "/quarnback/client/gate"];
const socketPath = "/game";
/** Where developers pay without money: `POST /payclient/order?userId=anna&yuan=6`. */
const orderPath = "/payclient/order";
const longestMessage = 6 + 0xffff;
/** Players who are kept at hand. */
const mostPlayers = 1000;
/** Requests of one client that wait for their turn before the server stops listening to more. */
const patience = 50;

/** Whether somebody asks from this very machine, and not for a page that comes from elsewhere. */
function isLocal({ socket, headers }: IncomingMessage) {
  const isLoopback = /^(::1|(::ffff:)?127\.\d+\.\d+\.\d+)$/.test(socket.remoteAddress ?? "");
  return (
    isLoopback &&
    /^https?:\/\/(localhost|127\.\d+\.\d+\.\d+|\[::1\])(:\d+)?$/.test(headers.origin ?? "http://localhost")
  );
}
const isSame = (a: Uint8Array, b: Uint8Array) => Buffer.compare(a, b) === 0;

/** The game server: tells clients where to connect, reads what they ask and answers in order. */
export class GameServer {
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: longestMessage });
  /** The line that speaks, or spoke last, for each player. */
  private readonly lines = new Map<number, Connection>();
  /** Players as their last request left them, and as they are kept. The latest ones stand last. */
  private readonly players = new Map<number, { player: Player; entry: PlayerEntry }>();
  /** The last task of each account: its requests are answered one after the other, whichever line they come by. */
  private readonly turns = new Map<string, Promise<void>>();

  constructor(readonly store: Store) {
    loadTables();
  }

  /** Takes the sockets of a web server; `answer` takes the gate's address. */
  attach(http: Server) {
    http.on("upgrade", (request, socket, head) => {
      if (request.url?.split("?")[0] !== socketPath) return;
      this.sockets.handleUpgrade(request, socket, head, client => this.welcome(client, request));
    });
  }

  /** Answers the question where the game is. False when something else was asked. */
  answer(request: IncomingMessage, response: ServerResponse) {
    const [path = "", query] = (request.url ?? "").split("?");
    if (path === orderPath && request.method === "POST") {
      this.order(new URLSearchParams(query), isLocal(request)).then(status => {
        response.writeHead(status).end();
      });
      return true;
    }
    if (!gates.includes(path)) return false;
    response.setHeader("Content-Type", "application/json");
    response.setHeader("Access-Control-Allow-Origin", "*");
    response.end(JSON.stringify({ ret: 0, data: `ws://${request.headers.host}${socketPath}` }));
    return true;
  }

  private async order(order: URLSearchParams, isAllowed: boolean) {
    if (!settings.development || !isAllowed) return 403;
    const yuan = Number(order.get("yuan"));
    try {
      await this.visit(order.get("userId") ?? "", player => credit(player, { number: randomUUID(), yuan }));
      return 200;
    } catch {
      return 400;
    }
  }

  private welcome(socket: WebSocket, request: IncomingMessage) {
    const connection = new Connection(socket, request.socket, isLocal(request));
    let last = Promise.resolve();
    let waiting = 0;
    socket.on("message", (data: Buffer, isBinary) => {
      const asked = isBinary ? readRequest(data) : null;
      if (!asked) return;
      if (++waiting === patience) socket.pause();
      last = last.then(async () => {
        await this.serve(connection, asked);
        if (waiting-- === patience) socket.resume();
      });
    });
    socket.on("error", () => socket.terminate());
  }

  private serve(connection: Connection, request: Request) {
    const { command: name, broken } = request;
    const command = playerCommands.find(name);
    if (command && connection.playerId && !broken) {
      return this.inTurn(connection.userId, () =>
        this.tell(connection, request, () => this.run(connection, command, request)),
      );
    }
    return this.tell(connection, request, () => {
      if (broken) return refuse(ErrInfo.ERR_PROTO_ERROR);
      const open = visitorCommands.find(name);
      if (open) return open.run({ connection, server: this }, request);
      return refuse(command ? ErrInfo.ERR_NOT_LOGIN : ErrInfo.ERR_INVALID_ARG);
    });
  }

  private async tell(connection: Connection, { command, sequence }: Request, answer: () => Promise<Uint8Array>) {
    try {
      const reply = await answer();
      connection.send(command, ErrInfo.SUCCESS, sequence, reply);
    } catch (error) {
      if (!(error instanceof Refusal)) console.error(`${GameCmd[command]} failed:`, error);
      connection.send(command, error instanceof Refusal ? error.code : ErrInfo.ERR_SERVER_ERROR, sequence);
    }
    connection.ping();
  }

  /** Lets a player's command change them, and writes them back before anybody hears of it. */
  private async run(connection: Connection, command: Command<Player, Uint8Array>, request: Request) {
    // somebody else may have logged in while the request waited
    const { playerId } = connection;
    if (!playerId) refuse(ErrInfo.ERR_NOT_LOGIN);
    const prepared = await command.prepare?.(this.look(playerId).player, request);
    let reply!: Uint8Array;
    const pushes = await this.change(playerId, connection, player => {
      player.unconfirmedSeed = connection.unconfirmedSeed;
      reply = command.run(player, request, prepared);
      connection.unconfirmedSeed = player.unconfirmedSeed;
    });
    // a record that is sent whole has it all
    if (request.command !== GameCmd.PlayerInfoCmd) for (const push of pushes) connection.push(push);
    return reply;
  }

  /** Whoever was here lately needn't be read again. */
  private look(playerId: number) {
    const shared = new Shared(this.store);
    const { player, entry = known(this.store.player(playerId), ErrInfo.ERR_DB_ERROR) } =
      this.players.get(playerId) ?? {};
    return {
      player: player
        ? new Player(playerId, player.record, player.ledger, shared)
        : Player.read(playerId, entry, shared),
      entry,
    };
  }

  /** Changes a player, and writes down what has become of them. Returns the pushes for the game. */
  private async change(playerId: number, line: Connection | undefined, change: (player: Player) => void) {
    const { player, entry: before } = this.look(playerId);
    // whoever is left half changed by a refusal is forgotten
    this.players.delete(playerId);
    keepUp(player);
    change(player);
    settle(player);
    const { record, ledger } = player.write();
    const { written } = player.shared;
    const hasNews = !isSame(record, before.record);
    let entry = before;
    if (hasNews || written.size || !isSame(ledger, before.ledger)) {
      entry = { record, ledger, known: line?.isConfirmed ? before.record : (before.known ?? before.record) };
      await this.store.savePlayer(playerId, entry, written);
    }
    this.players.set(playerId, { player, entry });
    if (this.players.size > mostPlayers) this.players.delete(this.players.keys().next().value!);
    if (!hasNews) return [];
    line?.countPush();
    return news(readFormer(before.record, record, player.record), player.record, player);
  }

  /** Changes a player who hasn't asked for it, and tells them when they are there. */
  visit(userId: string, change: (player: Player) => void) {
    return this.inTurn(userId, async () => {
      const { playerId } = known(this.store.account(userId));
      const line = this.lineOf(playerId);
      for (const push of await this.change(playerId, line, change)) line?.push(push);
      line?.ping();
    });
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

  /** The line that speaks for a player, if it doesn't speak for somebody else by now. */
  private lineOf(playerId: number) {
    const line = this.lines.get(playerId);
    return line?.playerId === playerId ? line : undefined;
  }

  /** From now on this connection belongs to the player. An earlier one is told so and closed. */
  enter(connection: Connection, userId: string, playerId: number) {
    const other = this.lineOf(playerId);
    if (other && other !== connection) {
      other.push({ command: GameCmd.ReloginNotifyCmd, body: new Uint8Array() });
      other.belongTo("");
      other.close();
    }
    connection.belongTo(userId, playerId);
    this.lines.set(playerId, connection);
  }

  /**
   * Takes up a session after its line was lost. What the game may have missed is told by pushes, where it can be; when
   * it can't, the session is over and the game starts anew.
   */
  resume(connection: Connection, userId: string, playerId: number) {
    return this.inTurn(userId, async () => {
      const missed = this.lineOf(playerId)?.isConfirmed
        ? undefined
        : known(catchUp(known(this.store.player(playerId))), ErrInfo.ERR_RECONNECT_FAIL);
      this.enter(connection, userId, playerId);
      if (!missed) return;
      connection.unconfirmedSeed = missed.unconfirmedSeed;
      for (const push of missed.pushes) connection.push(push);
      if (missed.pushes.length) connection.countPush();
    });
  }
}
