import { st_unlock } from "../general/st_unlock.ts";

/** The features that open as the player advances. */
export class StaticUnlockProxy {
  private static data: typeof st_unlock;

  static loadData() {
    this.data = st_unlock;
  }

  static getUnlockById(id: number) {
    return this.data[id];
  }
}
