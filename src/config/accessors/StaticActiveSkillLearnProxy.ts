import { st_active_skill_learn } from "../events/st_active_skill_learn.ts";
import { type Groups, group, id, whole } from "./group.ts";

/** The missions and gifts of the skill-learning event. */
export class StaticActiveSkillLearnProxy {
  private static data: typeof st_active_skill_learn;
  private static tabLen: number;
  private static skillType: Record<number, Groups<number>>;

  static loadData() {
    const rows = Object.values(st_active_skill_learn);
    this.data = st_active_skill_learn;
    this.tabLen = rows.length;
    this.skillType = {};
    for (const [season, entries] of Object.entries(group(rows, row => row.season_id, whole))) {
      this.skillType[Number(season)] = group(entries, row => row.type, id);
    }
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getData() {
    return this.data;
  }

  /** One tab of a season. The event's screen sorts this very list, so its order says nothing. */
  static getSkillTypeById(type: number, season: number) {
    return this.skillType[season]?.[type] ?? [];
  }

  static getDataLength() {
    return this.tabLen;
  }
}
