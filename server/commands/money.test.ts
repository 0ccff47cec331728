import { afterAll, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { constant } from "../../src/config/accessors/constant.ts";
import { st_shop } from "../../src/config/economy/st_shop.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { st_player_level } from "../../src/config/general/st_player_level.ts";
import { st_active_firstpay } from "../../src/config/shop/st_active_firstpay.ts";
import { st_mooncard } from "../../src/config/shop/st_mooncard.ts";
import { st_pay } from "../../src/config/shop/st_pay.ts";
import { st_recharge_bonus } from "../../src/config/shop/st_recharge_bonus.ts";
import type { SPlayerInfo } from "../../src/proto/gen/pro_player_pb.ts";
import { newPlayer } from "../../src/state/fixtures.ts";
import { Ladder, stepsOf } from "../../src/state/rules/recharge.ts";
import { clock, held, type TestClient, TestServer } from "../fixtures.ts";
import { credit } from "../rules/recharge.ts";
import { settings } from "../settings.ts";

const server = await TestServer.open();
beforeEach(() => clock.set("2026-05-13T12:00:00+08:00")); // a Wednesday
afterAll(async () => {
  await server.close();
  clock.release();
});

const DAY = 86400;
const base = { name: "anna", icon: 6001, level: 30, gold: 0, diamond: 1000, ticket: 3000, energy: 100 };
const now = () => Math.floor(Date.now() / 1000);
const opened = (...features: number[]) =>
  Object.fromEntries(features.map(id => [id, { configId: id, unlockTime: now() }]));
const stages = (last: number) =>
  Object.fromEntries(Array.from({ length: last - 1000 }, (_, i) => [1001 + i, { stageId: 1001 + i, star: 3 }]));

const somebody = (fields: Parameters<typeof newPlayer>[0] = {}) =>
  server.enter(newPlayer({ player: { ...base, createTime: now() - 40 * DAY }, stages: stages(1020), ...fields }));
const itemOf = ({ items }: SPlayerInfo, id: number) => items.find(({ itemId }) => itemId === id)?.itemNum ?? 0;
const pay = (client: TestClient, number: string, yuan: number) =>
  server.game.visit(client.userId, player => credit(player, { number, yuan }));
const prop = (rewardId: Prop, rewardNum: number) => ({ rewardType: 1, rewardId, rewardNum });

test("a purchase is credited once, doubly the first time, and counts towards every ladder", async () => {
  const anna = await somebody();
  await pay(anna, "a1", 30);
  await pay(anna, "a1", 30);
  await expect(pay(anna, "a2", 31)).rejects.toThrow("nothing costs 31 yuan");
  await anna.asks("HeartCmd");
  const { player, recharge, pays } = await anna.record();
  const { base_tickets, first_tickets: first, normal_tickets: later } = st_pay[2];
  expect(first).toBe(2 * base_tickets);
  expect([player?.ticket, pays[2].payTimes]).toEqual([base.ticket + first, 1]);
  expect(recharge).toMatchObject({ totalTicket: first, cyclicTicket: first, dailyTicket: first, dailyFinish: 1 });
  const ladder = (type: number) => st_recharge_bonus.filter(({ bonus_type }) => bonus_type === type);
  const reached = ladder(1).filter(({ recharge_num }) => recharge_num <= first);
  expect(reached.length).toBeGreaterThan(1);
  expect(await anna.asks("ClaimTotalRechargeRewardCmd")).toMatchObject({
    rewards: held(...reached.map(({ reward }) => reward)),
  });
  expect(await anna.asks("ClaimTotalRechargeRewardCmd")).toBe("ERR_REWARD_LIMITED");
  expect(await anna.asks("ClaimDailyRechargeRewardCmd")).toMatchObject({ rewards: held(ladder(2)[0].reward) });
  expect(await anna.asks("ClaimDailyRechargeRewardCmd")).toBe("ERR_REWARD_LIMITED");
  await pay(anna, "a3", 30);
  expect((await anna.record()).player?.ticket).toBe(base.ticket + first + later);
});

test("players get in and are credited also where ladders of recharges have lost all their steps", async () => {
  for (const steps of [Ladder.CYCLIC, Ladder.DAILY].map(stepsOf)) {
    const taken = steps.splice(0);
    onTestFinished(() => void steps.push(...taken));
  }
  const anna = await somebody();
  await pay(anna, "a1", 30);
  expect((await anna.record()).player!.ticket).toBeGreaterThan(base.ticket);
});

test("purchases cost nothing where only this machine plays, and for developers; nobody else gets any", async () => {
  const reached = await TestServer.open({ host: "0.0.0.0" });
  onTestFinished(() => reached.close());
  const ids = [await server.settle("berta", newPlayer()), await reached.settle("berta", newPlayer())];
  /** What the game hears when it asks whether it may, and when it buys. */
  const buy = async ({ port }: TestServer, yuan: number, headers = {}) => {
    const orders = `http://127.0.0.1:${port}/payclient/order`;
    const asked = await fetch(orders, { headers });
    const bought = await fetch(`${orders}?userId=berta&yuan=${yuan}`, { method: "POST", headers });
    return [asked.status, bought.status];
  };
  expect(await buy(server, 6)).toEqual([200, 200]);
  expect(await buy(server, 7)).toEqual([200, 400]);
  expect(await buy(server, 6, { origin: "https://elsewhere.example" })).toEqual([403, 403]);
  expect(await buy(server, 6, { "x-forwarded-for": "127.0.0.1" })).toEqual([403, 403]);
  expect(await buy(reached, 6)).toEqual([403, 403]);
  settings.development = true;
  onTestFinished(() => {
    settings.development = false;
  });
  expect(await buy(reached, 6)).toEqual([200, 200]);
  expect([server, reached].map((at, i) => at.player(ids[i]).record.player.ticket)).toEqual(
    Array(2).fill(st_pay[1].first_tickets),
  );
});

test("an order that can't be credited stands in the log", async () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  onTestFinished(() => log.mockRestore());
  const order = `http://127.0.0.1:${server.port}/payclient/order?userId=nobody&yuan=6&number=d1`;
  expect((await fetch(order, { method: "POST" })).status).toBe(400);
  expect(String(log.mock.calls)).toContain("Order d1 of nobody");
});

