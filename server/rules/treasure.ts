import { StaticDiamondGetProxy } from "../../src/config/accessors/StaticDiamondGetProxy.ts";
import type { PlayerRecord } from "../../src/state/PlayerRecord.ts";

/** The tier of the diamond treasure, and what has gathered in it. */
export function treasureOf({ diamondGet }: PlayerRecord) {
  const row = StaticDiamondGetProxy.getDataById((diamondGet.level || 1) - 1);
  return { row, diamonds: diamondGet.diamond || row.diamond_min };
}

/** Every victory and every quick patrol puts some diamonds into the treasure. */
export function fillTreasure(record: PlayerRecord) {
  const { row, diamonds } = treasureOf(record);
  record.diamondGet.diamond = Math.min(diamonds + row.diamond_per_battle, row.diamond_max);
}
