import { DateManager } from "../../core/DateManager.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { finishDragon, finishTowerFloor } from "./raids.ts";

interface Begun {
  battleType: StageType;
  stageId: number;
}

/** Whether this very battle was begun and never came to its end. It begins again for nothing. */
export const isUnfinished = ({ stageBase }: PlayerRecord, { battleType, stageId }: Begun) =>
  stageBase.seed > 0 && stageBase.battleType === battleType && stageBase.stageId === stageId;

/**
 * Notes the battle that begins, so that the player can come back to it. Another one that was open is lost. `stageId` is
 * the stage or floor; for the dragon its battle of the season, for the infinity mode 1, or 2 when it is hard.
 */
export function beginBattle(record: PlayerRecord, battle: Begun, { seed }: { seed: number }) {
  const { stageBase } = record;
  if (stageBase.seed && !isUnfinished(record, battle)) loseBattle(record);
  Object.assign(stageBase, { seed, ...battle, startTime: now() });
}

/** However it went: there is no battle any more. */
export function endBattle({ stageBase }: PlayerRecord) {
  Object.assign(stageBase, { seed: 0, stageId: 0, battleType: 0, startTime: 0 });
}

/** Battles that use up a try of the day when they are lost. */
const limited = [StageType.GoldStage, StageType.DragonStage, StageType.TowerStage];

/**
 * Ends a battle that nobody finishes any more. It uses up what a lost one uses up, unless it began on an earlier day.
 * Returns whether it did.
 */
export function loseBattle(record: PlayerRecord) {
  const { battleType, stageId, startTime } = record.stageBase;
  const isLimited = limited.includes(battleType) && DateManager.instance.isSameDay(startTime);
  if (isLimited) {
    if (battleType === StageType.GoldStage) record.stageBase.goldTimes++;
    if (battleType === StageType.DragonStage) finishDragon(record);
    if (battleType === StageType.TowerStage) finishTowerFloor(record, { stageId, isWin: false });
  }
  endBattle(record);
  return isLimited;
}
