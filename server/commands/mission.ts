import { StaticActiveExtractProxy } from "../../src/config/accessors/StaticActiveExtractProxy.ts";
import { StaticArtifactProxy } from "../../src/config/accessors/StaticArtifactProxy.ts";
import { StaticMissionProxy } from "../../src/config/accessors/StaticMissionProxy.ts";
import { StaticPermantPassportTypeProxy } from "../../src/config/accessors/StaticPermantPassportTypeProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { RewardType } from "../../src/config/economy/RewardType.ts";
import { st_active_heroXequip_bar } from "../../src/config/events/st_active_heroXequip_bar.ts";
import { st_active_sevendays_bar } from "../../src/config/events/st_active_sevendays_bar.ts";
import { st_active_skill_learn_bar } from "../../src/config/events/st_active_skill_learn_bar.ts";
import { st_passport } from "../../src/config/events/st_passport.ts";
import { st_sign_passport } from "../../src/config/events/st_sign_passport.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Mission } from "../../src/proto/gen/pro_mission_pb.ts";
import { MissionStatus } from "../../src/state/rules/missions.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { known, refuse } from "../command.ts";
import { constant } from "../constants.ts";
import { drawFrom, happens } from "../draws.ts";
import type { Player } from "../Player.ts";
import { claimSteps, runningPeriod } from "../rules/funds.ts";
import { announce, Marquee } from "../rules/marquee.ts";
import {
  addEventScore,
  Entry,
  giveNextMission,
  happened,
  heroEvent,
  isOpen,
  isSevenDaysOpen,
} from "../rules/missions.ts";
import { pay } from "../rules/payment.ts";
import { grant, grantRewards, line } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { dayOf, isToday, now, today } from "../time.ts";
import { playerCommands } from "./tables.ts";

playerCommands.handle(Mission.method.claimMissionReward, (player, { missionId }) => {
  const mission = known(player.record.missions[missionId], ErrInfo.ERR_MISSION_NOT_ACCEPT);
  // those of events end with them
  if (!isOpen(player, missionId)) refuse(ErrInfo.ERR_MISSION_NOT_ACCEPT);
  if (mission.status === MissionStatus.RUNNING) refuse(ErrInfo.ERR_MISSION_NOT_FINISH);
  if (mission.status === MissionStatus.CLAIMED) refuse(ErrInfo.ERR_MISSION_CLAIMED);
  mission.status = MissionStatus.CLAIMED;
  addEventScore(player, missionId);
  giveNextMission(player, missionId);
  return { rewards: grantRewards(player, StaticMissionProxy.getMissionById(missionId).reward) };
});

// ---- Score bars of events

interface Bar {
  score: number;
  reward: number;
}

/** What the steps reached and not yet claimed pay. */
function claimBar(event: { score: number; reward: number }, steps: readonly Bar[]) {
  const reached = steps.filter(step => step.score <= event.score);
  const rewards = reached.slice(event.reward).map(step => step.reward);
  if (!rewards.length) refuse(ErrInfo.ERR_REWARD_LIMITED);
  event.reward = reached.length;
  return rewards;
}

playerCommands.handle(Mission.method.claimSevenDayReward, player => {
  const { sevenDay } = player.record;
  if (!sevenDay || !isSevenDaysOpen(player.record)) return refuse(ErrInfo.ERR_SYSTEM_NOT_OPEN);
  return { rewards: grantRewards(player, ...claimBar(sevenDay, Object.values(st_active_sevendays_bar))) };
});

playerCommands.handle(Mission.method.claimSkillLearnReward, player => {
  demand(player, Feature.SKILL_LEARNING);
  const event = player.record.activeSkillLearn;
  const steps = st_active_skill_learn_bar.filter(step => step.season_id === (event.season || 1));
  return { rewards: grantRewards(player, ...claimBar(event, steps)) };
});

playerCommands.handle(Mission.method.claimActiveExtractReward, player => {
  demand(player, Feature.HERO_EVENT);
  const event = player.record.activeHeroEquip;
  const steps = Object.values(st_active_heroXequip_bar).filter(step => step.season_id === (event.season || 1));
  return { rewards: grantRewards(player, ...claimBar(event, steps)) };
});

/** The draw of the hero and equipment event. Its great prize comes for certain after a hundred draws without it. */
playerCommands.handle(Mission.method.activeExtract, (player, { configId, isTen, isAd }) => {
  demand(player, Feature.HERO_EVENT);
  const { activeHeroEquip, activeExtact: drawn } = player.record;
  if (!heroEvent(activeHeroEquip.season, Entry.DRAW).includes(configId)) refuse(ErrInfo.ERR_SYSTEM_NOT_OPEN);
  const row = StaticActiveExtractProxy.getDataById(configId);
  const count = isTen ? 10 : 1;
  if (isAd) {
    if (isTen || isToday(drawn.adTime)) refuse(ErrInfo.ERR_TIMES_EXCEED);
    drawn.adTime = now();
  } else pay(player, row.need_item_id, count * row.need_item_num);
  happened(player, MissionType.EVENT_DRAW, count);
  const rewards = Array.from({ length: count }, () => {
    drawn.times++;
    const isGreat = drawn.times >= row.guarantee_times || happens(row.guarantee_probability, 1000);
    if (!isGreat) return drawFrom(row.reward_pool);
    drawn.times = 0;
    if (row.guarantee_item_type === RewardType.EQUIP)
      announce(player, Marquee.EVENT, { ITEM: row.guarantee_item_id, grade: row.guarantee_item_num });
    return line(row.guarantee_item_type, row.guarantee_item_id, row.guarantee_item_num);
  });
  grant(player, rewards);
  return { rewards, times: drawn.times };
});

