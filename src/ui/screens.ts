/**
 * Every screen by its path, and the component that drives it: whoever opens one is checked by the compiler. These are
 * types only, so a screen's code still comes with its bundle.
 */
export interface Screens {
  BuyEnergy: import("./shell/BuyEnergyPanel.ts").BuyEnergyPanel;
  GoldDragon: import("./cave/GoldDragonPanel.ts").GoldDragonPanel;
  MainPanel: import("./main/MainPanel.ts").MainPanel;
  "cheatPanel/CheatPanel": import("./cheat/CheatPanel.ts").CheatPanel;
  "common/BuffTips": import("./skill/BuffDescUI.ts").BuffDescUI;
  "common/Confirm": import("./shell/Confirm.ts").Confirm;
  "common/ConfirmMerge": import("./merge/ConfirmMergePanel.ts").ConfirmMergePanel;
  "common/Help": import("./shell/HelpPanel.ts").HelpPanel;
  "common/ItemBuy": import("./shop/ItemBuy.ts").ItemBuy;
  "common/ItemTips": import("./shell/ItemDescTip.ts").ItemDescTip;
  "common/LootPanel": import("./shell/LoopPanel.ts").LoopPanel;
  "common/MonsterDesc": import("./skill/MonsterDescPanel.ts").MonsterDescPanel;
  "common/Player": import("./player/PlayerPanel.ts").PlayerPanel;
  "common/PlayerDesc": import("./player/PlayerDescPanel.ts").PlayerDescPanel;
  "common/PowerUp": import("./shell/PowerUpPanel.ts").PowerUpPanel;
  "common/Tips": import("../core/Tips.ts").Tips;
  "common/chang_name": import("./player/ChangeNamePanel.ts").ChangeNamePanel;
  "common/gift_code": import("./shop/GiftCodePanel.ts").GiftCodePanel;
  "equipPanel/EquipLvup": import("./equip/EquipCellPanel.ts").EquipCellPanel;
  "equipPanel/EquipMerge": import("./merge/EquipMergePanel.ts").EquipMergePanel;
  "equipPanel/EquipMergeSuccess": import("./merge/EquipMergeOKUI.ts").EquipMergeOKUI;
  "equipPanel/EquipPanel": import("./equip/EquipPanel.ts").EquipPanel;
  "equipPanel/FollowerBag": import("./follower/FollowerBagPanel.ts").FollowerBagPanel;
  "equipPanel/FollowerWear": import("./follower/FollowerPanel.ts").FollowerPanel;
  "equipPanel/HeroMerge": import("./hero/HeroUnLockPanel.ts").HeroUnLockPanel;
  "equipPanel/Mercenary": import("./follower/FollowerDescPanel.ts").FollowerDescPanel;
  "equipPanel/MercenaryCharacristic": import("./follower/FollowerPassivePanel.ts").FollowerPassivePanel;
  "equipPanel/MercenaryGroup": import("./follower/FollowerFriendPanel.ts").FollowerFriendPanel;
  "equipPanel/MercenaryGroupAttr": import("./follower/FollowerFriendshipDescPanel.ts").FollowerFriendshipDescPanel;
  "equipPanel/MercenaryOnetouchSell": import("./follower/FollowerSoldPanel.ts").FollowerSoldPanel;
  "equipPanel/MercenaryPiece": import("./follower/FollowerPiecePanel.ts").FollowerPiecePanel;
  "equipPanel/MercenaryPreview": import("./follower/FollowerCharicristcPanel.ts").FollowerCharicristcPanel;
  "equipPanel/MercenaryUp": import("./follower/FollowerCostPanel.ts").FollowerCostPanel;
  "equipPanel/RoleAttr": import("./hero/HeroAttrTip.ts").HeroAttrTip;
  "equipPanel/RoleBag": import("./hero/HeroBagPanel.ts").HeroBagPanel;
  "equipPanel/RoleDesc": import("./hero/HeroDescPanel.ts").HeroDescPanel;
  "equipPanel/RoleLvup": import("./hero/HeroLvUpPanel.ts").HeroLvUpPanel;
  "equipPanel/RoleStarup": import("./hero/HeroStarUpPanel.ts").HeroStarUpPanel;
  "equipPanel/TreasureBag": import("./artifact/ArtifactBagPanel.ts").ArtifactBagPanel;
  "equipPanel/TreasureLvup": import("./artifact/ArtifactLvupPanel.ts").ArtifactLvupPanel;
  "equipPanel/TreasureWear": import("./artifact/ArtifactPanel.ts").ArtifactPanel;
  "equipPanel/TreatureTips": import("./artifact/ArtifactTipPanel.ts").ArtifactTipPanel;
  "mailPanel/Email": import("./mail/MailPanel.ts").MailPanel;
  "mailPanel/Email_detail": import("./mail/MailDescPanel.ts").MailDescPanel;
  "monthCardPanel/MonthcardPanel": import("./month/MonthCardPanel.ts").MonthCardPanel;
  "raidPanel/DiamondStageDesc": import("./raid/DiamondDescPanel.ts").DiamondDescPanel;
  "raidPanel/DragonMission": import("./dragon/DragonMissionPanel.ts").DragonMissionPanel;
  "raidPanel/DragonRank": import("./dragon/DragonRankPanel.ts").DragonRankPanel;
  "raidPanel/DragonReward": import("./dragon/DragonRewardPanel.ts").DragonRewardPanel;
  "raidPanel/DragonStagePanel": import("./dragon/DragonPanel.ts").DragonPanel;
  "raidPanel/EliteStageDesc": import("./raid/EliteDescPanel.ts").EliteDescPanel;
  "raidPanel/EliteStagePanel": import("./raid/EliteStagePanel.ts").EliteStagePanel;
  "raidPanel/EndlessStageDesc": import("./raid/EndlessDescPanel.ts").EndlessDescPanel;
  "raidPanel/GoldStageDesc": import("./raid/GoldDescPanel.ts").GoldDescPanel;
  "raidPanel/raidPanel": import("./raid/RaidPanel.ts").RaidPanel;
  "shopPanel/Rate": import("./shell/ItemRatePanel.ts").ItemRatePanel;
  "shopPanel/ad": import("./shell/VirtualAdvertisingPanel.ts").VirtualAdvertisingPanel;
  "shopPanel/ad_tips": import("./shop/AdTipUI.ts").AdTipUI;
  "shopPanel/draw": import("./shop/DrawMoment.ts").DrawMoment;
  "shopPanel/equip_choose_window": import("./shop/EquipChoosePanel.ts").EquipChoosePanel;
  "shopPanel/first_pay": import("./shop/FirstPayPanel.ts").FirstPayPanel;
  "shopPanel/mercenary_gacha_rate": import("./shop/FollowerRatePanel.ts").FollowerRatePanel;
  "shopPanel/pay": import("./shop/PayPanel.ts").PayPanel;
  "shopPanel/shopGacha": import("./shop/ShopGachaPanel.ts").ShopGachaPanel;
  "shopPanel/shopGift": import("./shop/ShopGiftPanel.ts").ShopGiftPanel;
  "shopPanel/shopPanel": import("./shop/ShopPanel.ts").ShopPanel;
  "shopPanel/shopPay": import("./shop/ShopPayTypePanel.ts").ShopPayTypePanel;
  "shopPanel/shopStar": import("./shop/ShopStarPanel.ts").ShopStarPanel;
  "skillPanel/PetExchange": import("./pet/PetExchangePanel.ts").PetExchangePanel;
  "skillPanel/PetMerge": import("./pet/PetMergePanel.ts").PetMergePanel;
  "skillPanel/PetMergeFailed": import("./pet/PetMergeFailed.ts").PetMergeFailed;
  "skillPanel/PetMergeSuccess": import("./pet/PetMergeSuccess.ts").PetMergeSuccess;
  "skillPanel/PetPreview": import("./pet/PetPreview.ts").PetPreview;
  "skillPanel/PetSkillPreview": import("./pet/PetSkillPreviewPanel.ts").PetSkillPreviewPanel;
  "skillPanel/SkillDescPanel": import("./skill/SkillDescPanel.ts").SkillDescPanel;
  "skillPanel/SkillLvup": import("./skill/SkillLvUpPanel.ts").SkillLvUpPanel;
  "skillPanel/SkillNew": import("./shell/GetSkillPanel.ts").GetSkillPanel;
  "skillPanel/SkillPreview": import("./skill/SkillPreviewPanel.ts").SkillPreviewPanel;
  "skillPanel/SkillResonance": import("./skill/SkillResonancePanel.ts").SkillResonancePanel;
  "skillPanel/skillPanel": import("./skill/SkillPanel.ts").SkillPanel;
  "skillPanel/skill_handbook": import("./skill/BookPanel.ts").BookPanel;
  "skillPanel/skill_pet": import("./pet/PetPanel.ts").PetPanel;
  "stagePanel/7days_mission": import("./events/SevenDaysPanel.ts").SevenDaysPanel;
  "stagePanel/DouyinGift": import("./community/DouyiGiftPanel.ts").DouyiGiftPanel;
  "stagePanel/Gacha1000": import("./shop/Gacha1000Panel.ts").Gacha1000Panel;
  "stagePanel/HeroPreview": import("./hero/HeroPreviewPanel.ts").HeroPreviewPanel;
  "stagePanel/PassportPanel": import("./passports/PassportPanel.ts").PassportPanel;
  "stagePanel/PassportPanel_2": import("./passports/PermantPassportPanel.ts").PermantPassportPanel;
  "stagePanel/PassportPanel_key": import("./passports/SignPassportPanel.ts").SignPassportPanel;
  "stagePanel/Rank": import("./rank/RankPanel.ts").RankPanel;
  "stagePanel/StageDesc": import("./stage/StageDescPanel.ts").StageDescPanel;
  "stagePanel/StagePatrolFight": import("./stage/StagePatrolFightPanel.ts").StagePatrolFightPanel;
  "stagePanel/StagePatrolGet": import("./stage/StagePatrolGetPanel.ts").StagePatrolGetPanel;
  "stagePanel/Treasure": import("./stage/TreasurePanel.ts").TreasurePanel;
  "stagePanel/WeGame": import("./community/WxFriendInterPanel.ts").WxFriendInterPanel;
  "stagePanel/activity_banner": import("./events/PushBannerPanel.ts").PushBannerPanel;
  "stagePanel/activity_gift": import("./events/ActivityGiftPanel.ts").ActivityGiftPanel;
  "stagePanel/activity_skill": import("./events/ActivitySkillPanel.ts").ActivitySkillPanel;
  "stagePanel/activity_thunder": import("./events/ActivityThunderPanel.ts").ActivityThunderPanel;
  "stagePanel/activity_thunder_rate": import("./events/ActivityPoolRatePanel.ts").ActivityPoolRatePanel;
  "stagePanel/bag": import("./bag/BagPanel.ts").BagPanel;
  "stagePanel/bag_choose_1": import("./bag/BagChoose1Panel.ts").BagChoose1Panel;
  "stagePanel/bag_choose_2": import("./bag/BagChoose2Panel.ts").BagChoose2Panel;
  "stagePanel/chapter_gift": import("./shop/ShopChapterGiftPanel.ts").ShopChapterGiftPanel;
  "stagePanel/element/BuyElementEnergy": import("./element/BuyElementEnergyPanel.ts").BuyElementEnergyPanel;
  "stagePanel/element/ElementBadge": import("./element/ElementBadgePanel.ts").ElementBadgePanel;
  "stagePanel/element/ElementChoose": import("./element/ElementChoosePanel.ts").ElementChoosePanel;
  "stagePanel/element/ElementRank": import("./element/ElementRankPanel.ts").ElementRankPanel;
  "stagePanel/element/ElementResonance": import("./element/ElementResonancePanel.ts").ElementResonancePanel;
  "stagePanel/element/ElementShop": import("./element/ElementShopPanel.ts").ElementShopPanel;
  "stagePanel/element/ElementStagePanel": import("./element/ElementStagePanel.ts").ElementStagePanel;
  "stagePanel/element/ElementTask": import("./element/ElementTaskPanel.ts").ElementTaskPanel;
  "stagePanel/fire/Fire": import("./infinity/InfinityPanel.ts").InfinityPanel;
  "stagePanel/fire/FireGacha": import("./infinity/InfinityGachaPanel.ts").InfinityGachaPanel;
  "stagePanel/fire/FireMission": import("./infinity/InfinityMissionPanel.ts").InfinityMissionPanel;
  "stagePanel/fire/FirePassport": import("./infinity/InfinityPassprotPanel.ts").InfinityPassprotPanel;
  "stagePanel/fire/FireRank": import("./infinity/InfintyRankPanel.ts").InfintyRankPanel;
  "stagePanel/fire/FireShop": import("./infinity/InfinityShopPanel.ts").InfinityShopPanel;
  "stagePanel/fire/TreasurePreview": import("./artifact/ArtifactPreviewPanel.ts").ArtifactPreviewPanel;
  "stagePanel/main_gift": import("./events/PushFacePanel.ts").PushFacePanel;
  "stagePanel/stagePanel": import("./stage/StagePanel.ts").StagePanel;
  "stagePanel/total_pay": import("./shop/TotalPayPanel.ts").TotalPayPanel;
  "stagePanel/wechat_1": import("./community/WxChatJoinPanel.ts").WxChatJoinPanel;
  "stagePanel/wechat_2": import("./community/WxChatRewardPanel.ts").WxChatRewardPanel;
}

