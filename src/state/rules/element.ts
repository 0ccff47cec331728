import { constant } from "../../config/accessors/constant.ts";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { DAY, DateManager } from "../../core/DateManager.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { type Attributes, add } from "./bonus.ts";

const ATTRIBUTE = 1;

/** When the element tower's season begins and ends, in seconds. Without one both are long gone. */
export function elementSeason({ element }: SPlayerInfo) {
  const end = element?.endTime ?? 0;
  return { begin: end - constant("element_last_day") * DAY, end };
}

/** The tower is closed for the first ten hours of a season and for its last quarter of an hour. */
const OPENING = 10 * 3600;
const CLOSING = 900;

/** Between these moments, in seconds, the tower can be climbed. */
export function towerHours(record: PlayerRecord) {
  const { begin, end } = elementSeason(record);
  return { opens: begin + OPENING, closes: end - CLOSING };
}

/** How many floors a fight may go up. */
export const leaps = [1, 5, 10, 50];

/** The floors that the next fight may be on. Leaps lead only as far up as the player has ever been. */
export const floorsAhead = ({ element: { chapter, maxChapter } }: PlayerRecord) =>
  leaps
    .filter(leap => leap === 1 || chapter + leap <= maxChapter)
    .map(leap => Math.min(chapter + leap, StaticElementProxy.chapterLen));

/** What badges give: more points by per cent, levels to begin a season with, and larger refills. */
export enum Badge {
  POINTS = 1,
  START_LEVEL = 2,
  FREE_ENERGY = 3,
  BOUGHT_ENERGY = 4,
}

export const badgeBonus = ({ element }: PlayerRecord, badge: Badge) =>
  StaticElementProxy.getBadge(element.badge)[badge] ?? 0;

/** The resonance points of some victories on a floor. */
export const resonancePoints = (record: PlayerRecord, floor: number, times = 1) =>
  Math.round(
    (StaticElementProxy.getChapter(floor).element_point * times * (100 + badgeBonus(record, Badge.POINTS))) / 100,
  );

/** How often the element energy was refilled today: for nothing, or with diamonds. */
export function elementRefills({ element }: PlayerRecord, isFree: boolean) {
  const { adElementEnergyTime, adElementEnergyTimes, buyElementEnergyTime, buyElementEnergyTimes } = element;
  const [time, times] = isFree
    ? [adElementEnergyTime, adElementEnergyTimes]
    : [buyElementEnergyTime, buyElementEnergyTimes];
  return DateManager.instance.isSameDay(time) ? times : 0;
}

/** The element energy of a refill: of a free one, or of one that was bought. */
export const elementRefill = (record: PlayerRecord, isFree: boolean) =>
  isFree
    ? constant("element_free_give") + badgeBonus(record, Badge.FREE_ENERGY)
    : constant("element_buy_give") + badgeBonus(record, Badge.BOUGHT_ENERGY);

/**
 * What the levels of the element resonance give, and how many levels gave it: amounts by attribute, and by the number
 * of its family, always above 1000, the best passive skill.
 */
export function getElmEff({ element }: SPlayerInfo): [values: Attributes, counts: Attributes] {
  const values: Attributes = {};
  const counts: Attributes = {};
  for (let level = 1; level <= (element?.elementEffect || 1); level++) {
    const row = StaticElementProxy.getEff(level);
    if (!row) {
      console.error("等级不在配置表中", level - 1);
      break;
    }
    const { effect, arg1, arg2 } = row;
    const key = effect === ATTRIBUTE ? arg1 : arg2;
    if (effect === ATTRIBUTE) add(values, key, arg2);
    else values[key] = Math.max(values[key] ?? 0, arg1);
    add(counts, key, 1);
  }
  return [values, counts];
}
