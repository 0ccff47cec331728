/*
 * Looks up buffs by id, once loadData has set the table.
 */
import { st_buff } from "../battle/st_buff.ts";

/** The buffs that monsters carry. */
export class StaticBuffProxy {
  private static data: typeof st_buff;

  static loadData() {
    this.data = st_buff;
  }

  static getBuffById(id: number) {
    return this.data[id];
  }

  /**
   * Throws for an unknown id, where getBuffById gives undefined.
   */
  static getBuffNameById(id: number) {
    return this.data[id].buff_name;
  }
}
