import { constant } from "../../config/accessors/constant.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import type { EventName } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../CData.ts";
import { MailStatus } from "../rules/mails.ts";
import { Period, purchases } from "../rules/shop.ts";
import { treasureOf } from "../rules/treasure.ts";
import { Feature, isStageCleared } from "../rules/unlocks.ts";
import { giftsWait, passportWaits, sevenDaysWait, signPassportWaits, skillLearningWaits } from "../rules/waiting.ts";
import { RedPoint } from "./RedPoint.ts";

/** Free diamonds of the month card screen. */
const DAILY_DIAMONDS = 2001;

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
    const record = CData.playerInfo;
    return (
      signPassportWaits(record) ||
      this.hasFirstPayReward() ||
      this.hasDailyDiamonds() ||
      this.isTreasureFull() ||
      passportWaits(record) ||
      skillLearningWaits(record) ||
      sevenDaysWait(record) ||
      record.mails.some(mail => mail.status === MailStatus.NEW) ||
      this.hasStarReward() ||
      giftsWait(record) ||
      this.hasFreePatrol()
    );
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

  private hasStarReward() {
    return Object.values(CData.playerInfo.stages).some(({ star, rewarded }) =>
      rewarded.some((isClaimed, i) => !isClaimed && i < star),
    );
  }

  private hasFreePatrol() {
    return (CData.playerInfo.stagePatrol?.claimPatrolFreeTimes ?? 0) < constant("fast_ad_patrol_times");
  }
}
