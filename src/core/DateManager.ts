const two = (n: number) => String(n).padStart(2, "0");
const midnight = (ms: number) => new Date(ms).setHours(0, 0, 0, 0);

/** The game's only notion of now: the server's time, in the calendar of the device. Weeks begin on Monday. */
export class DateManager {
  static readonly instance = new DateManager();

  readonly ONE_DAY = 86400000;
  /** Server time minus device time, in seconds with a fraction. */
  delta = 0;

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

  /** The day of the month. */
  getDayIndex(ms?: number) {
    return new Date(ms || this.nowMilliscd).getDate();
  }

  isSameDay(t: number) {
    return new Date(1000 * t).toDateString() === this.nowDate.toDateString();
  }

  isSameWeek(t: number, otherMs = this.nowMilliscd) {
    const [earlier, later] = [1000 * t, otherMs].sort((a, b) => a - b);
    const apart = later - earlier;
    if (apart >= 7 * this.ONE_DAY) return false;
    const weekday = (ms: number) => new Date(ms).getDay() || 7;
    const days = weekday(later) - weekday(earlier);
    return days > 0 || (days === 0 && apart <= this.ONE_DAY);
  }

  isSameMonth(t: number) {
    const [then, now] = [new Date(1000 * t), this.nowDate];
    return then.getFullYear() === now.getFullYear() && then.getMonth() === now.getMonth();
  }

  /** Calendar days between a time and now, whichever comes first. */
  getDayDiffTimes(t: number) {
    // a day on which the clocks change is an hour longer or shorter
    return Math.abs(Math.round((midnight(1000 * this.nowTimestamp) - midnight(1000 * t)) / this.ONE_DAY));
  }

  getTodayStartTime() {
    return Math.floor(midnight(1000 * this.nowTimestamp) / 1000);
  }

  /** The midnight that began the day of t, plus some seconds. */
  getEndTime(t: number, add: number) {
    return Math.floor(midnight(1000 * t) / 1000) + add;
  }

  getTodayLeftTime() {
    return 86400 - (this.nowTimestamp - this.getTodayStartTime());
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
    return `${Math.floor(r / 86400)}d ${hours}h ${two(Math.floor(r / 60) % 60)}m ${two(Math.floor(r % 60))}s`;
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
    const d = new Date(1000 * t);
    const time = [d.getHours(), d.getMinutes(), d.getSeconds()].map(two).join(":");
    return `${d.getFullYear()}-${two(d.getMonth() + 1)}-${two(d.getDate())} ${time}`;
  }
}
