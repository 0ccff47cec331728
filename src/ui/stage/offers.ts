import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { MonthHelper } from "../../state/MonthHelper.ts";
import type { PlayerRecord } from "../../state/PlayerRecord.ts";
import { PushFaceHelper } from "../../state/PushFaceHelper.ts";
import { hasLoginGift, heroEventName, isSevenDaysOpen } from "../../state/rules/events.ts";
import { hasCardGift, hasDailyDiamonds } from "../../state/rules/monthCards.ts";
import { firstPayWaits, isFirstPayOpen, laddersWait } from "../../state/rules/recharge.ts";
import { isTreasureFull, isTreasureOpen } from "../../state/rules/treasure.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import * as waiting from "../../state/rules/waiting.ts";
import type { Screens } from "../screens.ts";

type Rule<T> = (record: PlayerRecord) => T;

export interface Offer {
  text: string | Rule<string>;
  /** "entry/" and its name when left out. */
  picture?: Rule<string>;
  /** What a tap opens. */
  screen: keyof Screens;
  isShown: Rule<boolean>;
  /** Lights the red dot. */
  waits?: Rule<boolean>;
  /** Until the stage of this feature is cleared, a tap only says so. */
  needs?: Feature;
}

const isOpen = (feature: Feature) => () => ModuleUnLockHelper.isUnLock(feature);
const heroSeason = (record: PlayerRecord) => record.activeHeroEquip.season || 1;

/** How long the first of the offers that pop up is still good. */
function timeLeft() {
  const [offer] = PushFaceHelper.instance.getData();
  const clock = DateManager.instance;
  return clock.daysAndHours(Math.max((offer?.end_at ?? 0) - clock.nowTimestamp, 0));
}

/** Offers and events beside the stage, from above, by the names of their nodes. */
export const offers: Record<string, Offer> = {
  btn_7days: {
    text: "7日挑战",
    screen: "stagePanel/7days_mission",
    isShown: record => ModuleUnLockHelper.isUnLock(Feature.SEVEN_DAYS) && isSevenDaysOpen(record),
    waits: waiting.sevenDaysWait,
  },
  btn_first: { text: "首充", screen: "shopPanel/first_pay", isShown: isFirstPayOpen, waits: firstPayWaits },
  btn_month: {
    text: "月卡",
    screen: "monthCardPanel/MonthcardPanel",
    isShown: isOpen(Feature.MONTH_CARDS),
    waits: record => hasDailyDiamonds(record) || hasCardGift(record),
    needs: Feature.MONTH_CARDS,
  },
  btn_gacha1000: {
    text: "登录1000抽",
    screen: "stagePanel/Gacha1000",
    isShown: record => ModuleUnLockHelper.isUnLock(Feature.LOGIN_GIFT) && hasLoginGift(record),
  },
  btn_passport: {
    text: "战令",
    screen: "stagePanel/PassportPanel",
    isShown: isOpen(Feature.PASSPORT),
    waits: waiting.passportWaits,
  },
  btn_treasure: {
    text: "钻石宝藏",
    screen: "stagePanel/Treasure",
    isShown: isTreasureOpen,
    waits: record => isTreasureFull(record) && !CData.diamondGetTag,
  },
  btn_activity_thunder: {
    text: heroEventName,
    picture: record => `main/icon_activity_${heroSeason(record)}`,
    screen: "stagePanel/activity_thunder",
    isShown: isOpen(Feature.HERO_EVENT),
    waits: waiting.heroEventWaits,
  },
  btn_activity_skill: {
    text: "魔法研习",
    screen: "stagePanel/activity_skill",
    isShown: isOpen(Feature.SKILL_LEARNING),
    waits: waiting.skillLearningWaits,
  },
  btn_passport_diamond: {
    text: "签到基金",
    picture: ({ signPassport }) => `entry/btn_passport_diamond/${signPassport.season || 1}`,
    screen: "stagePanel/PassportPanel_key",
    isShown: isOpen(Feature.SIGN_PASSPORT),
    waits: waiting.signPassportWaits,
  },
  btn_gift: {
    text: "特惠礼包",
    screen: "stagePanel/activity_gift",
    isShown: isOpen(Feature.GIFTS),
    waits: waiting.giftsWait,
  },
  btn_passport_2: {
    text: "特惠基金",
    screen: "stagePanel/PassportPanel_2",
    isShown: isOpen(Feature.CHAPTER_FUND),
    waits: waiting.fundWaits,
  },
  btn_maingift: {
    text: timeLeft,
    screen: "stagePanel/main_gift",
    isShown: () => PushFaceHelper.instance.getData().length > 0,
  },
  btn_totalpay: {
    text: "累充好礼",
    screen: "stagePanel/total_pay",
    isShown: ({ recharge }) =>
      MonthHelper.isShowPay() && ModuleUnLockHelper.isUnLock(Feature.RECHARGE) && recharge.totalTicket > 0,
    waits: laddersWait,
  },
};
