import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../CData.ts";
import { ModuleUnLockHelper } from "../ModuleUnLockHelper.ts";
import { isClaimable } from "../rules/missions.ts";
import { triesLeft } from "../rules/raids.ts";
import { Feature, isStageCleared } from "../rules/unlocks.ts";
import { RedPoint } from "./RedPoint.ts";

/** A dungeon has tries left, or the dragon raid has something to give. */
export class RaidRedPoint extends RedPoint {
  showRedPoint() {
    const player = CData.playerInfo;
    if (!isStageCleared(player, Feature.ELITE)) return false;
    return (
      (isStageCleared(player, Feature.GOLD_MINE) && triesLeft(player, "gold") > 0) ||
      (isStageCleared(player, Feature.TOWER) && player.stageBase.towerTimes === 0) ||
      (ModuleUnLockHelper.isUnLock(Feature.DIAMOND_MINE) && triesLeft(player, "diamond") > 0) ||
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
