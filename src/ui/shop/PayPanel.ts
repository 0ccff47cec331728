import { Component, type Skeleton } from "#engine";
import { showFigure } from "../../blocks/index.ts";
import { StaticPayProxy } from "../../config/accessors/StaticPayProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import type { ShopPayCell } from "./PayPlace.tsx";

/** Where tickets are missing: the recharge tiers round the shortfall. */
export class PayPanel extends Component {
  cells!: ShopPayCell[];
  keeper!: Skeleton;

  override onLoad() {
    showFigure(this.keeper, "assets/spine/pet/pet_thunder3");
    FEvent.inst.on(GameEvent.TICKET_CHANGE, () => this.updateInfo(), this);
    this.updateInfo();
  }

  updateInfo(shortfall = 0) {
    let last = 0;
    for (let tier = 1; tier <= 6; tier++) {
      const { normal_tickets, first_tickets } = StaticPayProxy.getDataById(tier);
      if (shortfall >= (CData.playerInfo.pays[tier]?.payTimes ? normal_tickets : first_tickets)) last = tier;
    }
    const first = Math.min(Math.max(last - 1, 1), 4);
    this.cells.forEach((cell, i) => {
      cell.updateInfo(first + i);
    });
  }
}
