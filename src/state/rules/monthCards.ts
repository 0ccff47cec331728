import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { MonthCard } from "../../config/shop/MonthCard.ts";
import { DateManager } from "../../core/DateManager.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { Period, purchases } from "./shop.ts";
import { Feature } from "./unlocks.ts";

export function isCardActive({ monthCard }: SPlayerInfo, card: MonthCard) {
  if (!monthCard) return false;
  if (card === MonthCard.PERMANENT) return monthCard.unlimitCardTime > 0;
  const end = card === MonthCard.SMALL ? monthCard.monthCardTime1 : monthCard.monthCardTime2;
  return end > 0 && DateManager.instance.nowTimestamp <= end;
}

/** What a month card leaves behind for good, once it was bought. */
export const hasLastingRight = ({ monthCard }: SPlayerInfo, card: MonthCard) =>
  ((card === MonthCard.SMALL ? monthCard?.monthCard1FirstTime : monthCard?.monthCard2FirstTime) ?? 0) > 0;

/** Goods of the month card screen: free diamonds for everybody, and two gifts for those who hold both cards. */
export enum CardGoods {
  DIAMONDS = 2001,
  RENEWAL = 2002,
  DAILY = 2003,
}

export const hasDailyDiamonds = (player: SPlayerInfo) =>
  Feature.MONTH_CARDS in player.unlocks &&
  purchases(player, CardGoods.DIAMONDS, Period.DAY) < StaticShopProxy.getDataById(CardGoods.DIAMONDS).limit_arg;

/** Both timed cards were bought, and the first months of both are over. */
export const areFirstMonthsOver = ({ monthCard }: SPlayerInfo) =>
  [monthCard?.monthCard1FirstTime ?? 0, monthCard?.monthCard2FirstTime ?? 0].every(
    end => end > 0 && end < DateManager.instance.nowTimestamp,
  );

export const areBothRunning = ({ monthCard }: SPlayerInfo) =>
  [monthCard?.monthCardTime1 ?? 0, monthCard?.monthCardTime2 ?? 0].every(
    end => end > DateManager.instance.nowTimestamp,
  );

/** Who has renewed both cards gets a gift once, and another one every day. */
export const areBothRenewed = (player: SPlayerInfo) => areFirstMonthsOver(player) && areBothRunning(player);

export const hasCardGift = (player: SPlayerInfo) =>
  areBothRenewed(player) &&
  (!(CardGoods.RENEWAL in player.shops) || purchases(player, CardGoods.DAILY, Period.DAY) === 0);
