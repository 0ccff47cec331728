import type { Player } from "../Player.ts";
import { growEnergy } from "./energy.ts";
import { measureFunds } from "./funds.ts";
import { checkMissions } from "./missions.ts";
import { openFeatures } from "./unlocks.ts";

/** After every command: what follows from how far the player has come now. */
export function settle(player: Player) {
  do checkMissions(player);
  while (openFeatures(player)); // a new feature may bring missions that are done already
  measureFunds(player);
  growEnergy(player);
}
