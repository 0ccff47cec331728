import { BattleManager } from "../../battle/view/BattleManager.ts";
import { constant } from "../../config/accessors/constant.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { beginBattle } from "../../state/changes/battles.ts";

/** Begins the battle of a main stage, if the player has the energy. `enter` leads to its fight. */
export function startStage(stageId: number, enter: (fight: () => void) => void = fight => fight()) {
  if ((CData.playerInfo.player?.energy ?? 0) < constant("main_chapter_energy_cost"))
    return shell.showMsgLabel("体力不足");
  ask(Stage.method.startStage, { stageId }, reply => {
    beginBattle(CData.playerInfo, { battleType: StageType.MainStage, stageId }, reply);
    CData.selectStageConfigId = stageId;
    Object.assign(BattleManager.instance, { isReconnect: false, curStageInfo: reply });
    enter(() => shell.showFight());
  });
}
