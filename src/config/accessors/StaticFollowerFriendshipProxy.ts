import { st_follower_friendship } from "../followers/st_follower_friendship.ts";

/** The bonds between followers. */
export class StaticFollowerFriendshipProxy {
  private static data: typeof st_follower_friendship;

  static loadData() {
    this.data = st_follower_friendship;
  }

  static getData() {
    return this.data;
  }

  /** The row of bond i + 1. */
  static getDataById(i: number) {
    return this.data[i];
  }
}
