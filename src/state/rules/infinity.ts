import { constant } from "../../config/accessors/constant.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { Prop } from "../../config/general/Prop.ts";
import { st_infinity_battle_reward } from "../../config/seasonal/st_infinity_battle_reward.ts";
import { DAY, DateManager } from "../../core/DateManager.ts";
import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { propCount } from "./items.ts";
import { isClaimable } from "./missions.ts";
import { artifactPassportDays, trackRewards } from "./passports.ts";
import { isForSale, isFreeLeft } from "./shop.ts";
import { Feature } from "./unlocks.ts";

/** What a wave pays; beyond the last row, what that pays. */
export const waveReward = (wave: number) =>
  st_infinity_battle_reward[Math.min(Math.max(wave, 1), st_infinity_battle_reward.length) - 1].reward;

/** How many tries of a day there are: a free one, one for an advertisement, and those that cost diamonds. */
export const infinityTries = () =>
  constant("st_infinite_free_times") + constant("st_infinite_ad_times") + constant("st_infinite_buy_times");

/** The pool of artifacts of these days, from 0, and when the next one takes its place. The first one waits for the mode. */
export function artifactPool({ unlocks }: PlayerRecord) {
  const unlockTime = unlocks[Feature.INFINITY]?.unlockTime ?? now();
  const days = constant("st_artifact_extract_last");
  const period = Math.floor(DateManager.instance.getDayDiffTimes(unlockTime) / days);
  return {
    pool: period % StaticArtifactProxy.getExtarctPoolLen(),
    ends: DateManager.instance.getEndTime(unlockTime, (period + 1) * days * DAY),
  };
}

/** Whether something waits behind each page of the infinity mode: battle, passport, artifacts, missions and shop. */
export const infinityDots = (record: PlayerRecord) => [
  record.infinity.times === 0,
  trackRewards(record.artifactPassport, artifactPassportDays(record)).length > 0,
  propCount(record, Prop.ORB) >= StaticArtifactProxy.getExtarctDataById(1).need_item_num,
  StaticMissionProxy.getEndLessMissions().some(({ config_id }) => isClaimable(record, config_id)),
  StaticShopProxy.getShopTypeById(ShopList.ORBS).some(goods => isFreeLeft(record, goods) && isForSale(record, goods)),
];
