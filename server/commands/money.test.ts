import { afterAll, beforeEach, expect, onTestFinished, test } from "vitest";
import type { SPlayerInfo } from "../../src/proto/gen/pro_player_pb.ts";
import { newPlayer } from "../../src/state/fixtures.ts";
import { clock, type TestClient, TestServer } from "../fixtures.ts";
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
const reward = (rewardId: number, rewardNum: number, rewardType = 1) => ({ rewardType, rewardId, rewardNum });

test("a purchase is credited once, doubly the first time, and counts towards every ladder", async () => {
  const anna = await somebody();
  await pay(anna, "a1", 30);
  await pay(anna, "a1", 30);
  await expect(pay(anna, "a2", 31)).rejects.toThrow("nothing costs 31 yuan");
  await anna.asks("HeartCmd");
  const { player, recharge, pays } = await anna.record();
  expect([player?.ticket, pays[2].payTimes]).toEqual([3600, 1]);
  expect(recharge).toMatchObject({ totalTicket: 600, cyclicTicket: 600, dailyTicket: 600, dailyFinish: 1 });
  expect(await anna.asks("ClaimTotalRechargeRewardCmd")).toMatchObject({
    rewards: [reward(2, 1600), reward(105, 3), reward(121, 7), reward(2001, 1)],
  });
  expect(await anna.asks("ClaimTotalRechargeRewardCmd")).toBe("ERR_REWARD_LIMITED");
  expect(await anna.asks("ClaimDailyRechargeRewardCmd")).toMatchObject({ rewards: [reward(2, 200), reward(105, 5)] });
  expect(await anna.asks("ClaimDailyRechargeRewardCmd")).toBe("ERR_REWARD_LIMITED");
  await pay(anna, "a3", 30);
  expect((await anna.record()).player?.ticket).toBe(3975);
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
  expect([server, reached].map((at, i) => at.player(ids[i]).record.player.ticket)).toEqual([120, 120]);
});

test("goods have limits that end with their day, their week or never", async () => {
  const anna = await somebody({ unlocks: opened(3, 39) });
  const buy = (configId: number, num = 1) => anna.asks("BuyShopItemCmd", { configId, num });
  expect(await buy(1)).toMatchObject({ rewards: [reward(2, 200)] });
  expect(anna.told.slice(0, 3)).toEqual(["DiamondChangeNotifyCmd", "TicketChangeNotifyCmd", "TicketCostNotifyCmd"]);
  expect([await buy(1), await buy(103, 31), await buy(9999), await buy(301)]).toEqual([
    "ERR_SHOP_ITEM_BOUGHT",
    "ERR_SHOP_ITEM_BOUGHT",
    "ERR_CANT_BUY_THIS",
    expect.stringMatching("ERR_"),
  ]);
  expect(await buy(104, 5)).toMatchObject({ rewards: [reward(112, 1250)] });
  const { player, costBonus } = await anna.record();
  expect([player?.ticket, player?.diamond, costBonus?.costDiamond]).toEqual([2900, 700, 500]);
  clock.skip(12 * 3600);
  expect(await buy(1)).toBeInstanceOf(Object);
});

test("a month card pays at once, and every day by mail", async () => {
  const anna = await somebody({ unlocks: opened(4) });
  expect(await anna.asks("BuyMonthCardCmd", { monthCardId: 1 })).toMatchObject({
    rewards: [reward(2, 300)],
    monthCardTime: now() + 30 * DAY,
  });
  expect(await anna.asks("BuyMonthCardCmd", { monthCardId: 1 })).toBe("ERR_ACTIVATE_REPEAT");
  clock.skip(2 * DAY);
  const { mails } = await anna.record();
  const ofCard = mails.filter(({ configId }) => configId === 1);
  expect(ofCard.map(({ rewards }) => rewards)).toMatchObject([[reward(2, 100)], [reward(2, 100)], [reward(2, 100)]]);
  const diamonds = (await anna.record()).player!.diamond;
  expect(await anna.asks("ReadMailCmd", { mailId: ofCard[0].mailId })).toMatchObject({ rewards: [reward(2, 100)] });
  expect(await anna.asks("ReadMailCmd", { mailId: ofCard[0].mailId })).toBe("ERR_MAIL_READ");
  expect(await anna.asks("ReadMailCmd", { mailId: 999 })).toBe("ERR_MAIL_NOT_EXIST");
  // with the other cards come the meals of two days, the last one until noon
  expect(await anna.asks("ReadAllMailCmd")).toMatchObject({ rewards: [reward(2, 200), reward(5, 40)] });
  expect((await anna.record()).player!.diamond).toBe(diamonds + 300);
  clock.skip(29 * DAY);
  expect((await anna.record()).mails.filter(({ configId }) => configId === 1)).toHaveLength(27);
});

