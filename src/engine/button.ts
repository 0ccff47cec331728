import { Component } from "./component.ts";

/** Gives way under the finger. What a tap does is heard with `node.on("touchEnd", ...)`. */
export class Button extends Component {
  override bound = ["interactable"];
  /** Without it the button doesn't move; the node's listeners still hear the touch. */
  interactable = true;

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

  /** Only to the eye: a finger on the button's edge stays on it. */
  private press(on: boolean) {
    const { view, scaleX, scaleY } = this.node;
    const part = on ? 0.94 : 1;
    view.scale.set(scaleX * part, scaleY * part);
  }
}
