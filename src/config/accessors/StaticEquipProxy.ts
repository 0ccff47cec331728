import { st_equip } from "../gear/st_equip.ts";
import { st_equip_exchange } from "../gear/st_equip_exchange.ts";
import { st_equip_grade } from "../gear/st_equip_grade.ts";
import { st_equip_level } from "../gear/st_equip_level.ts";

type GradeRow = (typeof st_equip_grade)[number];

/** The equipment: its kinds, grades and levels, and what an exchange costs. */
export class StaticEquipProxy {
  private static equips: typeof st_equip;
  private static grades: typeof st_equip_grade;
  private static levels: typeof st_equip_level;
  private static exchanges: typeof st_equip_exchange;
  /** Part, S level, grade: the place of that row among the grades. */
  private static gradeIdxData: Record<number, Record<number, Record<number, number>>>;

  static loadData() {
    this.equips = st_equip;
    this.grades = st_equip_grade;
    this.levels = st_equip_level;
    this.exchanges = st_equip_exchange;
    this.gradeIdxData = {};
    st_equip_grade.forEach(({ equip_part, has_s, equip_grade }, i) => {
      this.gradeIdxData[equip_part] ??= {};
      this.gradeIdxData[equip_part][has_s] ??= {};
      this.gradeIdxData[equip_part][has_s][equip_grade] = i;
    });
  }

  static getEquipById(id: number) {
    return this.equips[id];
  }

  static getAllEquip() {
    return this.equips;
  }

  /** What the step from level i + 1 costs. */
  static getEquipLevelById(i: number) {
    return this.levels[i];
  }

  static getEquipExchangeById(grade: number) {
    return this.exchanges[grade];
  }

  static getEquipGrade(part: number, s: number, grade: number): GradeRow | undefined {
    return this.grades[this.gradeIdxData[part]?.[s]?.[grade]];
  }
}
