import { Component, type Label, type Node, type Skeleton, type Toggle } from "#engine";
import { promise, short, showFigure } from "../../blocks/index.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { fullStars, shardsOf } from "./FollowerPiecePanel.ts";
import { sellShards } from "./orders.ts";

const GREEN = 2;

/** Sells all spare shards of the chosen qualities at once. */
export class FollowerSoldPanel extends Component {
  light!: Skeleton;
  /** Blue, purple, orange and red. */
  toggles: Toggle[] = [];
  gainNodes: Node[] = [];
  exp!: Label;
  dust!: Label;
  soldNode!: Node;
  /** How many shards would go, by follower. */
  private chips: Record<number, number> = {};

  override onLoad() {
    showFigure(this.light, "light/reward");
    for (const toggle of this.toggles) toggle.onToggle = () => this.updateInfo();
    this.updateInfo();
  }

  updateInfo() {
    let [exp, dust] = [0, 0];
    this.chips = {};
    for (const { followerId } of fullStars()) {
      const { quality, sell_chip_exp, sell_chip_dust } = StaticFollowerProxy.getDataById(followerId);
      if (quality > GREEN && !this.toggles[quality - GREEN - 1].isChecked) continue;
      const count = shardsOf(followerId);
      if (!count) continue;
      this.chips[followerId] = count;
      exp += sell_chip_exp * count;
      dust += sell_chip_dust * count;
    }
    this.exp.text = `x${short(exp)}`;
    this.dust.text = `x${short(dust)}`;
    this.gainNodes[1].active = dust > 0;
    promise(this.soldNode, "go", exp > 0);
  }

  soldClick() {
    if (Object.keys(this.chips).length) sellShards(this.chips, () => this.node.destroy());
  }
}
