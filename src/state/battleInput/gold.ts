import { BattleMode } from "../../battle/sim/enums.ts";
import { StaticGoldDungeon } from "../../config/accessors/StaticGoldDungeon.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type BattleSetup, offer, playerInput } from "./setup.ts";

/** The gold mine is generous with cards. */
export const goldBattle = (player: SPlayerInfo, stage: number): BattleSetup => ({
  group: StaticGoldDungeon.getDataById(stage).monster_group,
  mode: BattleMode.NORMAL,
  input: playerInput(player, offer(4, 2, 5), offer(4, 2, 2)),
});
