import { BattleMode } from "../../battle/sim/enums.ts";
import { StaticTowerDungeonProxy } from "../../config/accessors/StaticTowerDungeonProxy.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type BattleSetup, noOffer, offer, playerInput } from "./setup.ts";

/** All cards of the tower come before the fight. */
const noLevelOffers = offer(3, 1, 0);

/** The floor on which a run begins: it offers the cards of all floors below, too. */
export function towerBattle(player: SPlayerInfo, floor: number): BattleSetup {
  const { monster_group, sum_choice } = StaticTowerDungeonProxy.getDataByConfigId(floor);
  const input = playerInput(player, offer(4, 2, sum_choice), noLevelOffers);
  input.player.bossCard = 0;
  return { group: monster_group, mode: BattleMode.TOWER, input };
}

/** A floor that follows a victory: the hero comes as the last floor has left it, and so do the refreshes. */
export function nextTowerBattle(player: SPlayerInfo, floor: number, hp: number, cards: readonly number[]): BattleSetup {
  const { monster_group, choice } = StaticTowerDungeonProxy.getDataByConfigId(floor);
  const input = playerInput(player, offer(4, 2, choice), noLevelOffers);
  input.choose.union = noOffer;
  Object.assign(input.player, { bossCard: 0, hp, inheritCards: [...cards] });
  return { group: monster_group, mode: BattleMode.TOWER, input };
}
