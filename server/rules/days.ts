import { create } from "@bufbuild/protobuf";
import { constant } from "../../src/config/accessors/constant.ts";
import { StaticShopProxy } from "../../src/config/accessors/StaticShopProxy.ts";
import { st_active_heroXequip } from "../../src/config/events/st_active_heroXequip.ts";
import { st_active_skill_learn } from "../../src/config/events/st_active_skill_learn.ts";
import { st_passport } from "../../src/config/events/st_passport.ts";
import { st_sign_passport } from "../../src/config/events/st_sign_passport.ts";
import type { Keyed } from "../../src/config/table.ts";
import { DateManager } from "../../src/core/DateManager.ts";
import { ActiveExtractDataSchema, ArtifactPassportDataSchema } from "../../src/proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../../src/state/PlayerRecord.ts";
import { Entry, heroEvent, skillLearning } from "../../src/state/rules/events.ts";
import { Ladder, stepsOf } from "../../src/state/rules/recharge.ts";
import { Period } from "../../src/state/rules/shop.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import type { Player } from "../Player.ts";
import { dayOf, now, startOf, today, weekOf } from "../time.ts";
import { enterDragonSeason } from "./dragon.ts";
import { beginElementSeason } from "./element.ts";
import { growEnergy } from "./energy.ts";
import { settleInfinityWeek } from "./infinity.ts";
import { countFriends } from "./invitations.ts";
import { sendUnclaimed } from "./leftovers.ts";
import { clearOldMails, MEALS, sendCardMails, serveMeals } from "./mails.ts";
import { renewMissions } from "./missions.ts";
import { settle } from "./settle.ts";

/** Brings a player up to now: what grew meanwhile, what a new day takes back and brings. */
export function keepUp(player: Player) {
  growEnergy(player);
  stayInTables(player.record);
  const { ledger, record } = player;
  // after a clock was set back, both would stand still until then
  record.stagePatrol.claimIdleTime = Math.min(record.stagePatrol.claimIdleTime, now());
  record.player.adEnergyTime = Math.min(record.player.adEnergyTime, now());
  const day = today();
  if (ledger.day !== day) {
    if (ledger.day) {
      sendUnclaimed(player);
      forgetYesterday(player, ledger.day, day);
    } else begin(player);
    ledger.day = day;
    clearOldMails(player);
    sendCardMails(player);
    renewSeasons(player);
    settle(player);
  }
  serveMeals(player);
  countFriends(player);
}

/** The first day that the server knows of. */
export function begin({ record, ledger }: Player) {
  ledger.cardDays = ledger.cardDays.map(() => today() - 1);
  // whoever comes for the first time is full of energy
  ledger.meals = MEALS;
  // not everybody comes with nothing
  ledger.lastId = Math.max(0, ...Object.keys({ ...record.equips, ...record.pets }).map(Number));
  ledger.lastMail = Math.max(0, ...record.mails.map(mail => mail.mailId));
}

const WEDNESDAY = 3;
const SATURDAY = 6;
/** From 0 on Sundays. Day 0 was a Thursday. */
const weekday = (day: number) => (day + 4) % 7;

/** Counts of the day begin anew. */
function forgetYesterday({ record, ledger }: Player, yesterday: number, day: number) {
  ledger.meals = 0;
  ledger.deeds = {};
  const { player, stageBase, stagePatrol, infinity, element, wxYxq, followerExtract, recharge } = record;
  Object.assign(player, { adEnergyTimes: 0, buyEnergyTimes: 0 });
  Object.assign(stageBase, { adRewardTimes: 0, goldTimes: 0, towerTimes: 0, towerLayer: 0 });
  for (let d = Math.max(yesterday, day - 7) + 1; d <= day; d++)
    if ([WEDNESDAY, SATURDAY].includes(weekday(d))) stageBase.diamondTimes = 0;
  Object.assign(stagePatrol, { claimPatrolFreeTimes: 0, claimPatrolTimes: 0 });
  Object.assign(element, { adElementEnergyTimes: 0, buyElementEnergyTimes: 0 });
  infinity.times = 0;
  wxYxq.likeDailyTimes = 0;
  followerExtract.dailyTimes = 0;
  recharge.dailyTicket = 0;
  for (const pool of Object.values(record.equipExtracts)) pool.extractTimes = 0;
  for (const bought of Object.values(record.shops)) {
    const limit: Period = StaticShopProxy.getDataById(bought.configId)?.limit;
    const isOver =
      limit === Period.DAY ||
      (limit === Period.WEEK && weekOf(bought.buyTime) !== weekOf(now())) ||
      (limit === Period.MONTH && !DateManager.instance.isSameMonth(bought.buyTime));
    if (isOver) bought.buyTimes = 0;
  }
}

interface Season {
  season: number;
  startTime: number;
}

/**
 * Takes a player's own season on to the one of today, if another has begun. `count` of them come in turn. Returns
 * whether there is a new one.
 */
