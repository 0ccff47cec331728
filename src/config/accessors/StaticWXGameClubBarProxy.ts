import { st_wx_yxq_bar } from "../platform/st_wx_yxq_bar.ts";

/** The rewards for days in the game club. */
export class StaticWXGameClubBarProxy {
  private static data: typeof st_wx_yxq_bar;

  static loadData() {
    this.data = st_wx_yxq_bar;
  }

  static getData() {
    return this.data;
  }

  static getDataById(id: number) {
    return this.data[id];
  }
}
