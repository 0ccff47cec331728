import { constant } from "../../src/config/accessors/constant.ts";
import { StaticDragonChampionProxy } from "../../src/config/accessors/StaticDragonChampionProxy.ts";
import { StaticMissionProxy } from "../../src/config/accessors/StaticMissionProxy.ts";
import { st_active_sevendays } from "../../src/config/events/st_active_sevendays.ts";
import { claimHeroEvent, claimSevenDays, claimSkillLearning } from "../../src/state/changes/missions.ts";
import { claimArtifactPassport, claimPassport, claimSignPassport } from "../../src/state/changes/passports.ts";
import { claimLadder } from "../../src/state/changes/recharge.ts";
import { dragonTier } from "../../src/state/rules/dragon.ts";
import { Entry, heroEvent, heroEventName, skillLearning } from "../../src/state/rules/events.ts";
import { CLUB_LIKES } from "../../src/state/rules/gameClub.ts";
import { Ladder } from "../../src/state/rules/recharge.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import type { Player } from "../Player.ts";
import { dayOf, today } from "../time.ts";
import { isElementSeasonOver } from "./element.ts";
import { sendLeftovers } from "./mails.ts";
import { claimDone, MissionClass } from "./missions.ts";

/**
 * What was earned but not claimed isn't lost when its day, its season or its event is over: it comes by mail. This is
 * the place for everything that ends. It runs when a day has begun, before anything begins anew.
 */
export function sendUnclaimed(player: Player) {
  for (const [name, isOver, claim] of [...seasons(player), ...ladders(player), ...gifts(player)])
    if (isOver) sendLeftovers(player, name, claim());
}

/** Its name, whether it is over, and what claims everything that waits there. */
type Ending = readonly [name: string, isOver: boolean, claim: () => readonly number[]];

const isOver = (startTime: number, days: number) => today() - dayOf(startTime) >= days;

/** Missions are claimed first: they fill the bars. */
function seasons(player: Player): Ending[] {
  const { record } = player;
  const {
    passport,
    signPassport,
    artifactPassport,
    sevenDay,
    activeSkillLearn: skills,
    activeHeroEquip: heroes,
  } = record;
  const done = (missions: readonly number[]) => claimDone(player, missions);
  const isPast = (feature: Feature, { startTime }: { startTime: number }, days: number) =>
    feature in record.unlocks && isOver(startTime, days);
  const sevenDays = Object.values(st_active_sevendays).map(row => row.mission_id);
  const daily = skillLearning(skills.season, Entry.DAILY_MISSION);
  const weekly = skillLearning(skills.season, Entry.MISSION);

  return [
    ["战令", isPast(Feature.PASSPORT, passport, constant("passport_time")), () => claimPassport(record)],
    ["签到战令", isPast(Feature.SIGN_PASSPORT, signPassport, 7), () => claimSignPassport(record)],
    [
      "七日任务",
      sevenDay !== undefined && isOver(sevenDay.startTime, constant("st_active_sevendays_last")),
      () => [...done(sevenDays), ...claimSevenDays(record)],
    ],
    ["魔法研习日常任务", Feature.SKILL_LEARNING in record.unlocks, () => done(daily)],
    [
      "魔法研习",
      isPast(Feature.SKILL_LEARNING, skills, constant("st_active_skill_learn_last")),
      () => [...done(weekly), ...claimSkillLearning(record)],
    ],
    [
      heroEventName(record),
      isPast(Feature.HERO_EVENT, heroes, constant("st_active_heroXequip_last")),
      () => [...done(heroEvent(heroes.season, Entry.MISSION)), ...claimHeroEvent(record)],
    ],
    [
      "圣物战令",
      isPast(Feature.INFINITY, artifactPassport, constant("st_artifact_passport_last")),
      () => claimArtifactPassport(record),
    ],
    ["元素任务", isElementSeasonOver(record), () => done(StaticMissionProxy.getIdsByType(MissionClass.ELEMENT_TASK))],
  ];
}

/** Rewards for what was bought and spent, also before its ladder opened. */
function ladders({ record }: Player): Ending[] {
  const { recharge, costBonus } = record;
  return [
    [
      "累天充值",
      isOver(recharge.startTime, constant("st_recharge_daily_last")),
      () => claimLadder(record, Ladder.DAILY),
    ],
    [
      "彩钻福利",
      isOver(costBonus.ticketStartTime, constant("st_cost_bonus1_daily_last")),
      () => claimLadder(record, Ladder.TICKETS_SPENT),
    ],
    [
      "钻石福利",
      isOver(costBonus.diamondStartTime, constant("st_cost_bonus2_daily_last")),
      () => claimLadder(record, Ladder.DIAMONDS_SPENT),
    ],
  ];
}

/** Gifts for something that was done on a day, and that wait on that day only. */
function gifts({ record, ledger }: Player): Ending[] {
  const { dragon, wxYxq: club } = record;
  const isLeft = (earned: number, claimed: number) =>
    earned > 0 && dayOf(earned) < today() && dayOf(claimed) < dayOf(earned);
  return [
    [
      "巨龙每日奖励",
      isLeft(dragon.battleTime, dragon.rewardTime),
      () => {
        dragon.rewardTime = dragon.battleTime;
        ledger.dragonRewards++;
        return [StaticDragonChampionProxy.getDataById(dragonTier(record)).reward_everyday];
      },
    ],
    [
      "游戏圈访问奖励",
      isLeft(club.visitTime, club.visitRewardTime),
      () => {
        club.visitRewardTime = club.visitTime;
        club.barTimes++;
        return [constant("st_wx_yxq_fangwen")];
      },
    ],
    [
      "游戏圈点赞奖励",
      club.likeDailyTimes >= CLUB_LIKES && isLeft(club.visitTime, club.likeRewardTime),
      () => {
        club.likeRewardTime = club.visitTime;
        club.barTimes++;
        return [constant("st_wx_yxq_dianzan")];
      },
    ],
  ];
}
