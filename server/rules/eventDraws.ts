import type { ActiveExtractRow } from "../../src/config/events/st_active_extract.ts";
import { GREAT_PRIZE } from "../../src/state/rules/events.ts";
import { chanceBehind, drawFrom, happens } from "../draws.ts";
import { line, type RewardLine } from "./rewards.ts";

/** Draws in the hero and equipment event. The great prize comes as often as the list says, and within a hundred draws. */
export function drawInEvent(row: ActiveExtractRow, drawn: { times: number }): { prize: RewardLine; isGreat: boolean } {
  drawn.times++;
  const isGreat = drawn.times >= row.guarantee_times || happens(chanceBehind(GREAT_PRIZE / 100, row.guarantee_times));
  if (!isGreat) return { prize: drawFrom(row.reward_pool), isGreat };
  drawn.times = 0;
  return { prize: line(row.guarantee_item_type, row.guarantee_item_id, row.guarantee_item_num), isGreat };
}
