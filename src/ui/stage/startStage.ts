import { BattleManager } from "../../battle/view/BattleManager.ts";
import { constant } from "../../config/accessors/constant.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { beginBattle, isUnfinished } from "../../state/changes/battles.ts";

const battleOf = (stageId: number) => ({ battleType: StageType.MainStage, stageId });

/** Energy for the battle of a main stage. The way back to one that was paid for and left costs nothing. */
export const stagePrice = (stageId: number) =>
  isUnfinished(CData.playerInfo, battleOf(stageId)) ? 0 : constant("main_chapter_energy_cost");

/** Begins the battle of a main stage, if the player has the energy. `enter` leads to its fight. */
export function startStage(stageId: number, enter: (fight: () => void) => void = fight => fight()) {
  if (CData.playerInfo.player.energy < stagePrice(stageId)) return shell.showMsgLabel("体力不足");
  ask(Stage.method.startStage, { stageId }, reply => {
    beginBattle(CData.playerInfo, battleOf(stageId), reply);
    CData.selectStageConfigId = stageId;
    Object.assign(BattleManager.instance, { isReconnect: false, curStageInfo: reply });
    enter(() => shell.showFight());
  });
}
