import { Component } from "#engine";

/** Comes from the left and rolls to its place. */
export class RollIn extends Component {
  override onLoad() {
    const { x } = this.node;
    this.node.x = x - 560;
    this.tween(this.node).wait(0.25).to(0.9, { x }, "quadOut");
  }
}
