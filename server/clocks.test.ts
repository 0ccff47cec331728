import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, expect, test } from "vitest";
import { loadTables } from "../src/config/accessors/loadTables.ts";
import { DateManager } from "../src/core/DateManager.ts";
import { dragonSeasonEnd } from "../src/state/rules/dragon.ts";
import { keepClocks } from "./clocks.ts";
import { clock } from "./fixtures.ts";
import { dragonSeason } from "./rules/calendar.ts";
import { Store } from "./Store.ts";
import { dayOf, now, startOf } from "./time.ts";

const { TZ } = process.env;
const HOUR = 3600;
const calendar = DateManager.instance;
afterEach(() => {
  clock.release();
  process.env.TZ = TZ;
  calendar.clocks = [];
});

/** The date of a moment somewhere, as the system knows it. */
function dateIn(timeZone: string) {
  const format = new Intl.DateTimeFormat("sv", { timeZone });
  return (time: number) => format.format(1000 * time);
}

/** The calendar of a new folder, or of one that another server has left. */
async function open(zone: string, time: string, formerly?: (store: Store) => Promise<unknown>) {
  const folder = mkdtempSync(join(tmpdir(), "quarnel-clocks-"));
  const store = new Store(folder);
  await formerly?.(store);
  process.env.TZ = zone;
  clock.set(time);
  keepClocks(store);
  await store.close();
  rmSync(folder, { recursive: true });
}

test.each([
  ["Asia/Shanghai", "Europe/Berlin"],
  ["Asia/Shanghai", "America/New_York"],
  ["Europe/Berlin", "Asia/Shanghai"],
  ["Australia/Sydney", "America/Santiago"],
  ["America/Santiago", "Europe/Berlin"],
])("a game on a server in %s has its days, also on a phone in %s", async (zone, phone) => {
  await open(zone, "2026-01-10T12:00:00Z");
  process.env.TZ = phone;
  const dateOf = dateIn(zone);
  for (let time = now(); time < now() + 366 * 86400; time += HOUR) {
    const start = startOf(dayOf(time));
    const isRight =
      calendar.formatDate(time).startsWith(dateOf(time)) &&
      dateOf(start) === dateOf(time) &&
      dateOf(start - 1) < dateOf(time);
    if (!isRight) expect(`${calendar.formatDate(time)} since ${calendar.formatDate(start)}`).toBe(dateOf(time));
  }
});

test.each([
  ["Europe/Berlin", "2026-05-13T20:00:00+02:00", "2026-05-14T00:00:00+02:00"],
  ["America/New_York", "2026-05-13T09:00:00-04:00", "2026-05-14T00:00:00-04:00"],
  ["Pacific/Auckland", "2026-05-13T20:00:00+12:00", "2026-05-14T00:00:00+12:00"],
])("players whose days were Shanghai's go on in %s without losing or doubling one", async (zone, time, change) => {
  const [before, after] = [dateIn("Asia/Shanghai"), dateIn(zone)];
  await open(zone, time, store =>
    store.createPlayer("anna", { passcode: "" }, { record: new Uint8Array(), ledger: new Uint8Array() }),
  );
  const switched = Date.parse(change) / 1000;
  let last = dayOf(now() - 30 * 86400);
  for (let t = now() - 30 * 86400; t < now() + 30 * 86400; t += HOUR) {
    expect([0, 1]).toContain(dayOf(t) - last);
    last = dayOf(t);
    expect(calendar.formatDate(t).slice(0, 10)).toBe((t < switched ? before : after)(t));
  }
});

test("a dragon leaves on the page when it does on the server, also while clocks change", async () => {
  loadTables();
  await open("America/New_York", "2026-05-13T09:00:00-04:00", store =>
    store.createPlayer("anna", { passcode: "" }, { record: new Uint8Array(), ledger: new Uint8Array() }),
  );
  for (let day = dayOf(now()); day < dayOf(now()) + 366; day++) {
    const { begin: startTime, end } = dragonSeason(day);
    expect(dragonSeasonEnd({ startTime })).toBe(end);
  }
});
