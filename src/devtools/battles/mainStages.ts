import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { StaticMonsterGroupProxy } from "../../config/accessors/StaticMonsterGroupProxy.ts";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";
import { CData } from "../../state/CData.ts";

/** Every cleared stage and the one that comes next. */
export function openStages() {
  const rows = StaticMainChapterProxy.getAllStages();
  const next = rows.findIndex(row => !(row.config_id in CData.playerInfo.stages));
  return next < 0 ? rows : rows.slice(0, next + 1);
}

/** Who waits at the end of a stage: its last boss, or whoever comes first. */
export function rulerOf(group: number) {
  const waves = StaticMonsterGroupProxy.getMonsterGroupByConfigId(group);
  return StaticMonsterProxy.getMonsterById(waves?.findLast(wave => wave.boss)?.boss ?? waves?.[0]?.monster1 ?? 0);
}
