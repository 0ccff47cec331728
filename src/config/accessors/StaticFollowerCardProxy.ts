import { st_follower_card } from "../followers/st_follower_card.ts";
import { type Groups, group, place } from "./group.ts";

/** The battle cards of the followers. */
export class StaticFollowerCardProxy {
  private static data: typeof st_follower_card;
  private static groups: Groups<number>;

  static loadData() {
    this.data = st_follower_card;
    this.groups = group(st_follower_card, row => row.follower_id, place);
  }

  /** The places of a follower's cards. All qualities of a follower share them, under its `icon_id`. */
  static getGroupById(icon: number) {
    return this.groups[icon];
  }

  static getDataById(i: number) {
    return this.data[i];
  }
}
