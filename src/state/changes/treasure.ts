import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { treasureOf } from "../rules/treasure.ts";

/** Every victory on a main stage and every quick patrol puts some diamonds into the treasure. */
export function fillTreasure(record: PlayerRecord) {
  const { row, diamonds } = treasureOf(record);
  record.diamondGet.diamond = Math.min(diamonds + row.diamond_per_battle, row.diamond_max);
}

/** Buys the treasure out. The next one has the level that the reply tells. */
export function buyTreasure({ diamondGet }: PlayerRecord, { level }: { level: number }) {
  Object.assign(diamondGet, { level, diamond: 0, buyTime: now() });
}
