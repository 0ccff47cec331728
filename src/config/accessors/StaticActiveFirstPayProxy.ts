import { st_active_firstpay } from "../shop/st_active_firstpay.ts";

/** The first-purchase gifts. */
export class StaticActiveFirstPayProxy {
  private static data: typeof st_active_firstpay;

  static loadData() {
    this.data = st_active_firstpay;
  }

  static getDataById(id: number) {
    return this.data[id];
  }
}
