import { BattleMode } from "../../battle/sim/enums.ts";
import { StaticDiamondDungeonProxy } from "../../config/accessors/StaticDiamondDungeonProxy.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type BattleSetup, playerInput } from "./setup.ts";

export const diamondBattle = (player: SPlayerInfo, stage: number): BattleSetup => ({
  group: StaticDiamondDungeonProxy.getDataById(stage).monster_group,
  mode: BattleMode.NORMAL,
  input: playerInput(player),
});
