import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { bundle } from "#engine";
import { clock } from "../../../server/fixtures.ts";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import "../../battle/view/BattleManager.prefab.tsx";
import { FEvent } from "../../core/FEvent.ts";
import { ErrInfo } from "../../proto/ErrInfo.ts";
import { CData } from "../../state/CData.ts";
import { richPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";

/** A season of the tower goes from Thursday the 7th of May to this moment. */
const endTime = Date.parse("2026-05-21T00:00:00+08:00") / 1000;
beforeEach(() => clock.set("2026-05-13T12:00:00+08:00"));
afterEach(() => {
  clock.release();
  vi.restoreAllMocks();
});

type Element = NonNullable<Parameters<typeof richPlayer>[0]>["element"];
const climber = (element: Element) => richPlayer({ element: { endTime, elementEnergy: 100, ...element } });

const hub = "Main/top/ElementStagePanel";
const page = `${hub}/uiRoot/ElementFight`;
const tips = "Main/popup/Tips";

/** The tower before a player; `fights` counts the battles that it opened. */
async function enter(element: Element) {
  const game = await openScreen("stagePanel/element/ElementStagePanel", climber(element));
  game.root.add(bundle("Battle").prefab("BattleManager")!.create());
  const fights = vi.spyOn(game.shell, "showElementFight").mockImplementation(() => {});
  return { game, fights };
}

test("a fight begins on the chosen floor, and the tower comes back however it ended", async () => {
  const { game, fights } = await enter({ chapter: 10, maxChapter: 16, badge: 9 });
  expect([game.text(`${page}/bottom_stage/ribbon/name`), game.text(`${page}/sheet/fight/Button_fight/text`)]).toEqual([
    "元素之塔11层",
    "挑战11层",
  ]);
  await game.press(`${page}/Button_choose`);
  const choice = "Main/top/ElementChoose/bg";
  // ten floors up nobody has been yet
  for (const row of [2, 3]) await game.press(`${choice}/layout/${row}`);
  await game.press(`${choice}/btn_lvup`);
  await game.press(`${page}/sheet/fight/Button_fight`);
  expect(game.asked).toEqual(["StartElementStageCmd"]);
  expect([fights.mock.calls.length, BattleManager.instance.curStageCfg.chapter_id]).toEqual([1, 15]);
  expect([game.at(page).opacity, game.at(`${hub}/Toggle`).opacity]).toEqual([0, 0]);
  FEvent.emit(BattleEvent.GAME_EXIT);
  game.frames();
  expect([game.at(page).opacity, game.at(`${hub}/Toggle`).opacity]).toEqual([255, 255]);
});

test("a refused fight leaves the tower as it was, and a hurried one begins once", async () => {
  const { game, fights } = await enter({});
  game.refuse(ErrInfo.ERR_SERVER_ERROR);
  await game.press(`${page}/sheet/fight/Button_fight`);
  expect([fights.mock.calls.length, game.at(page).opacity]).toEqual([0, 255]);
  game.hold();
  for (const _ of ["a tap", "another"]) game.tap(`${page}/sheet/fight/Button_fight`);
  game.release();
  await game.rest();
  expect([fights.mock.calls.length, CData.playerInfo.element.elementEnergy]).toEqual([1, 95]);
});

test.each([
  ["2026-05-07T09:59:59+08:00", "未开启", "新赛季将于上午10点开启"],
  ["2026-05-07T10:00:00+08:00", "13天13小时", ""],
  ["2026-05-20T20:15:00+08:00", "3小时30分钟", ""],
  ["2026-05-20T23:45:00+08:00", "0分钟0秒", ""],
  ["2026-05-20T23:45:01+08:00", "已结束", "当前赛季已结束，请等待下赛季开启"],
])("at %s the clock says %s", async (time, shown, refusal) => {
  clock.set(time);
  const { game } = await enter({ chapter: 3 });
  expect(game.text(`${page}/bottom_stage/${refusal ? "wait" : "time"}/time`)).toBe(shown);
  await game.press(`${page}/sheet/patrol/Button_patrol`);
  expect(game.asked).toEqual(refusal ? [] : ["SweepOutElementStageCmd"]);
  if (refusal) expect(game.text(tips)).toBe(refusal);
});

test("a patrol pays thrice what the last floor yields, with what badges add", async () => {
  const { game } = await enter({ chapter: 1, badge: 1, elementEnergy: 20 });
  const loot = `${page}/sheet/patrol/patrol/patrolloot/ItemIcon2`;
  expect(game.text(loot)).toBe("2.2K");
  await game.press(`${page}/sheet/patrol/Button_patrol`);
  await game.press("Main/top/LootPanel/back");
  expect(CData.playerInfo.element).toMatchObject({ elementEnergy: 5, elementPoints: 2250 });
  await game.press(`${page}/sheet/patrol/Button_patrol`);
  expect([game.asked.length, game.text(tips)]).toEqual([1, "体力不足"]);
});

test("energy is refilled three times a day for nothing, and three times for diamonds", async () => {
  const { game } = await enter({ elementEnergy: 0, badge: 20 });
  await game.press(`${hub}/top/ResUI/btn_element`);
  const way = (i: number) => `Main/top/BuyElementEnergy/bg/ways/energy${i}`;
  expect([1, 2].map(i => game.text(`${way(i)}/num`))).toEqual(["x10", "x115"]);
  for (const i of [1, 1, 1, 1, 2]) await game.press(`${way(i)}/BtnBuy`);
  expect([1, 2].map(i => game.text(`${way(i)}/buynum/num`))).toEqual(["0/3", "2/3"]);
  expect(game.text(`${hub}/top/ResUI/btn_element/num`)).toBe("145/150");
  expect(game.text(`${page}/sheet/fight/Button_fight/cost/num`)).toBe("x5");
});
