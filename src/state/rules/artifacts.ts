import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type Attributes, add, reached } from "./bonus.ts";
import { itemCount } from "./items.ts";
import { Feature, isUnlocked } from "./unlocks.ts";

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

/** What the player has of artifacts: worn ones by their grids, the others by quality and level, then those in chips. */
export function collectedArtifacts(player: SPlayerInfo) {
  const { artifacts } = player;
  const chips = (id: number) => itemCount(player, id, RewardType.ARTIFACT_CHIP);
  const ranks = (id: number) => {
    const owned = artifacts[id];
    if (!owned) return [0, chips(id)];
    return owned.grid ? [2, -owned.grid] : [1, StaticArtifactProxy.getArtifactById(id).quality, owned.level];
  };
  return Object.keys(StaticArtifactProxy.getArtifacts())
    .map(Number)
    .filter(id => artifacts[id] || chips(id))
    .map(id => ({ id, ranks: ranks(id) }))
    .sort((a, b) => a.ranks.map((rank, i) => b.ranks[i] - rank).find(difference => difference) ?? a.id - b.id)
    .map(({ id }) => id);
}

/** The features that open the grids; the first two are always open. */
export const gridFeatures = [null, null, Feature.ARTIFACT_GRID_3, Feature.ARTIFACT_GRID_4] as const;

/** The first empty grid, from 1; 0 when there is none, or when it isn't open yet. */
export function freeGrid(player: SPlayerInfo, isDev = false) {
  const used = Object.values(player.artifacts).map(({ grid }) => grid);
  const grid = [1, 2, 3, 4].find(grid => !used.includes(grid)) ?? 0;
  const feature = gridFeatures[grid - 1];
  return feature && !isUnlocked(player, feature, isDev) ? 0 : grid;
}
