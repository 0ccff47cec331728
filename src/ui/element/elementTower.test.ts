import { create } from "@bufbuild/protobuf";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { bundle, Sprite } from "#engine";
import { clock } from "../../../server/fixtures.ts";
import { elementSeason } from "../../../server/rules/calendar.ts";
import { DAY, now, today } from "../../../server/time.ts";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import "../../battle/view/BattleManager.prefab.tsx";
import { constant } from "../../config/accessors/constant.ts";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { st_shop } from "../../config/economy/st_shop.ts";
import { st_element_chapter } from "../../config/seasonal/st_element_chapter.ts";
import { st_element_effect } from "../../config/seasonal/st_element_effect.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { ErrInfo } from "../../proto/ErrInfo.ts";
import { RankDataSchema } from "../../proto/gen/pro_rank_pb.ts";
import { CData } from "../../state/CData.ts";
import { richPlayer } from "../../state/fixtures.ts";
import { Badge } from "../../state/rules/element.ts";
import { openScreen } from "../openScreen.ts";
import { ElementRankPanel } from "./ElementRankPanel.ts";

clock.set("2026-05-13T12:00:00+08:00");
const { begin, end: endTime } = elementSeason(today());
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

test("after a victory the next floor's guardian steps forth", async () => {
  const { game } = await enter({ chapter: 10 });
  for (const { element } of [CData.playerInfo, game.server.record]) element.chapter++;
  FEvent.emit(GameEvent.ELEMENT_REFRESH);
  const guardian = game.at(`${page}/scene/content/stage`);
  expect(guardian.scale).toBe(0);
  game.seconds(1);
  expect(guardian.scale).toBe(1);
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
  expect([fights.mock.calls.length, CData.playerInfo.element.elementEnergy]).toEqual([
    1,
    100 - constant("element_cost"),
  ]);
  FEvent.emit(BattleEvent.GAME_EXIT); // it couldn't open: the way back costs nothing
  expect(game.text(`${page}/sheet/fight/Button_fight/cost/num`)).toBe("x0");
});

/** What the clock says when the tower opens. */
const whole = `${constant("element_last_day") - 1}天13小时`;

test.each([
  [begin + 10 * 3600 - 1, "未开启", "新赛季将于上午10点开启"],
  [begin + 10 * 3600, whole, ""],
  [endTime - 3.75 * 3600, "3小时30分钟", ""],
  [endTime - 900, "0分钟0秒", ""],
  [endTime - 899, "已结束", "当前赛季已结束，请等待下赛季开启"],
])("at %s the clock says %s", async (time, shown, refusal) => {
  clock.skip(time - now());
  const { game } = await enter({ chapter: 3 });
  expect(game.text(`${page}/bottom_stage/${refusal ? "wait" : "time"}/time`)).toBe(shown);
  await game.press(`${page}/sheet/patrol/Button_patrol`);
  expect(game.asked).toEqual(refusal ? [] : ["SweepOutElementStageCmd"]);
  if (refusal) expect(game.text(tips)).toBe(refusal);
});

test("a patrol pays several times what the last floor yields, with what badges add", async () => {
  const battles = constant("element_sweep_bonus");
  const price = battles * constant("element_cost");
  const { game } = await enter({ chapter: 1, badge: 1, elementEnergy: 2 * price - 1 });
  const more = StaticElementProxy.getBadge(1)[Badge.POINTS]!;
  const points = (battles * st_element_chapter[1].element_point * (100 + more)) / 100;
  const loot = `${page}/sheet/patrol/patrol/patrolloot/ItemIcon2`;
  expect(game.text(loot)).toBe(StringUtil.numStringState(points));
  await game.press(`${page}/sheet/patrol/Button_patrol`);
  await game.press("Main/top/LootPanel/back");
  expect(CData.playerInfo.element).toMatchObject({ elementEnergy: price - 1, elementPoints: points });
  await game.press(`${page}/sheet/patrol/Button_patrol`);
  expect([game.asked.length, game.text(tips)]).toEqual([1, "体力不足"]);
});

test("energy is refilled so many times a day for nothing, and so many for diamonds", async () => {
  const { game } = await enter({ elementEnergy: 0, badge: 20 });
  await game.press(`${hub}/top/ResUI/btn_element`);
  const way = (i: number) => `Main/top/BuyElementEnergy/bg/ways/energy${i}`;
  const badge = StaticElementProxy.getBadge(20);
  const free = constant("element_free_give") + badge[Badge.FREE_ENERGY]!;
  const bought = constant("element_buy_give") + badge[Badge.BOUGHT_ENERGY]!;
  const [times, buys] = [constant("element_free_times"), constant("element_buy_times")];
  expect([1, 2].map(i => game.text(`${way(i)}/num`))).toEqual([`x${free}`, `x${bought}`]);
  for (let i = 0; i <= times; i++) await game.press(`${way(1)}/BtnBuy`);
  await game.press(`${way(2)}/BtnBuy`);
  expect([1, 2].map(i => game.text(`${way(i)}/buynum/num`))).toEqual([`0/${times}`, `${buys - 1}/${buys}`]);
  expect(game.text(`${hub}/top/ResUI/btn_element/num`)).toBe(
    `${times * free + bought}/${constant("element_energy_max")}`,
  );
  expect(game.text(`${page}/sheet/fight/Button_fight/cost/num`)).toBe(`x${constant("element_cost")}`);
});

