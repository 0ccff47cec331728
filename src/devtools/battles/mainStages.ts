import { BattleManager } from "../../battle/view/BattleManager.ts";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { StaticMonsterGroupProxy } from "../../config/accessors/StaticMonsterGroupProxy.ts";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import type { Ready } from "./Mode.ts";

/** What a main battle costs. */
export const energyCost = () => Number(StaticConstDataProxy.getValueByKey("main_chapter_energy_cost"));

/** Every cleared stage and the one that comes next. */
export function openStages() {
  const rows = StaticMainChapterProxy.getAllStages();
  const next = rows.findIndex(row => !(row.config_id in CData.playerInfo.stages));
  return next < 0 ? rows : rows.slice(0, next + 1);
}

/** Who waits at the end of a stage: its last boss, or whoever comes first. */
export function rulerOf(group: number) {
  const waves = StaticMonsterGroupProxy.getMonsterGroupByConfigId(group);
  return StaticMonsterProxy.getMonsterById(waves?.findLast(wave => wave.boss)?.boss ?? waves?.[0]?.monster1 ?? 0);
}

export function startStage(stageId: number, ready: Ready) {
  if ((CData.playerInfo.player?.energy ?? 0) < energyCost()) return GameMainManager.instance.showMsgLabel("体力不足");
  const battles = BattleManager.instance;
  CData.selectStageConfigId = stageId;
  battles.isReconnect = false;
  ask(Stage.method.startStage, { stageId }, reply => {
    battles.curStageInfo = reply;
    ready(() => GameMainManager.instance.showFight());
  });
}
