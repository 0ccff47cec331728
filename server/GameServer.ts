import { randomUUID } from "node:crypto";
import { once } from "node:events";
import { type IncomingMessage, type Server, type ServerResponse, STATUS_CODES } from "node:http";
import { type WebSocket, WebSocketServer } from "ws";
import { loadTables } from "../src/config/accessors/loadTables.ts";
import { ErrInfo } from "../src/proto/ErrInfo.ts";
import { GameCmd } from "../src/proto/GameCmd.ts";
import { Connection } from "./Connection.ts";
import { catchUp } from "./catchUp.ts";
import { keepClocks } from "./clocks.ts";
import { type Command, known, Refusal, refuse } from "./command.ts";
import { playerCommands, visitorCommands } from "./commands/index.ts";
import { complain } from "./complain.ts";
import type { Request } from "./frames.ts";
import { limits as usual } from "./limits.ts";
import { news } from "./news.ts";
import { isAtHome, needsNoCredential, socketAddress } from "./origin.ts";
import { Player, pushOf } from "./Player.ts";
import { readFormer } from "./readFormer.ts";
import { keepUp } from "./rules/days.ts";
import { credit } from "./rules/recharge.ts";
import { settle } from "./rules/settle.ts";
import { Shared } from "./Shared.ts";
import { Sockets } from "./Sockets.ts";
import type { PlayerEntry, Store } from "./Store.ts";
import { StoreProblem } from "./safekeeping.ts";
import { settings } from "./settings.ts";

const services = ["/payclient/", "/quarnback/client/"];
const gates = services.map(service => `${service}gate`);
const socketPath = "/game";
/**
 * Where players pay without money: `POST /payclient/order?userId=anna&yuan=6`. Of orders with the same `number` only the
 * first one counts. A GET tells whether they can.
 */
const orders = services.map(service => `${service}order`);
const longestMessage = 6 + 0xffff;
/** Players who are kept at hand. */
const mostPlayers = 1000;

const pathOf = ({ url = "" }: IncomingMessage) => url.split("?")[0];
const isSame = (a: Uint8Array, b: Uint8Array) => Buffer.compare(a, b) === 0;

/** The game server: tells clients where to connect, reads what they ask and answers in order. */
export class GameServer {
  private readonly webSockets = new WebSocketServer({ noServer: true, maxPayload: longestMessage, maxFragments: 64 });
  private readonly sockets: Sockets;
  private http?: Server;
  /** The line that speaks for each player who is there. */
  private readonly lines = new Map<number, Connection>();
  /** Those players as their last request left them, and as they are kept. The latest ones stand last. */
  private readonly players = new Map<number, { player: Player; entry: PlayerEntry }>();
  /** The last task of each account: its requests are answered one after the other, whichever line they come by. */
  private readonly turns = new Map<string, Promise<void>>();

  constructor(
    readonly store: Store,
    private readonly limits = usual,
  ) {
    loadTables();
    keepClocks(store);
    this.sockets = new Sockets(limits);
  }

  /** Takes the sockets of a web server; `answer` takes the gate's address. */
  attach(http: Server) {
    this.http = http;
    this.sockets.own(http, (request, socket, head) => {
      if (pathOf(request) !== socketPath) return false;
      this.webSockets.handleUpgrade(request, socket, head, client => this.welcome(client, request));
      return true;
    });
  }

  /** Answers the question where the game is. False when something else was asked. */
  answer(request: IncomingMessage, response: ServerResponse) {
    const path = pathOf(request);
    if (orders.includes(path)) {
      this.order(request).then(status => {
        response.writeHead(status).end(STATUS_CODES[status]);
      });
      return true;
    }
    if (!gates.includes(path)) return false;
    response.setHeader("Content-Type", "application/json");
    response.setHeader("Access-Control-Allow-Origin", "*");
    response.end(JSON.stringify({ ret: 0, data: socketAddress(request, socketPath) }));
    return true;
  }

  /** Purchases cost nothing where only this machine reaches the game, and where developers try it. */
  private async order(request: IncomingMessage) {
    const isFree = settings.development || (this.http && isAtHome(this.http));
    if (!isFree || !needsNoCredential(request)) return 403;
    if (request.method !== "POST") return 200;
    const order = new URLSearchParams(request.url!.split("?")[1]);
    const yuan = Number(order.get("yuan"));
    const [userId, number] = [order.get("userId") ?? "", order.get("number") ?? randomUUID()];
    try {
      await this.visit(userId, player => credit(player, { number, yuan }));
      return 200;
    } catch (error) {
      console.error(`Order ${number} of ${userId} wasn't credited:`, error);
      return 400;
    }
  }

