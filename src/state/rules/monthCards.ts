import { DateManager } from "../../core/DateManager.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";

/** The card that never runs out: faster battles, more cards. */
export const PERMANENT_CARD = 3;

export function isCardActive({ monthCard }: SPlayerInfo, card: number) {
  if (!monthCard) return false;
  if (card === PERMANENT_CARD) return monthCard.unlimitCardTime > 0;
  const end = card === 1 ? monthCard.monthCardTime1 : monthCard.monthCardTime2;
  return end > 0 && DateManager.instance.nowTimestamp <= end;
}

/** What a month card leaves behind for good, once it was bought. */
export const hasLastingRight = ({ monthCard }: SPlayerInfo, card: number) =>
  ((card === 1 ? monthCard?.monthCard1FirstTime : monthCard?.monthCard2FirstTime) ?? 0) > 0;
