import { SkillKind } from "../battle/SkillKind.ts";
import { st_skill } from "../battle/st_skill.ts";
import { st_skill_level } from "../battle/st_skill_level.ts";
import { type Groups, group, whole } from "./group.ts";

type SkillRow = (typeof st_skill)[number];

/** The skills, and what raising one costs. */
export class StaticSkillProxy {
  private static data: typeof st_skill;
  private static levels: typeof st_skill_level;
  private static typeData: Groups<SkillRow>;

  static loadData() {
    this.data = st_skill;
    this.levels = st_skill_level;
    const heroSkills = Object.values(st_skill).filter(skill => skill.skill_type === SkillKind.HERO);
    this.typeData = group(heroSkills, skill => skill.hurt_type - 1, whole);
    for (const skills of Object.values(this.typeData)) {
      skills.sort((a, b) => b.unlock_level - a.unlock_level || b.config_id - a.config_id);
    }
  }

  /** The hero's skills of one kind of damage, given as that kind - 1, last unlocked first. */
  static getSkillType(i: number) {
    return this.typeData[i];
  }

  static getSkillById(id: number) {
    return this.data[id];
  }

  static getSkillNameById(id: number) {
    return this.data[id].skill_name;
  }

  static getSkillData() {
    return this.data;
  }

  static get maxLv() {
    return this.levels.length;
  }

  /** What the step from skill level i + 1 costs. */
  static getSkillLvData(i: number) {
    return this.levels[i];
  }
}
