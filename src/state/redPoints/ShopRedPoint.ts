import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../CData.ts";
import { itemCount } from "../rules/items.ts";
import { Period, purchases } from "../rules/shop.ts";
import { Feature, isStageCleared } from "../rules/unlocks.ts";
import { RedPoint } from "./RedPoint.ts";

const equipmentPools = [1, 2];
const goldAndDaily = [2, 3];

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
    const canDraw = equipmentPools.some(
      pool =>
        itemCount(player, StaticExtractProxy.getDataById(pool).price_type) > 0 ||
        !DateManager.instance.isSameDay(player.equipExtracts[pool]?.adExtractTime ?? 0),
    );
    return (
      canDraw ||
      goldAndDaily
        .flatMap(shop => StaticShopProxy.getShopTypeById(shop) ?? [])
        .map(goods => StaticShopProxy.getDataById(goods))
        .some(row => row.cost_item_id === 0 && purchases(player, row.config_id, Period.DAY) < row.limit_arg)
    );
  }
}
