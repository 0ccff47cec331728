import { create } from "@bufbuild/protobuf";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { bundle, Sprite, storage } from "#engine";
import { clock } from "../../../server/fixtures.ts";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { Prop } from "../../config/general/Prop.ts";
import { propCount } from "../../state/rules/items.ts";
import "../../battle/view/BattleManager.prefab.tsx";
import { constant } from "../../config/accessors/constant.ts";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { st_artifact_extract } from "../../config/gear/st_artifact_extract.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { SGetRankDataSchema } from "../../proto/gen/pro_rank_pb.ts";
import { CData } from "../../state/CData.ts";
import { richPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import { InfinityPanel } from "./InfinityPanel.ts";

const seconds = (time: string) => Date.parse(time) / 1000;
beforeEach(() => clock.set("2026-05-13T12:00:00+08:00"));
afterEach(() => {
  clock.release();
  vi.restoreAllMocks();
});

type Fields = NonNullable<Parameters<typeof richPlayer>[0]>;
const hub = "Main/top/Fire";
const fight = `${hub}/par/fight/sheet/page`;
const tips = "Main/popup/Tips";

async function enter(fields: Fields) {
  const game = await openScreen("stagePanel/fire/Fire", richPlayer(fields));
  game.root.add(bundle("Battle").prefab("BattleManager")!.create());
  const fights = vi.spyOn(game.shell, "showEndlessFightPanel").mockImplementation(() => {});
  const turn = (page: string) => game.press(`${hub}/pages/${page}`);
  return { game, fights, turn };
}

test("the day's tries: for nothing, for advertisements, for diamonds, and no more", async () => {
  const { game } = await enter({ infinity: { maxLayer: 12 }, monthCard: { monthCard1FirstTime: 1 } });
  const { diamond } = CData.playerInfo.player;
  const shown = () => ["btn_fight", "btn_ad"].filter(name => game.at(`${fight}/btn/${name}`).active);
  await game.press(`${fight}/btn/btn_patrol`);
  const [free, ads, bought] = (["free", "ad", "buy"] as const).map(way => constant(`st_infinite_${way}_times`));
  const tries = free + ads + bought;
  const buttons = [];
  for (let i = 0; i < tries; i++) {
    const [button] = shown();
    buttons.push(button);
    await game.press(`${fight}/btn/${button}`);
    if (game.root.find("Main/popup/Confirm")) await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
    await game.press("Main/top/LootPanel/back");
  }
  expect(buttons).toEqual(
    [free, ads, bought].flatMap((times, i) => Array(times).fill(i === 1 ? "btn_ad" : "btn_fight")),
  );
  const price = constant("st_infinite_buy_diamond");
  expect([CData.playerInfo.infinity.times, diamond - CData.playerInfo.player.diamond]).toEqual([tries, bought * price]);
  await game.press(`${fight}/btn/btn_fight`);
  expect([game.asked.length, game.text(tips)]).toEqual([tries, "挑战次数不足"]);
});

test("a hard battle begins also while a patrol is chosen; once left, it goes on without another try", async () => {
  const { game, fights } = await enter({ infinity: { maxLayer: 80, times: 2 } });
  await game.press(`${fight}/btn/btn_patrol`);
  await game.press(`${hub}/par/fight/sheet/tabs/hard`);
  await game.press(`${fight}/btn/btn_fight`);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  expect([fights.mock.calls, BattleManager.instance.curStageInfo?.seed]).toEqual([
    [[true]],
    CData.playerInfo.stageBase.seed,
  ]);
  const { diamond } = CData.playerInfo.player;
  expect(game.at(`${fight}/btn/btn_fight/cost`).active).toBe(false);
  await game.press(`${fight}/btn/btn_fight`);
  expect([fights.mock.calls.length, CData.playerInfo.infinity.times, CData.playerInfo.player.diamond]).toEqual([
    2,
    3,
    diamond,
  ]);
});

test("a battle that was left begins again for nothing, but a patrol still takes its price", async () => {
  const { game, fights } = await enter({ infinity: { maxLayer: 12, times: 2 } });
  await game.press(`${fight}/btn/btn_fight`);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  const { diamond } = CData.playerInfo.player;
  const price = () => game.at(`${fight}/btn/btn_fight/cost`).active;
  expect([fights.mock.calls.length, price()]).toEqual([1, false]);
  await game.press(`${fight}/btn/btn_patrol`);
  expect(price()).toBe(true);
  await game.press(`${fight}/btn/btn_fight`);
  expect([game.asked.length, CData.playerInfo.player.diamond]).toEqual([1, diamond]);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  expect([game.asked.length, diamond - CData.playerInfo.player.diamond]).toEqual([
    2,
    constant("st_infinite_buy_diamond"),
  ]);
  await game.press("Main/top/LootPanel/back");
});

test.each([
  [79, 0],
  [80, 1],
])("a best wave of %i opens %i hard battles", async (maxLayer, count) => {
  const { game } = await enter({ infinity: { maxLayer } });
  expect(Number(game.at(`${hub}/par/fight/sheet/tabs/hard`).active)).toBe(count);
});

// the mode opened on the 10th: its pools take turns every two days
const unlocks = (time: string) => ({ ...richPlayer().unlocks, 30: { configId: 30, unlockTime: seconds(time) } });
const orbs = (itemNum: number) => [{ itemId: 120, itemType: 1, itemNum }];
const week = `${hub}/par/FirePassport/week`;
const gacha = `${hub}/par/FireGacha`;

test("draws are paid with orbs while there are enough, then with diamonds", async () => {
  const { need_item_num: price, need_diamond_num: diamonds } = st_artifact_extract[1];
  const { game, turn } = await enter({
    unlocks: unlocks("2026-05-10T10:00:00+08:00"),
    items: orbs(price),
    artifactPassport: {},
    player: { name: "rich", icon: 6008, level: 90, diamond: diamonds - 1 },
  });
  await turn("gacha");
  expect([game.text(`${gacha}/draw/btn/one/price`), game.text(`${gacha}/draw/btn/ten/price`)]).toEqual([
    `${price}/${price}`,
    `${diamonds - 1}/${StringUtil.numStringState(10 * diamonds)}`,
  ]);
  await game.press(`${gacha}/draw/btn/one`);
  expect([propCount(CData.playerInfo, Prop.ORB), game.asked]).toEqual([0, ["ExtractArtifactCmd"]]);
  await game.press("Main/top/draw");
  await game.press("Main/top/LootPanel/summon/btn");
  expect([game.asked.length, game.text(tips)]).toEqual([1, "道具不足"]);
});

test("the pool changes every second day at midnight; whoever has the passport takes any", async () => {
  const { game, turn } = await enter({
    unlocks: unlocks("2026-05-10T10:00:00+08:00"),
    artifactPassport: { startTime: seconds("2026-05-10T00:00:00+08:00") },
    ...{ artifacts: {}, artifactExtract: { times: 45 } }, // the next ten draws bring one, and he is stronger for it
  });
  await turn("gacha");
  const shown = () => game.at(`${gacha}/stage/treasure/floor/icon`).get(Sprite).picture;
  // the second one's last hours; the third begins with the fourteenth
  expect([shown(), game.text(`${gacha}/stage/time`)]).toEqual(["treasure_big/8016", "0天12小时"]);
  await turn("passport");
  await game.press(`${week}/paid/buy/state/lock/btn_buy`);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  await turn("gacha");
  expect(shown()).toBe("treasure_big/8013");
  await game.press(`${gacha}/stage/btn_choose`);
  const choice = "Main/top/equip_choose_window";
  await game.press(`${choice}/bg/grid/ScrollView/view/content/#5`);
  await game.press(`${choice}/bg/btn_send`);
  expect([shown(), storage.get("artifact_extarct_pool_idx")]).toEqual(["treasure_big/8009", "4"]);
  await game.press(`${gacha}/draw/btn/ten`);
  expect(game.asked).toEqual(["BuyArtifactPassportCmd", "ExtractArtifactCmd"]);
  expect(game.server.record.artifacts).toHaveProperty("8009");
});

test("the passport pays every night once, and ends with the seventh", async () => {
  const startTime = seconds("2026-05-07T00:00:00+08:00");
  const { game, turn } = await enter({ artifactPassport: { startTime, isBuy: true, freeReward: 2 } });
  await turn("passport");
  const claim = `${hub}/par/FirePassport/foot/btn_getall`;
  await game.press(claim);
  expect(CData.playerInfo.artifactPassport).toMatchObject({ freeReward: 7, payReward: 7 });
  await game.press("Main/top/LootPanel/back");
  // the eighth day, before the record of the new one is here
  clock.skip(86400);
  await turn("mission");
  expect(game.at(`${hub}/pages/passport/red`).active).toBe(false);
  await turn("passport");
  await game.press(claim);
  expect(game.asked).toEqual(["ClaimArtifactPassportRewardCmd"]);
});

test("the passport's second row, once bought, pays for the nights that have passed", async () => {
  const startTime = seconds("2026-05-11T00:00:00+08:00");
  const { game, turn } = await enter({ artifactPassport: { startTime } });
  await turn("passport");
  const claim = `${hub}/par/FirePassport/foot/btn_getall`;
  await game.press(claim);
  await game.press("Main/top/LootPanel/back");
  expect(CData.playerInfo.artifactPassport).toMatchObject({ freeReward: 3, payReward: 0 });
  await game.press(`${week}/paid/buy/state/lock/btn_buy`);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  await game.press(claim);
  expect(CData.playerInfo.artifactPassport).toMatchObject({ isBuy: true, freeReward: 3, payReward: 3 });
});

test("a mission whose claim lost its reply makes room for the next as soon as the line is back", async () => {
  const { game, turn } = await enter({ missions: { 7003: { configId: 7003, status: 2, progress: 1 } } });
  await turn("mission");
  const first = `${hub}/par/FireMission/ScrollView/view/content/#0/bg`;
  const name = game.text(`${first}/lines/name`);
  game.hold();
  game.tap(`${first}/btn/btn_get`);
  await game.drop();
  await game.rest();
  expect(CData.playerInfo.missions[7003].status).toBe(3);
  expect(game.text(`${first}/lines/name`)).not.toBe(name);
});

test("a mission leads to the page where it is done", async () => {
  const ids = StaticMissionProxy.getEndLessMissions().map(row => row.config_id);
  const missions = ids.map(configId => [configId, { configId, status: [7001, 7041].includes(configId) ? 1 : 3 }]);
  const { game, turn } = await enter({ infinity: {}, missions: Object.fromEntries(missions) });
  for (const [row, page] of [
    [0, "fight"],
    [1, "FireGacha"],
  ] as const) {
    await turn("mission");
    await game.press(`${hub}/par/FireMission/ScrollView/view/content/#${row}/bg/btn/btn_go`);
    expect(game.at(`${hub}/par`).children.flatMap(({ live, name }) => (live ? name : []))).toEqual([page]);
  }
});

test("missions and goods: what can be had comes first and lights its dot until it was taken", async () => {
  const mission = (configId: number, status: number) => [configId, { configId, status, progress: Number(status > 1) }];
  const { game, turn } = await enter({
    infinity: { times: 1 },
    items: [],
    artifactPassport: {},
    missions: Object.fromEntries([mission(7001, 3), mission(7002, 1), mission(7003, 2)]),
  });
  const lit = () =>
    ["fight", "passport", "gacha", "mission", "shop"].filter(page => game.at(`${hub}/pages/${page}/red`).active);
  expect(lit()).toEqual(["mission", "shop"]);
  await turn("mission");
  await game.press(`${hub}/par/FireMission/ScrollView/view/content/#0/bg/btn/btn_get`);
  await game.press("Main/top/LootPanel/back");
  expect([CData.playerInfo.missions[7003].status, lit()]).toEqual([3, ["gacha", "shop"]]); // it brought orbs
  await turn("shop");
  await game.press(`${hub}/par/FireShop/ScrollView/view/content/#0/bg/btn/btn_buy`);
  await game.press("Main/top/LootPanel/back");
  expect(lit()).toEqual(["gacha"]);
});

test("the ranking shows the week's best; whoever isn't in it has no place and no reward", async () => {
  const { game } = await enter({});
  const best = { name: "Merlin", icon: 6002, score: 1500, rank: 1, playerId: 7 };
  game
    .at(hub)
    .get(InfinityPanel)
    .updateInfo(create(SGetRankDataSchema, { rankData: [best] }));
  game.frames();
  const victors = `${hub}/par/fight/stage/victors`;
  expect([1, 2].map(i => game.text(`${victors}/words${i}`))).toEqual(["Merlin", "虚位以待"]);
  await game.press(`${hub}/par/fight/stage/btn_rank`);
  const ranking = game.paths().find(path => path.endsWith("RankItem_2"))!;
  expect([
    game.text(`${ranking.replace("stage/", "")}/bg/rank`),
    game.text(`${ranking.replace("stage/", "")}/bg/name`),
  ]).toEqual(["-", "rich"]);
});
