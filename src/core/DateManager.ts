import type { ClockChange } from "../proto/gen/pro_login_pb.ts";
import { Text_ch } from "./Text_ch.ts";

const two = (n: number) => String(n).padStart(2, "0");
/** Seconds. */
export const DAY = 86400;

/**
 * The game's only notion of now, and of days, weeks and months: page and server reckon with the same calendar here.
 * Weeks begin on Monday.
 */
export class DateManager {
  static readonly instance = new DateManager();

  readonly ONE_DAY = 1000 * DAY;
  /** Server time minus device time, in seconds with a fraction. */
  delta = 0;
  /** How far the server's clocks are ahead of UTC, and since when: the login tells it. Without it the device's own calendar counts. */
  clocks: readonly Pick<ClockChange, "from" | "offset">[] = [];

  /** Takes over the server's time, in seconds. */
  init(serverTime: number) {
    this.delta = serverTime - Date.now() / 1000;
  }

  /** Now in whole seconds. */
  get nowTimestamp() {
    return Math.floor(Date.now() / 1000 + this.delta);
  }
  /** Now in milliseconds, with a fraction. */
  get nowMilliscd() {
    return Date.now() + 1000 * this.delta;
  }
  get nowDate() {
    return new Date(this.nowMilliscd);
  }

  // ---- The calendar

  /** Seconds by which the calendar is ahead of UTC. */
  private offset(t: number) {
    const { clocks } = this;
    const change = clocks.findLast(({ from }) => from <= t) ?? clocks[0];
    return 60 * (change ? change.offset : -new Date(1000 * t).getTimezoneOffset());
  }

  /** Which day a time belongs to. Days count on without end, so that two of them can be subtracted. */
  dayOf(t: number) {
    return Math.floor((t + this.offset(t)) / DAY);
  }

  /** The first moment of a day. Clocks that change may leave its midnight out, or have it twice. */
  startOf(day: number) {
    let [before, start] = [(day - 1) * DAY, (day + 1) * DAY];
    while (start - before > 1) {
      const t = Math.floor((before + start) / 2);
      if (this.dayOf(t) < day) before = t;
      else start = t;
    }
    return start;
  }

  /** Seconds since midnight, as the clocks show them. */
  timeOfDay(t: number) {
    return (t + this.offset(t)) % DAY;
  }

  weekOf(t: number) {
    return Math.floor((this.dayOf(t) + 3) / 7);
  }

  /** Its UTC parts are those of the calendar. */
  private at(t: number) {
    return new Date(1000 * (t + this.offset(t)));
  }

  private get today() {
    return this.dayOf(this.nowTimestamp);
  }

  /** The day of the month. */
  getDayIndex(ms?: number) {
    return this.at((ms || this.nowMilliscd) / 1000).getUTCDate();
  }

  isSameDay(t: number) {
    return this.dayOf(t) === this.today;
  }

  isSameWeek(t: number, otherMs = this.nowMilliscd) {
    return this.weekOf(t) === this.weekOf(otherMs / 1000);
  }

  isSameMonth(t: number) {
    const [then, now] = [this.at(t), this.at(this.nowTimestamp)];
    return then.getUTCFullYear() === now.getUTCFullYear() && then.getUTCMonth() === now.getUTCMonth();
  }

  /** Calendar days between a time and now, whichever comes first. */
  getDayDiffTimes(t: number) {
    return Math.abs(this.today - this.dayOf(t));
  }

  getTodayStartTime() {
    return this.startOf(this.today);
  }

  getNextMonday() {
    return this.startOf(7 * this.weekOf(this.nowTimestamp) + 4);
  }

  /** The midnight that began the day of t, plus some seconds: whole days end at midnight, too. */
  getEndTime(t: number, add: number) {
    return this.startOf(this.dayOf(t) + Math.floor(add / DAY)) + (add % DAY);
  }

  /** So many days after a time: midnights lead to midnights, whatever the clocks do meanwhile. */
  addDays(t: number, days: number) {
    const day = this.dayOf(t);
    return t + this.startOf(day + days) - this.startOf(day);
  }

  getTodayLeftTime() {
    return this.startOf(this.today + 1) - this.nowTimestamp;
  }

  // ---- Texts

  /** "3天5小时" */
  daysAndHours(s: number) {
    return `${Math.floor(s / DAY)}${Text_ch.Day_Text}${Math.floor(s / 3600) % 24}${Text_ch.Hour_Text}`;
  }

  /** HH:MM:SS; 100 hours are 100:00:00. */
  secondsToStr(s: number) {
    return `${two(Math.floor(s / 3600))}:${this.secondsToStr2(s)}`;
  }

  /** MM:SS, whole hours dropped. */
  secondsToStr2(s: number) {
    return `${two(Math.floor((s % 3600) / 60))}:${two(Math.floor(s % 60))}`;
  }

  /** What is left until a time: 2d 05h 07m 09s. */
  needDayTimeStr(endT: number) {
    const r = endT - this.nowTimestamp;
    const hours = two(Math.floor(r / 3600) % 24);
    return `${Math.floor(r / DAY)}d ${hours}h ${two(Math.floor(r / 60) % 60)}m ${two(Math.floor(r % 60))}s`;
  }

  /** The span between two dates, lengthened by some seconds, as days, hours, minutes and seconds. */
  timeBetweenShow(
    start: Date,
    end: Date,
    extra: number,
  ): [days: number, hours: number, minutes: number, seconds: number] {
    const span = end.getTime() - start.getTime() + 1000 * Math.trunc(extra);
    return [
      Math.floor(span / this.ONE_DAY),
      Math.floor(span / 3600000) % 24,
      Math.floor(span / 60000) % 60,
      Math.floor(span / 1000) % 60,
    ];
  }

  /** YYYY-MM-DD HH:MM:SS */
  formatDate(t: number) {
    return this.at(t).toISOString().slice(0, 19).replace("T", " ");
  }
}
