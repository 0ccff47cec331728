import { expect, onTestFinished, test, vi } from "vitest";
import { held } from "../../../server/fixtures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import { Gacha1000Panel } from "./Gacha1000Panel.ts";

const now = () => Math.floor(Date.now() / 1000);
const noAds = { monthCard1FirstTime: 1 };

test("a gift code pays once, in capitals or not", async () => {
  const game = await openScreen("common/gift_code", richPlayer());
  const send = async (code: string) => {
    game.type("Main/top/gift_code/bg/page/code", code);
    await game.press("Main/top/gift_code/bg/page/btn_send");
  };
  await send("");
  expect(game.asked).toEqual([]);
  await send("MAGE2WALLS");
  expect(game.text("Main/popup/Tips")).toBe("过期或不正确的礼包码");
  await send("mage2wall ");
  await game.press("Main/top/LootPanel");
  expect(game.server.ledger.codes).toEqual([3]);
  await send("MAGE2WALL");
  expect([game.asked.length, game.root.find("Main/top/LootPanel")]).toEqual([3, null]);
});

test.each([
  ["for the first time", 0, 0, true],
  ["yesterday", 57, now() - 86400, true],
  ["today", 57, now(), false],
  ["on all its days", 999, now() - 86400, false],
])("the login gift, claimed %s", async (_, times, lastLoginRewardTime, isClaimed) => {
  const draws = held(constant("st_login_present_reward"))[0].rewardNum;
  const days = constant("st_login_present_day");
  const loginReward = Math.min(times, days);
  const playerExt = { loginReward, lastLoginRewardTime };
  const game = await openScreen("stagePanel/Gacha1000", richPlayer({ playerExt, monthCard: noAds, items: [] }));
  expect(game.at("Main/top/Gacha1000").get(Gacha1000Panel).nowProgressLabel.text).toBe(
    `${draws * (days - loginReward)}/${draws * days}`,
  );
  await game.press("Main/top/Gacha1000/bg/page/btn_get");
  expect([CData.playerInfo.playerExt.loginReward, game.asked.length]).toEqual(
    isClaimed ? [loginReward + 1, 1] : [loginReward, 0],
  );
  expect([CData.itemInfo[1211], game.root.find("Main/top/Gacha1000") === null]).toEqual([
    isClaimed ? draws : undefined,
    isClaimed,
  ]);
});

test("energy comes for an advertisement after a pause, and for diamonds, so many times a day each", async () => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(2030, 5, 5, 12) });
  onTestFinished(() => void vi.useRealTimers());
  const [ads, buys] = [constant("energy_ad_times"), constant("energy_buy_times")];
  const price = constant("energy_buy_price");
  const player = {
    level: 9,
    energy: 20,
    diamond: 2 * price + 30, // two times, though more are allowed
    adEnergyTimes: ads - 1,
    adEnergyTime: now() - constant("energy_ad_cd") + 1,
    buyEnergyTimes: buys, // on another day
  };
  const game = await openScreen("BuyEnergy", newPlayer({ player, monthCard: noAds }));
  const [ad, buy] = ["energy1", "energy2"].map(way => `Main/top/BuyEnergy/bg/ways/${way}`) as [string, string];
  const left = () => [game.text(`${ad}/buynum/#1`), game.text(`${buy}/buynum/#1`)];
  expect([game.text(`${ad}/BtnBuy`), left()]).toEqual(["00:00:01", [`1/${ads}`, `${buys}/${buys}`]]);
  await game.press(`${ad}/BtnBuy`);
  expect(game.asked).toEqual([]);
  vi.setSystemTime(Date.now() + 1000);
  game.frames();
  expect(game.text(`${ad}/BtnBuy`)).toBe("免费");
  for (const way of [ad, ad, buy, buy, buy]) await game.press(`${way}/BtnBuy`);
  expect([game.asked, left()]).toEqual([
    ["AdAddEnergyCmd", "BuyEnergyCmd", "BuyEnergyCmd"],
    [`0/${ads}`, `${buys - 2}/${buys}`],
  ]);
  expect(CData.playerInfo.player).toMatchObject({
    energy: 20 + constant("energy_ad_give") + 2 * constant("energy_buy_give"),
    diamond: 30,
  });
});
