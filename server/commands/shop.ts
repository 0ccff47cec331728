import { create } from "@bufbuild/protobuf";
import { StaticActiveFirstPayProxy } from "../../src/config/accessors/StaticActiveFirstPayProxy.ts";
import { StaticDiamondGetProxy } from "../../src/config/accessors/StaticDiamondGetProxy.ts";
import { StaticMoonCardProxy } from "../../src/config/accessors/StaticMoonCardProxy.ts";
import { StaticShopProxy } from "../../src/config/accessors/StaticShopProxy.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Pay } from "../../src/proto/gen/pro_pay_pb.ts";
import { FirstPayDataSchema, ShopDataSchema } from "../../src/proto/gen/pro_player_pb.ts";
import { Shop } from "../../src/proto/gen/pro_shop_pb.ts";
import { isCardActive, PERMANENT_CARD } from "../../src/state/rules/monthCards.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { known, refuse } from "../command.ts";
import { constant } from "../constants.ts";
import { drawFrom } from "../draws.ts";
import { hatchingPool, isOffered, purchasesLeft } from "../rules/goods.ts";
import { isFirstPeriod, sendCardMails } from "../rules/mails.ts";
import { Ladder, reachedSteps, stepsOf, unclaimed } from "../rules/milestones.ts";
import { pay } from "../rules/payment.ts";
import { grant, grantRewards, prop, rewardLines } from "../rules/rewards.ts";
import { treasureOf } from "../rules/treasure.ts";
import { demand } from "../rules/unlocks.ts";
import { DAY, isToday, now, today } from "../time.ts";
import { playerCommands } from "./tables.ts";

/** More than anybody buys at once. */
const MOST = 1000;

playerCommands.handle(Shop.method.buyShopItem, (player, { configId, num }) => {
  const row = known(StaticShopProxy.getDataById(configId), ErrInfo.ERR_CANT_BUY_THIS);
  const count = num || 1;
  if (!isOffered(player, row)) refuse(ErrInfo.ERR_SHOP_ITEM_LIMITED);
  if (count > MOST) refuse(ErrInfo.ERR_INVALID_ARG);
  if (count > purchasesLeft(player.record, row)) refuse(ErrInfo.ERR_SHOP_ITEM_BOUGHT);
  if (row.cost_num) pay(player, row.cost_item_id, row.cost_num * count);
  const { shops } = player.record;
  shops[configId] ??= create(ShopDataSchema, { configId });
  shops[configId].buyTimes += count;
  shops[configId].buyTime = now();
  const pool = hatchingPool(configId);
  const lines = pool ? Array.from({ length: count }, () => drawFrom(pool)) : rewardLines(row.get_reward, count);
  return { rewards: grant(player, lines), buyTime: now() };
});

/** Buys out the diamond treasure, once a day. The next one is greater. */
playerCommands.handle(Shop.method.buyDiamondGet, player => {
  demand(player, Feature.TREASURE);
  const { record } = player;
  const { diamondGet } = record;
  if (isToday(diamondGet.buyTime)) refuse(ErrInfo.ERR_CLAIM_TODAY);
  const { row, diamonds } = treasureOf(record);
  pay(player, Prop.TICKET, row.price);
  const level = Math.min(row.config_id + 1, StaticDiamondGetProxy.getData().length);
  Object.assign(diamondGet, { level, diamond: 0, buyTime: now() });
  return { rewards: grant(player, [prop(Prop.DIAMOND, diamonds)]), level };
});

// ---- Month cards

