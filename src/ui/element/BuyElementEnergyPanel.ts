import { Component, type Label, type Node } from "#engine";
import { promise } from "../../blocks/index.ts";
import { constant } from "../../config/accessors/constant.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { elementRefill, elementRefills } from "../../state/rules/element.ts";
import { ElmSystem } from "./ElmSystem.ts";

/** Refills of the power that a fight in the tower costs: free ones and bought ones. */
export class BuyElementEnergyPanel extends Component {
  left: Label[] = [];
  amounts: Label[] = [];
  buttons: Node[] = [];
  price!: Label;

  override onLoad() {
    FEvent.inst.on(GameEvent.ELEMENT_REFRESH, this.refresh, this);
    this.price.text = String(constant("element_buy_price"));
    this.refresh();
  }

  private refresh() {
    for (const [i, isFree] of [true, false].entries()) {
      const limit = constant(isFree ? "element_free_times" : "element_buy_times");
      const left = limit - elementRefills(CData.playerInfo, isFree);
      this.left[i]!.text = `${left}/${limit}`;
      this.amounts[i]!.text = `x${elementRefill(CData.playerInfo, isFree)}`;
      promise(this.buttons[i]!, isFree ? "go" : "claim", left > 0);
    }
  }

  getFree() {
    this.refill(true);
  }
  buy() {
    this.refill(false);
  }
  private refill(isFree: boolean) {
    ElmSystem.instance.BuyEnergy(isFree);
  }
}
