import { loadTables } from "../src/config/accessors/loadTables.ts";
import { ErrInfo } from "../src/proto/ErrInfo.ts";
import { GameCmd } from "../src/proto/GameCmd.ts";
import type { SPlayerInfo } from "../src/proto/gen/pro_player_pb.ts";
import { readRecord } from "../src/state/PlayerRecord.ts";
import { catchUp } from "./catchUp.ts";
import { Refusal } from "./command.ts";
import { playerCommands } from "./commands/index.ts";
import { readRequest, writeFrames } from "./frames.ts";
import { newLedger } from "./Ledger.ts";
import { news } from "./news.ts";
import { Player, type Push } from "./Player.ts";
import { begin, keepUp } from "./rules/days.ts";
import { enterDragonSeason } from "./rules/dragon.ts";
import { settle } from "./rules/settle.ts";
import { Shared } from "./Shared.ts";
import { today } from "./time.ts";

/** Answers one player with the server's own commands, without a store, a socket or anybody else. For tests and tools. */
export class SoloServer {
  private player: Player;
  /** The record as the game has it, if everything sent so far has arrived. */
  private known: Uint8Array;

  /**
   * The record stands as it is given, as if the player had been here today already; or the player `arrives`, and the
   * server brings them up to today as at every login.
   */
  constructor(record: SPlayerInfo, { arrives = false } = {}) {
    loadTables();
    this.player = new Player(1, record, newLedger());
    if (arrives) keepUp(this.player);
    else {
      begin(this.player);
      this.player.ledger.day = today();
      enterDragonSeason(this.player);
    }
    const entry = this.player.write();
    this.player = Player.read(
      1,
      entry,
      Shared.none(id => (id === 1 ? this.player.write() : undefined)),
    );
    this.known = entry.record;
  }

  get record() {
    return this.player.record;
  }
  get ledger() {
    return this.player.ledger;
  }

  /** The end of a battle is played again before it is answered. */
  needsTime(command: GameCmd) {
    return playerCommands.find(command)?.prepare !== undefined;
  }

  /** The frames that answer a request: pushes first, then the reply. */
  async answer(request: Uint8Array) {
    const asked = readRequest(request)!;
    const preparation = playerCommands.find(asked.command)?.prepare?.(this.player, asked);
    const [prepared] = await Promise.allSettled([preparation]);
    return this.answerAtOnce(request, prepared);
  }

  /** The same for commands that need no preparation, as all do but the ends of battles. */
  answerAtOnce(bytes: Uint8Array, prepared?: PromiseSettledResult<unknown>): Uint8Array[] {
    const request = readRequest(bytes)!;
    const { command, sequence } = request;
    if (command === GameCmd.ReconnectCmd) return this.resume(sequence);
    const before = this.player.write();
    const handler = playerCommands.find(command);
    if (!handler) throw new Error(`nothing that server/commands/index.ts names handles ${GameCmd[command]}`);
    const { run, refused } = handler;
    /** Returns the pushes for the game. */
    const change = (change: () => void) => {
      keepUp(this.player);
      change();
      settle(this.player);
      const pushes = news(readRecord(before.record), this.player.record, this.player);
      this.player.countsItems = false;
      return command === GameCmd.PlayerInfoCmd ? [] : pushes;
    };
    try {
      let reply!: Uint8Array;
      const pushes = change(() => {
        if (prepared?.status === "rejected") throw prepared.reason;
        reply = run(this.player, request, prepared?.value);
      });
      return framesOf(pushes, writeFrames(command, ErrInfo.SUCCESS, sequence, reply));
    } catch (error) {
      this.player = Player.read(1, before, this.player.shared);
      if (error instanceof Refusal)
        return framesOf(
          change(() => refused?.(this.player, request)),
          writeFrames(command, error.code, sequence, new Uint8Array()),
        );
      console.error(`${GameCmd[command]} failed:`, error);
      return writeFrames(command, ErrInfo.ERR_SERVER_ERROR, sequence, new Uint8Array());
    }
  }

  /** Everything that was sent has arrived. */
  confirm() {
    this.known = this.player.write().record;
  }

  /** Takes up the session after its line was lost, and tells what the game has missed. */
  private resume(sequence: number) {
    const missed = catchUp({ ...this.player.write(), known: this.known });
    this.player.unconfirmedSeed = missed.unconfirmedSeed;
    return framesOf(missed.pushes, writeFrames(GameCmd.ReconnectCmd, ErrInfo.SUCCESS, sequence, new Uint8Array()));
  }
}

const framesOf = (pushes: Push[], reply: Uint8Array[]) => [
  ...pushes.flatMap(({ command, body }) => writeFrames(command, ErrInfo.SUCCESS, 0, body)),
  ...reply,
];
