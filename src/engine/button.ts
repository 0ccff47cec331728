import { Component } from "./component.ts";

/** Gives way under the finger. What a tap does is heard with `node.on("touchEnd", ...)`. */
export class Button extends Component {
  override bound = ["interactable"];
  /** Without it the button doesn't move; the node's listeners still hear the touch. */
  interactable = true;
  private rest: { x: number; y: number } | null = null;

  override onTouchStart() {
    if (this.interactable) this.press(true);
  }
  override onTouchEnd() {
    this.press(false);
  }
  override onTouchCancel() {
    this.press(false);
  }
  override onDisable() {
    this.press(false);
  }

  private press(on: boolean) {
    const { node, rest } = this;
    if (on && !rest) {
      this.rest = { x: node.scaleX, y: node.scaleY };
      node.scaleX *= 0.94;
      node.scaleY *= 0.94;
    } else if (!on && rest) {
      node.scaleX = rest.x;
      node.scaleY = rest.y;
      this.rest = null;
    }
  }
}
