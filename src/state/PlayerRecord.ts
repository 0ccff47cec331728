import { create, fromBinary } from "@bufbuild/protobuf";
import { type SPlayerInfo, SPlayerInfoSchema } from "../proto/gen/pro_player_pb.ts";

/** The seven days' event: the game takes it as begun when it is there. Every other part of a record is always there. */
type MayBeAbsent = "sevenDay";
type Part = {
  [Name in keyof SPlayerInfo]-?: undefined extends SPlayerInfo[Name] ? Name : never;
}[keyof SPlayerInfo];
/** What the game shows of a player, with every part in place. */
export type PlayerRecord = SPlayerInfo & { [Name in Exclude<Part, MayBeAbsent>]-?: NonNullable<SPlayerInfo[Name]> };

/** Puts empty parts where there are none. */
export function complete(record: SPlayerInfo): PlayerRecord {
  for (const field of SPlayerInfoSchema.fields) {
    if (field.fieldKind !== "message" || field.localName === "sevenDay") continue;
    const parts = record as unknown as Record<string, unknown>;
    parts[field.localName] ??= create(field.message);
  }
  return record as PlayerRecord;
}

export const readRecord = (bytes: Uint8Array) => complete(fromBinary(SPlayerInfoSchema, bytes));
