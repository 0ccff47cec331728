import { create } from "@bufbuild/protobuf";
import { EquipExtractDataSchema } from "../../proto/gen/pro_player_pb.ts";
import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { kindOf } from "../rules/equipment.ts";

export function levelEquipment(
  { equips }: PlayerRecord,
  { equipLevels }: { equipLevels: readonly { equipId: number; level: number }[] },
) {
  for (const { equipId, level } of equipLevels) equips[equipId].level = level;
}

/** Takes all levels back. */
export function resetEquipment({ equips }: PlayerRecord, { equipId }: { equipId: readonly number[] }) {
  for (const id of equipId) equips[id].level = 1;
}

/** Raises a piece by a grade, for others that go. */
export function mergeEquipment(
  { equips }: PlayerRecord,
  { equipId, useEquips }: { equipId: number; useEquips: readonly number[] },
) {
  for (const id of useEquips) delete equips[id];
  equips[equipId].grade++;
}

/** Puts pieces on, in place of those that were worn at the same parts. */
export function wearEquipment({ equips }: PlayerRecord, { equipIds }: { equipIds: readonly number[] }) {
  const parts = equipIds.map(id => kindOf(equips[id]).part);
  for (const piece of Object.values(equips)) if (parts.includes(kindOf(piece).part)) piece.isTake = false;
  for (const id of equipIds) equips[id].isTake = true;
}

export function takeOffEquipment({ equips }: PlayerRecord, { equipId }: { equipId: number }) {
  equips[equipId].isTake = false;
}

/** Turns a piece into another one of its grade and level. */
export function exchangeEquipment(
  { equips }: PlayerRecord,
  { equipId, configId }: { equipId: number; configId: number },
) {
  equips[equipId].configId = configId;
}

/** What is known of the draws from a pool. */
export function equipmentPool({ equipExtracts }: PlayerRecord, configId: number) {
  equipExtracts[configId] ??= create(EquipExtractDataSchema, { configId });
  return equipExtracts[configId];
}

export function drawEquipment(
  record: PlayerRecord,
  { configId, isTen, isAd }: { configId: number; isTen?: boolean; isAd?: boolean },
  { base1, base2 }: { base1: number; base2: number },
) {
  const pool = equipmentPool(record, configId);
  pool.extractTimes += isTen ? 10 : 1;
  if (isAd) pool.adExtractTime = now();
  Object.assign(pool, { poolBase1: base1, poolBase2: base2 });
}

export function setWishEquipment(
  record: PlayerRecord,
  { configId, wishEquip }: { configId: number; wishEquip: number },
) {
  equipmentPool(record, configId).wishEquip = wishEquip;
}
