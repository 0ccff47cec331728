import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { st_active_sevendays } from "../../config/events/st_active_sevendays.ts";
import { st_wx_invite } from "../../config/platform/st_wx_invite.ts";
import { DateManager } from "../../core/DateManager.ts";
import { VisitType } from "../../proto/gen/pro_platform_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import {
  barRewards,
  Entry,
  heroEvent,
  heroEventBar,
  isSevenDaysOpen,
  sevenDaysBar,
  skillLearning,
  skillLearningBar,
} from "./events.ts";
import { isClubRewardOpen } from "./gameClub.ts";
import { isClaimable } from "./missions.ts";
import { fundDots, passportRewards, signPassportDays, trackRewards } from "./passports.ts";
import { isFreeLeft } from "./shop.ts";
import { Feature, isStageCleared } from "./unlocks.ts";

// Whether something can be claimed in an event: for its red dot, and for that of the tab that leads there.

export const passportWaits = (record: PlayerRecord) =>
  record.passport.season > 0 && isStageCleared(record, Feature.PASSPORT) && passportRewards(record).length > 0;

export const signPassportWaits = (record: PlayerRecord) =>
  Feature.SIGN_PASSPORT in record.unlocks && trackRewards(record.signPassport, signPassportDays(record)).length > 0;

export const fundWaits = (record: PlayerRecord) => fundDots(record).some(Boolean);

export function sevenDaysWait(record: PlayerRecord) {
  const { sevenDay } = record;
  if (!isStageCleared(record, Feature.SEVEN_DAYS) || !sevenDay || !isSevenDaysOpen(record)) return false;
  return (
    barRewards(sevenDay, sevenDaysBar()).length > 0 ||
    Object.values(st_active_sevendays).some(({ mission_id }) => isClaimable(record, mission_id))
  );
}

export function skillLearningWaits(record: PlayerRecord) {
  const { unlocks, activeSkillLearn: event } = record;
  return (
    Feature.SKILL_LEARNING in unlocks &&
    (barRewards(event, skillLearningBar(event.season)).length > 0 ||
      skillLearning(event.season, Entry.DAILY_MISSION, Entry.MISSION).some(id => isClaimable(record, id)) ||
      skillLearning(event.season, Entry.PACK).some(id => isFreeLeft(record, id)))
  );
}

export const canDrawFree = ({ activeExtact }: PlayerRecord) => !DateManager.instance.isSameDay(activeExtact.adTime);

export function heroEventWaits(record: PlayerRecord) {
  const { unlocks, activeHeroEquip: event } = record;
  return (
    Feature.HERO_EVENT in unlocks &&
    (canDrawFree(record) ||
      barRewards(event, heroEventBar(event.season)).length > 0 ||
      heroEvent(event.season, Entry.MISSION).some(id => isClaimable(record, id)) ||
      heroEvent(event.season, Entry.PACK).some(id => isFreeLeft(record, id)))
  );
}

/** The lists of daily and weekly packs. */
const GIFTS = [ShopList.DAILY_PACKS, ShopList.WEEKLY_PACKS];
export const giftsWait = (record: PlayerRecord) =>
  Feature.GIFTS in record.unlocks &&
  GIFTS.flatMap(shop => StaticShopProxy.getShopTypeById(shop)).some(id => isFreeLeft(record, id));

// ---- What only some hosts have

/** The game club rewards a visit, and likes. */
export const gameClubWaits = (record: PlayerRecord) =>
  [VisitType.WX_VISIT, VisitType.WX_LIKE].some(type => isClubRewardOpen(record, type));

export const invitationsWait = ({ wxInvite }: PlayerRecord) =>
  Object.values(st_wx_invite).filter(step => step.all_invite <= wxInvite.inviteNum).length > wxInvite.reward;
