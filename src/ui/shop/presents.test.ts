import { expect, onTestFinished, test, vi } from "vitest";
import { CData } from "../../state/CData.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import { Gacha1000Panel } from "./Gacha1000Panel.ts";

const now = () => Math.floor(Date.now() / 1000);
const noAds = { monthCard1FirstTime: 1 };

test("a gift code pays once, exactly as it is written", async () => {
  const game = await openScreen("common/gift_code", richPlayer());
  const send = async (code: string) => {
    game.type("Main/top/gift_code/bg/page/code", code);
    await game.press("Main/top/gift_code/bg/page/btn_send");
  };
  await send("");
  expect(game.asked).toEqual([]);
  await send("mage2wall ");
  expect(game.text("Main/popup/Tips")).toBe("过期或不正确的礼包码");
  await send("MAGE2WALL");
  await game.press("Main/top/LootPanel");
  expect(game.server.ledger.codes).toEqual([3]);
  await send("MAGE2WALL");
  expect([game.asked.length, game.root.find("Main/top/LootPanel")]).toEqual([3, null]);
});

test.each([
  ["for the first time", {}, "1000/1000", 1],
  ["yesterday", { loginReward: 57, lastLoginRewardTime: now() - 86400 }, "430/1000", 58],
  ["today", { loginReward: 57, lastLoginRewardTime: now() }, "430/1000", 57],
  ["a hundred times", { loginReward: 100, lastLoginRewardTime: now() - 86400 }, "0/1000", 100],
])("the login gift, claimed %s", async (_, playerExt, left, claimed) => {
  const game = await openScreen("stagePanel/Gacha1000", richPlayer({ playerExt, monthCard: noAds, items: [] }));
  expect(game.at("Main/top/Gacha1000").get(Gacha1000Panel).nowProgressLabel.text).toBe(left);
  await game.press("Main/top/Gacha1000/bg/page/btn_get");
  expect(CData.playerInfo.playerExt.loginReward).toBe(claimed);
  const isClaimed = game.asked.length === 1;
  expect([CData.itemInfo[1211], game.root.find("Main/top/Gacha1000") === null]).toEqual([
    isClaimed ? 10 : undefined,
    isClaimed,
  ]);
});

test("energy comes for an advertisement after a pause, and for diamonds, three times a day each", async () => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(2030, 5, 5, 12) });
  onTestFinished(() => void vi.useRealTimers());
  const player = { level: 9, energy: 20, diamond: 150, adEnergyTimes: 2, adEnergyTime: now() - 359, buyEnergyTimes: 3 };
  const game = await openScreen("BuyEnergy", newPlayer({ player, monthCard: noAds }));
  const [ad, buy] = ["energy1", "energy2"].map(way => `Main/top/BuyEnergy/bg/ways/${way}`) as [string, string];
  const left = () => [game.text(`${ad}/buynum/#1`), game.text(`${buy}/buynum/#1`)];
  expect([game.text(`${ad}/BtnBuy`), left()]).toEqual(["00:00:01", ["1/3", "3/3"]]);
  await game.press(`${ad}/BtnBuy`);
  expect(game.asked).toEqual([]);
  vi.setSystemTime(Date.now() + 1000);
  game.frames();
  expect(game.text(`${ad}/BtnBuy`)).toBe("免费");
  for (const way of [ad, ad, buy, buy, buy]) await game.press(`${way}/BtnBuy`);
  expect([game.asked, left()]).toEqual([
    ["AdAddEnergyCmd", "BuyEnergyCmd", "BuyEnergyCmd"],
    ["0/3", "1/3"],
  ]);
  expect(CData.playerInfo.player).toMatchObject({ energy: 60, diamond: 30 });
});
