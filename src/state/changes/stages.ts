import { create } from "@bufbuild/protobuf";
import { constant } from "../../config/accessors/constant.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { StageDataSchema } from "../../proto/gen/pro_player_pb.ts";
import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { fillTreasure } from "./treasure.ts";

/** Ends a battle on a main stage; without stars it was lost. */
export function finishStage(record: PlayerRecord, { stageId, star }: { stageId: number; star: number }) {
  const { stages, stagePatrol, passport } = record;
  passport.energyCost += constant("main_chapter_energy_cost");
  if (!star) return;
  stages[stageId] ??= create(StageDataSchema, { stageId });
  const stage = stages[stageId];
  stage.rewarded = [0, 1, 2].map(i => (i < stage.star ? (stage.rewarded[i] ?? 0) : 0));
  stage.star = Math.max(stage.star, star);
  // patrols begin with the first stage
  stagePatrol.claimIdleTime ||= now();
  fillTreasure(record);
}

/** An advertisement pays the last main battle once more. */
export function doubleStageReward({ stageBase }: PlayerRecord) {
  stageBase.adRewardTimes++;
}

/** Claims what a stage pays for its first, second or third star. */
export function claimStar({ stages }: PlayerRecord, { stageId, star }: { stageId: number; star: number }) {
  stages[stageId].rewarded[star - 1] = 1;
  const row = StaticMainChapterProxy.getStagesById(stageId);
  return [[row.star_reward1, row.star_reward2, row.star_reward3][star - 1]];
}

// ---- Patrols

export function claimPatrol({ stagePatrol }: PlayerRecord) {
  stagePatrol.claimIdleTime = now();
}

/** Hours of patrol at once: for an advertisement, or for energy. */
export function patrolQuickly(record: PlayerRecord, { isFree }: { isFree: boolean }) {
  const { stagePatrol, passport } = record;
  if (isFree) stagePatrol.claimPatrolFreeTimes++;
  else {
    stagePatrol.claimPatrolTimes++;
    passport.energyCost += constant("fast_patrol_energy");
  }
  fillTreasure(record);
}
