import { st_active_sevendays_bar } from "../events/st_active_sevendays_bar.ts";

/** The score bar of the seven-day event. */
export class StaticActiveSevendaysBarProxy {
  private static data: typeof st_active_sevendays_bar;

  static loadData() {
    this.data = st_active_sevendays_bar;
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getData() {
    return this.data;
  }
}
