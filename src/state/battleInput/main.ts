import { BattleMode } from "../../battle/sim/enums.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type BattleSetup, playerInput } from "./setup.ts";

export const mainBattle = (player: SPlayerInfo, stage: number): BattleSetup => ({
  group: StaticMainChapterProxy.getStagesById(stage).monster_group,
  mode: BattleMode.NORMAL,
  input: playerInput(player),
});
