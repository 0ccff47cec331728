import { afterEach, expect, test, vi } from "vitest";
import { play, richPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import { GoldDragonManager, GoldDragonType } from "./GoldDragonManager.ts";

afterEach(() => vi.restoreAllMocks());

/** All random numbers are this one. Right below 1 the noise is the loudest, and nothing happens by chance. */
const chance = (value: number) => vi.spyOn(Math, "random").mockReturnValue(value);

function run() {
  play(richPlayer());
  const rules = new GoldDragonManager();
  rules.initData();
  return rules;
}

/** Takes these cards, whatever was offered. */
function take(rules: GoldDragonManager, ...cards: number[]) {
  for (const card of cards) {
    Object.assign(rules, { status: GoldDragonType.UPGRAGE, selectCardsPool: [card], normalCardCount: 1 });
    rules.selectCard(0);
  }
}

test.each([
  ["nothing", [], [10, 20, 40]],
  ["all of the skilled worker", [201, 202, 203, 204, 205, 206, 207], [60, 120, 240]],
  ["two hits", [501, 502, 503], [20, 40, 80]],
  ["two hits, and a third that doesn't come", [501, 502, 503, 504], [20, 40, 80]],
  ["each dig critical, and much better", [301, 302, 303, 304, 401], [19, 38, 76]],
])("with %s a dig brings its gold at each mine", (_, cards, gold) => {
  chance(0.999);
  const rules = run();
  take(rules, ...cards);
  const gains = [1, 2, 3].map(mine => {
    rules.mineType = mine;
    return rules.startMining().gain;
  });
  expect([gains, rules.getGoldNumber]).toEqual([gold, gold[0] + gold[1] + gold[2]]);
  expect(rules.sleep).toBeCloseTo(100000 - 1200 * (1 + 1.5 + 2));
});

test("the dragon wakes as soon as its sleep falls onto the threshold, and the gold is gone", () => {
  chance(0);
  const rules = run();
  rules.startMining();
  rules.getUpVal = rules.sleep - 800;
  expect([rules.getGoldNumber, rules.startMining().gain, rules.isAwake, rules.getGoldNumber]).toEqual([10, 0, true, 0]);
});

test("every fifth dig offers cards, every tenth offer leads to a golden one, and after twenty there are no more", () => {
  const rules = run();
  const offers: string[] = [];
  for (let dig = 1; dig <= 130; dig++) {
    rules.getUpVal = Number.NEGATIVE_INFINITY;
    rules.startMining();
    while (rules.selectCardsPool.length) {
      offers.push(`${dig}${rules.status === GoldDragonType.GOLD_CARD ? " golden" : ""}`);
      const offered = [...rules.selectCardsPool];
      expect(new Set(offered).size).toBe(offered.length);
      rules.selectCard(offered.length - 1);
      expect(rules.nowCards.at(-1)).toBe(offered.at(-1));
    }
    expect(rules.status).toBe(GoldDragonType.WAITING);
  }
  expect(offers.slice(0, 12)).toEqual(["5", "10", "15", "20", "25", "30", "35", "40", "45", "50", "50 golden", "55"]);
  expect(offers.filter(offer => Number.parseInt(offer, 10) > 100)).toEqual([]);
  expect(new Set(rules.nowCards).size).toBe(rules.nowCards.length);
  expect(rules.nowCards).not.toContain(302);
});

test("the cave: five digs and a card, home with the gold, and another run that wakes the dragon", async () => {
  const random = chance(0.5);
  const game = await openScreen("GoldDragon", richPlayer());
  const cave = "Main/top/GoldDragon";
  const dig = () => game.tap(`${cave}/foot/btn/btn_mining`);
  const isShown = (path: string) => game.at(`${cave}/${path}`).live;
  const gold = () => game.text(`${cave}/foot/gold/num`);
  game.tap(`${cave}/mines/places/mine2`);
  for (let i = 0; i < 5; i++) dig();
  expect([gold(), isShown("choose/cards/card3")]).toEqual(["x100", true]);
  game.tap(`${cave}/choose/cards/card1`);
  expect(isShown("choose")).toBe(false);
  game.tap(`${cave}/foot/btn/btn_back`);
  expect([game.text(`${cave}/over/bg/page/gold/sum/num`), isShown("over/bg/page/lost")]).toEqual(["x100", false]);

  random.mockReturnValue(0.999); // it wakes below 60 percent
  game.tap(`${cave}/over/bg/page/btn/btn_again`);
  expect(gold()).toBe("x0");
  game.tap(`${cave}/mines/places/mine3`);
  for (let i = 0; i < 40 && !isShown("mines/places/mine3/flame"); i++) {
    dig();
    if (isShown("choose")) game.tap(`${cave}/choose/cards/card1`);
  }
  dig();
  game.seconds(1);
  expect([gold(), isShown("over/bg/page/lost"), game.asked]).toEqual(["x0", true, []]);
  await game.press(`${cave}/over/bg/page/btn/btn_close`);
  expect(game.root.find(cave)).toBeFalsy();
});
