import type { PushFaceRow } from "../../config/events/st_push_face.ts";
import { DAY, DateManager } from "../../core/DateManager.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { Feature } from "./unlocks.ts";

enum Trigger {
  FEATURE = 1,
  DAY = 2,
  ODD_SEASON = 3,
  EVEN_SEASON = 4,
}

/** The day from which an offer is good; nothing where what it waits for hasn't come. */
function begin({ player, unlocks, activeHeroEquip }: PlayerRecord, { type, arg }: PushFaceRow) {
  const clock = DateManager.instance;
  if (type === Trigger.FEATURE) return unlocks[arg]?.unlockTime;
  if (type === Trigger.DAY) return clock.getDayDiffTimes(player.createTime) === arg ? clock.nowTimestamp : undefined;
  const isOdd = (activeHeroEquip.season || 1) % 2 === 1;
  const isIts = isOdd === (type === Trigger.ODD_SEASON) && Feature.HERO_EVENT in unlocks;
  return isIts ? activeHeroEquip.startTime : undefined;
}

/** When an offer ends, in seconds; 0 while it isn't due. Those of a day of the account end with that day. */
export function offerEnd(record: PlayerRecord, offer: PushFaceRow) {
  const time = begin(record, offer);
  const days = offer.type === Trigger.DAY ? 0 : offer.last_hour / 24;
  if (time === undefined || DateManager.instance.getDayDiffTimes(time) > days) return 0;
  return DateManager.instance.getEndTime(time, DAY * (days + 1));
}
