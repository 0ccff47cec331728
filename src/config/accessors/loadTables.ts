import { StaticActiveDragoncaveCardProxy } from "./StaticActiveDragoncaveCardProxy.ts";
import { StaticActiveDragoncaveProxy } from "./StaticActiveDragoncaveProxy.ts";
import { StaticActiveExtractProxy } from "./StaticActiveExtractProxy.ts";
import { StaticActiveFirstPayProxy } from "./StaticActiveFirstPayProxy.ts";
import { StaticActiveHeroXEquipBarProxy } from "./StaticActiveHeroXEquipBarProxy.ts";
import { StaticActiveHeroXEquipProxy } from "./StaticActiveHeroXEquipProxy.ts";
import { StaticActiveSevendaysBarProxy } from "./StaticActiveSevendaysBarProxy.ts";
import { StaticActiveSevendaysProxy } from "./StaticActiveSevendaysProxy.ts";
import { StaticActiveSkillLearnBarProxy } from "./StaticActiveSkillLearnBarProxy.ts";
import { StaticActiveSkillLearnProxy } from "./StaticActiveSkillLearnProxy.ts";
import { StaticArtifactProxy } from "./StaticArtifactProxy.ts";
import { StaticBuffProxy } from "./StaticBuffProxy.ts";
import { StaticCDKeyProxy } from "./StaticCDKeyProxy.ts";
import { StaticConstDataProxy } from "./StaticConstDataProxy.ts";
import { StaticDiamondDungeonProxy } from "./StaticDiamondDungeonProxy.ts";
import { StaticDiamondGetProxy } from "./StaticDiamondGetProxy.ts";
import { StaticDragonBattleProxy } from "./StaticDragonBattleProxy.ts";
import { StaticDragonBuffProxy } from "./StaticDragonBuffProxy.ts";
import { StaticDragonChampionProxy } from "./StaticDragonChampionProxy.ts";
import { StaticElementProxy } from "./StaticElementProxy.ts";
import { StaticEpicChapterProxy } from "./StaticEpicChapterProxy.ts";
import { StaticEquipProxy } from "./StaticEquipProxy.ts";
import { StaticExtractProxy } from "./StaticExtractProxy.ts";
import { StaticFollowerCardProxy } from "./StaticFollowerCardProxy.ts";
import { StaticFollowerFriendshipProxy } from "./StaticFollowerFriendshipProxy.ts";
import { StaticFollowerLevelProxy } from "./StaticFollowerLevelProxy.ts";
import { StaticFollowerProxy } from "./StaticFollowerProxy.ts";
import { StaticFollwerExtractProxy } from "./StaticFollwerExtractProxy.ts";
import { StaticGoldDungeon } from "./StaticGoldDungeon.ts";
import { StaticHelpProxy } from "./StaticHelpProxy.ts";
import { StaticHeroLevelEffectProxy } from "./StaticHeroLevelEffectProxy.ts";
import { StaticHeroLevelProxy } from "./StaticHeroLevelProxy.ts";
import { StaticHeroPropertyProxy } from "./StaticHeroPropertyProxy.ts";
import { StaticHeroProxy } from "./StaticHeroProxy.ts";
import { StaticInfinityProxy } from "./StaticInfinityProxy.ts";
import { StaticMailProxy } from "./StaticMailProxy.ts";
import { StaticMainChapterProxy } from "./StaticMainChapterProxy.ts";
import { StaticMarqueeProxy } from "./StaticMarqueeProxy.ts";
import { StaticMissionProxy } from "./StaticMissionProxy.ts";
import { StaticMonsterGroupProxy } from "./StaticMonsterGroupProxy.ts";
import { StaticMonsterProxy } from "./StaticMonsterProxy.ts";
import { StaticMoonCardProxy } from "./StaticMoonCardProxy.ts";
import { StaticPassportProxy } from "./StaticPassportProxy.ts";
import { StaticPayProxy } from "./StaticPayProxy.ts";
import { StaticPermantPassportProxy } from "./StaticPermantPassportProxy.ts";
import { StaticPermantPassportTypeProxy } from "./StaticPermantPassportTypeProxy.ts";
import { StaticPetCardProxy } from "./StaticPetCardProxy.ts";
import { StaticPetCombineProxy } from "./StaticPetCombineProxy.ts";
import { StaticPetLevelProxy } from "./StaticPetLevelProxy.ts";
import { StaticPetPassiveProxy } from "./StaticPetPassiveProxy.ts";
import { StaticPetProxy } from "./StaticPetProxy.ts";
import { StaticPlayerLevelProxy } from "./StaticPlayerLevelProxy.ts";
import { StaticPropProxy } from "./StaticPropProxy.ts";
import { StaticPushFaceProxy } from "./StaticPushFaceProxy.ts";
import { StaticPvpProxy } from "./StaticPvpProxy.ts";
import { StaticRechargBonusProxy } from "./StaticRechargBonusProxy.ts";
import { StaticRewardChoiceProxy } from "./StaticRewardChoiceProxy.ts";
import { StaticRewardPoolProxy } from "./StaticRewardPoolProxy.ts";
import { StaticRewardProxy } from "./StaticRewardProxy.ts";
import { StaticShopProxy } from "./StaticShopProxy.ts";
import { StaticSignPassportProxy } from "./StaticSignPassportProxy.ts";
import { StaticSkillBookProxy } from "./StaticSkillBookProxy.ts";
import { StaticSkillCardProxy } from "./StaticSkillCardProxy.ts";
import { StaticSkillProxy } from "./StaticSkillProxy.ts";
import { StaticSkillUnionProxy } from "./StaticSkillUnionProxy.ts";
import { StaticStoryProxy } from "./StaticStoryProxy.ts";
import { StaticTowerDungeonProxy } from "./StaticTowerDungeonProxy.ts";
import { StaticUnlockProxy } from "./StaticUnlockProxy.ts";
import { StaticWXGameClubBarProxy } from "./StaticWXGameClubBarProxy.ts";
import { StaticWxInviteProxy } from "./StaticWxInviteProxy.ts";

