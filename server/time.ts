/**
 * Time as the server counts it: seconds since 1970, and days of one calendar for everybody. The calendar is that of the
 * process's time zone, which `settings.timeZone` sets.
 */
export const now = () => Math.floor(Date.now() / 1000);

export const DAY = 86400;
export const WEEK = 7 * DAY;

const offset = (time: number) => -60 * new Date(1000 * time).getTimezoneOffset();

/** Which day a time belongs to. Days count on without end, so that two of them can be subtracted. */
export const dayOf = (time: number) => Math.floor((time + offset(time)) / DAY);
export const today = () => dayOf(now());

/** The midnight that begins a day. */
export const startOf = (day: number) => day * DAY - offset(day * DAY);

/** Weeks begin on Monday. */
export const weekOf = (time: number) => Math.floor((dayOf(time) + 3) / 7);

export const isToday = (time: number) => time > 0 && dayOf(time) === today();
