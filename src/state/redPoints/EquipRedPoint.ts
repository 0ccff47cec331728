import { CData } from "../CData.ts";
import { EquipHelper } from "../EquipHelper.ts";
import { FollowerHelper } from "../FollowerHelper.ts";
import { HeroHelper } from "../HeroHelper.ts";
import { ModuleUnLockHelper } from "../ModuleUnLockHelper.ts";
import { Feature, isStageCleared } from "../rules/unlocks.ts";
import { RedPoint } from "./RedPoint.ts";

/** Heroes, followers or equipment can become stronger. */
export class EquipRedPoint extends RedPoint {
  showRedPoint() {
    return this.showEquipRedPoint();
  }

  showEquipRedPoint() {
    if (!isStageCleared(CData.playerInfo, Feature.EQUIPMENT)) return false;
    const canHeroesGrow = () =>
      HeroHelper.canLvUp(CData.useHero) || HeroHelper.canStarUpAllHeros() || HeroHelper.hasHeroUnLock();
    return (
      (Feature.HEROES in CData.playerInfo.unlocks && canHeroesGrow()) ||
      (ModuleUnLockHelper.isUnLock(Feature.FOLLOWERS) && FollowerHelper.hasRedPoint()) ||
      EquipHelper.ShowWearRedPoint() ||
      EquipHelper.ShowEquipStrong() ||
      EquipHelper.ShowEquipMergeLow()
    );
  }
}
