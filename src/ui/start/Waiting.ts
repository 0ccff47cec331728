import { Component, type Node } from "#engine";

/** The waiting overlay. It takes touches at once, but shows itself only when the wait is long enough to be noticed. */
export class Waiting extends Component {
  sign!: Node;

  override onEnable() {
    this.sign.opacity = 0;
    this.stopAll();
    this.tween(this.sign).wait(0.5).to(0.2, { opacity: 255 });
  }

  override onUpdate(dt: number) {
    this.sign.angle -= dt * 180;
  }
}
