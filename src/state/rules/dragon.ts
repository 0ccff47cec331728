import { constant } from "../../config/accessors/constant.ts";
import { StaticDragonChampionProxy } from "../../config/accessors/StaticDragonChampionProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

/** Players of one tier who are compared with each other. */
export const GROUP_SIZE = 15;

/** The prizes of a group, as columns of `st_dragon_champion`, and the last place that gets each. */
export const dragonPrizes = [
  ["reward1", 1],
  ["reward2_3", 3],
  ["reward4_7", 7],
  ["reward8_11", 11],
  ["reward12_15", GROUP_SIZE],
] as const;

export const dragonTier = ({ dragon }: PlayerRecord) => dragon.dan || 1;

interface Season {
  startTime: number;
}
export const dragonSeasonEnd = ({ startTime }: Season) =>
  DateManager.instance.addDays(startTime, constant("dragon_last_time"));
export const isDragonGone = (season: Season) => now() >= dragonSeasonEnd(season);

interface Member {
  playerId: number;
  score: number;
}

/** Puts a group in order: the best first, and whoever has no score yet at the end. */
export const dragonOrder = (one: Member, other: Member) =>
  other.score - one.score || (one.score ? 0 : one.playerId - other.playerId);

/** A player's place in an ordered group, from 1; 0 without a score. */
export const dragonPlace = (group: readonly Member[], player: number) =>
  group.findIndex(({ playerId, score }) => playerId === player && score > 0) + 1;

/** The tier to which a place leads at the season's end. */
export function tierAfter(tier: number, place: number) {
  const { player_up, player_down } = StaticDragonChampionProxy.getDataById(tier);
  if (place <= player_up) return tier + 1;
  return place > GROUP_SIZE - player_down ? tier - 1 : tier;
}
