import { beforeEach, expect, test } from "vitest";
import { ScrollView, sound, storage } from "#engine";
import { constant } from "../../config/accessors/constant.ts";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { StaticPushFaceProxy } from "../../config/accessors/StaticPushFaceProxy.ts";
import { MissionType } from "../../config/economy/MissionType.ts";
import { st_passport } from "../../config/events/st_passport.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { ask } from "../../net/ask.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimPassport } from "../../state/changes/passports.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";
import { complete } from "../../state/PlayerRecord.ts";
import { PushFaceHelper } from "../../state/PushFaceHelper.ts";
import { Entry, heroEvent } from "../../state/rules/events.ts";
import { offerEnd } from "../../state/rules/offers.ts";
import { fundWaits } from "../../state/rules/waiting.ts";
import { openScreen } from "../openScreen.ts";
import { PassportPanel } from "../passports/PassportPanel.ts";
import { ActivityGiftPanel } from "./ActivityGiftPanel.ts";
import { PushFacePanel } from "./PushFacePanel.ts";

const DAY = 86400;
const clock = DateManager.instance;
const ago = (days: number) => clock.getTodayStartTime() - days * DAY;
const unlocked = (days: number, ...features: number[]) =>
  Object.fromEntries(features.map(id => [id, { configId: id, unlockTime: ago(days) }]));
const stages = (last: number) =>
  Object.fromEntries(Array.from({ length: last - 1000 }, (_, i) => [1001 + i, { stageId: 1001 + i, star: 3 }]));
const purse = (ticket: number) => ({ name: "anna", icon: 6001, level: 20, ticket, createTime: ago(3) });
const message = "Main/popup/Tips";
const yes = "Main/popup/Confirm/bg/btn/Button_confirm";

beforeEach(() => storage.clear());

test("the season's passport: all reached levels at once, and more of them with a track that was bought", async () => {
  const passport = { season: 1, startTime: ago(3), energyCost: st_passport[2].energy_cost };
  const price = constant("passport_big_price");
  const game = await openScreen(
    "stagePanel/PassportPanel",
    newPlayer({ player: purse(price), unlocks: unlocked(3, 10), passport }),
  );
  const [all, big] = ["foot/btn_getall", "board/heads/#3/state/lock/btn_buy"].map(
    way => `Main/top/PassportPanel/${way}`,
  );
  await game.press(all);
  await game.press("Main/top/LootPanel/back");
  await game.press(all);
  expect(game.text(message)).toBe("未达到领取奖励的条件");
  await game.press(big);
  expect(game.text("Main/popup/Confirm/bg/message")).toBe(`是否花费${price}彩钻解锁该档位奖励`);
  await game.press(yes);
  await game.press(all);
  expect(game.asked).toEqual(["ClaimPassportRewardCmd", "BuyBigPassportCmd", "ClaimPassportRewardCmd"]);
  expect(sound.heard.map(({ path }) => path)).toEqual(["sound/loot", "sound/refusal", "sound/loot"]);
  expect(CData.playerInfo.passport).toMatchObject({ freeReward: 2, smallReward: 0, bigReward: 2 });
});

test("levels whose claim lost its reply are marked as soon as the line is back", async () => {
  const passport = { season: 1, startTime: ago(0), energyCost: 1000 };
  const game = await openScreen("stagePanel/PassportPanel", newPlayer({ unlocks: unlocked(3, 10), passport }));
  game.hold();
  game.tap("Main/top/PassportPanel/foot/btn_getall");
  await game.drop();
  await game.rest();
  expect(game.server.record.passport.freeReward).toBeGreaterThan(0);
  await game.press("Main/top/PassportPanel/foot/btn_getall");
  expect(game.asked).toEqual(["ClaimPassportRewardCmd", "PayInfoCmd", "PlayerInfoCmd"]);
});

test("the sign passport: after its last day nothing is left, and too few tickets buy nothing", async () => {
  const signPassport = { season: 2, startTime: ago(6), freeReward: 7 };
  const game = await openScreen(
    "stagePanel/PassportPanel_key",
    newPlayer({ player: purse(constant("sign_passport_price") - 1), unlocks: unlocked(6, 13), signPassport }),
  );
  game.tap("Main/top/PassportPanel_key/foot/btn_getall");
  await game.press("Main/top/PassportPanel_key/week/paid/buy/state/lock/btn_buy");
  expect(game.asked).toEqual([]);
  expect(game.root.find("Main/top/pay")?.live).toBe(true);
});

