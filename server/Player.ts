import { type MessageInitShape, toBinary } from "@bufbuild/protobuf";
import type { GameCmd } from "../src/proto/GameCmd.ts";
import { type SPlayerInfo, SPlayerInfoSchema } from "../src/proto/gen/pro_player_pb.ts";
import { type PushMessages, pushMessages } from "../src/proto/pushMessages.ts";
import { complete, type PlayerRecord, readRecord } from "../src/state/PlayerRecord.ts";
import { encode } from "./command.ts";
import { type Ledger, readLedger } from "./Ledger.ts";
import { Shared } from "./Shared.ts";
import type { PlayerEntry } from "./Store.ts";

export interface Push {
  command: GameCmd;
  body: Uint8Array;
}

export function pushOf<Name extends keyof PushMessages>(
  command: Name,
  content: MessageInitShape<PushMessages[Name]>,
): Push {
  const message: PushMessages[Name] = pushMessages[command];
  return { command, body: encode(message, content) };
}

/**
 * A player while one request is answered: read from the store, changed, and written back only when the request is
 * granted. What changed is then told to the game by pushes: commands needn't care.
 */
export class Player {
  /** What the game shows. */
  readonly record: PlayerRecord;
  /** The game adds the items of this reply itself: a push with the new totals would count them twice. */
  countsItems = false;
  /** The seed of a battle that was begun, but whose reply was lost. */
  unconfirmedSeed = 0;

  constructor(
    readonly id: number,
    record: SPlayerInfo,
    /** What only the server knows. */
    readonly ledger: Ledger,
    readonly shared = Shared.none(),
  ) {
    this.record = complete(record);
  }

  static read(id: number, entry: PlayerEntry, shared?: Shared) {
    const record = readRecord(entry.record);
    return new Player(id, record, readLedger(entry.ledger, record), shared);
  }

  write(): PlayerEntry {
    return {
      record: toBinary(SPlayerInfoSchema, this.record),
      ledger: new TextEncoder().encode(JSON.stringify(this.ledger)),
    };
  }
}
