import { expect, onTestFinished, test, vi } from "vitest";
import { type Node, ScrollView } from "#engine";
import type { SoloGame } from "../../../tools/solo/SoloGame.ts";
import { constant } from "../../config/accessors/constant.ts";
import { st_active_firstpay } from "../../config/shop/st_active_firstpay.ts";
import { st_cost_bonus } from "../../config/shop/st_cost_bonus.ts";
import { st_mooncard } from "../../config/shop/st_mooncard.ts";
import { st_recharge_bonus } from "../../config/shop/st_recharge_bonus.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { HttpUtil } from "../../net/HttpUtil.ts";
import { CData } from "../../state/CData.ts";
import { richPlayer } from "../../state/fixtures.ts";
import { MonthCardPanel } from "../month/MonthCardPanel.ts";
import { openScreen } from "../openScreen.ts";
import { FirstPayPanel } from "./FirstPayPanel.ts";
import { PayPanel } from "./PayPanel.ts";
import { TotalPayPanel } from "./TotalPayPanel.ts";

const confirm = "Main/popup/Confirm/bg/btn/Button_confirm";
const loot = "Main/top/LootPanel";
const now = () => Math.floor(Date.now() / 1000);
/** Ready players are in the game without it. */
const { GET } = HttpUtil;
const tickets = () => CData.playerInfo.player.ticket;

function pathOf(game: SoloGame, node: Node) {
  const places = [];
  for (let at = node; at !== game.root; at = at.parent!) places.unshift(`#${at.parent!.children.indexOf(at)}`);
  return places.join("/");
}

/** Taps a button, wherever its list has to be drawn for it. */
async function press(game: SoloGame, button: Node) {
  for (let at = button.parent; at; at = at.parent) at.seek(ScrollView)?.reveal(button);
  game.frames();
  await game.press(pathOf(game, button));
}

test("a starter gift is bought once, at the price shown, and claimed once a day", async () => {
  const game = await openScreen("shopPanel/first_pay", richPlayer({ firstPays: {} }));
  const panel = game.at("Main/top/first_pay").get(FirstPayPanel);
  const before = tickets();
  await press(game, panel.buyOneBtn);
  await game.press(confirm);
  expect([before - tickets(), panel.buyOneBtn.active, panel.buyAllBtn.active]).toEqual([
    st_active_firstpay[1].price,
    false,
    false,
  ]);
  await press(game, panel.getOneBtn);
  await game.press(loot);
  expect([CData.playerInfo.firstPays[1]?.claimTimes, panel.getOneBtn.active]).toEqual([1, false]);
});

test("all starter gifts together are one purchase, and one claim a day", async () => {
  const game = await openScreen("shopPanel/first_pay", richPlayer({ firstPays: {} }));
  const panel = game.at("Main/top/first_pay").get(FirstPayPanel);
  const before = tickets();
  await press(game, panel.buyAllBtn);
  await game.press(confirm);
  const buttons = () => [panel.buyOneBtn, panel.buyAllBtn, panel.getOneBtn, panel.getAllBtn].map(({ live }) => live);
  expect([before - tickets(), buttons()]).toEqual([st_active_firstpay[4].price, [false, false, false, true]]);
  expect(panel.giftTags.every(({ active }) => active)).toBe(true);
  await press(game, panel.getAllBtn);
  await game.press(loot);
  expect([panel.getNode.map(({ active }) => active), buttons()]).toEqual([[true, false, false], Array(4).fill(false)]);
});

test("a month card is bought at the price shown, and is held then; the next month brings more", async () => {
  const game = await openScreen("monthCardPanel/MonthcardPanel", richPlayer({ monthCard: {} }));
  const [card] = game.at("Main/top/MonthcardPanel").get(MonthCardPanel).cardCell;
  const before = tickets();
  const buy = async () => {
    await press(game, card.buy);
    await game.press(confirm);
    await game.press(loot);
  };
  await buy();
  const { price, first_buy_diamond, second_buy_diamond: later, second_buy_diamond_daily: daily } = st_mooncard[1];
  expect([before - tickets(), card.buy.active, card.status.plain, card.now.text]).toEqual([
    price,
    false,
    `剩余\n${constant("mooncard_time")}天`,
    `${first_buy_diamond}`,
  ]);
  for (const { monthCard } of [CData.playerInfo, game.server.record])
    Object.assign(monthCard, { monthCardTime1: now() - 1, monthCard1FirstTime: now() - 1 });
  FEvent.emit(GameEvent.MONTH_UPDATE);
  expect([card.buy.active, card.now.text, card.daily.text]).toEqual([true, `${later}`, `${daily}`]);
  const { diamond } = CData.playerInfo.player;
  await buy();
  expect([CData.playerInfo.player.diamond - diamond, card.bought.active, card.now.text]).toEqual([
    later,
    true,
    `${later}`,
  ]);
});