playerCommands.handle(Pay.method.buyMonthCard, (player, { monthCardId: card }) => {
  demand(player, Feature.MONTH_CARDS);
  const { monthCard } = player.record;
  const { price, first_buy_diamond, second_buy_diamond } = known(StaticMoonCardProxy.getDataById(card));
  if (isCardActive(player.record, card)) refuse(ErrInfo.ERR_ACTIVATE_REPEAT);
  pay(player, Prop.TICKET, price);
  const monthCardTime = now() + (card === PERMANENT_CARD ? 0 : constant("mooncard_time") * DAY);
  if (card === PERMANENT_CARD) monthCard.unlimitCardTime = monthCardTime;
  else if (card === 1) {
    monthCard.monthCardTime1 = monthCardTime;
    monthCard.monthCard1FirstTime ||= monthCardTime;
  } else {
    monthCard.monthCardTime2 = monthCardTime;
    monthCard.monthCard2FirstTime ||= monthCardTime;
  }
  const diamonds = isFirstPeriod(player.record, card) ? first_buy_diamond : second_buy_diamond;
  // the daily diamonds begin at once
  player.ledger.cardDays[card - 1] = today() - 1;
  sendCardMails(player);
  return { rewards: grant(player, [prop(Prop.DIAMOND, diamonds)]), monthCardTime };
});

// ---- Starter gifts

const BUNDLE = 4;
const SINGLE_GIFTS = [1, 2, 3];

playerCommands.handle(Shop.method.buyFirstPay, (player, { configId }) => {
  const { firstPays } = player.record;
  const { price } = known(StaticActiveFirstPayProxy.getDataById(configId));
  const isExcluded = configId === BUNDLE ? Object.keys(firstPays).length > 0 : BUNDLE in firstPays;
  if (isExcluded || configId in firstPays) refuse(ErrInfo.ERR_SHOP_ITEM_BOUGHT);
  pay(player, Prop.TICKET, price);
  firstPays[configId] = create(FirstPayDataSchema, { configId, buyTime: now() });
  return {};
});

playerCommands.handle(Shop.method.claimFirstPayReward, (player, { configId }) => {
  const bought = known(player.record.firstPays[configId], ErrInfo.ERR_REWARD_LIMITED);
  if (isToday(bought.claimTime)) refuse(ErrInfo.ERR_REWARD_CLAIMED);
  const day = ([1, 2, 3] as const)[bought.claimTimes] ?? refuse(ErrInfo.ERR_REWARD_CLAIMED);
  bought.claimTimes = day;
  bought.claimTime = now();
  const gifts = configId === BUNDLE ? SINGLE_GIFTS : [configId];
  const rewards = gifts.map(gift => StaticActiveFirstPayProxy.getDataById(gift)[`day${day}`]);
  return { rewards: grantRewards(player, ...rewards) };
});

// ---- Rewards for recharging

playerCommands.handle(Shop.method.claimTotalRechargeReward, player => {
  const { recharge } = player.record;
  const reached = reachedSteps(Ladder.TOTAL, recharge.totalTicket);
  const rewards = unclaimed(Ladder.TOTAL, recharge.totalReward, reached);
  recharge.totalReward = reached;
  return { rewards: grantRewards(player, ...rewards) };
});

playerCommands.handle(Shop.method.claimDailyRechargeReward, player => {
  const { recharge } = player.record;
  const rewards = unclaimed(Ladder.DAILY, recharge.dailyReward, recharge.dailyFinish);
  recharge.dailyReward = recharge.dailyFinish;
  return { rewards: grantRewards(player, ...rewards) };
});

/** When all steps are claimed the ladder begins again, with what is left over. */
playerCommands.handle(Shop.method.claimCyclicRechargeReward, player => {
  const { recharge } = player.record;
  const steps = stepsOf(Ladder.CYCLIC);
  const reached = reachedSteps(Ladder.CYCLIC, recharge.cyclicTicket - recharge.cyclicClaimed);
  const rewards = unclaimed(Ladder.CYCLIC, recharge.cyclicReward, reached);
  if (reached === steps.length) {
    recharge.cyclicReward = 0;
    recharge.cyclicClaimed += steps[steps.length - 1].recharge_num;
  } else recharge.cyclicReward = reached;
  return { rewards: grantRewards(player, ...rewards) };
});
