import { constant } from "../../config/accessors/constant.ts";
import { StaticActiveSevendaysProxy } from "../../config/accessors/StaticActiveSevendaysProxy.ts";
import { StaticActiveSkillLearnProxy } from "../../config/accessors/StaticActiveSkillLearnProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import type { EventName } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../CData.ts";
import { ModuleUnLockHelper } from "../ModuleUnLockHelper.ts";
import { barRewards, isSevenDaysOpen, sevenDaysBar, skillLearningBar } from "../rules/events.ts";
import { MailStatus } from "../rules/mails.ts";
import { isClaimable } from "../rules/missions.ts";
import { passportRewards, signPassportDays, trackRewards } from "../rules/passports.ts";
import { isFreeLeft, Period, purchases } from "../rules/shop.ts";
import { treasureOf } from "../rules/treasure.ts";
import { Feature, isStageCleared } from "../rules/unlocks.ts";
import { RedPoint } from "./RedPoint.ts";

/** Free diamonds of the month card screen. */
const DAILY_DIAMONDS = 2001;
const GIFTS = [7, 8];
const SKILL_GIFTS = 3;

const days = (time = 0) => DateManager.instance.getDayDiffTimes(time);
const isToday = (time = 0) => DateManager.instance.isSameDay(time);

/** Something around the main stages can be claimed. */
export class StageRedPoint extends RedPoint {
  protected readonly events: EventName[] = [
    GameEvent.MONTH_UPDATE,
    GameEvent.FIRST_PAY_UPDATE,
    GameEvent.DIAMOND_GET_UPDATE,
    GameEvent.PASSPORT_UPDATE,
    "game_exit",
    GameEvent.UNLOCK_UPDATE,
    GameEvent.ACTIVE_SKILL_UPDATE,
    GameEvent.MISSION_UPDATE,
    GameEvent.SIGN_PASSPORT_UPDATE,
    GameEvent.MAIL_UPDATE,
    GameEvent.SEVENDAY_UPDATE,
    GameEvent.UPDATE_STAGE_INFO,
    GameEvent.SWICTH_PANEL,
  ];

  showRedPoint() {
    return (
      this.hasSignReward() ||
      this.hasFirstPayReward() ||
      this.hasDailyDiamonds() ||
      this.isTreasureFull() ||
      this.hasPassportReward() ||
      this.hasSkillLearnReward() ||
      this.hasSevenDayReward() ||
      CData.playerInfo.mails.some(mail => mail.status === MailStatus.NEW) ||
      this.hasStarReward() ||
      this.hasFreeGift() ||
      this.hasFreePatrol()
    );
  }

  private hasSignReward() {
    const { unlocks, signPassport } = CData.playerInfo;
    if (!(Feature.SIGN_PASSPORT in unlocks) || !signPassport?.startTime) return false;
    return trackRewards(signPassport, signPassportDays(CData.playerInfo)).length > 0;
  }

  private hasFirstPayReward() {
    const { unlocks, player, firstPays } = CData.playerInfo;
    if (!(Feature.SHOP in unlocks) || days(player?.createTime) >= 8) return false;
    return Object.values(firstPays).some(({ claimTimes, claimTime }) => claimTimes < 3 && !isToday(claimTime));
  }

  private hasDailyDiamonds() {
    const { limit_arg } = StaticShopProxy.getDataById(DAILY_DIAMONDS);
    return purchases(CData.playerInfo, DAILY_DIAMONDS, Period.DAY) < limit_arg;
  }

  private isTreasureFull() {
    const { diamondGet } = CData.playerInfo;
    if (!isStageCleared(CData.playerInfo, Feature.TREASURE) || isToday(diamondGet.buyTime)) return false;
    const { row, diamonds } = treasureOf(CData.playerInfo);
    return diamonds >= row.diamond_max && !CData.diamondGetTag;
  }

  private hasPassportReward() {
    const { player, passport } = CData.playerInfo;
    if (!passport?.season || !isStageCleared(CData.playerInfo, Feature.PASSPORT)) return false;
    if (days(player?.createTime) < StaticUnlockProxy.getUnlockById(Feature.PASSPORT).day) return false;
    return passportRewards(CData.playerInfo).length > 0;
  }

  private hasSkillLearnReward() {
    const { unlocks, activeSkillLearn } = CData.playerInfo;
    if (!(Feature.SKILL_LEARNING in unlocks) || !activeSkillLearn) return false;
    const season = activeSkillLearn.season || 1;
    const isOpen = (tab: number) =>
      StaticActiveSkillLearnProxy.getSkillTypeById(tab, season)
        .map(id => StaticActiveSkillLearnProxy.getDataById(id).arg)
        .some(arg => (tab === SKILL_GIFTS ? isFreeLeft(CData.playerInfo, arg) : isClaimable(CData.playerInfo, arg)));
    return barRewards(activeSkillLearn, skillLearningBar(season)).length > 0 || [1, 2, SKILL_GIFTS].some(isOpen);
  }

  private hasSevenDayReward() {
    const { sevenDay } = CData.playerInfo;
    if (!isStageCleared(CData.playerInfo, Feature.SEVEN_DAYS) || !sevenDay) return false;
    if (!isSevenDaysOpen(CData.playerInfo)) return false;
    const missions = Object.values(StaticActiveSevendaysProxy.getData());
    return (
      barRewards(sevenDay, sevenDaysBar()).length > 0 ||
      missions.some(({ mission_id }) => isClaimable(CData.playerInfo, mission_id))
    );
  }

  private hasStarReward() {
    return Object.values(CData.playerInfo.stages).some(({ star, rewarded }) =>
      rewarded.some((isClaimed, i) => !isClaimed && i < star),
    );
  }

  private hasFreeGift() {
    const goods = GIFTS.flatMap(shop => StaticShopProxy.getShopTypeById(shop) ?? []);
    return ModuleUnLockHelper.isUnLock(Feature.GIFTS) && goods.some(id => isFreeLeft(CData.playerInfo, id));
  }

  private hasFreePatrol() {
    return (CData.playerInfo.stagePatrol?.claimPatrolFreeTimes ?? 0) < constant("fast_ad_patrol_times");
  }
}
