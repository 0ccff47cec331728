import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { DateManager } from "../../core/DateManager.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { elementSeason } from "./element.ts";
import { itemCount } from "./items.ts";
import { isUnlocked } from "./unlocks.ts";

enum Condition {
  NONE = 0,
  LEVEL = 1,
  DAYS = 2,
  FEATURE = 4,
}

/** Over what time the purchases of some goods are counted. */
export enum Period {
  NONE = 0,
  EVER = 1,
  DAY = 2,
  WEEK = 3,
  MONTH = 4,
  SEASON = 5,
}

/** Whether a player may buy some goods at all. */
export function isForSale(player: SPlayerInfo, goods: number, isDev = false) {
  const row = StaticShopProxy.getDataById(goods);
  switch (row?.buy_type) {
    case Condition.NONE:
      return true;
    case Condition.LEVEL:
      return (player.player?.level ?? 0) >= row.buy_arg;
    case Condition.DAYS:
      return DateManager.instance.getDayDiffTimes(player.player?.createTime ?? 0) >= row.buy_arg;
    case Condition.FEATURE:
      return isUnlocked(player, row.buy_arg, isDev);
    default:
      return false;
  }
}

/** Purchases in events are forgotten when the event's own season ends; all others go by the element tower's. */
const EVENT_SHOPS: number[] = [ShopList.NONE, ShopList.SKILL_LEARNING];

function isCurrent(player: SPlayerInfo, goods: number, period: Period, time: number) {
  switch (period) {
    case Period.DAY:
      return DateManager.instance.isSameDay(time);
    case Period.WEEK:
      return DateManager.instance.isSameWeek(time);
    case Period.MONTH:
      return DateManager.instance.isSameMonth(time);
    case Period.SEASON: {
      const { begin, end } = elementSeason(player);
      return EVENT_SHOPS.includes(StaticShopProxy.getDataById(goods).shop_id) || (begin <= time && time <= end);
    }
    default:
      return true;
  }
}

/** How often a player has bought some goods in a period that reaches to now. */
export function purchases(player: SPlayerInfo, goods: number, period: Period) {
  const { buyTime = 0, buyTimes = 0 } = player.shops[goods] ?? {};
  return isCurrent(player, goods, period, buyTime) ? buyTimes : 0;
}

/** How often a player may still buy some goods; Infinity for goods without a limit. */
export function purchasesLeft(player: SPlayerInfo, goods: number) {
  const { limit, limit_arg } = StaticShopProxy.getDataById(goods);
  return limit === Period.NONE ? Number.POSITIVE_INFINITY : Math.max(0, limit_arg - purchases(player, goods, limit));
}

// ---- What costs nothing but a tap

/** Opened with keys, and once a day for an advertisement. */
const supplyBoxes = [1, 2];
const goldAndDaily = [2, 3];

export const hasSupplyBox = (player: SPlayerInfo) =>
  supplyBoxes.some(
    pool =>
      itemCount(player, StaticExtractProxy.getDataById(pool).price_type) > 0 ||
      !DateManager.instance.isSameDay(player.equipExtracts[pool]?.adExtractTime ?? 0),
  );

export const hasFreeGoods = (player: SPlayerInfo) =>
  goldAndDaily
    .flatMap(shop => StaticShopProxy.getShopTypeById(shop) ?? [])
    .some(goods => !StaticShopProxy.getDataById(goods).cost_item_id && purchasesLeft(player, goods) > 0);

/** Whether some goods cost nothing and can still be had, by the count that the server keeps. */
export function isFreeLeft({ shops }: SPlayerInfo, goods: number) {
  const { cost_num, limit_arg } = StaticShopProxy.getDataById(goods);
  return cost_num === 0 && (shops[goods]?.buyTimes ?? 0) < limit_arg;
}
