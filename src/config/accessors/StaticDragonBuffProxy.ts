import { st_dragon_buff } from "../seasonal/st_dragon_buff.ts";

/** What strengthens the dragon of a season. */
export class StaticDragonBuffProxy {
  private static data: typeof st_dragon_buff;

  static loadData() {
    this.data = st_dragon_buff;
  }

  static getDataById(id: number) {
    return this.data[id];
  }
}
