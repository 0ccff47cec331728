import { st_sign_passport } from "../events/st_sign_passport.ts";
import { type Groups, group, id } from "./group.ts";

/** The days of the sign passport. */
export class StaticSignPassportProxy {
  private static data: typeof st_sign_passport;
  private static tabLen: number;
  private static typeData: Groups<number>;

  static loadData() {
    const rows = Object.values(st_sign_passport);
    this.data = st_sign_passport;
    this.tabLen = rows.length;
    this.typeData = group(rows, row => row.type, id);
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  /** The seven days of a season. */
  static getDataByType(season: number) {
    return this.typeData[season];
  }

  static getData() {
    return this.data;
  }

  static getDataLength() {
    return this.tabLen;
  }
}
