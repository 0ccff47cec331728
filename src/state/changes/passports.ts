import { create } from "@bufbuild/protobuf";
import { PermantPassportDataSchema } from "../../proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import {
  artifactPassportDays,
  fundSteps,
  passportLevels,
  passportRewards,
  signPassportDays,
  type TwoTracks,
  trackRewards,
} from "../rules/passports.ts";

// ---- The season's passport

export function buyPassport({ passport }: PlayerRecord, track: "isBuySmall" | "isBuyBig") {
  passport[track] = true;
}

export function claimPassport(record: PlayerRecord) {
  const { passport } = record;
  const rewards = passportRewards(record);
  const reached = passportLevels(record).length;
  // whoever has claimed steps that ask for more by now keeps them
  passport.freeReward = Math.max(passport.freeReward, reached);
  if (passport.isBuySmall) passport.smallReward = Math.max(passport.smallReward, reached);
  if (passport.isBuyBig) passport.bigReward = Math.max(passport.bigReward, reached);
  return rewards;
}

// ---- Two tracks of rewards, one of them paid

function claimTracks(passport: TwoTracks, reached: Parameters<typeof trackRewards>[1]) {
  const rewards = trackRewards(passport, reached);
  passport.freeReward = Math.max(passport.freeReward, reached.length);
  if (passport.isBuy) passport.payReward = Math.max(passport.payReward, reached.length);
  return rewards;
}

export function buySignPassport({ signPassport }: PlayerRecord) {
  signPassport.isBuy = true;
}

export const claimSignPassport = (record: PlayerRecord) => claimTracks(record.signPassport, signPassportDays(record));

export function buyArtifactPassport({ artifactPassport }: PlayerRecord) {
  artifactPassport.isBuy = true;
}

export const claimArtifactPassport = (record: PlayerRecord) =>
  claimTracks(record.artifactPassport, artifactPassportDays(record));

// ---- Funds

/** What is known of a fund's period. How far the player has come in it is told by push. */
export function fundOf({ permantPassports }: PlayerRecord, passportId: number) {
  permantPassports[passportId] ??= create(PermantPassportDataSchema);
  return permantPassports[passportId];
}

export function buyFund(record: PlayerRecord, { passportId }: { passportId: number }) {
  fundOf(record, passportId).isBuy = true;
}

export const claimFund = (record: PlayerRecord, { passportId }: { passportId: number }) =>
  claimTracks(fundOf(record, passportId), fundSteps(record, passportId));