test("first purchases give something on three days", async () => {
  const anna = await somebody();
  const claim = (configId: number) => anna.asks("ClaimFirstPayRewardCmd", { configId });
  expect(await claim(1)).toBe("ERR_REWARD_LIMITED");
  expect(await anna.asks("BuyFirstPayCmd", { configId: 1 })).toBeInstanceOf(Object);
  expect(await anna.asks("BuyFirstPayCmd", { configId: 4 })).toBe("ERR_SHOP_ITEM_BOUGHT");
  expect(await claim(1)).toMatchObject({ rewards: [reward(6002, 50, 4), reward(2, 300)] });
  expect(await claim(1)).toBe("ERR_REWARD_CLAIMED");
  for (const outcome of [expect.any(Object), expect.any(Object), "ERR_REWARD_CLAIMED"]) {
    clock.skip(DAY);
    expect(await claim(1)).toEqual(outcome);
  }
});

test("gifts: a code counts once, and few may be guessed; a login gift comes once a day", async () => {
  const anna = await somebody({ unlocks: opened(14, 35) });
  const redeem = (cdkey: string) => anna.asks("ClaimCDKeyRewardCmd", { cdkey });
  expect(await redeem("QUARNEL666")).toMatchObject({ rewards: [reward(2, 100)] });
  expect(await redeem("QUARNEL666")).toBe("ERR_CDKEY_ERROR");
  for (let i = 0; i < 4; i++) expect(await redeem("' or 1")).toBe("ERR_CDKEY_ERROR");
  expect(await redeem("QUARNEL888")).toBe("ERR_INTERVAL_SHORT");
  clock.skip(61);
  expect(await redeem("QUARNEL888")).toBeInstanceOf(Object);

  expect(await anna.asks("ClaimLoginRewardCmd")).toMatchObject({ rewards: [reward(121, 10)] });
  expect(await anna.asks("ClaimLoginRewardCmd")).toBe("ERR_REWARD_CLAIMED");
  clock.skip(12 * 3600);
  expect(await anna.asks("ClaimLoginRewardCmd")).toBeInstanceOf(Object);
  expect(itemOf(await anna.record(), 121)).toBe(20);
});

test("energy grows by itself up to the cap, and can be bought three times a day", async () => {
  const anna = await somebody({ player: { ...base, energy: 0, createTime: now() } });
  await anna.asks("HeartCmd");
  clock.skip(1799);
  await anna.asks("HeartCmd");
  expect(anna.told).toEqual(["EnergyChangeNotifyCmd"]);
  clock.skip(1);
  expect((await anna.record()).player?.energy).toBe(3);
  for (let i = 0; i < 3; i++) expect(await anna.asks("BuyEnergyCmd")).toBeInstanceOf(Object);
  expect(await anna.asks("BuyEnergyCmd")).toBe("ERR_TIMES_EXCEED");
  expect((await anna.record()).player).toMatchObject({ energy: 48, diamond: 820 });
  expect(await anna.asks("AdAddEnergyCmd")).toBeInstanceOf(Object);
  expect(await anna.asks("AdAddEnergyCmd")).toBe("ERR_INTERVAL_SHORT");
  clock.skip(DAY);
  expect((await anna.record()).player).toMatchObject({ energy: 110, buyEnergyTimes: 0, adEnergyTimes: 0 });
  await server.game.visit(anna.userId, ({ record }) => {
    record.player.energy = 0;
  });
  // the server's clock was put right
  clock.skip(-DAY);
  await anna.asks("HeartCmd");
  clock.skip(600);
  expect((await anna.record()).player?.energy).toBe(1);
});