test("points raise the resonance by one level or by all that they pay, up to the last", async () => {
  const price = (level: number) => st_element_effect[level].need_point;
  const points = Array.from({ length: 9 }, (_, i) => price(i + 1)).reduce((sum, one) => sum + one);
  const { game } = await enter({ elementPoints: points, elementEffect: 1 });
  const resonance = `${hub}/uiRoot/ElementResonance`;
  await game.press(`${hub}/Toggle/resonance`);
  await game.press(`${resonance}/level/lvUp/btn_lvup`);
  expect([
    game.text(`${resonance}/stage/nextlv_1/lv/num`),
    game.text(`${resonance}/level/lvUp/consume/item/text`),
  ]).toEqual(["2", `${StringUtil.numStringState(points - price(1))}/${price(2)}`]);
  await game.press(`${resonance}/level/lvUp/btn_lvupOnetouch`);
  expect(CData.playerInfo.element).toMatchObject({ elementEffect: 10, elementPoints: 0 });
  await game.press(`${resonance}/level/lvUp/btn_lvup`);
  expect([game.asked.length, game.text(tips)]).toEqual([2, "共鸣点数不足"]);
});

test("levels of the resonance are known also when the reply was lost: the next battle is fought with them", async () => {
  const { game } = await enter({ elementPoints: 3000, elementEffect: 12 });
  await game.press(`${hub}/Toggle/resonance`);
  game.hold();
  game.tap(`${hub}/uiRoot/ElementResonance/level/lvUp/btn_lvupOnetouch`);
  await game.drop();
  expect(CData.playerInfo.element.elementEffect).toBe(19);
});

test("at the top of the resonance nothing more is promised", async () => {
  const { game } = await enter({ elementPoints: 1e9, elementEffect: 499 });
  const resonance = `${hub}/uiRoot/ElementResonance/level`;
  await game.press(`${hub}/Toggle/resonance`);
  await game.press(`${resonance}/lvUp/btn_lvupOnetouch`);
  expect(CData.playerInfo.element.elementEffect).toBe(500);
  expect([game.at(`${resonance}/next`).active, game.at(`${resonance}/lvUp`).active]).toEqual([false, false]);
});

test("a task is claimed, another one leads to the fight, and dots tell where something waits", async () => {
  const game = await openScreen(
    "stagePanel/element/ElementStagePanel",
    richPlayer({
      element: { endTime, badge: 1 },
      missions: { 8001: { configId: 8001, status: 2, progress: 5 }, 8002: { configId: 8002, status: 1, progress: 5 } },
    }),
  );
  const lit = () =>
    Object.keys({ fight: 0, badge: 0, resonance: 0, task: 0, shop: 0 }).filter(
      name => game.at(`${hub}/Toggle/${name}/red`).active,
    );
  expect(lit()).toEqual(["task"]);
  await game.press(`${hub}/Toggle/task`);
  const row = (i: number) => `${hub}/uiRoot/ElementTask/level/ScrollView/view/content/#${i}/bg/btn`;
  await game.press(`${row(0)}/btn_get`);
  await game.press("Main/top/LootPanel/back");
  expect([CData.playerInfo.missions[8001].status, lit()]).toEqual([3, []]);
  await game.press(`${row(0)}/btn_go`);
  expect([game.at(page).active, game.at(`${hub}/uiRoot/ElementTask`).active]).toEqual([true, false]);
});

test("a task whose reply was lost is seen to be claimed as soon as the line is back", async () => {
  const game = await openScreen(
    "stagePanel/element/ElementStagePanel",
    richPlayer({ element: { endTime }, missions: { 8001: { configId: 8001, status: 2, progress: 5 } } }),
  );
  const claim = `${hub}/uiRoot/ElementTask/level/ScrollView/view/content/#0/bg/btn/btn_get`;
  await game.press(`${hub}/Toggle/task`);
  game.hold();
  game.tap(claim);
  await game.drop();
  await game.rest();
  expect([game.at(claim).live, game.at(`${hub}/uiRoot/ElementTask`).active]).toEqual([false, true]);
});

test("a new season lights the dot of the badges until they were looked at", async () => {
  const { game } = await enter({ badge: 9 });
  const isLit = () => game.at(`${hub}/Toggle/badge/red`).active;
  expect(isLit()).toBe(false);
  CData.playerInfo.element.endTime = game.server.record.element.endTime = endTime + constant("element_last_day") * DAY;
  FEvent.emit(GameEvent.ELEMENT_REFRESH);
  expect(isLit()).toBe(true);
  await game.press(`${hub}/Toggle/badge`);
  expect(game.text(`${hub}/uiRoot/ElementBadge/stage/Budge`)).toBe("9");
  await game.press(`${hub}/Toggle/fight`);
  expect(isLit()).toBe(false);
});

