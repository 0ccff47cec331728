import { StaticArtifactProxy } from "../config/accessors/StaticArtifactProxy.ts";
import { RewardType } from "../config/economy/RewardType.ts";
import { qualityColours } from "../core/ConstColor.ts";
import { CData } from "./CData.ts";
import { ModuleUnLockHelper } from "./ModuleUnLockHelper.ts";
import { artifactValue, gridFeatures } from "./rules/artifacts.ts";
import { betterEquipment, equipmentValue, wornEquipment } from "./rules/equipment.ts";
import { artifactLadder, canRise, equipmentLadder } from "./rules/growth.ts";
import { itemCount } from "./rules/items.ts";
import { LOW_GRADE, mergeTest } from "./rules/merging.ts";

/** The player's equipment and artifacts: what they are worth, and what can be done with them now. */
export class EquipHelper {
  /** By quality, from 1. */
  static readonly EquipColorRGB = qualityColours;
  /** The same without red. */
  static readonly EquipColor = qualityColours.filter((_, i) => i !== 5);

  static calEquipAttr = equipmentValue;
  static calArtifactAttr = artifactValue;

  static isCanLvUp(configId: number, grade: number, level: number, _part?: number) {
    return canRise(CData.playerInfo, equipmentLadder(configId, grade), level);
  }

  static isCanGrade(configId: number, equipId: number, grade: number) {
    return mergeTest(CData.playerInfo)({ ...CData.playerInfo.equips[equipId], configId, grade });
  }

  /** A worn piece can rise a level. */
  static ShowWearRedPoint() {
    const worn = Object.values(wornEquipment(CData.playerInfo));
    return worn.some(({ configId, grade, level }) => EquipHelper.isCanLvUp(configId, grade, level));
  }

  /** The bag has something better than what is worn. */
  static ShowEquipStrong() {
    return Object.keys(betterEquipment(CData.playerInfo)).length > 0;
  }

  static ShowEquipMerge(highest = Number.POSITIVE_INFINITY) {
    const canMerge = mergeTest(CData.playerInfo);
    return Object.values(CData.playerInfo.equips).some(piece => piece.grade <= highest && canMerge(piece));
  }

  static ShowEquipMergeLow() {
    return EquipHelper.ShowEquipMerge(LOW_GRADE);
  }

  /** Whether an artifact can rise a level, or be made. */
  static isCanArtifactLvUp(id: number) {
    const owned = CData.playerInfo.artifacts[id];
    if (owned) return canRise(CData.playerInfo, artifactLadder(id), owned.level);
    return (
      itemCount(CData.playerInfo, id, RewardType.ARTIFACT_CHIP) >= StaticArtifactProxy.getArtifactById(id).synthesis
    );
  }

  /** An open grid is empty, or an artifact can grow. */
  static isShowArtifactTag() {
    const opened = gridFeatures.map(feature => !feature || ModuleUnLockHelper.isUnLock(feature));
    return (
      CData.useArtifacts.some((artifact, grid) => opened[grid] && !artifact) ||
      Object.keys(StaticArtifactProxy.getArtifacts()).some(id => EquipHelper.isCanArtifactLvUp(Number(id)))
    );
  }
}
