import { create, fromBinary } from "@bufbuild/protobuf";
import { SPlayerInfoSchema } from "../src/proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../src/state/PlayerRecord.ts";

type Span = [start: number, end: number];
const nowhere: Span = [0, 0];

/** Where each part stands in a record's bytes, by its number. All entries of a list or a map stand together. */
function spansOf(bytes: Uint8Array): Span[] {
  const spans: Span[] = [];
  let at = 0;
  /** Seven bits a byte; the eighth says that there is more. */
  const number = () => {
    const first = bytes[at++];
    if (first < 128) return first;
    let value = first & 127;
    for (let shift = 7; ; shift += 7) {
      const byte = bytes[at++];
      value |= (byte & 127) << shift;
      if (byte < 128) return value;
    }
  };
  while (at < bytes.length) {
    const start = at;
    const part = number() >> 3; // each is a message, a list or a map: lengths come first
    const length = number();
    at += length;
    const span = spans[part];
    if (span) span[1] = at;
    else spans[part] = [start, at];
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
