import { create } from "@bufbuild/protobuf";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { StaticPermantPassportProxy } from "../../config/accessors/StaticPermantPassportProxy.ts";
import { st_passport } from "../../config/events/st_passport.ts";
import { st_sign_passport } from "../../config/events/st_sign_passport.ts";
import { DateManager } from "../../core/DateManager.ts";
import { PermantPassportDataSchema } from "../../proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

// ---- The season's passport

export function buyPassport({ passport }: PlayerRecord, track: "isBuySmall" | "isBuyBig") {
  passport[track] = true;
}

export function claimPassport({ passport }: PlayerRecord) {
  const levels = Object.values(st_passport).filter(level => level.season_id === (passport.season || 1));
  const reached = levels.filter(level => level.energy_cost <= passport.energyCost);
  const rewards = [
    ...reached.slice(passport.freeReward).map(level => level.free_reward),
    ...(passport.isBuySmall ? reached.slice(passport.smallReward).map(level => level.small_reward) : []),
    ...(passport.isBuyBig ? reached.slice(passport.bigReward).map(level => level.big_reward) : []),
  ];
  passport.freeReward = reached.length;
  if (passport.isBuySmall) passport.smallReward = reached.length;
  if (passport.isBuyBig) passport.bigReward = reached.length;
  return rewards;
}

// ---- Two tracks of rewards, one of them paid

interface TwoTracks {
  isBuy: boolean;
  freeReward: number;
  payReward: number;
}

/** What the steps reached and not yet claimed pay. */
function claimTracks(passport: TwoTracks, reached: readonly { free_reward: number; paid_reward: number }[]) {
  const free = reached.slice(passport.freeReward).map(step => step.free_reward);
  const paid = passport.isBuy ? reached.slice(passport.payReward).map(step => step.paid_reward) : [];
  passport.freeReward = reached.length;
  if (passport.isBuy) passport.payReward = reached.length;
  return [...free, ...paid];
}

/** The days of a passport up to today. */
const begun = <Day>({ startTime }: { startTime: number }, days: readonly Day[]) =>
  startTime ? days.slice(0, DateManager.instance.getDayDiffTimes(startTime) + 1) : [];

export function buySignPassport({ signPassport }: PlayerRecord) {
  signPassport.isBuy = true;
}

export function claimSignPassport({ signPassport }: PlayerRecord) {
  const days = Object.values(st_sign_passport).filter(day => day.type === (signPassport.season || 1));
  return claimTracks(signPassport, begun(signPassport, days));
}

export function buyArtifactPassport({ artifactPassport }: PlayerRecord) {
  artifactPassport.isBuy = true;
}

export const claimArtifactPassport = ({ artifactPassport }: PlayerRecord) =>
  claimTracks(artifactPassport, begun(artifactPassport, Object.values(StaticArtifactProxy.getPassportData())));

// ---- Funds

/** What is known of a fund's period. How far the player has come in it is told by push. */
export function fundOf({ permantPassports }: PlayerRecord, passportId: number) {
  permantPassports[passportId] ??= create(PermantPassportDataSchema);
  return permantPassports[passportId];
}

export function buyFund(record: PlayerRecord, { passportId }: { passportId: number }) {
  fundOf(record, passportId).isBuy = true;
}

export function claimFund(record: PlayerRecord, { passportId }: { passportId: number }) {
  const fund = fundOf(record, passportId);
  return claimTracks(fund, StaticPermantPassportProxy.getDataByGroup(passportId).slice(0, fund.progress));
}
