import { DateManager } from "../core/DateManager.ts";

/** The server's time, in seconds: what a record has of times. */
export const now = () => DateManager.instance.nowTimestamp;
