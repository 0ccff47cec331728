import { constant } from "../../config/accessors/constant.ts";
import { StaticActiveExtractProxy } from "../../config/accessors/StaticActiveExtractProxy.ts";
import { st_active_heroXequip } from "../../config/events/st_active_heroXequip.ts";
import { st_active_heroXequip_bar } from "../../config/events/st_active_heroXequip_bar.ts";
import { st_active_sevendays_bar } from "../../config/events/st_active_sevendays_bar.ts";
import { st_active_skill_learn } from "../../config/events/st_active_skill_learn.ts";
import { st_active_skill_learn_bar } from "../../config/events/st_active_skill_learn_bar.ts";
import { Prop } from "../../config/general/Prop.ts";
import { st_wx_yxq_bar } from "../../config/platform/st_wx_yxq_bar.ts";
import { DateManager } from "../../core/DateManager.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

/** What the entries of an event's season are. */
export enum Entry {
  DAILY_MISSION = 1,
  MISSION = 2,
  PACK = 3,
  DRAW = 4,
}

/** What the entries of some kinds in a season of an event name: missions, goods or draws. Before its first season, that. */
function entries(event: Record<number, { season_id: number; type: number; arg: number }>) {
  const known = new Map<string, readonly number[]>();
  return (season: number, ...types: Entry[]) => {
    const name = `${season || 1}: ${types}`;
    const found =
      known.get(name) ??
      Object.values(event)
        .filter(row => row.season_id === (season || 1) && types.includes(row.type))
        .map(row => row.arg);
    known.set(name, found);
    return found;
  };
}
export const skillLearning = entries(st_active_skill_learn);
export const heroEvent = entries(st_active_heroXequip);

/** What players call the hero and equipment event: its seasons draw the one or the other. */
export const heroEventName = ({ activeHeroEquip }: PlayerRecord) =>
  StaticActiveExtractProxy.getDataById(activeHeroEquip.season || 1)?.need_item_id === Prop.HERO_SOUL
    ? "英雄召唤"
    : "神装锻造";

/** Per cent of all draws in the hero and equipment event that bring its great prize. */
export const GREAT_PRIZE = 1.1;

export const isSevenDaysOpen = ({ sevenDay }: PlayerRecord) =>
  sevenDay !== undefined &&
  DateManager.instance.getDayDiffTimes(sevenDay.startTime) < constant("st_active_sevendays_last");

/** A gift waits for everybody who comes, once a day on so many days. */
export const hasLoginGift = ({ playerExt }: PlayerRecord) =>
  playerExt.loginReward < constant("st_login_present_day") &&
  !DateManager.instance.isSameDay(playerExt.lastLoginRewardTime);

// ---- Score bars

/** How far an event has come: its score, and how many steps were claimed. */
export interface ScoreBar {
  score: number;
  reward: number;
}
export type BarSteps = readonly { score: number; reward: number }[];

export const sevenDaysBar = (): BarSteps => Object.values(st_active_sevendays_bar);
export const skillLearningBar = (season: number): BarSteps =>
  st_active_skill_learn_bar.filter(step => step.season_id === (season || 1));
export const heroEventBar = (season: number): BarSteps =>
  Object.values(st_active_heroXequip_bar).filter(step => step.season_id === (season || 1));
/** The game club counts visits where others count points. */
export const gameClubBar = (): BarSteps =>
  Object.values(st_wx_yxq_bar).map(({ need_times, reward_id }) => ({ score: need_times, reward: reward_id }));

/** The rewards that wait on a bar. */
export const barRewards = ({ score, reward: claimed }: ScoreBar, steps: BarSteps) =>
  steps
    .filter(step => step.score <= score)
    .slice(claimed)
    .map(step => step.reward);
