import { st_follower } from "../followers/st_follower.ts";
import { st_follower_passive } from "../followers/st_follower_passive.ts";

/** The followers and the passives that they can carry. */
export class StaticFollowerProxy {
  private static followers: typeof st_follower;
  private static passives: typeof st_follower_passive;
  private static passiveLen: number;

  static loadData() {
    this.followers = st_follower;
    this.passives = st_follower_passive;
    this.passiveLen = Object.keys(st_follower_passive).length;
  }

  static getDataById(id: number) {
    return this.followers[id];
  }

  static getPassiveDataById(id: number) {
    return this.passives[id];
  }

  /** Passives have the ids 1 to this. */
  static getPassiveLen() {
    return this.passiveLen;
  }
}
