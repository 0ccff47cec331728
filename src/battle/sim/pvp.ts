import type { Battle } from "./Battle.ts";
import { BattleResult, Global } from "./enums.ts";
import { Point } from "./Point.ts";
import { sortEnemys } from "./queries.ts";
import { StaticData } from "./StaticData.ts";
import { addEnemy } from "./spawning.ts";

/** One frame in which the hero strikes at a line-up that stands still. Its damage is counted by lane and second. */
export function lanesRun(battle: Battle) {
  if (battle._enemys.size === 0 && !lineUp(battle)) return;
  if (battle.Frame >= Global.PVP_MAX_FRAME) battle.finish(BattleResult.BR_WIN);
  else if (battle.Frame % Global.FPS === 0) battle._pvpDamages.push([0, 0, 0, 0, 0]);
}

function lineUp(battle: Battle) {
  const spawns = StaticData.Instance.getPvpData(battle._monsterGroupId);
  if (!spawns) {
    console.error(`pvp error monster group id:${battle._monsterGroupId}`);
    battle.finish(BattleResult.BR_LOSE);
    return false;
  }
  for (const spawn of spawns) addEnemy(battle, spawn, new Point(spawn.xpos, spawn.ypos));
  sortEnemys(battle);
  battle._pvpDamages.push([0, 0, 0, 0, 0]);
  return true;
}
