import { constant } from "../../src/config/accessors/constant.ts";
import { StaticActiveFirstPayProxy } from "../../src/config/accessors/StaticActiveFirstPayProxy.ts";
import { StaticDiamondGetProxy } from "../../src/config/accessors/StaticDiamondGetProxy.ts";
import { StaticMoonCardProxy } from "../../src/config/accessors/StaticMoonCardProxy.ts";
import { StaticShopProxy } from "../../src/config/accessors/StaticShopProxy.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { MonthCard } from "../../src/config/shop/MonthCard.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Pay } from "../../src/proto/gen/pro_pay_pb.ts";
import { Shop } from "../../src/proto/gen/pro_shop_pb.ts";
import { claimLadder } from "../../src/state/changes/recharge.ts";
import { BUNDLE, buyGoods, buyMonthCard, buyStarterGift, claimStarterGift } from "../../src/state/changes/shop.ts";
import { buyTreasure } from "../../src/state/changes/treasure.ts";
import { isCardActive } from "../../src/state/rules/monthCards.ts";
import { Ladder } from "../../src/state/rules/recharge.ts";
import { purchasesLeft } from "../../src/state/rules/shop.ts";
import { treasureOf } from "../../src/state/rules/treasure.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { known, refuse } from "../command.ts";
import { drawFrom } from "../draws.ts";
import { hatchingPool, isOffered } from "../rules/goods.ts";
import { isFirstPeriod, sendCardMails } from "../rules/mails.ts";
import { pay } from "../rules/payment.ts";
import { grant, grantClaim, grantRewards, prop, rewardLines } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { addDays, isToday, now, today } from "../time.ts";
import { playerCommands } from "./tables.ts";

/** More than anybody buys at once. */
const MOST = 1000;

playerCommands.handle(Shop.method.buyShopItem, (player, asked) => {
  const row = known(StaticShopProxy.getDataById(asked.configId), ErrInfo.ERR_CANT_BUY_THIS);
  const count = asked.num || 1;
  if (!isOffered(player, row)) refuse(ErrInfo.ERR_SHOP_ITEM_LIMITED);
  if (count > MOST) refuse(ErrInfo.ERR_INVALID_ARG);
  if (count > purchasesLeft(player.record, asked.configId)) refuse(ErrInfo.ERR_SHOP_ITEM_BOUGHT);
  if (row.cost_num) pay(player, row.cost_item_id, row.cost_num * count);
  const buyTime = now();
  buyGoods(player.record, asked, { buyTime });
  const pool = hatchingPool(asked.configId);
  const lines = pool ? Array.from({ length: count }, () => drawFrom(pool)) : rewardLines(row.get_reward, count);
  return { rewards: grant(player, lines), buyTime };
});

/** Buys out the diamond treasure, once a day. The next one is greater. */
playerCommands.handle(Shop.method.buyDiamondGet, player => {
  demand(player, Feature.TREASURE);
  const { record } = player;
  if (isToday(record.diamondGet.buyTime)) refuse(ErrInfo.ERR_CLAIM_TODAY);
  const { row, diamonds } = treasureOf(record);
  pay(player, Prop.TICKET, row.price);
  const level = Math.min(row.config_id + 1, StaticDiamondGetProxy.getData().length);
  buyTreasure(record, { level });
  return { rewards: grant(player, [prop(Prop.DIAMOND, diamonds)]), level };
});

// ---- Month cards

playerCommands.handle(Pay.method.buyMonthCard, (player, asked) => {
  const { monthCardId: card } = asked;
  demand(player, Feature.MONTH_CARDS);
  const { price, first_buy_diamond, second_buy_diamond } = known(StaticMoonCardProxy.getDataById(card));
  if (isCardActive(player.record, card)) refuse(ErrInfo.ERR_ACTIVATE_REPEAT);
  pay(player, Prop.TICKET, price);
  const monthCardTime = addDays(now(), card === MonthCard.PERMANENT ? 0 : constant("mooncard_time"));
  buyMonthCard(player.record, asked, { monthCardTime });
  const diamonds = isFirstPeriod(player.record, card) ? first_buy_diamond : second_buy_diamond;
  // the daily diamonds begin at once
  player.ledger.cardDays[card - 1] = today() - 1;
  sendCardMails(player);
  return { rewards: grant(player, [prop(Prop.DIAMOND, diamonds)]), monthCardTime };
});

// ---- Starter gifts

playerCommands.handle(Shop.method.buyFirstPay, (player, asked) => {
  const { configId } = asked;
  const { firstPays } = player.record;
  const { price } = known(StaticActiveFirstPayProxy.getDataById(configId));
  const isExcluded = configId === BUNDLE ? Object.keys(firstPays).length > 0 : BUNDLE in firstPays;
  if (isExcluded || configId in firstPays) refuse(ErrInfo.ERR_SHOP_ITEM_BOUGHT);
  pay(player, Prop.TICKET, price);
  buyStarterGift(player.record, asked);
  return {};
});

playerCommands.handle(Shop.method.claimFirstPayReward, (player, asked) => {
  const { claimTime } = known(player.record.firstPays[asked.configId], ErrInfo.ERR_REWARD_LIMITED);
  if (isToday(claimTime)) refuse(ErrInfo.ERR_REWARD_CLAIMED);
  const rewards = claimStarterGift(player.record, asked);
  if (!rewards.length) refuse(ErrInfo.ERR_REWARD_CLAIMED);
  return { rewards: grantRewards(player, ...rewards) };
});

// ---- Rewards for recharging

playerCommands.handle(Shop.method.claimTotalRechargeReward, player => ({
  rewards: grantClaim(player, claimLadder(player.record, Ladder.TOTAL)),
}));

playerCommands.handle(Shop.method.claimDailyRechargeReward, player => ({
  rewards: grantClaim(player, claimLadder(player.record, Ladder.DAILY)),
}));

playerCommands.handle(Shop.method.claimCyclicRechargeReward, player => ({
  rewards: grantClaim(player, claimLadder(player.record, Ladder.CYCLIC)),
}));
