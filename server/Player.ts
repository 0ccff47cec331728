import { create, type DescMessage, fromBinary, type MessageInitShape, toBinary } from "@bufbuild/protobuf";
import type { GameCmd } from "../src/net/GameCmd.ts";
import { type SPlayerInfo, SPlayerInfoSchema } from "../src/proto/gen/pro_player_pb.ts";
import type { Ledger } from "./Ledger.ts";
import type { PlayerEntry } from "./Store.ts";

export interface Push {
  command: GameCmd;
  body: Uint8Array;
}

/**
 * A player while one request is answered: read from the store, changed, and written back only when the request is
 * granted. What is pushed meanwhile leaves with the reply, and before it.
 */
export class Player {
  readonly pushes: Push[] = [];

  constructor(
    readonly id: number,
    /** What the game shows. */
    readonly record: SPlayerInfo,
    /** What only the server knows. */
    readonly ledger: Ledger,
  ) {}

  static read(id: number, entry: PlayerEntry) {
    const ledger = JSON.parse(new TextDecoder().decode(entry.ledger)) as Ledger;
    return new Player(id, fromBinary(SPlayerInfoSchema, entry.record), ledger);
  }

  write(): PlayerEntry {
    return {
      record: toBinary(SPlayerInfoSchema, this.record),
      ledger: new TextEncoder().encode(JSON.stringify(this.ledger)),
    };
  }

  push<Schema extends DescMessage>(command: GameCmd, schema: Schema, content: MessageInitShape<Schema>) {
    this.pushes.push({ command, body: toBinary(schema, create(schema, content)) });
  }
}
