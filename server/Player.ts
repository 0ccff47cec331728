import { create, type DescMessage, fromBinary, type MessageInitShape, toBinary } from "@bufbuild/protobuf";
import type { GameCmd } from "../src/net/GameCmd.ts";
import { type SPlayerInfo, SPlayerInfoSchema } from "../src/proto/gen/pro_player_pb.ts";
import { type Ledger, newLedger } from "./Ledger.ts";
import { Shared } from "./Shared.ts";
import type { PlayerEntry } from "./Store.ts";

export interface Push {
  command: GameCmd;
  body: Uint8Array;
}

export function pushOf<Schema extends DescMessage>(
  command: GameCmd,
  schema: Schema,
  content: MessageInitShape<Schema>,
): Push {
  return { command, body: toBinary(schema, create(schema, content)) };
}

/** The seven days' event: the game takes it as begun when it is there. Every other part of a record is always there. */
type MayBeAbsent = "sevenDay";
type Part = {
  [Name in keyof SPlayerInfo]-?: undefined extends SPlayerInfo[Name] ? Name : never;
}[keyof SPlayerInfo];
/** What the game shows of a player, with every part in place. */
export type PlayerRecord = SPlayerInfo & { [Name in Exclude<Part, MayBeAbsent>]-?: NonNullable<SPlayerInfo[Name]> };

function complete(record: SPlayerInfo): PlayerRecord {
  for (const field of SPlayerInfoSchema.fields) {
    if (field.fieldKind !== "message" || field.localName === "sevenDay") continue;
    const parts = record as unknown as Record<string, unknown>;
    parts[field.localName] ??= create(field.message);
  }
  return record as PlayerRecord;
}

/**
 * A player while one request is answered: read from the store, changed, and written back only when the request is
 * granted. What changed is then told to the game by pushes: commands needn't care.
 */
export class Player {
  /** What the game shows. */
  readonly record: PlayerRecord;
  /** The game adds the items of this answer itself: telling it their totals, too, would count them twice. */
  countsItems = false;
  /** Of a battle that was begun, but whose answer was lost on the way. */
  unheardSeed = 0;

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
    const ledger = { ...newLedger(), ...JSON.parse(new TextDecoder().decode(entry.ledger)) } as Ledger;
    return new Player(id, readRecord(entry.record), ledger, shared);
  }

  write(): PlayerEntry {
    return {
      record: toBinary(SPlayerInfoSchema, this.record),
      ledger: new TextEncoder().encode(JSON.stringify(this.ledger)),
    };
  }
}

export const readRecord = (bytes: Uint8Array) => complete(fromBinary(SPlayerInfoSchema, bytes));
