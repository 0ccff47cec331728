import { st_skill_union } from "../battle/st_skill_union.ts";

const WISH_SLOTS = 3;

/** The steps of skill resonance. */
export class StaticSkillUnionProxy {
  private static data: typeof st_skill_union;
  private static wishLv: number[];

  static loadData() {
    this.data = st_skill_union;
    this.wishLv = st_skill_union.flatMap((row, i) => (row.unoin_effect === WISH_SLOTS ? [i] : []));
  }

  static getData() {
    return this.data;
  }

  static getDataById(i: number) {
    return this.data[i];
  }

  /** The places of the steps that give wish slots. */
  static getWishLv() {
    return this.wishLv;
  }

  /** The place of the n-th step that gives wish slots, counted from 0. */
  static getWishLvByLv(n: number): number | undefined {
    return this.wishLv[n];
  }
}