test("a purchase that the browser has sent twice, as the answer was lost with the line, is credited once", async () => {
  const id = await server.settle("clara", newPlayer());
  const order = `http://127.0.0.1:${server.port}/payclient/order?userId=clara&yuan=6&number=1`;
  for (let times = 0; times < 2; times++) expect((await fetch(order, { method: "POST" })).status).toBe(200);
  expect(server.player(id).record.player.ticket).toBe(st_pay[1].first_tickets);
});

test("goods have limits that end with their day, their week or never", async () => {
  const anna = await somebody({ unlocks: opened(3, 39) });
  const buy = (configId: number, num = 1) => anna.asks("BuyShopItemCmd", { configId, num });
  const diamonds = held(st_shop[1].get_reward);
  expect(await buy(1)).toMatchObject({ rewards: diamonds });
  expect(anna.told.slice(0, 3)).toEqual(["DiamondChangeNotifyCmd", "TicketChangeNotifyCmd", "TicketCostNotifyCmd"]);
  expect([await buy(1), await buy(103, st_shop[103].limit_arg + 1), await buy(9999), await buy(301)]).toEqual([
    "ERR_SHOP_ITEM_BOUGHT",
    "ERR_SHOP_ITEM_BOUGHT",
    "ERR_CANT_BUY_THIS",
    expect.stringMatching("ERR_"),
  ]);
  const [potions] = held(st_shop[104].get_reward);
  expect(await buy(104, 5)).toMatchObject({ rewards: [{ ...potions, rewardNum: 5 * potions.rewardNum }] });
  const { player, costBonus } = await anna.record();
  const spent = 5 * st_shop[104].cost_num;
  expect([player?.ticket, player?.diamond, costBonus?.costDiamond]).toEqual([
    base.ticket - st_shop[1].cost_num,
    base.diamond + diamonds[0].rewardNum - spent,
    spent,
  ]);
  clock.skip(12 * 3600);
  expect(await buy(1)).toBeInstanceOf(Object);
});

test("a month card pays at once, and every day by mail", async () => {
  const anna = await somebody({ unlocks: opened(4) });
  const { first_buy_diamond, first_buy_diamond_daily: daily } = st_mooncard[1];
  const days = constant("mooncard_time");
  expect(await anna.asks("BuyMonthCardCmd", { monthCardId: 1 })).toMatchObject({
    rewards: [prop(Prop.DIAMOND, first_buy_diamond)],
    monthCardTime: now() + days * DAY,
  });
  expect(await anna.asks("BuyMonthCardCmd", { monthCardId: 1 })).toBe("ERR_ACTIVATE_REPEAT");
  clock.skip(2 * DAY);
  const { mails } = await anna.record();
  const ofCard = mails.filter(({ configId }) => configId === 1);
  expect(ofCard.map(({ rewards }) => rewards)).toMatchObject(Array(3).fill([prop(Prop.DIAMOND, daily)]));
  const diamonds = (await anna.record()).player!.diamond;
  expect(await anna.asks("ReadMailCmd", { mailId: ofCard[0].mailId })).toMatchObject({
    rewards: [prop(Prop.DIAMOND, daily)],
  });
  expect(await anna.asks("ReadMailCmd", { mailId: ofCard[0].mailId })).toBe("ERR_MAIL_READ");
  expect(await anna.asks("ReadMailCmd", { mailId: 999 })).toBe("ERR_MAIL_NOT_EXIST");
  // with the other cards come the meals of two days, the last one until noon
  expect(await anna.asks("ReadAllMailCmd")).toMatchObject({
    rewards: [prop(Prop.DIAMOND, 2 * daily), prop(Prop.ENERGY, 2 * constant("st_energy_mail"))],
  });
  expect((await anna.record()).player!.diamond).toBe(diamonds + 3 * daily);
  clock.skip((days - 1) * DAY);
  expect((await anna.record()).mails.filter(({ configId }) => configId === 1)).toHaveLength(days - 3);
});

