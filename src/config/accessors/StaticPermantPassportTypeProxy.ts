import { type PermantPassportTypeRow, st_permant_passport_type } from "../events/st_permant_passport_type.ts";
import { type Groups, group, whole } from "./group.ts";

/** The permanent passports: chains of periods, one chain for each kind of progress. */
export class StaticPermantPassportTypeProxy {
  private static data: typeof st_permant_passport_type;
  private static typeData: Groups<PermantPassportTypeRow>;

  static loadData() {
    this.data = st_permant_passport_type;
    this.typeData = group(Object.values(st_permant_passport_type), row => row.type - 1, whole);
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  /** The periods of type i + 1. */
  static getDataByType(i: number) {
    return this.typeData[i];
  }
}
