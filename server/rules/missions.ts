import { create } from "@bufbuild/protobuf";
import { StaticMissionProxy } from "../../src/config/accessors/StaticMissionProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import type { MissionRow } from "../../src/config/economy/st_mission.ts";
import { st_active_sevendays } from "../../src/config/events/st_active_sevendays.ts";
import { MissionDataSchema } from "../../src/proto/gen/pro_player_pb.ts";
import { claimMission } from "../../src/state/changes/missions.ts";
import { gradeRow } from "../../src/state/rules/equipment.ts";
import { Entry, heroEvent, isSevenDaysOpen, skillLearning } from "../../src/state/rules/events.ts";
import { isClaimable, MissionStatus } from "../../src/state/rules/missions.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import type { Player } from "../Player.ts";
import { dayOf, today } from "../time.ts";

export enum MissionClass {
  MAIN = 1,
  DRAGON = 5,
  INFINITY = 7,
  ELEMENT_TASK = 8,
  ELEMENT_FEAT = 9,
}

/** The missions that count what their player does now, beside the one of the main line. */
function openMissions({ record }: Player): number[] {
  const { unlocks, sevenDay, activeSkillLearn, activeHeroEquip } = record;
  const ofClass = (missionClass: MissionClass) => StaticMissionProxy.getIdsByType(missionClass);
  const missions: number[] = [];
  if (unlocks[Feature.DRAGON]) missions.push(...ofClass(MissionClass.DRAGON));
  if (unlocks[Feature.INFINITY]) missions.push(...ofClass(MissionClass.INFINITY));
  if (unlocks[Feature.ELEMENT_TOWER])
    missions.push(...ofClass(MissionClass.ELEMENT_TASK), ...ofClass(MissionClass.ELEMENT_FEAT));
  if (unlocks[Feature.SKILL_LEARNING])
    missions.push(...skillLearning(activeSkillLearn.season, Entry.DAILY_MISSION, Entry.MISSION));
  if (unlocks[Feature.HERO_EVENT]) missions.push(...heroEvent(activeHeroEquip.season, Entry.MISSION));
  if (sevenDay && isSevenDaysOpen(record)) {
    const day = today() - dayOf(sevenDay.startTime) + 1;
    const begun = Object.values(st_active_sevendays).filter(({ days }) => days <= day);
    missions.push(...begun.map(row => row.mission_id));
  }
  return missions;
}

/** Counts something that the player has just done, wherever a mission asks for it today. */
export function happened(player: Player, type: MissionType, times = 1) {
  if (times <= 0) return;
  const { deeds } = player.ledger;
  deeds[type] = (deeds[type] ?? 0) + times;
  for (const mission of running(player)) if (mission.mission_type === type) advance(player, mission, times);
}

const isMain = (id: number) => StaticMissionProxy.getMissionById(id)?.mission_class === MissionClass.MAIN;

/** Whether a mission counts today. */
export const isOpen = (player: Player, id: number) => isMain(id) || openMissions(player).includes(id);

function running(player: Player): MissionRow[] {
  const { missions } = player.record;
  return [...Object.keys(missions).map(Number).filter(isMain), ...openMissions(player)]
    .filter(id => (missions[id]?.status || MissionStatus.RUNNING) === MissionStatus.RUNNING)
    .map(id => StaticMissionProxy.getMissionById(id));
}

function give({ record }: Player, configId: number) {
  record.missions[configId] ??= create(MissionDataSchema, { configId, status: MissionStatus.RUNNING });
  return record.missions[configId];
}

function advance(player: Player, { config_id, argx }: MissionRow, times: number) {
  const mission = give(player, config_id);
  mission.progress = Math.min(mission.progress + times, argx);
  if (mission.progress >= argx) mission.status = MissionStatus.DONE;
}

/** The main line goes on from whatever was claimed last, also where missions were added or taken away meanwhile. */
function followMainLine(player: Player) {
  const { missions } = player.record;
  const line = StaticMissionProxy.getMainTaskMissions();
  const status = (id: number) => missions[id]?.status ?? 0;
  if (line.some(({ config_id }) => [MissionStatus.RUNNING, MissionStatus.DONE].includes(status(config_id)))) return;
  const next = line.find(row => !status(row.config_id) && status(row.pre_mission) === MissionStatus.CLAIMED);
  if (next) give(player, next.config_id);
}

/**
 * Gives the missions that are open now. Whatever was there before a mission counts for it: all that was done today, and
 * what nobody can do twice.
 */
export function checkMissions(player: Player) {
  followMainLine(player);
  for (const id of openMissions(player)) give(player, id);
  for (const mission of running(player)) {
    const progress = player.record.missions[mission.config_id]?.progress ?? 0;
    const reached = Math.max(progress, reach(player, mission));
    if (reached > progress || reached >= mission.argx) advance(player, mission, reached - progress);
  }
}

/** How much of a mission's target is there, whenever the mission was given. */
function reach({ record, ledger }: Player, { mission_type, arg1, arg2 }: MissionRow): number {
  const { stages, stageBase, infinity, element } = record;
  switch (mission_type) {
    case MissionType.STAGE:
      return Number((stages[arg1]?.star ?? 0) >= arg2);
    case MissionType.ELITE:
      return stageBase.completeEpicStages.length; // each is won once
    case MissionType.ABYSS:
      return Number(stageBase.completeTowerLayer >= arg1);
    case MissionType.WEAR:
      return Object.values(record.equips).filter(
        ({ isTake, configId, grade }) => isTake && (gradeRow(configId, grade)?.quality ?? 0) >= arg1,
      ).length;
    case MissionType.INFINITY_WAVE:
      return Number(infinity.maxLayer >= arg1);
    case MissionType.ELEMENT_FLOOR:
      return Number(element.maxChapter >= arg1);
    default:
      return ledger.deeds[mission_type] ?? 0;
  }
}

/** Claims those of some missions that are done. Returns the rewards. */
export const claimDone = ({ record }: Player, missions: readonly number[]) =>
  missions
    .filter(missionId => isClaimable(record, missionId))
    .map(missionId => {
      claimMission(record, { missionId });
      return StaticMissionProxy.getMissionById(missionId).reward;
    });

/** Forgets missions, so that they can be done again in a new period. */
export function renewMissions({ record }: Player, missions: readonly number[]) {
  for (const id of missions) {
    if (record.missions[id])
      record.missions[id] = create(MissionDataSchema, { configId: id, status: MissionStatus.RUNNING });
  }
}
