import { st_active_sevendays } from "../events/st_active_sevendays.ts";
import { type Groups, group, id } from "./group.ts";

/** The missions of the seven-day event. */
export class StaticActiveSevendaysProxy {
  private static data: typeof st_active_sevendays;
  private static dayMissions: Groups<number>;

  static loadData() {
    this.data = st_active_sevendays;
    this.dayMissions = group(Object.values(st_active_sevendays), row => row.days, id);
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getData() {
    return this.data;
  }

  /** A day's missions. The event's screen sorts this very list, so its order says nothing. */
  static getDataByDays(day: number) {
    return this.dayMissions[day];
  }
}
