import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { energyGot } from "../rules/energy.ts";

export function buyEnergy(record: PlayerRecord) {
  const { player } = record;
  player.buyEnergyTimes = energyGot(record, "buy") + 1;
  player.buyEnergyTime = now();
}

/** Energy for an advertisement. */
export function watchForEnergy(record: PlayerRecord) {
  const { player } = record;
  player.adEnergyTimes = energyGot(record, "ad") + 1;
  player.adEnergyTime = now();
}

export function changeName({ player }: PlayerRecord, { newName }: { newName: string }) {
  player.name = newName;
  player.renameTime = now();
}

export function changeIcon({ player }: PlayerRecord, { icon }: { icon: number }) {
  player.icon = icon;
}

/** The gift for every day on which the player comes. */
export function claimLoginGift({ playerExt }: PlayerRecord) {
  playerExt.loginReward++;
  playerExt.lastLoginRewardTime = now();
}

/** The gift for whoever has come by the side bar of another app. */
export function claimSideGift({ playerExt }: PlayerRecord) {
  playerExt.claimSideReward = true;
}
