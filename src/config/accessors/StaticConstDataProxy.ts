import { type ConstKey, st_const_data } from "../general/st_const_data.ts";

/** The game's named tuning values. */
export class StaticConstDataProxy {
  private static constData: Map<ConstKey, string>;

  static loadData() {
    this.constData = new Map(st_const_data.map(row => [row.key, row.value]));
  }

  /** Always text; who computes with it turns it into a number. */
  static getValueByKey(key: ConstKey) {
    return this.constData.get(key)!;
  }
}
