import { StaticDiamondGetProxy } from "../../config/accessors/StaticDiamondGetProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { Feature, isStageCleared } from "./unlocks.ts";

/** The tier of the diamond treasure, and what has gathered in it. */
export function treasureOf({ diamondGet }: PlayerRecord) {
  const tiers = StaticDiamondGetProxy.getData();
  const row = tiers[Math.min(diamondGet.level || 1, tiers.length) - 1];
  return { row, diamonds: diamondGet.diamond || row.diamond_min };
}

/** It can be bought out once a day. */
export const isTreasureOpen = (record: PlayerRecord) =>
  isStageCleared(record, Feature.TREASURE) && !DateManager.instance.isSameDay(record.diamondGet.buyTime);

export function isTreasureFull(record: PlayerRecord) {
  const { row, diamonds } = treasureOf(record);
  return isTreasureOpen(record) && diamonds >= row.diamond_max;
}