/** Opens a track of rewards that has its price, once. */
function buyTrack<Track extends string>(
  player: Player,
  passport: { [track in Track]: boolean },
  track: Track,
  price: number,
) {
  if (passport[track]) refuse(ErrInfo.ERR_ACTIVATE_REPEAT);
  pay(player, Prop.TICKET, price);
  passport[track] = true;
  return {};
}

// ---- The season's passport

playerCommands.handle(Mission.method.buySmallPassport, player => {
  demand(player, Feature.PASSPORT);
  return buyTrack(player, player.record.passport, "isBuySmall", constant("passport_small_price"));
});

playerCommands.handle(Mission.method.buyBigPassport, player => {
  demand(player, Feature.PASSPORT);
  return buyTrack(player, player.record.passport, "isBuyBig", constant("passport_big_price"));
});

playerCommands.handle(Mission.method.claimPassportReward, player => {
  demand(player, Feature.PASSPORT);
  const { passport } = player.record;
  const levels = Object.values(st_passport).filter(level => level.season_id === (passport.season || 1));
  const reached = levels.filter(level => level.energy_cost <= passport.energyCost);
  const rewards = [
    ...reached.slice(passport.freeReward).map(level => level.free_reward),
    ...(passport.isBuySmall ? reached.slice(passport.smallReward).map(level => level.small_reward) : []),
    ...(passport.isBuyBig ? reached.slice(passport.bigReward).map(level => level.big_reward) : []),
  ];
  if (!rewards.length) refuse(ErrInfo.ERR_REWARD_LIMITED);
  passport.freeReward = reached.length;
  if (passport.isBuySmall) passport.smallReward = reached.length;
  if (passport.isBuyBig) passport.bigReward = reached.length;
  return { rewards: grantRewards(player, ...rewards) };
});

// ---- Passports with a reward for every day

interface DailyPassport {
  startTime: number;
  isBuy: boolean;
  freeReward: number;
  payReward: number;
}

/** What the days up to today pay that weren't claimed yet. */
function claimDays(passport: DailyPassport, days: readonly { free_reward: number; paid_reward: number }[]) {
  const day = Math.max(0, Math.min(today() - dayOf(passport.startTime) + 1, days.length));
  const open = passport.startTime ? days.slice(0, day) : [];
  const rewards = [
    ...open.slice(passport.freeReward).map(row => row.free_reward),
    ...(passport.isBuy ? open.slice(passport.payReward).map(row => row.paid_reward) : []),
  ];
  if (!rewards.length) refuse(ErrInfo.ERR_REWARD_LIMITED);
  passport.freeReward = day;
  if (passport.isBuy) passport.payReward = day;
  return rewards;
}

playerCommands.handle(Mission.method.buySignPassport, player => {
  demand(player, Feature.SIGN_PASSPORT);
  return buyTrack(player, player.record.signPassport, "isBuy", constant("sign_passport_price"));
});

playerCommands.handle(Mission.method.claimSignPassportReward, player => {
  demand(player, Feature.SIGN_PASSPORT);
  const { signPassport } = player.record;
  const days = Object.values(st_sign_passport).filter(day => day.type === (signPassport.season || 1));
  return { rewards: grantRewards(player, ...claimDays(signPassport, days)) };
});

playerCommands.handle(Mission.method.buyArtifactPassport, player => {
  demand(player, Feature.INFINITY);
  return buyTrack(player, player.record.artifactPassport, "isBuy", constant("st_artifact_passport_price"));
});

playerCommands.handle(Mission.method.claimArtifactPassportReward, player => {
  demand(player, Feature.INFINITY);
  const days = Object.values(StaticArtifactProxy.getPassportData());
  return { rewards: grantRewards(player, ...claimDays(player.record.artifactPassport, days)) };
});

// ---- Funds

playerCommands.handle(Mission.method.buyPermantPassport, (player, { passportId }) => {
  const period = known(runningPeriod(player, passportId), ErrInfo.ERR_SYSTEM_NOT_OPEN);
  return buyTrack(player, period, "isBuy", StaticPermantPassportTypeProxy.getDataById(passportId).price);
});

playerCommands.handle(Mission.method.claimPermantPassportReward, (player, { passportId }) => {
  known(runningPeriod(player, passportId), ErrInfo.ERR_SYSTEM_NOT_OPEN);
  const rewards = claimSteps(player, passportId);
  if (!rewards.length) refuse(ErrInfo.ERR_REWARD_LIMITED);
  return { rewards: grantRewards(player, ...rewards) };
});
