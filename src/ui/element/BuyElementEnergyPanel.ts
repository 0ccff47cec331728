import { Component, type Label, markNew, type Node } from "#engine";
import { markLack, promise } from "../../blocks/index.ts";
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
    for (const event of [GameEvent.DIAMOND_CHANGE, GameEvent.ELEMENT_REFRESH])
      FEvent.inst.on(event, this.refresh, this);
    this.refresh();
  }

  private refresh() {
    const price = constant("element_buy_price");
    const canPay = CData.playerInfo.player.diamond >= price;
    this.price.text = String(price);
    markLack(this.price, canPay);
    for (const [i, isFree] of [true, false].entries()) {
      const limit = constant(isFree ? "element_free_times" : "element_buy_times");
      const left = limit - elementRefills(CData.playerInfo, isFree);
      this.left[i].text = `${left}/${limit}`;
      this.amounts[i].text = `x${elementRefill(CData.playerInfo, isFree)}`;
      promise(this.buttons[i], isFree ? "go" : "claim", left > 0 && (isFree || canPay));
      markNew(this.buttons[i]); // a double tap buys once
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
