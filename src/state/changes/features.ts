import { create } from "@bufbuild/protobuf";
import { DateManager } from "../../core/DateManager.ts";
import { SevenDayDataSchema, type UnlockData } from "../../proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { Feature } from "../rules/unlocks.ts";

/** Opens a feature. The first season of some events begins with it, on the same day. */
export function openFeature(record: PlayerRecord, unlock: UnlockData) {
  const { configId: feature, unlockTime } = unlock;
  record.unlocks[feature] = unlock;
  const startTime = DateManager.instance.getEndTime(unlockTime, 0);
  if (feature === Feature.SEVEN_DAYS) record.sevenDay = create(SevenDayDataSchema, { startTime: unlockTime });
  else if (feature === Feature.SIGN_PASSPORT) Object.assign(record.signPassport, { season: 1, startTime });
  else if (feature === Feature.SKILL_LEARNING) Object.assign(record.activeSkillLearn, { season: 1, startTime });
  else if (feature === Feature.INFINITY) record.artifactPassport.startTime = startTime;
}
