import { PropFunc } from "../general/PropFunc.ts";
import { st_prop } from "../general/st_prop.ts";

/** The items, with the stone of each part of equipment, the book of each skill, and what the bag lists. */
export class StaticPropProxy {
  private static data: typeof st_prop;
  private static equipMap: Record<number, number>;
  private static skillMap: Record<number, number>;
  private static bagMap: number[];

  static loadData() {
    this.data = st_prop;
    this.equipMap = {};
    this.skillMap = {};
    this.bagMap = [];
    for (const { config_id, func, arg1 } of Object.values(st_prop)) {
      if (func === PropFunc.STONE) this.equipMap[arg1] = config_id;
      if (func === PropFunc.BOOK) this.skillMap[arg1] = config_id;
      if (func === PropFunc.BOX || func === PropFunc.CHOICE) this.bagMap.push(config_id);
    }
  }

  static getPropById(id: number) {
    return this.data[id];
  }

  /** The upgrade stone of a part of equipment. */
  static getEquipMap(part: number) {
    return this.equipMap[part];
  }

  static getSkillMap(arg1: number) {
    return this.skillMap[arg1];
  }

  /** The boxes that the bag lists. */
  static getAllBag() {
    return this.bagMap;
  }
}
