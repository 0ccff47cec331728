import { Component } from "./component.ts";

/** Gives way under the finger. What a tap does is heard with `node.on("touchEnd", ...)`. */
export class Button extends Component {
  override bound = ["interactable"];
  /** Without it the button doesn't move; the node's listeners still hear the touch. */
  interactable = true;
  private pressed = false;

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
    if (this.pressed === on) return;
    this.pressed = on;
    const { node } = this;
    const size = on ? 0.94 : 1 / 0.94;
    node.scaleX *= size;
    node.scaleY *= size;
  }
}
