/*
 * Splits the mission table by mission_class once at load, so the getters return ready lists
 * without searching. Three classes are kept as lists of whole rows, while the grouping by class
 * holds ids, which getMissionById turns back into rows. loadData must run before any getter.
 */
import { type MissionRow, st_mission } from "../economy/st_mission.ts";
import { type Groups, group, id } from "./group.ts";

/** The missions, by the list that shows them. */
export class StaticMissionProxy {
  private static data: typeof st_mission;
  private static mainTaskMissions: MissionRow[];
  private static dragonMissions: MissionRow[];
  private static endLessMissions: MissionRow[];
  private static missionIdByType: Groups<number>;

  static loadData() {
    const missions = Object.values(st_mission);
    // filter keeps the table's order and gives an empty array, not undefined, for a class without
    // missions.
    const ofClass = (wanted: number) => missions.filter(mission => mission.mission_class === wanted);
    this.data = st_mission;
    this.mainTaskMissions = ofClass(1);
    this.dragonMissions = ofClass(5);
    this.endLessMissions = ofClass(7);
    this.missionIdByType = group(missions, mission => mission.mission_class, id);
  }

  static getMainTaskMissions() {
    return this.mainTaskMissions;
  }

  static getDragonMissions() {
    return this.dragonMissions;
  }

  static getEndLessMissions() {
    return this.endLessMissions;
  }

  static getMissionById(id: number) {
    return this.data[id];
  }

  /** The ids of a class of missions. */
  static getIdsByType(missionClass: number) {
    return this.missionIdByType[missionClass];
  }
}
