import { StaticDiamondGetProxy } from "../../config/accessors/StaticDiamondGetProxy.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

/** The tier of the diamond treasure, and what has gathered in it. */
export function treasureOf({ diamondGet }: PlayerRecord) {
  const row = StaticDiamondGetProxy.getDataById((diamondGet.level || 1) - 1);
  return { row, diamonds: diamondGet.diamond || row.diamond_min };
}
