import { st_help } from "../general/st_help.ts";

/** The rules of the modes in the player's words. */
export class StaticHelpProxy {
  private static data: typeof st_help;

  static loadData() {
    this.data = st_help;
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getData() {
    return this.data;
  }
}
