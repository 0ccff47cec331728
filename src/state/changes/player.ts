import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

export function buyEnergy({ player }: PlayerRecord) {
  player.buyEnergyTimes++;
  player.buyEnergyTime = now();
}

/** Energy for an advertisement. */
export function watchForEnergy({ player }: PlayerRecord) {
  player.adEnergyTimes++;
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
