import { Component, type Node, type Skeleton } from "#engine";
import { showFigure } from "../../blocks/index.ts";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticPayProxy } from "../../config/accessors/StaticPayProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import type { ShopPayCell } from "./PayPlace.tsx";

/** Tickets for money. The dragon of the hoard lets them go. */
export class ShopPayTypePanel extends Component {
  payCellList!: ShopPayCell[];
  scene!: Node;
  keeper!: Skeleton;

  override onLoad() {
    showFigure(this.keeper, "assets/spine/pet/pet_thunder3");
    this.keeper.node.scale = Math.min(1.8, this.scene.height / 450); // a taller screen shows a larger dragon
    FEvent.inst.on(GameEvent.TICKET_CHANGE, this.updataInfo, this);
    FEvent.inst.on(GameEvent.TOTAL_PAY_REFRESH, this.updataInfo, this);
  }
  override onEnable() {
    this.updataInfo();
  }

  updataInfo() {
    const isLarge =
      (CData.playerInfo.recharge?.totalTicket ?? 0) >= Number(StaticConstDataProxy.getValueByKey("st_pay_3280"));
    this.payCellList.forEach((cell, i) => {
      cell.node.active = !StaticPayProxy.getDataById(i + 1).arg || isLarge;
      cell.updateInfo(i + 1);
    });
  }
}