/** Every accessor of the configuration tables. */
export const accessors = [
  StaticConstDataProxy,
  StaticPropProxy,
  StaticPlayerLevelProxy,
  StaticUnlockProxy,
  StaticHelpProxy,
  StaticHeroPropertyProxy,
  StaticSkillProxy,
  StaticSkillCardProxy,
  StaticSkillUnionProxy,
  StaticBuffProxy,
  StaticMonsterProxy,
  StaticMonsterGroupProxy,
  StaticHeroProxy,
  StaticHeroLevelProxy,
  StaticHeroLevelEffectProxy,
  StaticSkillBookProxy,
  StaticEquipProxy,
  StaticArtifactProxy,
  StaticExtractProxy,
  StaticFollowerProxy,
  StaticFollowerLevelProxy,
  StaticFollowerCardProxy,
  StaticFollowerFriendshipProxy,
  StaticFollwerExtractProxy,
  StaticPetProxy,
  StaticPetLevelProxy,
  StaticPetCombineProxy,
  StaticPetPassiveProxy,
  StaticPetCardProxy,
  StaticMainChapterProxy,
  StaticStoryProxy,
  StaticEpicChapterProxy,
  StaticGoldDungeon,
  StaticDiamondDungeonProxy,
  StaticDiamondGetProxy,
  StaticTowerDungeonProxy,
  StaticMissionProxy,
  StaticRewardProxy,
  StaticRewardPoolProxy,
  StaticRewardChoiceProxy,
  StaticShopProxy,
  StaticPayProxy,
  StaticMoonCardProxy,
  StaticRechargBonusProxy,
  StaticMailProxy,
  StaticMarqueeProxy,
  StaticCDKeyProxy,
  StaticActiveFirstPayProxy,
  StaticActiveSevendaysProxy,
  StaticActiveSevendaysBarProxy,
  StaticActiveSkillLearnProxy,
  StaticActiveSkillLearnBarProxy,
  StaticActiveHeroXEquipProxy,
  StaticActiveHeroXEquipBarProxy,
  StaticActiveExtractProxy,
  StaticPushFaceProxy,
  StaticPassportProxy,
  StaticSignPassportProxy,
  StaticPermantPassportProxy,
  StaticPermantPassportTypeProxy,
  StaticActiveDragoncaveProxy,
  StaticActiveDragoncaveCardProxy,
  StaticDragonBattleProxy,
  StaticDragonBuffProxy,
  StaticDragonChampionProxy,
  StaticElementProxy,
  StaticInfinityProxy,
  StaticPvpProxy,
  StaticWxInviteProxy,
  StaticWXGameClubBarProxy,
];

/** Makes all tables ready to be asked. Runs once, before anything else of the game. */
export function loadTables() {
  for (const accessor of accessors) accessor.loadData();
}