test("goods of a season are counted over all its days, and bought several at once", async () => {
  const game = await openScreen(
    "stagePanel/element/ElementStagePanel",
    richPlayer({
      element: { endTime },
      shops: { 6301: { configId: 6301, buyTimes: st_shop[6301].limit_arg - 3, buyTime: begin } },
    }),
  );
  const goods = `${hub}/uiRoot/ElementShop/level/ScrollView/view/content/#0/bg`;
  await game.press(`${hub}/Toggle/shop`);
  expect(game.at(`${hub}/top/ResUI/btn_ticket`).active).toBe(true);
  const left = [];
  const choice = "Main/top/ItemBuy/bg/page";
  for (const buys of [
    [`${choice}/quantity/line/more`, `${choice}/btn_buy`],
    ["Main/popup/Confirm/bg/btn/Button_confirm"],
  ]) {
    left.push(game.text(`${goods}/limit/layout/num`));
    await game.press(`${goods}/Button_buy`);
    for (const button of buys) await game.press(button);
    await game.press("Main/top/LootPanel/back");
  }
  expect([left, game.at(`${goods}/get`).active, game.at(`${goods}/Button_buy`).active]).toEqual([
    ["3", "1"],
    true,
    false,
  ]);
});

test("a price on the tower's shelves turns grey as soon as the coins no longer reach", async () => {
  const { cost_item_id, cost_num } = st_shop[6301];
  const items = [{ itemId: cost_item_id, itemType: 1, itemNum: 2 * cost_num - 1 }];
  const game = await openScreen("stagePanel/element/ElementStagePanel", richPlayer({ element: { endTime }, items }));
  await game.press(`${hub}/Toggle/shop`);
  const price = `${hub}/uiRoot/ElementShop/level/ScrollView/view/content/#0/bg/Button_buy`;
  const look = () => game.at(price).get(Sprite).picture;
  const before = look();
  await game.press(price);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  expect([before, look()]).toEqual(["ui/button/go", "ui/button/grey"]);
});

test("the ranking tells the player's place, and marks what it will win", async () => {
  const { game } = await enter({ chapter: 40 });
  const ranking = "Main/top/ElementRank/bg";
  await game.press(`${page}/btn_rank/icon`);
  expect(game.text(`${ranking}/rank/RankItem_2/bg/stage`)).toBe("-");
  const marked = () =>
    game
      .at(`${ranking}/reward/ScrollView/view/content`)
      .children.filter(row => row.live && row.at("title/mine").active);
  await game.press(`${ranking}/ToggleGroup/Toggle2`);
  expect(marked()).toEqual([]);
  game
    .at("Main/top/ElementRank")
    .get(ElementRankPanel)
    .updateInfo({
      rankData: [],
      selfData: create(RankDataSchema, { name: "anna", score: 40, rank: 3 }),
    });
  game.frames();
  expect(marked().map(row => row.siblingIndex)).toEqual([1]);
});

test("the resonance shows the new season's level as soon as it is known", async () => {
  clock.skip(endTime - now() - 60);
  const { game } = await enter({ elementEffect: 30, elementPoints: 5000, badge: 1 });
  await game.press(`${hub}/Toggle/resonance`);
  clock.skip(60);
  await game.press(`${hub}/top/ResUI/btn_element`);
  await game.press("Main/top/BuyElementEnergy/bg/ways/energy1/BtnBuy");
  expect(game.text(`${hub}/uiRoot/ElementResonance/level/lvUp/consume/item/text`)).toMatch(/^0\//);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm"); // the new day's record
  await game.rest();
});

test.each(["on the line", "off it"])(
  "a season that ends while somebody is in the tower, %s, leaves nothing stale",
  async where => {
    clock.skip(endTime - now() - 60);
    const { game } = await enter({ chapter: 120, elementEffect: 30, elementPoints: 5000 });
    clock.skip(60);
    if (where === "off it") await game.drop();
    // whatever is asked brings the news
    await game.press(`${page}/btn_rank/icon`);
    await game.press("Main/top/ElementRank/bg/btn_back");
    expect(CData.playerInfo.element).toMatchObject({ chapter: 0, badge: 2, elementEffect: 10, elementPoints: 0 });
    expect([game.text(`${page}/bottom_stage/wait/time`), game.text(`${page}/bottom_stage/ribbon/name`)]).toEqual([
      "未开启",
      "元素之塔1层",
    ]);
    clock.skip(10 * 3600);
    game.frames();
    expect(game.text(`${page}/bottom_stage/time/time`)).toBe(whole);
    expect(CData.playerInfo.mails.filter(mail => mail.configId === 14)).toHaveLength(1);
    await game.press("Main/popup/Confirm/bg/btn/Button_confirm"); // the new day's record
    await game.rest();
  },
);