test.each([
  ["nothing reached: the first step is next", 1001, ["第2关", "0", "2"]],
  ["the step after the last one reached", 1010, ["第11关", "10", "11"]],
])("a fund with %s", async (_, last, expected) => {
  const permantPassports = { 1: last > 1001 ? { progress: last - 1001, finish: last } : {} };
  const unlocks = unlocked(3, 21);
  const game = await openScreen("stagePanel/PassportPanel_2", newPlayer({ unlocks, permantPassports }));
  expect(["lv", "bar/num/now", "bar/num/max"].map(path => game.text(`Main/top/PassportPanel_2/level/${path}`))).toEqual(
    expected,
  );
});

test("a fund that was bought pays every step, and its next period begins", async () => {
  const game = await openScreen(
    "stagePanel/PassportPanel_2",
    newPlayer({
      player: purse(300),
      unlocks: unlocked(3, 21),
      stages: stages(1020),
      permantPassports: { 1: { progress: 14, finish: 1020, freeReward: 14 }, 2: { progress: 3, finish: 1020 } },
    }),
  );
  const screen = "Main/top/PassportPanel_2";
  await game.press(`${screen}/board/heads/paid/state/lock/btn_buy`);
  await game.press(yes);
  expect(fundWaits(CData.playerInfo)).toBe(true);
  await game.press(`${screen}/board/ScrollView/view/content/#3/paid/tap`);
  expect(game.asked).toEqual(["BuyPermantPassportCmd", "ClaimPermantPassportRewardCmd"]);
  expect([game.text(`${screen}/pages/tab1/note`), game.text(`${screen}/level/lv`)]).toEqual(["第2期", "第22关"]);
  const { position } = game.at(`${screen}/board/ScrollView`).get(ScrollView);
  expect(position, "the steps begin anew, too").toBeGreaterThan(0.5);
});

test("the draw, to which its mission leads: free once a day, then for stones, and none without", async () => {
  const missions = heroEvent(1, Entry.MISSION);
  const drawing = missions.find(id => StaticMissionProxy.getMissionById(id).mission_type === MissionType.EVENT_DRAW);
  const game = await openScreen(
    "stagePanel/activity_thunder",
    newPlayer({
      player: purse(0),
      unlocks: unlocked(1, 26),
      activeHeroEquip: { season: 1, startTime: ago(1) },
      items: [{ itemId: 116, itemType: 1, itemNum: 1 }],
      missions: Object.fromEntries(missions.map(id => [id, { configId: id, status: id === drawing ? 1 : 3 }])),
    }),
  );
  const button = (name: string) => `Main/top/activity_thunder/extract/btn/${name}`;
  await game.press("Main/top/activity_thunder/mission/ScrollView/view/content/#0/bg/btn/btn_go");
  expect(["one", "free"].map(name => game.root.at(button(name)).live)).toEqual([false, true]);
  await game.press(button("ten"));
  expect(game.text(message)).toBe("英雄魂石不足");
  await game.press(button("free"));
  game.seconds(16);
  await game.press("Main/top/ad/window/head/close");
  await game.rest();
  await game.press("Main/top/draw");
  await game.press("Main/top/LootPanel/back");
  expect(["one", "free"].map(name => game.root.at(button(name)).live)).toEqual([true, false]);
  await game.press(button("one"));
  expect([game.asked, game.text(`${button("one")}/price`)]).toEqual([["ActiveExtractCmd", "ActiveExtractCmd"], "0/1"]);
});

test("offers: the one that was confirmed is bought, and with the last one the screen closes", async () => {
  const game = await openScreen(
    "stagePanel/main_gift",
    newPlayer({
      player: purse(1000),
      unlocks: unlocked(0, 7, 26),
      activeHeroEquip: { season: 1, startTime: ago(0) },
    }),
  );
  expect(PushFaceHelper.instance.getData().map(({ id }) => id)).toEqual([1, 4, 6]);
  await game.press("Main/top/main_gift/bg/showcase/btn_right");
  await game.press("Main/top/main_gift/bg/btn_buy");
  game.tap("Main/top/main_gift/bg/pages/#0");
  await game.press(yes);
  expect(Object.keys(CData.playerInfo.shops)).toEqual(["20003"]);
  for (const _ of [1, 2]) {
    await game.press("Main/top/LootPanel/back");
    await game.press("Main/top/main_gift/bg/btn_buy");
    await game.press(yes);
  }
  expect(Object.keys(CData.playerInfo.shops)).toEqual(["20001", "20003", "20006"]);
  expect(game.root.find("Main/top/main_gift")).toBeNull();
});

