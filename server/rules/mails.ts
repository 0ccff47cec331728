import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { constant } from "../../src/config/accessors/constant.ts";
import { StaticMoonCardProxy } from "../../src/config/accessors/StaticMoonCardProxy.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { MonthCard } from "../../src/config/shop/MonthCard.ts";
import { MailDataSchema } from "../../src/proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../../src/state/PlayerRecord.ts";
import { MailStatus } from "../../src/state/rules/mails.ts";
import type { Player } from "../Player.ts";
import { DAY, dayOf, now, startOf, timeOfDay, today } from "../time.ts";
import { gather, prop, type RewardLine, rewardLines } from "./rewards.ts";

/** Rows of `st_mail`. */
export enum Mail {
  DRAGON = 4,
  BREAKFAST = 6,
  INFINITY = 9,
  INFINITY_OTHERS = 10,
  INFINITY_LEFT = 11,
  ELEMENT = 12,
  ELEMENT_OTHERS = 13,
  ELEMENT_SEASON = 14,
}

/** Sends the player a mail. The numbers stand for the marks in its text. */
export function sendMail(
  player: Player,
  configId: Mail,
  rewards: readonly RewardLine[],
  numbers: readonly number[] = [],
  createTime = now(),
) {
  post(player, rewards, { configId, params: numbers.join(","), createTime });
}

function post(
  { record, ledger }: Player,
  rewards: readonly RewardLine[],
  text: MessageInitShape<typeof MailDataSchema>,
) {
  record.mails.push(
    create(MailDataSchema, {
      mailId: ++ledger.lastMail,
      status: MailStatus.NEW,
      createTime: now(),
      rewards: rewards.map(line => ({ ...line })),
      ...text,
    }),
  );
}

/** Sends the rewards that were left in a season that is over. */
export function sendLeftovers(player: Player, season: string, rewards: readonly number[]) {
  if (!rewards.length) return;
  const lines = gather(rewards.flatMap(reward => rewardLines(reward)));
  post(player, lines, { title: `${season}结算`, content: `${season}已结算，以下是您尚未领取的奖励，请查收` });
}

/** Mails go after two months, read ones after a week. */
export function clearOldMails({ record }: Player) {
  const days = (status: number) => constant(status === MailStatus.NEW ? "mail_max_day" : "mail_get_max_day");
  record.mails = record.mails.filter(({ createTime, status }) => now() - createTime < days(status) * DAY);
}

/** Until when a month card sends its diamonds: for thirty days, that of the purchase included. */
function lastCardDay({ monthCard }: PlayerRecord, card: number) {
  if (card === MonthCard.PERMANENT) return monthCard.unlimitCardTime ? Number.POSITIVE_INFINITY : 0;
  return dayOf(card === MonthCard.SMALL ? monthCard.monthCardTime1 : monthCard.monthCardTime2) - 1;
}

/** Whether a month card that was bought runs for the first time, with the amounts of that. */
export function isFirstPeriod({ monthCard }: PlayerRecord, card: number) {
  if (card === MonthCard.PERMANENT) return true;
  return card === MonthCard.SMALL
    ? monthCard.monthCardTime1 === monthCard.monthCard1FirstTime
    : monthCard.monthCardTime2 === monthCard.monthCard2FirstTime;
}

/** The daily diamonds of the month cards: a mail for every day, also for those on which the player was away. */
export function sendCardMails(player: Player) {
  const { record, ledger } = player;
  for (const card of [MonthCard.SMALL, MonthCard.BIG, MonthCard.PERMANENT]) {
    const { mail_id, first_buy_diamond_daily, second_buy_diamond_daily } = StaticMoonCardProxy.getDataById(card);
    const diamonds = isFirstPeriod(record, card) ? first_buy_diamond_daily : second_buy_diamond_daily;
    const last = Math.min(today(), lastCardDay(record, card));
    // what is older than any mail would be gone again
    const first = Math.max(ledger.cardDays[card - 1] + 1, today() - constant("mail_max_day") + 1);
    for (let day = first; day <= last; day++)
      sendMail(player, mail_id, [prop(Prop.DIAMOND, diamonds)], [], startOf(day));
    ledger.cardDays[card - 1] = Math.max(ledger.cardDays[card - 1], today());
  }
}

/** Energy comes with three meals a day: at eight, at noon and at six. */
const mealHours = [8, 12, 18];
export const MEALS = mealHours.length;

export function serveMeals(player: Player) {
  const { ledger } = player;
  const time = timeOfDay(now());
  while (ledger.meals < MEALS && time >= 3600 * mealHours[ledger.meals]) {
    const createTime = now() - time + 3600 * mealHours[ledger.meals];
    sendMail(player, Mail.BREAKFAST + ledger.meals, [prop(Prop.ENERGY, constant("st_energy_mail"))], [], createTime);
    ledger.meals++;
  }
}
