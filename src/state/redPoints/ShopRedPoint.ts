import { CData } from "../CData.ts";
import { hasFreeGoods, hasSupplyBox } from "../rules/shop.ts";
import { Feature, isStageCleared } from "../rules/unlocks.ts";
import { RedPoint } from "./RedPoint.ts";

/** Equipment can be drawn without paying, or goods are to be had for an advertisement. */
export class ShopRedPoint extends RedPoint {
  showRedPoint() {
    const player = CData.playerInfo;
    if (!isStageCleared(player, Feature.SHOP)) return false;
    return hasSupplyBox(player) || hasFreeGoods(player);
  }
}
