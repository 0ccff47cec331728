import { constant } from "../../config/accessors/constant.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

/** The raids whose tries are counted. */
export type Raid = "gold" | "tower" | "diamond";

export const triesLeft = ({ stageBase }: PlayerRecord, raid: Raid) =>
  Math.max(constant(`${raid}_dungeon_times`) - stageBase[`${raid}Times`], 0);
