import { Component, type Label, type Node, type Skeleton, type Toggle } from "#engine";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { promise, short, showFigure } from "../blocks/index.ts";
import { fullStars, shardsOf } from "./FollowerPiecePanel.ts";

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

  override onLoad() {
    showFigure(this.light, "light/reward");
    for (const toggle of this.toggles) toggle.onToggle = () => this.updateInfo();
    this.updateInfo();
  }

  updateInfo() {
    let [exp, dust] = [0, 0];
    for (const { followerId } of fullStars()) {
      const { quality, sell_chip_exp, sell_chip_dust } = StaticFollowerProxy.getDataById(followerId);
      if (quality > GREEN && !this.toggles[quality - GREEN - 1]!.isChecked) continue;
      exp += sell_chip_exp * shardsOf(followerId);
      dust += sell_chip_dust * shardsOf(followerId);
    }
    this.exp.text = `x${short(exp)}`;
    this.dust.text = `x${short(dust)}`;
    this.gainNodes[1]!.active = dust > 0;
    promise(this.soldNode, "go", exp > 0);
  }
}
