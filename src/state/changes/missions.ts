import { st_active_heroXequip } from "../../config/events/st_active_heroXequip.ts";
import { st_active_sevendays } from "../../config/events/st_active_sevendays.ts";
import { st_active_skill_learn } from "../../config/events/st_active_skill_learn.ts";
import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import {
  type BarSteps,
  barRewards,
  Entry,
  heroEventBar,
  type ScoreBar,
  sevenDaysBar,
  skillLearningBar,
} from "../rules/events.ts";
import { MissionStatus } from "../rules/missions.ts";

/** Claims a mission once, and adds what it is worth to the event that it belongs to, while its season runs. */
export function claimMission(record: PlayerRecord, { missionId }: { missionId: number }) {
  const mission = record.missions[missionId];
  if (mission.status === MissionStatus.CLAIMED) return;
  mission.status = MissionStatus.CLAIMED;
  const { sevenDay, activeSkillLearn, activeHeroEquip } = record;
  const day = Object.values(st_active_sevendays).find(row => row.mission_id === missionId);
  if (day && sevenDay) sevenDay.score += day.score;
  for (const [event, rows] of [
    [activeSkillLearn, st_active_skill_learn],
    [activeHeroEquip, st_active_heroXequip],
  ] as const) {
    const isIt = (row: { season_id: number; type: number; arg: number }) =>
      row.arg === missionId && row.type <= Entry.MISSION && row.season_id === (event.season || 1);
    event.score += Object.values(rows).find(isIt)?.score ?? 0;
  }
}

// ---- Score bars of events

function claimBar(event: ScoreBar, steps: BarSteps) {
  const rewards = barRewards(event, steps);
  event.reward += rewards.length;
  return rewards;
}

export const claimSevenDays = ({ sevenDay }: PlayerRecord) => (sevenDay ? claimBar(sevenDay, sevenDaysBar()) : []);
export const claimSkillLearning = ({ activeSkillLearn: event }: PlayerRecord) =>
  claimBar(event, skillLearningBar(event.season));
export const claimHeroEvent = ({ activeHeroEquip: event }: PlayerRecord) => claimBar(event, heroEventBar(event.season));

/** The draw of the hero and equipment event. `times`: draws since its great prize. */
export function drawInHeroEvent(
  { activeExtact }: PlayerRecord,
  { isAd }: { isAd?: boolean },
  { times }: { times: number },
) {
  if (isAd) activeExtact.adTime = now();
  activeExtact.times = times;
}
