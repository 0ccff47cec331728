import { StaticMonsterGroupProxy } from "../../config/accessors/StaticMonsterGroupProxy.ts";

const waves = (group: number) => StaticMonsterGroupProxy.getMonsterGroupByConfigId(group) ?? [];

/** The last boss of a group of waves, who rules the place; 0 when it has none. */
export const bossOf = (group: number) => waves(group).findLast(wave => wave.boss)?.boss ?? 0;

/** Everybody who comes in a group of waves: its boss first, if it has one, then the others in the order in which they appear. */
export function monstersOf(group: number) {
  const others = waves(group).flatMap(wave => [wave.monster1, wave.monster2, wave.monster3, wave.monster4]);
  return [...new Set([bossOf(group), ...others])].filter(id => id > 0);
}
