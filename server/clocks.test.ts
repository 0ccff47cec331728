import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, expect, test } from "vitest";
import { constant } from "../src/config/accessors/constant.ts";
import { loadTables } from "../src/config/accessors/loadTables.ts";
import { MonthCard } from "../src/config/shop/MonthCard.ts";
import { st_mooncard } from "../src/config/shop/st_mooncard.ts";
import { DateManager } from "../src/core/DateManager.ts";
import { newPlayer } from "../src/state/fixtures.ts";
import { dragonSeasonEnd } from "../src/state/rules/dragon.ts";
import { keepClocks } from "./clocks.ts";
import { clock, TestServer } from "./fixtures.ts";
import { newLedger } from "./Ledger.ts";
import { Player } from "./Player.ts";
import { dragonSeason } from "./rules/calendar.ts";
import { Mail } from "./rules/mails.ts";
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
    expect([startOf(last) <= t, dayOf(startOf(last) - 1)]).toEqual([true, last - 1]);
    expect(calendar.formatDate(t).slice(0, 10)).toBe((t < switched ? before : after)(t));
  }
});

test("players who have had the days of this zone all along keep them", async () => {
  const [zone, dateOf] = ["America/New_York", dateIn("America/New_York")];
  const startTime = Date.parse("2026-10-30T00:00:00-04:00") / 1000;
  await open(zone, "2026-11-02T20:00:00-05:00", store =>
    store.createPlayer(
      "anna",
      { passcode: "" },
      new Player(0, newPlayer({ recharge: { startTime } }), newLedger()).write(),
    ),
  );
  for (let t = now() - 30 * 86400; t < now() + 30 * 86400; t += HOUR)
    expect(calendar.formatDate(t).slice(0, 10)).toBe(dateOf(t));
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

test("a month card pays for all its days, and meals come on the hour, also when clocks change", async () => {
  process.env.TZ = "Europe/Berlin";
  clock.set("2026-10-10T00:30:00+02:00");
  const server = await TestServer.open();
  const anna = await server.enter(
    newPlayer({ player: { level: 1, ticket: 1000 }, unlocks: { 4: { configId: 4, unlockTime: 1 } } }),
  );
  await anna.asks("BuyMonthCardCmd", { monthCardId: MonthCard.SMALL });
  const mailsOf = async (kind: number) => (await anna.record()).mails.filter(({ configId }) => configId === kind);
  const meals = [];
  for (const time of ["07:59", "08:00"]) {
    clock.set(`2026-10-25T${time}:00+01:00`);
    meals.push((await mailsOf(Mail.BREAKFAST)).map(({ createTime }) => createTime));
  }
  expect(meals).toEqual([[], [now()]]);
  clock.skip(30 * 86400);
  expect(await mailsOf(st_mooncard[MonthCard.SMALL].mail_id)).toHaveLength(constant("mooncard_time"));
  await server.close();
});
