import { afterEach, expect, test, vi } from "vitest";
import { Sprite } from "#engine";
import { st_shop } from "../../config/economy/st_shop.ts";
import { st_active_skill_learn } from "../../config/events/st_active_skill_learn.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import { ItemBuy } from "../shop/ItemBuy.ts";

const now = DateManager.instance.nowTimestamp;
const unlocked = (...features: number[]) =>
  Object.fromEntries(features.map(id => [id, { configId: id, unlockTime: now }]));
const mission = (configId: number, status: number, progress = 0) => ({ configId, status, progress });
const cell = (screen: string, list: string, i: number) => `Main/top/${screen}/${list}/view/content/#${i}`;

afterEach(() => vi.restoreAllMocks());

test("a mission is claimed once, adds its score, and goes to the end of the list", async () => {
  const game = await openScreen(
    "stagePanel/7days_mission",
    newPlayer({
      unlocks: unlocked(11),
      sevenDay: { startTime: now, score: 90 },
      missions: { 2001: mission(2001, 1), 2003: mission(2003, 2, 1), 2004: mission(2004, 2, 1) },
    }),
  );
  const row = (i: number) => cell("7days_mission", "ScrollView", i);
  const [first, second] = [0, 1].map(i => game.text(`${row(i)}/bg/lines/name`));
  game.hold();
  game.tap(`${row(0)}/bg/btn/btn_get`);
  game.tap(`${row(0)}/bg/btn/btn_get`);
  game.tap(`${row(1)}/bg/btn/btn_get`);
  game.release();
  await game.rest();
  expect(game.asked).toEqual(["ClaimMissionRewardCmd"]);
  expect([2003, 2004].map(id => CData.playerInfo.missions[id].status)).toEqual([3, 2]);
  expect([CData.playerInfo.sevenDay?.score, game.text("Main/top/7days_mission/score/sum/num")]).toEqual([
    110,
    "积分110",
  ]);
  expect([0, 4].map(i => game.text(`${row(i)}/bg/lines/name`))).toEqual([second, first]);
});

test("the reply finds its mission though the row shows another one by then", async () => {
  const game = await openScreen(
    "stagePanel/activity_skill",
    newPlayer({
      unlocks: unlocked(16),
      activeSkillLearn: { season: 1, startTime: DateManager.instance.getTodayStartTime() },
      missions: { 4001: mission(4001, 2, 1), 4011: mission(4011, 2, 1) },
    }),
  );
  game.hold();
  game.tap(`${cell("activity_skill", "task/ScrollView", 0)}/bg/btn/btn_get`);
  game.shell.hideLoading();
  game.tap("Main/top/activity_skill/pages/task");
  game.release();
  await game.rest();
  expect([4001, 4011].map(id => CData.playerInfo.missions[id].status)).toEqual([3, 2]);
  expect(CData.playerInfo.activeSkillLearn.score).toBe(st_active_skill_learn[1].score);
});

test("a claim whose reply was lost is seen as soon as the line is back", async () => {
  const game = await openScreen(
    "stagePanel/7days_mission",
    newPlayer({ unlocks: unlocked(11), sevenDay: { startTime: now }, missions: { 2003: mission(2003, 2, 1) } }),
  );
  const claim = `${cell("7days_mission", "ScrollView", 0)}/bg/btn/btn_get`;
  game.hold();
  game.tap(claim);
  await game.drop();
  await game.rest();
  expect(game.at(claim).live).toBe(false);
  expect(game.asked).toEqual(["ClaimMissionRewardCmd", "PayInfoCmd", "PlayerInfoCmd"]);
  expect(game.text("Main/top/7days_mission/score/sum/num")).toBe("积分20");
});

test("one tap on a bar claims every step that was reached", async () => {
  const game = await openScreen(
    "stagePanel/7days_mission",
    newPlayer({ unlocks: unlocked(11), sevenDay: { startTime: now, score: 250 } }),
  );
  const step = (i: number) => game.root.at(`Main/top/7days_mission/score/steps/way/${i}/step/prize`);
  const states = () => [1, 2, 3].map(i => [step(i).at("tap").live, step(i).at("got").live]);
  expect(states()).toEqual([[true, false], [true, false], [false, false]]); // biome-ignore format: a table
  await game.press("Main/top/7days_mission/score/steps/way/2/step/prize/tap");
  expect([game.asked, CData.playerInfo.sevenDay?.reward]).toEqual([["ClaimSevenDayRewardCmd"], 2]);
  expect(states()).toEqual([[false, true], [false, true], [false, false]]); // biome-ignore format: a table
});

test("only packs for more diamonds than there are have a grey price: free ones come at once, and tickets are offered", async () => {
  const game = await openScreen("stagePanel/activity_skill", richPlayer({ player: { diamond: 1000 } }));
  await game.press("Main/top/activity_skill/pages/gift");
  const look = (i: number) =>
    game.root.at(`${cell("activity_skill", "gift/ScrollView", i)}/bg/btn/btn_buy`).get(Sprite).picture;
  expect([0, 1, 4].map(look)).toEqual(["ui/button/go", "ui/button/grey", "ui/button/go"]);
});

test("packs: free at once, books by the chooser, tickets after a question, nothing when it is sold out", async () => {
  const [books, others] = [st_shop[4002], st_shop[4005]];
  const game = await openScreen(
    "stagePanel/activity_skill",
    richPlayer({
      player: { name: "anna", level: 20, diamond: 4 * books.cost_num, ticket: others.cost_num + 10, createTime: now },
      activeSkillLearn: { season: 1, startTime: DateManager.instance.getTodayStartTime() },
      element: {},
      shops: { 4002: { configId: 4002, buyTimes: books.limit_arg - 3, buyTime: now } },
    }),
  );
  await game.press("Main/top/activity_skill/pages/gift");
  const pack = (i: number) => cell("activity_skill", "gift/ScrollView", i);
  const left = (i: number) => game.text(`${pack(i)}/bg/lines/limit/num`);
  expect([0, 1].map(left)).toEqual(["1/1", `3/${books.limit_arg}`]);
  await game.press(`${pack(0)}/bg/btn/btn_buy`);
  await game.press("Main/top/LootPanel/back");
  expect([left(4), game.root.at(`${pack(4)}/mask`).live]).toEqual(["0/1", true]);
  await game.press(`${pack(0)}/bg/btn/btn_buy`);
  const chooser = game.root.at("Main/top/ItemBuy");
  expect(chooser.get(ItemBuy).maxNum).toBe(3);
  chooser.destroy();
  await game.press(`${pack(3)}/bg/btn/btn_buy`);
  expect(game.asked).toEqual(["BuyShopItemCmd"]);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  expect([game.asked.length, CData.playerInfo.player.ticket, left(3)]).toEqual([
    2,
    10,
    `${others.limit_arg - 1}/${others.limit_arg}`,
  ]);
});
