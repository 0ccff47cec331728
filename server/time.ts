import { DateManager } from "../src/core/DateManager.ts";

export { DAY } from "../src/core/DateManager.ts";

/** Time as the server counts it: seconds since 1970, and days of one calendar for everybody. */
export const now = () => Math.floor(Date.now() / 1000);

const calendar = DateManager.instance;
export const dayOf = (time: number) => calendar.dayOf(time);
export const today = () => dayOf(now());
export const startOf = (day: number) => calendar.startOf(day);
export const addDays = (time: number, days: number) => calendar.addDays(time, days);
export const timeOfDay = (time: number) => calendar.timeOfDay(time);
export const weekOf = (time: number) => calendar.weekOf(time);

export const isToday = (time: number) => time > 0 && dayOf(time) === today();
