import { Component, type Node, type Skeleton } from "#engine";
import { CData } from "../../state/CData.ts";
import type { RewardItem } from "../cells/RewardItem.ts";
import { gather } from "./friends.ts";

/** The reward for coming in from the side bar. */
export class DouyiGiftPanel extends Component {
  heroes!: Skeleton[];
  reward!: RewardItem;
  getNode!: Node;
  goNode!: Node;

  override onLoad() {
    gather(this.heroes, [6001]);
    this.reward.setLootData({ type: 1, prop_id: 2, arg1: 100 });
    this.getNode.active = CData.ttSldOpen;
    this.goNode.active = !CData.ttSldOpen;
  }
}
