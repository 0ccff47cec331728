import { BattleMode } from "../../battle/sim/enums.ts";
import { StaticEpicChapterProxy } from "../../config/accessors/StaticEpicChapterProxy.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type BattleSetup, playerInput } from "./setup.ts";

/** The monsters of a main stage, strengthened. */
export function eliteBattle(player: SPlayerInfo, stage: number): BattleSetup {
  const { monster_group, buff1, buff2, buff3, buff4, buff_boss } = StaticEpicChapterProxy.getEpicById(stage);
  const enemy = { enemyBuffs: [buff1, buff2, buff3, buff4].filter(Boolean), bossBuffs: [buff_boss].filter(Boolean) };
  return { group: monster_group, mode: BattleMode.NORMAL, input: { ...playerInput(player), enemy } };
}
