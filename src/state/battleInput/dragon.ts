import { BattleMode } from "../../battle/sim/enums.ts";
import { StaticDragonBuffProxy } from "../../config/accessors/StaticDragonBuffProxy.ts";
import { StaticDragonChampionProxy } from "../../config/accessors/StaticDragonChampionProxy.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type BattleSetup, offer, playerInput } from "./setup.ts";

/** The season's dragon. The tier of the player says how many of the season's buffs it has. */
export function dragonBattle(
  player: SPlayerInfo,
  { battleId, buffConfigId }: { battleId: number; buffConfigId: number },
): BattleSetup {
  const { buff_number } = StaticDragonChampionProxy.getDataById(player.dragon?.dan || 1);
  const { buff1, buff2, buff3 } = StaticDragonBuffProxy.getDataById(buffConfigId);
  const input = playerInput(player, offer(4, 2, 0));
  input.enemy.enemyBuffs = [buff1, buff2, buff3].slice(0, buff_number).filter(Boolean);
  input.player.bossCard = 0;
  return { group: battleId, mode: BattleMode.DRAGON, input };
}
