import { readRecord } from "../src/state/PlayerRecord.ts";
import { news } from "./news.ts";
import type { PlayerEntry } from "./Store.ts";

/**
 * What a game that was disconnected may not have heard: the pushes, and the seed of a battle that it has begun. Where a
 * reply was lost with the line, it asks for the whole record.
 */
export function catchUp({ record, known }: PlayerEntry) {
  if (!known) return { pushes: [], unconfirmedSeed: 0 };
  const [before, after] = [readRecord(known), readRecord(record)];
  const isKnown = (["seed", "battleType", "stageId"] as const).every(
    part => before.stageBase[part] === after.stageBase[part],
  );
  return { pushes: news(before, after), unconfirmedSeed: isKnown ? 0 : after.stageBase.seed };
}
