import { BattleManager } from "../../battle/view/BattleManager.ts";
import { constant } from "../../config/accessors/constant.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { beginBattle, isUnfinished } from "../../state/changes/battles.ts";

/** Begins the battle of a main stage, if the player has the energy or has paid already. `enter` leads to its fight. */
export function startStage(stageId: number, enter: (fight: () => void) => void = fight => fight()) {
  const battle = { battleType: StageType.MainStage, stageId };
  const price = isUnfinished(CData.playerInfo, battle) ? 0 : constant("main_chapter_energy_cost");
  if (CData.playerInfo.player.energy < price) return shell.showMsgLabel("体力不足");
  ask(Stage.method.startStage, { stageId }, reply => {
    beginBattle(CData.playerInfo, battle, reply);
    CData.selectStageConfigId = stageId;
    Object.assign(BattleManager.instance, { isReconnect: false, curStageInfo: reply });
    enter(() => shell.showFight());
  });
}
