import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../CData.ts";
import { MailStatus } from "../rules/mails.ts";
import { hasDailyDiamonds } from "../rules/monthCards.ts";
import { firstPayWaits } from "../rules/recharge.ts";
import { patrolsLeft } from "../rules/stages.ts";
import { isTreasureFull } from "../rules/treasure.ts";
import { Feature } from "../rules/unlocks.ts";
import { giftsWait, passportWaits, sevenDaysWait, signPassportWaits, skillLearningWaits } from "../rules/waiting.ts";
import { RedPoint } from "./RedPoint.ts";

const days = (time = 0) => DateManager.instance.getDayDiffTimes(time);

/** Something around the main stages can be claimed. */
export class StageRedPoint extends RedPoint {
  showRedPoint() {
    const record = CData.playerInfo;
    return (
      signPassportWaits(record) ||
      this.hasFirstPayReward() ||
      hasDailyDiamonds(record) ||
      (isTreasureFull(record) && !CData.diamondGetTag) ||
      passportWaits(record) ||
      skillLearningWaits(record) ||
      sevenDaysWait(record) ||
      record.mails.some(mail => mail.status === MailStatus.NEW) ||
      this.hasStarReward() ||
      giftsWait(record) ||
      patrolsLeft(record).free > 0
    );
  }

  private hasFirstPayReward() {
    const { unlocks, player } = CData.playerInfo;
    return Feature.SHOP in unlocks && days(player.createTime) < 8 && firstPayWaits(CData.playerInfo);
  }

  private hasStarReward() {
    return Object.values(CData.playerInfo.stages).some(({ star, rewarded }) =>
      rewarded.some((isClaimed, i) => !isClaimed && i < star),
    );
  }
}
