import { create } from "@bufbuild/protobuf";
import { constant } from "../../src/config/accessors/constant.ts";
import { StaticPayProxy } from "../../src/config/accessors/StaticPayProxy.ts";
import { PayDataSchema } from "../../src/proto/gen/pro_player_pb.ts";
import { Ladder, stepsOf } from "../../src/state/rules/recharge.ts";
import type { Player } from "../Player.ts";
import { now } from "../time.ts";
import { sendMail } from "./mails.ts";

/** A purchase that the payment platform has confirmed. */
export interface Order {
  number: string;
  /** What was really paid. */
  yuan: number;
}

/** Orders that are remembered, so that a notice that comes twice is credited once. */
const REMEMBERED = 200;

/** Credits a confirmed purchase. What was bought follows from what was paid, and from nothing that a client says. */
export function credit(player: Player, { number, yuan }: Order) {
  const { record, ledger } = player;
  const tier = Object.values(StaticPayProxy.getData()).find(row => row.price_cn === yuan);
  if (!tier) throw new Error(`nothing costs ${yuan} yuan (order ${number})`);
  if (ledger.orders.includes(number)) return;
  ledger.orders = [...ledger.orders, number].slice(-REMEMBERED);

  const { recharge, pays } = record;
  pays[tier.config_id] ??= create(PayDataSchema, { configId: tier.config_id });
  const tickets = pays[tier.config_id].payTimes ? tier.normal_tickets : tier.first_tickets;
  pays[tier.config_id].payTimes++;
  record.player.ticket += tickets;
  recharge.totalTicket += tickets;
  recharge.cyclicTicket += tickets;
  const target = stepsOf(Ladder.DAILY)[0]?.recharge_num;
  const isMet = recharge.dailyTicket < target && recharge.dailyTicket + tickets >= target;
  recharge.dailyTicket += tickets;
  if (isMet && recharge.dailyFinish < stepsOf(Ladder.DAILY).length) {
    recharge.dailyFinish++;
    recharge.dailyTime = now();
  }
  if (!ledger.isInvited && recharge.totalTicket >= constant("vip_need_pay")) {
    ledger.isInvited = true;
    sendMail(player, constant("vip_mail"), []);
  }
}