  private welcome(socket: WebSocket, request: IncomingMessage) {
    const connection = new Connection(socket, request.socket, needsNoCredential(request), this.limits);
    connection.hear(asked => this.serve(connection, asked));
    socket.on("close", () => this.leave(connection));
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
      if (error instanceof StoreProblem) complain(error.message);
      else if (!(error instanceof Refusal)) console.error(`${GameCmd[command]} failed:`, error);
      connection.send(command, error instanceof Refusal ? error.code : ErrInfo.ERR_SERVER_ERROR, sequence);
    }
    connection.ping();
  }

  /** Lets a player's command change them, and writes them back before anybody hears of it. */
  private async run(connection: Connection, command: Command<Player, Uint8Array>, request: Request) {
    // somebody else may have logged in while the request waited
    const { playerId } = connection;
    if (!playerId) refuse(ErrInfo.ERR_NOT_LOGIN);
    let reply!: Uint8Array;
    try {
      const prepared = await command.prepare?.(this.look(playerId).player, request);
      const pushes = await this.change(playerId, connection, player => {
        player.unconfirmedSeed = connection.unconfirmedSeed;
        reply = command.run(player, request, prepared);
        connection.unconfirmedSeed = player.unconfirmedSeed;
      });
      // a record that is sent whole has it all
      if (request.command !== GameCmd.PlayerInfoCmd) for (const push of pushes) connection.push(push);
    } catch (error) {
      // the day or season that has begun meanwhile is news all the same
      if (error instanceof Refusal)
        for (const push of await this.change(playerId, connection, player => {
          if (!connection.isOld) command.refused?.(player, request);
        }))
          connection.push(push);
      throw error;
    }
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
    if (this.lines.has(playerId)) this.players.set(playerId, { player, entry });
    if (this.players.size > mostPlayers) this.players.delete(this.players.keys().next().value!);
    if (!hasNews) return [];
    line?.countPush();
    return news(readFormer(before.record, record, player.record), player.record, player);
  }

  /** The operator's notice runs across the screens of all who play. */
  notify(content: string) {
    for (const line of this.lines.values()) line.push(pushOf(GameCmd.BackMarqueeNotifyCmd, { content }));
  }

  /** Changes a player who hasn't asked for it, and tells them when they are there. */
  visit(userId: string, change: (player: Player) => void) {
    return this.inTurn(userId, async () => {
      const { playerId } = known(this.store.account(userId));
      const line = this.lines.get(playerId);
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

  /** From now on this connection belongs to the player. An earlier one is told so and closed. */
  enter(connection: Connection, userId: string, playerId: number) {
    if (!connection.isOpen) return; // it was closed while the player waited for their turn
    const other = this.lines.get(playerId);
    this.leave(connection);
    if (other && other !== connection) {
      other.push({ command: GameCmd.ReloginNotifyCmd, body: new Uint8Array() });
      this.leave(other);
      other.close();
    }
    connection.belongTo(userId, playerId);
    this.lines.set(playerId, connection);
    this.sockets.removeStranger(connection.wire);
  }

  /** Nobody plays on this connection any more: whoever did is kept on the disk alone. */
  leave(connection: Connection) {
    const { userId, playerId } = connection;
    connection.belongTo("");
    this.sockets.addStranger(connection.wire);
    if (!playerId) return;
    this.lines.delete(playerId);
    const forget = async () => {
      if (this.lines.has(playerId)) return;
      this.players.delete(playerId);
      const { record, ledger, known } = this.store.player(playerId)!;
      // a game that has heard everything won't have to catch up
      if (known && connection.isConfirmed) await this.store.savePlayer(playerId, { record, ledger });
    };
    // where that can't be saved, the game is told once more what it has heard
    this.inTurn(userId, forget).catch(() => {});
  }

  /** Takes up a session after its line was lost, and tells what the game may not have heard. */
  resume(connection: Connection, userId: string, playerId: number) {
    return this.inTurn(userId, async () => {
      const missed = this.lines.get(playerId)?.isConfirmed ? undefined : catchUp(known(this.store.player(playerId)));
      this.enter(connection, userId, playerId);
      if (!missed) return;
      connection.unconfirmedSeed = missed.unconfirmedSeed;
      for (const push of missed.pushes) connection.push(push);
      if (missed.pushes.length) connection.countPush();
    });
  }

  /** Ends all lines, and comes back when everything is saved. */
  async close() {
    const { clients } = this.webSockets;
    for (const client of clients) client.terminate();
    await Promise.all(Array.from(clients, client => once(client, "close")));
    while (this.turns.size) await Promise.all(this.turns.values());
    await this.store.close();
  }
}
