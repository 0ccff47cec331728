import { expect, onTestFinished, test, vi } from "vitest";
import type { Node } from "#engine";
import type { SoloGame } from "../../../tools/solo/SoloGame.ts";
import { CData } from "../../state/CData.ts";
import { richPlayer } from "../../state/fixtures.ts";
import { MonthCardPanel } from "../month/MonthCardPanel.ts";
import { openScreen } from "../openScreen.ts";
import { FirstPayPanel } from "./FirstPayPanel.ts";
import { PayPanel } from "./PayPanel.ts";
import { TotalPayPanel } from "./TotalPayPanel.ts";

const confirm = "Main/popup/Confirm/bg/btn/Button_confirm";
const loot = "Main/top/LootPanel";
const tickets = () => CData.playerInfo.player.ticket;

/** Of several with one name it leads to the first. */
function pathOf(game: SoloGame, node: Node) {
  const names = [];
  for (let at: Node | null = node; at && at !== game.root; at = at.parent) names.unshift(at.name);
  return names.join("/");
}

test("a starter gift is bought once, at the price shown, and claimed once a day", async () => {
  const game = await openScreen("shopPanel/first_pay", richPlayer({ firstPays: {} }));
  const panel = game.at("Main/top/first_pay").get(FirstPayPanel);
  const before = tickets();
  await game.press(pathOf(game, panel.buyOneBtn));
  await game.press(confirm);
  expect([before - tickets(), panel.buyOneBtn.active, panel.buyAllBtn.active]).toEqual([60, false, false]);
  await game.press(pathOf(game, panel.getOneBtn));
  await game.press(loot);
  expect([CData.playerInfo.firstPays[1]?.claimTimes, panel.getOneBtn.active]).toEqual([1, false]);
});

test("a month card is bought at the price shown, and is held then", async () => {
  const game = await openScreen("monthCardPanel/MonthcardPanel", richPlayer({ monthCard: {} }));
  const [card] = game.at("Main/top/MonthcardPanel").get(MonthCardPanel).cardCell;
  const before = tickets();
  await game.press(pathOf(game, card!.buy));
  await game.press(confirm);
  await game.press(loot);
  expect([before - tickets(), card!.buy.active, card!.bought.active]).toEqual([300, false, true]);
});

test("a ladder pays all that was reached, once", async () => {
  const recharge = { totalTicket: 600, dailyFinish: 2, dailyReward: 0 };
  const game = await openScreen("stagePanel/total_pay", richPlayer({ recharge }));
  const panel = game.at("Main/top/total_pay").get(TotalPayPanel);
  for (const tab of [1, 0]) {
    panel.switchClick(tab);
    await game.rest();
    await game.press(pathOf(game, panel.cells[0]!.getNode));
    await game.press(loot);
    expect([panel.cells[0]!.getNode.active, panel.cells[0]!.maskNode.active]).toEqual([false, true]);
  }
  expect(CData.playerInfo.recharge).toMatchObject({ dailyReward: 2 });
});

test.each([
  [200, "OK", undefined],
  [403, "Forbidden", "充值需要在正式发布的应用中进行"],
  [400, "Bad Request", "充值失败，请稍后再试"],
])("a tier asks for its price once, however often it is tapped (answer %i)", async (status, text, said) => {
  const game = await openScreen("shopPanel/pay", richPlayer({ pays: {} }));
  const asked = vi.fn(async (_: string) => new Response(text, { status }));
  vi.stubGlobal("fetch", asked);
  onTestFinished(() => void vi.unstubAllGlobals());
  const [cell] = game.at("Main/top/pay").get(PayPanel).cells;
  const path = pathOf(game, cell!.node);
  game.tap(path);
  game.tap(path);
  await game.rest();
  expect(asked.mock.calls.map(([address]) => address.split("&")[1])).toEqual(["yuan=6"]);
  expect(game.root.find("Main/popup/Tips") ? game.text("Main/popup/Tips") : undefined).toBe(said);
});
