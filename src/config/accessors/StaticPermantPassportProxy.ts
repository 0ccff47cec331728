/*
 * Groups the steps by passport at load and notes the length of the longest group.
 */
import { type PermantPassportRow, st_permant_passport } from "../events/st_permant_passport.ts";
import { type Groups, group, whole } from "./group.ts";

/** The steps of the permanent passports. */
export class StaticPermantPassportProxy {
  private static data: typeof st_permant_passport;
  private static groups: Groups<PermantPassportRow>;
  private static maxLen: number;

  static loadData() {
    this.data = st_permant_passport;
    this.groups = group(st_permant_passport, row => row.passport_id, whole);
    // Passports of 10 and 12 steps would give 12. The table needs at least one row, since Math.max
    // without arguments is -Infinity.
    this.maxLen = Math.max(...Object.values(this.groups).map(steps => steps.length));
  }

  /**
   * Takes a place in the whole table, not a passport's id.
   */
  static getDataById(i: number) {
    return this.data[i];
  }

  static getDataByGroup(passport: number) {
    return this.groups[passport];
  }

  /** The steps of the longest passport. */
  static getMaxLength() {
    return this.maxLen;
  }
}
