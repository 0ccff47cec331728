import { constant } from "../../config/accessors/constant.ts";
import { StaticPlayerLevelProxy } from "../../config/accessors/StaticPlayerLevelProxy.ts";
import { MonthCard } from "../../config/shop/MonthCard.ts";
import { DateManager } from "../../core/DateManager.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { isCardActive } from "./monthCards.ts";

/** Up to where energy grows back by itself. */
export function energyCap(record: PlayerRecord) {
  const { energy_max } = StaticPlayerLevelProxy.getPlayerLevelByLv(record.player.level);
  return energy_max + (isCardActive(record, MonthCard.BIG) ? constant("big_mooncard_energy_max_add") : 0);
}

/** Energy comes for advertisements and for diamonds. */
export type EnergyWay = "ad" | "buy";

/** How often the player has got energy that way today. */
export function energyGot({ player }: PlayerRecord, way: EnergyWay) {
  const { adEnergyTime, adEnergyTimes, buyEnergyTime, buyEnergyTimes } = player;
  const [time, times] = way === "ad" ? [adEnergyTime, adEnergyTimes] : [buyEnergyTime, buyEnergyTimes];
  return DateManager.instance.isSameDay(time) ? times : 0;
}

export const energyLeft = (record: PlayerRecord, way: EnergyWay) =>
  Math.max(0, constant(`energy_${way}_times`) - energyGot(record, way));

/** From when on the next advertisement counts. */
export const nextEnergyAd = ({ player }: PlayerRecord) => player.adEnergyTime + constant("energy_ad_cd");
