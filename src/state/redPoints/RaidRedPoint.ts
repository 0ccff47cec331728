import { constant } from "../../config/accessors/constant.ts";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../CData.ts";
import { ModuleUnLockHelper } from "../ModuleUnLockHelper.ts";
import { isClaimable } from "../rules/missions.ts";
import { Feature, isStageCleared } from "../rules/unlocks.ts";
import { RedPoint } from "./RedPoint.ts";

/** A dungeon has tries left, or the dragon raid has something to give. */
export class RaidRedPoint extends RedPoint {
  showRedPoint() {
    const player = CData.playerInfo;
    if (!isStageCleared(player, Feature.ELITE)) return false;
    const { goldTimes = 0, towerTimes = 0, diamondTimes = 0 } = player.stageBase ?? {};
    return (
      (isStageCleared(player, Feature.GOLD_MINE) && goldTimes < constant("gold_dungeon_times")) ||
      (isStageCleared(player, Feature.TOWER) && towerTimes === 0) ||
      (ModuleUnLockHelper.isUnLock(Feature.DIAMOND_MINE) && diamondTimes < constant("diamond_dungeon_times")) ||
      (ModuleUnLockHelper.isUnLock(Feature.DRAGON) && this.isDragonGenerous())
    );
  }

  private isDragonGenerous() {
    const { dragon } = CData.playerInfo;
    const isClaimed = DateManager.instance.isSameDay(dragon?.rewardTime ?? 0);
    const missions = StaticMissionProxy.getDragonMissions();
    return (
      (CData.dragonData !== null && !isClaimed) ||
      missions.some(({ config_id }) => isClaimable(CData.playerInfo, config_id))
    );
  }
}
