import { constant } from "../../src/config/accessors/constant.ts";
import { startOf } from "../time.ts";

/** Seasons that are the same for everybody follow one another without end, and begin at midnight. */
const season = (day: number, length: number) => ({
  number: Math.floor(day / length),
  begin: startOf(day - (day % length)),
  end: startOf(day - (day % length) + length),
});

export const dragonSeason = (day: number) => season(day, constant("dragon_last_time"));
export const elementSeason = (day: number) => season(day, constant("element_last_day"));
