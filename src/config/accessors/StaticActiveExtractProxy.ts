import { st_active_extract } from "../events/st_active_extract.ts";

/** The draws of the hero and equipment event. */
export class StaticActiveExtractProxy {
  private static data: typeof st_active_extract;

  static loadData() {
    this.data = st_active_extract;
  }

  static getDataById(id: number) {
    return this.data[id];
  }
}
