import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { DateManager } from "./DateManager.ts";

const clock = new DateManager();
const seconds = (text: string) => new Date(text).getTime() / 1000;
/** The device shows a Wednesday. */
beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2026-06-17T10:00:00.500") });
  clock.delta = 0;
});
afterEach(() => vi.useRealTimers());

test("a slow device clock is put right by the server's time", () => {
  clock.init(Date.now() / 1000 + 3600);
  expect(clock.nowTimestamp).toBe(seconds("2026-06-17T11:00:00"));
  expect(clock.getDayIndex(0)).toBe(17);
  expect(clock.getTodayLeftTime()).toBe(13 * 3600);
});

test.each([
  ["a moment ago", "2026-06-17T09:59:00", true, true, 0],
  ["midnight", "2026-06-17T00:00:00", true, true, 0],
  ["a second before midnight", "2026-06-16T23:59:59", false, true, 1],
  ["Monday's first moment", "2026-06-15T00:00:00", false, true, 2],
  ["Sunday night", "2026-06-14T23:00:00", false, false, 3],
  ["next Sunday", "2026-06-21T20:00:00", false, true, 4],
  ["next Monday", "2026-06-22T00:00:00", false, false, 5],
  ["a week ago", "2026-06-10T10:00:00", false, false, 7],
])("%s: same day, same week, days apart", (_, time, day, week, days) => {
  const t = seconds(time);
  expect([clock.isSameDay(t), clock.isSameWeek(t), clock.getDayDiffTimes(t)]).toEqual([day, week, days]);
});

test("spans read as players expect", () => {
  expect([59.95, 3725, 360000].map(s => clock.secondsToStr(s))).toEqual(["00:00:59", "01:02:05", "100:00:00"]);
  expect(clock.secondsToStr2(3725)).toBe("02:05");
  const end = clock.nowTimestamp + 2 * 86400 + 5 * 3600 + 7 * 60 + 9;
  expect(clock.needDayTimeStr(end)).toBe("2d 05h 07m 09s");
  expect(clock.timeBetweenShow(new Date(0), new Date(90061000 + 900000), -900.7)).toEqual([1, 1, 1, 1]);
  expect(clock.formatDate(seconds("2026-01-02T03:04:05"))).toBe("2026-01-02 03:04:05");
  expect(clock.isSameMonth(0)).toBe(false);
});