test("first purchases give something on three days", async () => {
  const anna = await somebody();
  const claim = (configId: number) => anna.asks("ClaimFirstPayRewardCmd", { configId });
  expect(await claim(1)).toBe("ERR_REWARD_LIMITED");
  expect(await anna.asks("BuyFirstPayCmd", { configId: 1 })).toBeInstanceOf(Object);
  expect(await anna.asks("BuyFirstPayCmd", { configId: 4 })).toBe("ERR_SHOP_ITEM_BOUGHT");
  expect(await claim(1)).toMatchObject({ rewards: held(st_active_firstpay[1].day1) });
  expect(await claim(1)).toBe("ERR_REWARD_CLAIMED");
  for (const outcome of [expect.any(Object), expect.any(Object), "ERR_REWARD_CLAIMED"]) {
    clock.skip(DAY);
    expect(await claim(1)).toEqual(outcome);
  }
});

test("gifts: a code counts once, and few may be guessed; a login gift comes once a day", async () => {
  const anna = await somebody({ unlocks: opened(14, 35) });
  const redeem = (cdkey: string) => anna.asks("ClaimCDKeyRewardCmd", { cdkey });
  expect(await redeem("QUARNEL666")).toMatchObject({ rewards: held(101) });
  expect(await redeem("QUARNEL666")).toBe("ERR_CDKEY_ERROR");
  for (let i = 0; i < 4; i++) expect(await redeem("' or 1")).toBe("ERR_CDKEY_ERROR");
  expect(await redeem("QUARNEL888")).toBe("ERR_INTERVAL_SHORT");
  clock.skip(61);
  expect(await redeem("QUARNEL888")).toBeInstanceOf(Object);

  const [coupons] = held(constant("st_login_present_reward"));
  expect(await anna.asks("ClaimLoginRewardCmd")).toMatchObject({ rewards: [coupons] });
  expect(await anna.asks("ClaimLoginRewardCmd")).toBe("ERR_REWARD_CLAIMED");
  clock.skip(12 * 3600);
  expect(await anna.asks("ClaimLoginRewardCmd")).toBeInstanceOf(Object);
  expect(itemOf(await anna.record(), coupons.rewardId)).toBe(2 * coupons.rewardNum);
});

test("energy grows by itself up to the cap, and can be bought so often a day", async () => {
  const anna = await somebody({ player: { ...base, energy: 0, createTime: now() } });
  await anna.asks("HeartCmd");
  clock.skip(3 * constant("energy_recover") - 1);
  await anna.asks("HeartCmd");
  expect(anna.told).toEqual(["EnergyChangeNotifyCmd"]);
  clock.skip(1);
  expect((await anna.record()).player?.energy).toBe(3);
  const times = constant("energy_buy_times");
  for (let i = 0; i < times; i++) expect(await anna.asks("BuyEnergyCmd")).toBeInstanceOf(Object);
  expect(await anna.asks("BuyEnergyCmd")).toBe("ERR_TIMES_EXCEED");
  expect(await anna.asks("AdAddEnergyCmd")).toBeInstanceOf(Object);
  expect((await anna.record()).player).toMatchObject({
    energy: 3 + times * constant("energy_buy_give") + constant("energy_ad_give"),
    diamond: base.diamond - times * constant("energy_buy_price"),
  });
  expect(await anna.asks("AdAddEnergyCmd")).toBe("ERR_INTERVAL_SHORT");
  for (let ads = 1; ads < constant("energy_ad_times"); ads++) {
    clock.skip(constant("energy_ad_cd"));
    expect(await anna.asks("AdAddEnergyCmd")).toBeInstanceOf(Object);
  }
  clock.skip(constant("energy_ad_cd"));
  expect(await anna.asks("AdAddEnergyCmd")).toBe("ERR_TIMES_EXCEED");
  clock.skip(DAY);
  expect((await anna.record()).player).toMatchObject({
    energy: st_player_level[base.level - 1].energy_max,
    buyEnergyTimes: 0,
    adEnergyTimes: 0,
  });
  await server.game.visit(anna.userId, ({ record }) => {
    record.monthCard.monthCardTime2 = now() + 2 * DAY;
  });
  clock.skip(DAY);
  const room = constant("big_mooncard_energy_max_add");
  expect((await anna.record()).player?.energy).toBe(st_player_level[base.level - 1].energy_max + room);
  expect(await anna.asks("AdAddEnergyCmd")).toBeInstanceOf(Object);
  await server.game.visit(anna.userId, ({ record }) => {
    record.player.energy = 0;
  });
  // the server's clock was put right
  clock.skip(-DAY);
  await anna.asks("HeartCmd");
  clock.skip(constant("energy_recover"));
  expect((await anna.record()).player?.energy).toBe(1);
  expect(await anna.asks("AdAddEnergyCmd")).toBeInstanceOf(Object);
  // less can be stored than she has
  const much = constant("energy_max") + 500;
  await server.game.visit(anna.userId, ({ record }) => {
    record.player.energy = much;
  });
  expect(await anna.asks("BuyEnergyCmd")).toBeInstanceOf(Object);
  expect((await anna.record()).player?.energy).toBe(much);
});
