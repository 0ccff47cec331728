import { st_active_dragoncave } from "../seasonal/st_active_dragoncave.ts";

/** The tuning of the dragon-cave game. */
export class StaticActiveDragoncaveProxy {
  private static data: typeof st_active_dragoncave;

  static loadData() {
    this.data = st_active_dragoncave;
  }

  static getData() {
    return this.data;
  }

  static getDataById(i: number) {
    return this.data[i];
  }
}
