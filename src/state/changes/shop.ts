import { create } from "@bufbuild/protobuf";
import { StaticActiveFirstPayProxy } from "../../config/accessors/StaticActiveFirstPayProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { MonthCard } from "../../config/shop/MonthCard.ts";
import { FirstPayDataSchema, ShopDataSchema } from "../../proto/gen/pro_player_pb.ts";
import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { purchases } from "../rules/shop.ts";

/** Counts a purchase. What was bought comes by push. */
export function buyGoods(
  record: PlayerRecord,
  { configId, num }: { configId: number; num?: number },
  { buyTime }: { buyTime: number },
) {
  const { limit } = StaticShopProxy.getDataById(configId);
  const buyTimes = purchases(record, configId, limit) + (num || 1);
  record.shops[configId] = create(ShopDataSchema, { configId, buyTimes, buyTime });
}

/** `monthCardTime`: when the card ends; for the permanent one, when it was bought. */
export function buyMonthCard(
  { monthCard }: PlayerRecord,
  { monthCardId }: { monthCardId: number },
  { monthCardTime }: { monthCardTime: number },
) {
  if (monthCardId === MonthCard.PERMANENT) monthCard.unlimitCardTime = monthCardTime;
  else if (monthCardId === MonthCard.SMALL) {
    monthCard.monthCardTime1 = monthCardTime;
    monthCard.monthCard1FirstTime ||= monthCardTime;
  } else {
    monthCard.monthCardTime2 = monthCardTime;
    monthCard.monthCard2FirstTime ||= monthCardTime;
  }
}

// ---- Starter gifts: three days of rewards each

/** The gift that is all others together. */
export const BUNDLE = 4;
const SINGLE_GIFTS = [1, 2, 3];

export function buyStarterGift({ firstPays }: PlayerRecord, { configId }: { configId: number }) {
  firstPays[configId] = create(FirstPayDataSchema, { configId, buyTime: now() });
}

export function claimStarterGift({ firstPays }: PlayerRecord, { configId }: { configId: number }) {
  const bought = firstPays[configId];
  const day = ([1, 2, 3] as const)[bought.claimTimes];
  if (!day) return [];
  bought.claimTimes = day;
  bought.claimTime = now();
  const gifts = configId === BUNDLE ? SINGLE_GIFTS : [configId];
  return gifts.map(gift => StaticActiveFirstPayProxy.getDataById(gift)[`day${day}`]);
}
