import { Component, type Node } from "#engine";
import { type EventName, FEvent } from "../../core/FEvent.ts";

/** The red dot on a tab of the main screen: lit while something waits to be done behind it. */
export abstract class RedPoint extends Component {
  redPoint!: Node;
  /** After these the answer may be another one. */
  protected abstract readonly events: readonly EventName[];

  abstract showRedPoint(): boolean;

  override onEnable() {
    this.updateInfo();
  }

  override onStart() {
    for (const event of this.events) FEvent.inst.on(event, this.updateInfo, this);
  }

  updateInfo() {
    this.redPoint.active = this.showRedPoint();
  }
}