test.each([
  ["in their first month", 1, 1, []],
  ["one of them renewed", -1, 1, []],
  ["both over", -1, -1, []],
  ["both renewed", -1, -1, [2002, 2003]],
])("holders of both cards, %s", async (state, first1, first2, gifts) => {
  const runs = now() + (state === "both over" ? -1 : 1000);
  const monthCard = {
    monthCard1FirstTime: now() + 1000 * first1,
    monthCard2FirstTime: now() + 1000 * first2,
    monthCardTime1: runs,
    monthCardTime2: runs,
  };
  const game = await openScreen("monthCardPanel/MonthcardPanel", richPlayer({ monthCard, shops: {} }));
  const panel = game.at("Main/top/MonthcardPanel").get(MonthCardPanel);
  for (const button of [panel.advBtn, panel.buySecondBtn, panel.buySecondDaliyBtn]) {
    for (let i = 0; i < 2 && button.live; i++) {
      await press(game, button);
      if (game.root.find(loot)) await game.press(loot);
    }
  }
  expect(Object.keys(CData.playerInfo.shops).map(Number)).toEqual([2001, ...gifts]);
  expect(game.asked.length).toBe(1 + gifts.length);
});

test("each ladder pays all that was reached, once", async () => {
  const start = now() - 86400;
  const steps = (rows: { bonus_type: number; recharge_num: number }[], type: number) =>
    rows.filter(({ bonus_type }) => bonus_type === type).map(({ recharge_num }) => recharge_num);
  const [total, daily, cycle] = [1, 2, 5].map(type => steps(st_recharge_bonus, type)) as [number[], number[], number[]];
  const [tickets, diamonds] = [1, 2].map(type => steps(st_cost_bonus, type)) as [number[], number[]];
  const have = {
    total: total[3] + 1,
    tickets: tickets[2] + 1,
    diamonds: diamonds[2] + 1,
    cycle: cycle.at(-1)! + 60,
  };
  const recharge = {
    totalTicket: have.total,
    dailyFinish: 2,
    dailyTicket: daily[2] - 1,
    startTime: start,
    cyclicTicket: have.cycle,
  };
  const costBonus = {
    costTicket: have.tickets,
    ticketStartTime: start,
    costDiamond: have.diamonds,
    diamondStartTime: start,
  };
  const num = StringUtil.numStringState;
  const all = (amount: number, steps: number[]) => steps.map(step => `${num(amount)}/${num(step)}`);
  const upTo = (amount: number, steps: number[]) => steps.flatMap(step => all(Math.min(amount, step), [step]));
  const game = await openScreen("stagePanel/total_pay", richPlayer({ recharge, costBonus }));
  const panel = game.at("Main/top/total_pay").get(TotalPayPanel);
  const bars = () =>
    panel.cells.filter(({ node }) => node.active).map(({ fill }) => game.text(pathOf(game, fill.node)));
  for (const [tab, reached, shown] of [
    [0, 2, daily.map((step, day) => `${num([step, step, step - 1][day] ?? 0)}/${num(step)}`)],
    [1, 4, expect.arrayContaining(all(have.total, total.slice(0, 5)))],
    [2, 3, upTo(have.tickets, tickets)],
    [3, 3, upTo(have.diamonds, diamonds)],
    [4, 0, all(have.cycle, cycle)],
  ] as const) {
    panel.switchClick(tab);
    await game.rest();
    expect([panel.tabs.index, bars()]).toEqual([tab, shown]);
    await press(game, panel.cells[0].getNode);
    await game.press(loot);
    expect(panel.cells.filter(({ maskNode }) => maskNode.live)).toHaveLength(reached);
  }
  expect(bars()).toEqual(all(60, cycle)); // begins again with what was left
  expect(game.asked.length).toBe(5);
});

test.each([
  [200, "OK", ["GET", expect.stringMatching(/^POST yuan=6 number=\d+$/)], undefined],
  [403, "Forbidden", ["GET"], "网页版暂不支持充值"],
  [400, "Bad Request", ["GET"], "充值失败，请稍后再试"],
])(
  "a tier is bought after a question, once, however often it is tapped (answer %i)",
  async (status, text, asked, said) => {
    const game = await openScreen("shopPanel/pay", richPlayer({ pays: {} }));
    HttpUtil.GET = GET;
    const requests: string[] = [];
    vi.stubGlobal("fetch", async (address: string, { method = "GET" }) => {
      requests.push([method, ...address.split("&").slice(1)].join(" "));
      return new Response(text, { status });
    });
    onTestFinished(() => void vi.unstubAllGlobals());
    const [cell] = game.at("Main/top/pay").get(PayPanel).cells;
    const path = pathOf(game, cell.node);
    game.tap(path);
    game.tap(path);
    await game.rest();
    expect(requests).toEqual(["GET"]);
    if (game.root.find(confirm)) {
      expect(game.text("Main/popup/Confirm/bg/message")).toContain("模拟支付");
      await game.press(confirm);
    }
    expect(requests).toEqual(asked);
    expect(game.root.find("Main/popup/Tips") ? game.text("Main/popup/Tips") : undefined).toBe(said);
  },
);
