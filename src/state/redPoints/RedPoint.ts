import { Component, type Node } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";

/**
 * The red dot on a tab of the main screen: lit while something waits to be done behind it. It follows the player's
 * record by itself; whoever adds one only writes its rule.
 */
export abstract class RedPoint extends Component {
  redPoint!: Node;
  /** The record may have changed since the dot looked at it. */
  private isOld = false;
  abstract showRedPoint(): boolean;

  override onEnable() {
    this.updateInfo();
  }

  override onStart() {
    for (const event of ["record_change", GameEvent.SWICTH_PANEL] as const) FEvent.inst.on(event, this.age, this);
  }

  /** A draw of ten pieces changes the record a dozen times: one look a frame will do, as some have thousands of pieces. */
  private age() {
    this.isOld = true;
  }
  override onUpdate() {
    if (this.isOld) this.updateInfo();
  }

  updateInfo() {
    this.isOld = false;
    this.redPoint.active = this.showRedPoint();
  }
}