test("an offer promises no more hours than it has, and counts them down however often it is opened", async () => {
  const { delta } = clock;
  const at = async (time: string) => {
    clock.delta += new Date(`2026-05-${time}`).getTime() / 1000 - clock.nowTimestamp;
    game.root.find("Main/top/main_gift")?.destroy();
    await game.open("stagePanel/main_gift");
    game.seconds(2);
    return game.at("Main/top/main_gift").get(PushFacePanel).downLabel.label.text;
  };
  const unlockTime = new Date("2026-05-12T00:00").getTime() / 1000;
  const game = await openScreen("common/Help", newPlayer({ unlocks: { 7: { configId: 7, unlockTime } } }));
  clock.delta += unlockTime - clock.nowTimestamp;
  PushFaceHelper.instance.refreshData();
  expect([await at("12T10:00"), await at("13T00:30"), await at("13T09:30")]).toEqual([
    "1天0小时",
    "0天23小时",
    "0天14小时",
  ]);
  clock.delta = delta;
});

test("the banner leads to the event, or on to offers that nobody has seen", async () => {
  const game = await openScreen(
    "stagePanel/activity_banner",
    richPlayer({ activeHeroEquip: { season: 1, startTime: ago(0) } }),
  );
  game.tap("Main/top/activity_banner/bg/btn_noshow");
  expect(clock.isSameDay(Number(storage.get("push_banner_day")))).toBe(true);
  game.tap("Main/top/activity_banner/bg/btn_noshow");
  expect(storage.get("push_banner_day")).toBe("0");
  await game.press("Main/top/activity_banner/bg/btn_back");
  expect(game.root.find("Main/top/main_gift")?.live).toBe(true);
});

test("features that open while the game runs: their offers, funds and events are there at once, and pay", async () => {
  const missions = { 1022: { configId: 1022, status: 3 } };
  const game = await openScreen(
    "stagePanel/StageDesc",
    newPlayer({ player: purse(0), stages: stages(1003), missions, unlocks: unlocked(3, 1, 2, 3) }),
    panel => panel.updateInfo(1003, []),
  );
  const { record } = game.server;
  for (const each of [record, CData.playerInfo]) Object.assign(each.stages, newPlayer({ stages: stages(1010) }).stages);
  const offers: number[] = [];
  FEvent.inst.on(GameEvent.UNLOCK_UPDATE, () => offers.push(PushFaceHelper.instance.getData().length), game);
  ask(Stage.method.queryStageFinishData, { stageId: 1003 }); // whatever is asked, the server sees what has opened
  await game.rest();
  FEvent.inst.offAll(game);
  expect(offers.at(-1)).toBeGreaterThan(0);

  await game.open("stagePanel/PassportPanel_2");
  const tabs = game.at("Main/top/PassportPanel_2/pages").children.filter(({ live }) => live);
  expect(tabs).toHaveLength(3);
  game.at("Main/top/PassportPanel_2").destroy();

  const done = heroEvent(1, Entry.MISSION).find(id => record.missions[id]);
  for (const each of [record, CData.playerInfo]) each.missions[done!].status = 2;
  await game.open("stagePanel/activity_thunder");
  await game.press("Main/top/activity_thunder/mission/ScrollView/view/content/#0/bg/btn/btn_get");
  expect(game.root.find("Main/top/LootPanel")).not.toBeNull();
  expect(CData.playerInfo.activeHeroEquip.score).toBeGreaterThan(0);
});

test("a season that has just begun claims nothing, and one that is over has no time left, by the server's clock", async () => {
  const passport = { season: 2, startTime: ago(0) };
  const game = await openScreen(
    "stagePanel/PassportPanel",
    newPlayer({ player: purse(0), unlocks: unlocked(3, 10), passport }),
  );
  expect(claimPassport(CData.playerInfo)).toEqual([]);
  expect(CData.playerInfo.passport.freeReward).toBe(0);
  const left = () => game.at("Main/top/PassportPanel").get(PassportPanel).downTime.label.text;
  const [whole, { delta }] = [left(), clock];
  expect(whole).toMatch(/^[1-9]\d*天\d+小时$/);
  clock.delta += 365 * DAY; // the device is a year late
  game.frames();
  expect(left()).toBe("0天0小时");
  clock.delta = delta;
});

test("the packs of the week last until Monday, by the server's clock", async () => {
  const game = await openScreen("stagePanel/activity_gift", newPlayer({ unlocks: unlocked(3, 19) }));
  const { delta } = clock;
  clock.delta += (new Date("2026-05-12T12:00").getTime() - Date.now()) / 1000; // there it is Tuesday noon
  await game.press("Main/top/activity_gift/pages/week");
  expect(game.at("Main/top/activity_gift").get(ActivityGiftPanel).downTimeLabel.label.text).toMatch(/^5天1[12]小时$/);
  clock.delta = delta;
});

test("an offer of a day of the account ends with that day", () => {
  const end = (createTime: number) =>
    offerEnd(complete(newPlayer({ player: { createTime } })), StaticPushFaceProxy.getData()[6]);
  expect([2, 3, 4].map(day => end(ago(day)))).toEqual([0, clock.getTodayStartTime() + DAY, 0]);
});
