import { create } from "@bufbuild/protobuf";
import { StaticConstDataProxy } from "../../../config/accessors/StaticConstDataProxy.ts";
import { StaticInfinityProxy } from "../../../config/accessors/StaticInfinityProxy.ts";
import { StaticRewardProxy } from "../../../config/accessors/StaticRewardProxy.ts";
import { RewardType } from "../../../config/economy/RewardType.ts";
import { Prop } from "../../../config/general/Prop.ts";
import { type RewardInfo, RewardInfoSchema } from "../../../proto/gen/common_pb.ts";
import type { BattleManager } from "../../view/BattleManager.ts";
import { FightType } from "../../view/FightType.ts";

const line = (rewardType: number, rewardId: number, rewardNum: number) =>
  create(RewardInfoSchema, { rewardType, rewardId, rewardNum });

/** The part of a main stage's reward that a level has earned. */
const share = (level: number) => (level >= 15 ? 1 : level >= 10 ? 0.8 : level >= 5 ? 0.6 : 0);

/** What the player would get if the battle ended now, as far as it can be told. */
export function expectedRewards({ fightType, waveTimes, gameLevel, curStageCfg }: BattleManager): RewardInfo[] {
  if (fightType === FightType.GOLD || fightType === FightType.ELITE) return [];
  if (fightType === FightType.ENDLESS) return waveRewards(waveTimes - 1);
  const energy = Number(StaticConstDataProxy.getValueByKey("main_chapter_energy_cost"));
  const { minute_gold = 0, minute_exp = 0 } = curStageCfg;
  const [gold, experience] = [minute_gold, minute_exp].map(each => Math.floor(each * share(gameLevel) * energy * 10));
  return [line(RewardType.PROP, Prop.GOLD, gold!), line(RewardType.PROP, Prop.EXP, experience!)].filter(
    ({ rewardNum }) => rewardNum > 0,
  );
}

function waveRewards(wave: number) {
  const row = wave < 1 ? undefined : StaticInfinityProxy.getRewardIdById(wave - 1);
  const places = row ? (StaticRewardProxy.getRIdsByConfId(row.reward) ?? []) : [];
  return places.map(place => {
    const { type, prop_id, arg1 } = StaticRewardProxy.getRewardByIndex(place)!;
    return line(type, prop_id, arg1);
  });
}
