import { Component, type Timer } from "#engine";
import { shell } from "./Shell.ts";

/** Seconds in which a finger that was on its way comes down, or taps for the second time. */
const MOMENT = 0.3;

/** Keeps a screen that has just come up from taking a tap that was meant for what lies beneath. */
export class TouchGuard extends Component {
  private timer: Timer | null = null;

  override onEnable() {
    shell.setMask(true);
    this.timer = this.after(MOMENT, () => this.lower());
  }
  override onDisable() {
    if (this.timer) this.lower();
  }

  private lower() {
    this.timer?.stop();
    this.timer = null;
    shell.setMask(false);
  }
}
