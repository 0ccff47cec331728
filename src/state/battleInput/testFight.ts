import { BattleMode } from "../../battle/sim/enums.ts";
import { StaticTowerDungeonProxy } from "../../config/accessors/StaticTowerDungeonProxy.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type BattleSetup, noOffer, offer, oneOfThree, playerInput } from "./setup.ts";

const ENDLESS = 6001;
const HARD_ENDLESS = 6002;

/** The offers at the start and at every level, as the mode that the monsters belong to has them. */
function offers(group: number) {
  const isBetween = (low: number, high: number) => low < group && group < high;
  if (isBetween(4000, 4999)) {
    const floor = StaticTowerDungeonProxy.getData().find(row => row.monster_group === group);
    return [offer(4, 2, floor?.sum_choice ?? 0), noOffer];
  }
  if (isBetween(3000, 3999)) return [offer(4, 2, 5), offer(4, 2, 2)];
  if (isBetween(1000, 1999) || isBetween(5000, 5999) || group === ENDLESS || group === HARD_ENDLESS)
    return [noOffer, oneOfThree];
  return [noOffer, noOffer];
}

/** A fight against any monsters, for developers. */
export const testBattle = (player: SPlayerInfo, group: number): BattleSetup => ({
  group,
  mode: group === ENDLESS ? BattleMode.ENDLESS : BattleMode.NORMAL,
  input: playerInput(player, ...offers(group)),
});
