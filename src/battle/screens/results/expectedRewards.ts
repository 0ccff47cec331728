import { create } from "@bufbuild/protobuf";
import { StaticInfinityProxy } from "../../../config/accessors/StaticInfinityProxy.ts";
import { StaticRewardProxy } from "../../../config/accessors/StaticRewardProxy.ts";
import { type RewardInfo, RewardInfoSchema } from "../../../proto/gen/common_pb.ts";
import { stageIncome } from "../../../state/rules/stages.ts";
import type { BattleManager } from "../../view/BattleManager.ts";
import { FightType } from "../../view/FightType.ts";

/** What the player would get if the battle ended now, as far as it can be told. */
export function expectedRewards({ fightType, waveTimes, gameLevel, curStageCfg }: BattleManager): RewardInfo[] {
  if (fightType === FightType.GOLD || fightType === FightType.ELITE) return [];
  if (fightType === FightType.ENDLESS) return waveRewards(waveTimes - 1);
  return stageIncome(curStageCfg, gameLevel).map(line => create(RewardInfoSchema, line));
}

function waveRewards(wave: number) {
  const row = wave < 1 ? undefined : StaticInfinityProxy.getRewardIdById(wave - 1);
  const places = row ? (StaticRewardProxy.getRIdsByConfId(row.reward) ?? []) : [];
  return places.map(place => {
    const { type, prop_id, arg1 } = StaticRewardProxy.getRewardByIndex(place);
    return create(RewardInfoSchema, { rewardType: type, rewardId: prop_id, rewardNum: arg1 });
  });
}
