import type { StageType } from "../../proto/gen/common_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

/** Notes the battle that is being fought, so that the player can come back to it. */
export function beginBattle(
  { stageBase }: PlayerRecord,
  { battleType, stageId }: { battleType: StageType; stageId: number },
  { seed }: { seed: number },
) {
  Object.assign(stageBase, { seed, stageId, battleType });
}

/** However it went: there is no battle any more. */
export function endBattle({ stageBase }: PlayerRecord) {
  Object.assign(stageBase, { seed: 0, stageId: 0, battleType: 0 });
}
