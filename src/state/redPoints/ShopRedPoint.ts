import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../CData.ts";
import { hasFreeGoods, hasSupplyBox } from "../rules/shop.ts";
import { Feature, isStageCleared } from "../rules/unlocks.ts";
import { RedPoint } from "./RedPoint.ts";

/** Equipment can be drawn without paying, or goods are to be had for an advertisement. */
export class ShopRedPoint extends RedPoint {
  protected readonly events = [
    GameEvent.SHOP_GOLD_UPDATE,
    GameEvent.SHOP_EQUIP_UPDATE,
    GameEvent.SHOP_DALIY_UPDATE,
    GameEvent.SHOP_DIAMOND_UPDATE,
    GameEvent.PROP_UPDATE,
    GameEvent.SWICTH_PANEL,
  ];

  showRedPoint() {
    const player = CData.playerInfo;
    if (!isStageCleared(player, Feature.SHOP)) return false;
    return hasSupplyBox(player) || hasFreeGoods(player);
  }
}
