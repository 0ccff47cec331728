import { DateManager } from "../src/core/DateManager.ts";
import { readRecord } from "../src/state/PlayerRecord.ts";
import { firstPlayer, type Store } from "./Store.ts";
import { DAY, dayOf, now, startOf, today } from "./time.ts";

type Clocks = typeof DateManager.instance.clocks;

const key = ["clocks"];
const shanghai: Clocks = [{ from: 0, offset: 480 }];
/** No server runs longer without a new start. */
const AHEAD = 3 * 366 * DAY;
/** No period is longer. */
const BACK = 366 * DAY;
/** Clocks change on the hour, or half past. */
const STEP = 1800;

/** Minutes that this machine's clocks are ahead of UTC, or those of `settings.timeZone`. */
const offsetAt = (time: number) => -new Date(1000 * time).getTimezoneOffset();

/**
 * Players who were kept without a note of the clocks have had Shanghai's days, as was usual, unless their periods began
 * at midnight here.
 */
function hadShanghai(store: Store) {
  const first = store.player(firstPlayer);
  if (!first) return false;
  const { startTime } = readRecord(first.record).recharge;
  return !startTime || startOf(dayOf(startTime)) !== startTime;
}

/**
 * Makes the calendar that page and server reckon with. What is past stays as it was, so that every day and season keeps
 * its things: where the server goes on in another zone, that zone counts from its next midnight.
 */
export function keepClocks(store: Store) {
  DateManager.instance.clocks = [];
  const known = store.read<Clocks>(key) ?? (hadShanghai(store) ? shanghai : []);
  const clocks = known.filter(({ from }) => from <= now());
  let offset = clocks.at(-1)?.offset;
  let begin = Math.ceil(now() / STEP) * STEP;
  if (!clocks.length) begin -= BACK;
  else if (offset !== offsetAt(now())) begin = startOf(today() + 1);
  for (let time = begin; time < now() + AHEAD; time += STEP) {
    if (offsetAt(time) === offset) continue;
    offset = offsetAt(time);
    clocks.push({ from: time, offset });
  }
  DateManager.instance.clocks = clocks;
  store.share(key, clocks).catch(() => {}); // on a full disk the next start finds the same
}
