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

type Fields = Record<string, unknown>;
const isPart = (value: unknown): value is Fields => typeof value === "object" && value !== null;
const isSameThing = (a: Fields, b: Fields) => Object.keys(b).every(name => !/Id$/.test(name) || a[name] === b[name]);

/**
 * Makes a record, or a part of it, equal to another one. What is in both stays the same object: screens hold the mail or
 * the hero that they show. Returns whether anything was different.
 */
export function replace(known: object, current: object): boolean {
  const [old, fresh] = [known as Fields, current as Fields];
  let isNew = false;
  for (const name of Object.keys(old)) {
    if (name in fresh) continue;
    delete old[name];
    isNew = true;
  }
  const isList = Array.isArray(known);
  if (isList) known.length = (current as unknown[]).length;
  for (const [name, value] of Object.entries(fresh)) {
    const before = old[name];
    // in a list, another thing may have moved up
    if (isPart(before) && isPart(value) && (!isList || isSameThing(before, value)))
      isNew = replace(before, value) || isNew;
    else if (before !== value) {
      old[name] = value;
      isNew = true;
    }
  }
  return isNew;
}
