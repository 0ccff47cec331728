import { Component } from "./component.ts";

/** Moves what is seen of its node, and nothing else: places, layout and touches stay as they are. For shaking. */
export class Camera extends Component {
  private at = { x: 0, y: 0 };

  get x() {
    return this.at.x;
  }
  set x(x) {
    this.move(x, this.at.y);
  }
  get y() {
    return this.at.y;
  }
  set y(y) {
    this.move(this.at.x, y);
  }

  /** Throws the picture about for a moment and leaves it where it was. */
  shake(strength = 8, seconds = 0.18) {
    const jolts = Math.max(1, Math.round(seconds / 0.02));
    const shaking = this.tween(this as Camera);
    for (let i = 0; i < jolts; i++) {
      const left = strength * (1 - i / jolts);
      shaking.to(
        0.02,
        i === jolts - 1 ? { x: 0, y: 0 } : { x: (Math.random() * 2 - 1) * left, y: (Math.random() * 2 - 1) * left },
      );
    }
  }

  private move(x: number, y: number) {
    this.at = { x, y };
    this.node.view.pivot.set(x, -y);
  }
}
