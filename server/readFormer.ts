import { create, fromBinary } from "@bufbuild/protobuf";
import { BinaryReader } from "@bufbuild/protobuf/wire";
import { SPlayerInfoSchema } from "../src/proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../src/state/PlayerRecord.ts";

type Span = [start: number, end: number];
const nowhere: Span = [0, 0];

/** Where each part stands in a record's bytes, by its number. All entries of a list or a map stand together. */
function spansOf(bytes: Uint8Array): Span[] {
  const spans: Span[] = [];
  const reader = new BinaryReader(bytes);
  while (reader.pos < reader.len) {
    const start = reader.pos;
    const [part, type] = reader.tag();
    reader.skip(type, part);
    const span = spans[part];
    if (span) span[1] = reader.pos;
    else spans[part] = [start, reader.pos];
  }
  return spans;
}

/**
 * A record as it was before it changed into the current one. Only what differs is read: all other parts are the very
 * same objects.
 */
export function readFormer(before: Uint8Array, after: Uint8Array, current: PlayerRecord): PlayerRecord {
  const [old, fresh] = [spansOf(before), spansOf(after)];
  const changed = SPlayerInfoSchema.fields.filter(({ number }) => {
    const [[was, end], [is, isEnd]] = [old[number] ?? nowhere, fresh[number] ?? nowhere];
    if (end - was !== isEnd - is) return true;
    for (let i = was; i < end; i++) if (before[i] !== after[is - was + i]) return true;
    return false;
  });
  const bytes = Buffer.concat(changed.map(({ number }) => before.subarray(...(old[number] ?? nowhere))));
  const parts = fromBinary(SPlayerInfoSchema, bytes) as unknown as Record<string, unknown>;
  const former = Object.create(current) as Record<string, unknown>;
  for (const field of changed)
    former[field.localName] = parts[field.localName] ?? (field.fieldKind === "message" && create(field.message));
  return former as unknown as PlayerRecord;
}