function moveOn(season: Season, days: number, count: number) {
  const past = Math.floor((today() - dayOf(season.startTime)) / days);
  if (past < 1) return false;
  season.season = (((season.season || 1) - 1 + past) % count) + 1;
  season.startTime = startOf(dayOf(season.startTime) + past * days);
  return true;
}

/** Until a feature opens, its first season begins anew every day: whenever it opens, it has just begun. */
function wait(season: Season) {
  Object.assign(season, { season: 1, startTime: startOf(today()) });
}

const last = <Row>(rows: Keyed<Row>, season: (row: Row) => number) => Math.max(...Object.values(rows).map(season));
/** The last season of each: after it comes the first one. */
const SEASONS = {
  passport: last(st_passport, row => row.season_id),
  signPassport: last(st_sign_passport, row => row.type),
  activeSkillLearn: last(st_active_skill_learn, row => row.season_id),
  activeHeroEquip: last(st_active_heroXequip, row => row.season_id),
};

/** Where a season was taken out of the tables, another one goes on in its place, with all that was reached. */
function stayInTables(record: PlayerRecord) {
  for (const [name, count] of Object.entries(SEASONS)) {
    const season = record[name as keyof typeof SEASONS];
    season.season &&= ((season.season - 1) % count) + 1;
  }
}

function renewSeasons(player: Player) {
  const { record } = player;
  const { unlocks, passport, signPassport, activeSkillLearn, activeHeroEquip, artifactPassport } = record;
  const isOpen = (feature: Feature) => feature in unlocks;

  if (!isOpen(Feature.PASSPORT)) {
    wait(passport);
    passport.energyCost = 0;
  } else if (moveOn(passport, constant("passport_time"), SEASONS.passport)) {
    const none = { energyCost: 0, freeReward: 0, smallReward: 0, bigReward: 0, isBuySmall: false, isBuyBig: false };
    Object.assign(passport, none);
  }
  if (isOpen(Feature.SIGN_PASSPORT) && moveOn(signPassport, 7, SEASONS.signPassport))
    Object.assign(signPassport, { isBuy: false, freeReward: 0, payReward: 0 });

  if (isOpen(Feature.SKILL_LEARNING)) {
    renewMissions(player, skillLearning(activeSkillLearn.season, Entry.DAILY_MISSION));
    if (moveOn(activeSkillLearn, constant("st_active_skill_learn_last"), SEASONS.activeSkillLearn)) {
      Object.assign(activeSkillLearn, { score: 0, reward: 0 });
      renewMissions(player, skillLearning(activeSkillLearn.season, Entry.DAILY_MISSION, Entry.MISSION));
      forgetPurchases(record, skillLearning(activeSkillLearn.season, Entry.PACK));
    }
  }
  if (!isOpen(Feature.HERO_EVENT)) wait(activeHeroEquip);
  else if (moveOn(activeHeroEquip, constant("st_active_heroXequip_last"), SEASONS.activeHeroEquip)) {
    Object.assign(activeHeroEquip, { score: 0, reward: 0 });
    record.activeExtact = create(ActiveExtractDataSchema);
    renewMissions(player, heroEvent(activeHeroEquip.season, Entry.MISSION));
    forgetPurchases(record, heroEvent(activeHeroEquip.season, Entry.PACK));
  }
  if (isOpen(Feature.INFINITY)) {
    const days = constant("st_artifact_passport_last");
    const past = Math.floor((today() - dayOf(artifactPassport.startTime)) / days);
    if (past > 0) {
      const startTime = startOf(dayOf(artifactPassport.startTime) + past * days);
      record.artifactPassport = create(ArtifactPassportDataSchema, { startTime });
    }
  }
  renewMilestones(record);
  enterDragonSeason(player);
  beginElementSeason(player);
  settleInfinityWeek(player);
}

const forgetPurchases = ({ shops }: PlayerRecord, goods: readonly number[]) => {
  for (const id of goods) delete shops[id];
};

/** The periods in which recharges and spending are counted. */
function renewMilestones({ recharge, costBonus }: PlayerRecord) {
  // the last steps of the cycle may have been taken away, or all of them
  const cycle = stepsOf(Ladder.CYCLIC);
  if (cycle.length && recharge.cyclicReward >= cycle.length) {
    recharge.cyclicReward = 0;
    const used = recharge.cyclicClaimed + cycle[cycle.length - 1].recharge_num;
    recharge.cyclicClaimed = Math.min(used, recharge.cyclicTicket);
  }
  const isOver = (start: number, days: number) => !start || today() - dayOf(start) >= days;
  const startTime = startOf(today());
  if (isOver(recharge.startTime, constant("st_recharge_daily_last")))
    Object.assign(recharge, { startTime, dailyFinish: 0, dailyReward: 0, dailyTime: 0 });
  if (isOver(costBonus.ticketStartTime, constant("st_cost_bonus1_daily_last")))
    Object.assign(costBonus, { ticketStartTime: startTime, costTicket: 0, ticketReward: 0 });
  if (isOver(costBonus.diamondStartTime, constant("st_cost_bonus2_daily_last")))
    Object.assign(costBonus, { diamondStartTime: startTime, costDiamond: 0, diamondReward: 0 });
}
