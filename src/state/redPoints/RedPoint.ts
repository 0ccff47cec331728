import { Component, type Node } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";

/**
 * The red dot on a tab of the main screen: lit while something waits to be done behind it. It follows the player's
 * record by itself; whoever adds one only writes its rule.
 */
export abstract class RedPoint extends Component {
  redPoint!: Node;
  abstract showRedPoint(): boolean;

  override onEnable() {
    this.updateInfo();
  }

  override onStart() {
    FEvent.inst.on("record_change", this.updateInfo, this);
    FEvent.inst.on(GameEvent.SWICTH_PANEL, this.updateInfo, this);
  }

  updateInfo() {
    this.redPoint.active = this.showRedPoint();
  }
}
