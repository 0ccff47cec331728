import { type MarqueeRow, st_marquee } from "../economy/st_marquee.ts";

/** The texts of the marquee. */
export class StaticMarqueeProxy {
  private static data: typeof st_marquee;

  static loadData() {
    this.data = st_marquee;
  }

  /** A newer server may announce what this client has no text for yet. */
  static getDataById(id: number): MarqueeRow | undefined {
    return this.data[id];
  }
}
