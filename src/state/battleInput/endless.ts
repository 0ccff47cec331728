import { BattleMode } from "../../battle/sim/enums.ts";
import { constant } from "../../config/accessors/constant.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type BattleSetup, playerInput } from "./setup.ts";

/** Waves without end. Against the monsters of the hard ones the hero gets a passive skill lent. */
export function endlessBattle(player: SPlayerInfo, isHard: boolean): BattleSetup {
  const input = playerInput(player);
  if (isHard) input.player.passiveSkills.push(constant("st_infinite_battle_hard_player_passive"));
  const group = constant(isHard ? "st_infinite_battle_hard_monster_group" : "st_infinite_battle");
  return { group, mode: BattleMode.ENDLESS, input };
}
