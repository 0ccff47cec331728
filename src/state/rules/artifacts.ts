import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type Attributes, add, reached } from "./bonus.ts";

enum Effect {
  PASSIVE = 1,
  POOL_CARD = 2,
  ATTRIBUTE = 3,
}

export function artifactValue(artifact: number, level: number) {
  const { start_atk, atk_per_level, start_hp, hp_per_level } = StaticArtifactProxy.getArtifactById(artifact);
  return { atk: start_atk + (level - 1) * atk_per_level, hp: start_hp + (level - 1) * hp_per_level };
}

/** What the artifacts bring into a battle: all of them their strength, the worn ones their effects. */
export function artifactBonus({ artifacts }: SPlayerInfo) {
  const attr: Attributes = { 101: 0, 102: 0 };
  const passiveSkills: number[] = [];
  const addCardPool: number[] = [];
  for (const { configId, level, grid } of Object.values(artifacts)) {
    const { atk, hp } = artifactValue(configId, level);
    attr[101] += hp;
    attr[102] += atk;
    if (!grid) continue;
    const effects = reached(StaticArtifactProxy.getArtifactEffectByTypeId(configId), row => row.level <= level);
    for (const { effect, arg1, arg2 } of effects) {
      if (effect === Effect.POOL_CARD) addCardPool.push(arg1);
      if (effect === Effect.ATTRIBUTE) add(attr, arg1, arg2);
    }
    const passive = effects.findLast(row => row.effect === Effect.PASSIVE)?.arg1;
    if (passive) passiveSkills.push(passive);
  }
  return { attr, passiveSkills, addCardPool };
}
