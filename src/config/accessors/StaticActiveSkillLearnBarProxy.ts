import { st_active_skill_learn_bar } from "../events/st_active_skill_learn_bar.ts";
import { type Groups, group, place } from "./group.ts";

/** The score bars of the skill-learning event. */
export class StaticActiveSkillLearnBarProxy {
  private static data: typeof st_active_skill_learn_bar;
  private static seasonData: Groups<number>;

  static loadData() {
    this.data = st_active_skill_learn_bar;
    this.seasonData = group(st_active_skill_learn_bar, row => row.season_id, place);
  }

  static getDataById(i: number) {
    return this.data[i];
  }

  /** The places of a season's steps. */
  static getDataBySeason(season: number) {
    return this.seasonData[season];
  }
}