/** The same for the bundle "Battle". */
export interface FightScreens {
  ActivityFight: import("../battle/screens/modes/EndlessFightPanel.ts").EndlessFightPanel;
  CheatFightPanel: import("../battle/screens/modes/CheatFightPanel.ts").CheatFightPanel;
  DiamondFight: import("../battle/screens/modes/DiamondFightPanel.ts").DiamondFightPanel;
  DragonFight: import("../battle/screens/modes/DragonFightPanel.ts").DragonFightPanel;
  ElementFight: import("../battle/screens/modes/ElementFight.ts").ElementFight;
  EpicFight: import("../battle/screens/modes/EpicFightPanel.ts").EpicFightPanel;
  Fight: import("../battle/screens/modes/FightPanel.ts").FightPanel;
  FightDragon: import("../battle/screens/results/DragonFightFinishPanel.ts").DragonFightFinishPanel;
  FightFinish: import("../battle/screens/results/FightFinishPanel.ts").FightFinishPanel;
  FightPause: import("../battle/screens/results/FightPausePanel.ts").FightPausePanel;
  FightPvpFinish: import("../battle/screens/results/FightPvpFinishPanel.ts").FightPvpFinishPanel;
  GoldFight: import("../battle/screens/modes/GoldFightPanel.ts").GoldFightPanel;
  PvpFight: import("../battle/screens/modes/PvpFightPanel.ts").PvpFightPanel;
  TowerFight: import("../battle/screens/modes/TowerFightPanel.ts").TowerFightPanel;
}

declare module "../engine/prefab.ts" {
  interface Bundles {
    GameUI: Screens;
    Battle: FightScreens;
  }
}
