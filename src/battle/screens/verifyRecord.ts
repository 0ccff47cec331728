import { create } from "@bufbuild/protobuf";
import { ReplayDataSchema, VerfiyDataSchema } from "../../proto/gen/verify_pb.ts";
import { verifySetup } from "../../state/battleInput/index.ts";
import type { BattleManager } from "../view/BattleManager.ts";
import { cardsOf } from "./cards/cardsOf.ts";

/** All that the server needs to fight the battle again: with what it was made, and every choice of cards. */
export function verifyRecord({ battle, playerData }: BattleManager) {
  const { _monsterGroupId: group, _mode: mode, Replay, Skills, Cards } = battle!;
  const { unions, starts, levels } = Replay;
  const record = create(VerfiyDataSchema, verifySetup({ group, mode, input: playerData! }));
  record.replayData = create(ReplayDataSchema, { unions, starts, levels });
  record.skills = Object.fromEntries(Skills.map(skill => [skill, cardsOf(skill, Cards)]));
  return record;
}
