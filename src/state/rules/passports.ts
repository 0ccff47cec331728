import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { StaticPermantPassportProxy } from "../../config/accessors/StaticPermantPassportProxy.ts";
import { StaticPermantPassportTypeProxy } from "../../config/accessors/StaticPermantPassportTypeProxy.ts";
import { st_passport } from "../../config/events/st_passport.ts";
import { st_sign_passport } from "../../config/events/st_sign_passport.ts";
import { DateManager } from "../../core/DateManager.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { Feature } from "./unlocks.ts";

/** The levels that were reached of the season's passport. */
export const passportLevels = ({ passport }: PlayerRecord) =>
  Object.values(st_passport).filter(
    level => level.season_id === (passport.season || 1) && level.energy_cost <= passport.energyCost,
  );

/** The rewards that wait in the season's passport. */
export function passportRewards(record: PlayerRecord) {
  const { freeReward, isBuySmall, smallReward, isBuyBig, bigReward } = record.passport;
  const reached = passportLevels(record);
  return [
    ...reached.slice(freeReward).map(level => level.free_reward),
    ...(isBuySmall ? reached.slice(smallReward).map(level => level.small_reward) : []),
    ...(isBuyBig ? reached.slice(bigReward).map(level => level.big_reward) : []),
  ];
}

// ---- Passports with two tracks of rewards, one of them paid

export interface TwoTracks {
  isBuy: boolean;
  freeReward: number;
  payReward: number;
}

interface Step {
  free_reward: number;
  paid_reward: number;
}

/** The rewards that wait on both tracks, of the steps that were reached. */
export const trackRewards = ({ isBuy, freeReward, payReward }: TwoTracks, reached: readonly Step[]) => [
  ...reached.slice(freeReward).map(step => step.free_reward),
  ...(isBuy ? reached.slice(payReward).map(step => step.paid_reward) : []),
];

/** The days of a passport up to today. Its last day is the last one with a reward, however long ago it was. */
const begun = <Day>({ startTime }: { startTime: number }, days: readonly Day[]) =>
  startTime ? days.slice(0, DateManager.instance.getDayDiffTimes(startTime) + 1) : [];

export const signPassportDays = ({ signPassport }: PlayerRecord) =>
  begun(
    signPassport,
    Object.values(st_sign_passport).filter(day => day.type === (signPassport.season || 1)),
  );

export const artifactPassportDays = ({ artifactPassport }: PlayerRecord) =>
  begun(artifactPassport, Object.values(StaticArtifactProxy.getPassportData()));

// ---- Funds: of stages, levels, the abyss, dragons and elements

/** What opens each fund. */
export const fundFeatures = [
  Feature.CHAPTER_FUND,
  Feature.LEVEL_FUND,
  Feature.TOWER_FUND,
  Feature.DRAGON_FUND,
  Feature.ELEMENT_TOWER,
];

/** Which of a fund's periods runs, from 0: the first whose paid steps aren't all claimed, in the end the last one. */
export function fundPeriod({ permantPassports }: PlayerRecord, fund: number) {
  const periods = StaticPermantPassportTypeProxy.getDataByType(fund);
  const running = periods.findIndex(({ passport_id }) => {
    const { isBuy = false, payReward = 0 } = permantPassports[passport_id] ?? {};
    return !isBuy || payReward < StaticPermantPassportProxy.getDataByGroup(passport_id).length;
  });
  return running < 0 ? periods.length - 1 : running;
}

/** The steps of a fund's period that were reached. */
export const fundSteps = ({ permantPassports }: PlayerRecord, passportId: number) =>
  StaticPermantPassportProxy.getDataByGroup(passportId).slice(0, permantPassports[passportId]?.progress ?? 0);

/** In which funds something can be claimed. */
export const fundDots = (record: PlayerRecord) =>
  fundFeatures.map((feature, fund) => {
    const { passport_id } = StaticPermantPassportTypeProxy.getDataByType(fund)[fundPeriod(record, fund)];
    const period = record.permantPassports[passport_id];
    return feature in record.unlocks && !!period && trackRewards(period, fundSteps(record, passport_id)).length > 0;
  });
