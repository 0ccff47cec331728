import { create } from "@bufbuild/protobuf";
import { constant } from "../../config/accessors/constant.ts";
import { StageDataSchema } from "../../proto/gen/pro_player_pb.ts";
import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

/** Clears all main stages up to one, without a star. */
export function clearStages({ stages, stagePatrol }: PlayerRecord, { stageId: last }: { stageId: number }) {
  for (let stageId = constant("first_chapter"); stageId <= last; stageId++)
    stages[stageId] ??= create(StageDataSchema, { stageId, rewarded: [0, 0, 0] });
  stagePatrol.claimIdleTime ||= now();
}

/** Goes to a floor of the element tower, up or down. */
export function goToFloor({ element }: PlayerRecord, { chapterId }: { chapterId: number }) {
  element.chapter = chapterId;
  element.maxChapter = Math.max(element.maxChapter, chapterId);
}
