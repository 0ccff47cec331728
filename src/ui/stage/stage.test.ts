import { create } from "@bufbuild/protobuf";
import { expect, onTestFinished, test } from "vitest";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { constant } from "../../config/accessors/constant.ts";
import { st_diamond_get } from "../../config/economy/st_diamond_get.ts";
import { st_wx_invite } from "../../config/platform/st_wx_invite.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host, type WeChat } from "../../core/host.ts";
import { StageDataSchema } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { now } from "../../state/clock.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import { StagePanel } from "./StagePanel.ts";

const stages = { 1001: { stageId: 1001, star: 2, rewarded: [0, 0, 0] } };
const chapter = "Main/top/stagePanel/content/chapter";

test("the next stage is fought, and a chest of a won one pays once", async () => {
  const player = { level: 1, energy: constant("main_chapter_energy_cost") };
  const game = await openScreen("stagePanel/stagePanel", newPlayer({ stages, player }));
  const { shell, server, asked } = game;
  const { instance } = BattleManager;
  BattleManager.instance = {} as BattleManager;
  onTestFinished(() => {
    BattleManager.instance = instance;
  });
  let fights = 0;
  shell.showFight = () => void fights++;
  game.tap(`${chapter}/reward/stageRewarItem1`);
  expect(asked).toEqual([]);
  game.tap(`${chapter}/left`);
  for (const _ of [1, 2]) {
    await game.press(`${chapter}/reward/stageRewarItem1`);
    game.root.find("Main/top/LootPanel")?.destroy();
  }
  expect(asked).toEqual(["ClaimStageStarRewardCmd"]);
  expect(CData.playerInfo.stages[1001].rewarded).toEqual([1, 0, 0]);
  expect(server.record.stages[1001].rewarded).toEqual([1, 0, 0]);

  game.tap(`${chapter}/right`);
  game.hold();
  game.tap(`${chapter}/btn_fight`);
  await game.drop(); // the answer is lost, but not what was paid
  expect([fights, CData.playerInfo.player?.energy, game.text(`${chapter}/btn_fight/num`)]).toEqual([0, 0, "0"]);
  await game.press(`${chapter}/btn_fight`);
  expect([fights, CData.selectStageConfigId, CData.playerInfo.player?.energy]).toEqual([1, 1002, 0]);
  expect(BattleManager.instance.curStageInfo?.seed).toBeTruthy();
  game.tap(`${chapter}/left`);
  await game.press(`${chapter}/btn_fight`);
  expect([fights, game.text("Main/popup/Tips")]).toEqual([1, "体力不足"]);
});

test("a patrol is collected, and repeated for energy", async () => {
  const stagePatrol = { claimIdleTime: now() - 3600 };
  const game = await openScreen(
    "stagePanel/StagePatrolGet",
    newPlayer({ stages, stagePatrol, player: { level: 1, energy: constant("fast_patrol_energy") } }),
  );
  const { asked } = game;
  for (const button of ["btn_get", "btn_get", "quick/buttons/btn_patrol"]) {
    await game.press(`Main/top/StagePatrolGet/bg/${button}`);
    game.root.find("Main/top/LootPanel")?.destroy();
  }
  expect(asked).toEqual(["ClaimIdleRewardCmd", "ClaimPatrolRewardCmd"]);
  const { diamond_min, diamond_per_battle } = st_diamond_get[0];
  expect([CData.playerInfo.stagePatrol.claimPatrolTimes, CData.playerInfo.diamondGet.diamond]).toEqual([
    1,
    diamond_min + diamond_per_battle,
  ]);
});

test("whoever may buy a month card is led to it from the rewards of a patrol, and back again", async () => {
  const stagePatrol = { claimIdleTime: now() - 3600 };
  const unlocks = { 4: { unlockId: 4, unlockTime: 1 } };
  const game = await openScreen("stagePanel/StagePatrolGet", newPlayer({ stages, stagePatrol, unlocks }));
  await game.press("Main/top/StagePatrolGet/bg/btn_get");
  expect(game.at("Main/top/LootPanel/back").active).toBe(false);
  await game.press("Main/top/LootPanel/month/btn/btn_jump");
  const open = () => game.at("Main/top").children.map(({ name }) => name);
  expect(open()).toEqual(["MonthcardPanel"]);
  await game.press("Main/top/MonthcardPanel/btn_back");
  expect(open()).toEqual(["StagePatrolGet"]);
});

const opened = (...features: number[]) =>
  Object.fromEntries(features.map(unlockId => [unlockId, { unlockId, unlockTime: 1 }]));

test("the bag calls while it holds boxes; the ranking shows what its players fight with", async () => {
  const items = [{ itemId: 2006, itemType: 1, itemNum: 1 }];
  const record = newPlayer({ stages, items, unlocks: opened(3, 29) });
  const game = await openScreen("stagePanel/stagePanel", record);
  const bar = "Main/top/stagePanel/content/ways/StageTBtnPanel";
  expect(["bag", "btn_email"].map(name => game.at(`${bar}/${name}/redpoint`).active)).toEqual([true, false]);
  await game.press(`${bar}/bag`);
  await game.press("Main/top/bag/bg/Button_back");
  await game.press(`${bar}/btn_rank`);
  await game.press("Main/top/Rank/bg/own/RankItem_2/bg/head");
  expect(game.asked).toEqual(["GetRankDataCmd", "GetPlayerBattleDataCmd"]);
  expect(game.root.find("Main/top/PlayerDesc")).toBeTruthy();
});

test("the treasure is bought out once a day, after a question", async () => {
  const { price } = st_diamond_get[0];
  const [player, diamondGet] = [
    { level: 1, ticket: price },
    { level: 1, diamond: 300 },
  ];
  const record = newPlayer({ stages, player, diamondGet, unlocks: opened(7) });
  const game = await openScreen("stagePanel/Treasure", record);
  await game.press("Main/top/Treasure/bg/btn_buy");
  expect(game.text("Main/popup/Confirm/bg/message/text")).toBe(`钻石收集进度未满，是否花费${price}彩钻领取300钻石?`);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  expect([game.asked, CData.playerInfo.player.diamond]).toEqual([["BuyDiamondGetCmd"], 300]);
  expect(game.root.find("Main/top/Treasure")).toBeNull();
});

const day = 86400;
test.each([
  ["newcomer", () => newPlayer(), {}],
  [
    "rich player",
    () =>
      richPlayer({
        sevenDay: { startTime: now() - constant("st_active_sevendays_last") * day, score: 100 },
        firstPays: { 1: { configId: 1, claimTimes: 1, claimTime: now() - day } },
        playerExt: { lastLoginRewardTime: now() },
        diamondGet: { level: 1, diamond: 1e6, buyTime: now() },
        signPassport: { season: 1, startTime: now() - day, freeReward: 2 },
        recharge: { totalTicket: 1e5 },
      }),
    {
      first: true,
      month: true,
      passport: false,
      activity_thunder: true,
      activity_skill: true,
      passport_diamond: false,
      gift: true,
      passport_2: false,
      totalpay: true,
    },
  ],
])("beside the stage a %s sees the offers that run, with dots where something waits", async (_, record, offers) => {
  const game = await openScreen("stagePanel/stagePanel", record());
  const column = "Main/top/stagePanel/content/StageRBtnPanel";
  game.root.find("Main/top/activity_banner")?.destroy();
  if (game.at(`${column}/Button`).active) await game.press(`${column}/Button`);
  const shown = game.at(`${column}/bg`).children.filter(({ active }) => active);
  expect(Object.fromEntries(shown.map(node => [node.name.slice(4), node.at("redpoint").active]))).toEqual(offers);
});

test("a new offer comes up once, however many battles the player has fought from a window before its turn", async () => {
  const unlocks = { 7: { configId: 7, unlockTime: now() } };
  const game = await openScreen("common/Help", newPlayer({ stages, unlocks }), help => help.updateInfo(6));
  game.shell.showStagePanel();
  await game.rest();
  for (const event of [GameEvent.START_FIGHT, GameEvent.END_FIGHT, GameEvent.START_FIGHT, GameEvent.END_FIGHT]) {
    FEvent.emit(event);
    game.frames();
  }
  const seen = [];
  for (let i = 0; i < 4; i++) {
    const [window] = game.shell.top.children;
    if (window) seen.push(window.name);
    window?.destroy();
    game.frames();
    await game.rest();
  }
  expect(seen).toEqual(["Help", "main_gift"]);
});

test("a locked chest tells what is in it for as long as it is held, also when the finger slides away", async () => {
  const game = await openScreen("stagePanel/stagePanel", newPlayer());
  const chest = `${chapter}/reward/stageRewarItem2`;
  const isTelling = () => game.at(`${chest}/tips-item`).active;
  for (const leave of ["end", "cancel"] as const) {
    const finger = game.touch(chest);
    expect(isTelling()).toBe(true);
    finger[leave]({ x: 0, y: 0 });
    expect(isTelling()).toBe(false);
  }
  expect(game.asked).toEqual([]);
});

test("after quick taps on the arrows land, name and boss belong to one stage; a battle leads back to the newest", async () => {
  const won = Object.fromEntries([1001, 1002, 1003].map(id => [id, { stageId: id, star: 3, rewarded: [1, 1, 1] }]));
  const game = await openScreen("stagePanel/stagePanel", newPlayer({ stages: won }));
  const panel = game.at("Main/top/stagePanel").get(StagePanel);
  const shown = () => [panel.stageName.text, panel.island.picture, panel.sp.puppet, panel.ruler.text];
  const newest = shown();
  game.tap(`${chapter}/left`);
  const third = shown();
  for (const way of ["left", "left", "right", "right"]) game.tap(`${chapter}/${way}`);
  await game.rest();
  expect([shown(), third[0]]).toEqual([third, "第3关"]);
  FEvent.emit(BattleEvent.GAME_EXIT);
  expect(shown()).toEqual(newest);
});

test("the land that a victory has opened comes up when the battle's result is closed", async () => {
  const game = await openScreen("stagePanel/stagePanel", newPlayer({ stages }));
  const land = game.at(`${chapter}/stage/view/hover`);
  for (const record of [CData.playerInfo, game.server.record])
    record.stages[1002] = create(StageDataSchema, { stageId: 1002, star: 1 });
  const scales = [true, false].map(isBattle => {
    CData.isBattle = isBattle;
    FEvent.emit(BattleEvent.GAME_EXIT);
    game.seconds(1);
    return land.scale;
  });
  expect(scales).toEqual([0, 1]);
});

test.each([
  ["never patrolled, nothing free", 0, 0, false],
  ["just claimed, nothing free", 60, 0, false],
  ["eleven minutes on patrol", 660, 0, true],
  ["a free one", 60, 1, true],
])("the patrol calls: %s", async (_, passed, free, isCalling) => {
  const claimPatrolFreeTimes = constant("fast_ad_patrol_times") - free;
  const stagePatrol = { claimIdleTime: passed && now() - passed, claimPatrolFreeTimes };
  const game = await openScreen("stagePanel/stagePanel", newPlayer({ stages, stagePatrol }));
  expect(game.at(`${chapter}/btn_patrol/redpoint`).active).toBe(isCalling);
});

test("the quick patrol by itself: for energy, then for an advertisement, then no more", async () => {
  const monthCard = { monthCard1FirstTime: 1 }; // spares its owner the advertisement itself
  const record = newPlayer({
    stages,
    stagePatrol: { claimIdleTime: now() },
    player: { level: 1, energy: constant("fast_patrol_energy") },
    monthCard,
  });
  const game = await openScreen("stagePanel/StagePatrolFight", record);
  const sheet = "Main/top/StagePatrolFight/bg";
  const says = () => ["num/num", "buttons/Button_free/text"].map(path => game.text(`${sheet}/${path}`));
  const [times, free] = [constant("fast_patrol_times"), constant("fast_ad_patrol_times")];
  expect(says()).toEqual([`${times}/${times}`, `免费(${free})`]);
  for (const button of ["Button_get", "Button_get", "Button_free", "Button_free"]) {
    await game.press(`${sheet}/buttons/${button}`);
    await game.rest();
    game.root.find("Main/top/LootPanel")?.destroy();
  }
  expect([game.asked, says()]).toEqual([
    ["ClaimPatrolRewardCmd", "ClaimPatrolRewardCmd"],
    [`${times - 1}/${times}`, `免费(${free - 1})`],
  ]);
});

test.each([
  ["at its start", {}, 1, 0],
  ["on its last tier", { level: 8, diamond: 4400 }, 8, 4400],
])("the treasure says what it is worth %s", async (_, diamondGet, tier, collected) => {
  const { price, diamond_min, diamond_max } = st_diamond_get[tier - 1];
  const diamonds = collected || diamond_min;
  const said = [`${diamonds}`, `/${diamond_max}`, `${Math.floor((100 * diamonds) / price)}%`];
  const game = await openScreen("stagePanel/Treasure", newPlayer({ stages, diamondGet }));
  const screen = "Main/top/Treasure/bg";
  const worth = game.text(`${screen}/vista/window/land/jar/worth/num`).split("\n")[0];
  expect([game.text(`${screen}/amount/now`), game.text(`${screen}/amount/all`), worth]).toEqual(said);
});

test("inside the app that has them, the game club and invitations call beside the stage", async () => {
  host.wechat = { askPrivacy: (agreed: () => void) => agreed() } as WeChat;
  onTestFinished(() => {
    host.wechat = undefined;
  });
  const record = newPlayer({
    stages,
    unlocks: opened(27, 28),
    wxInvite: { inviteNum: st_wx_invite[2].all_invite, reward: 1 },
    wxYxq: { followRewardTime: 1, visitTime: now(), visitRewardTime: now(), likeDailyTimes: 1 },
  });
  const game = await openScreen("stagePanel/stagePanel", record);
  const bar = "Main/top/stagePanel/content/ways/StageTBtnPanel";
  expect(["btn_invite", "btn_wechat"].map(name => game.at(`${bar}/${name}/redpoint`).active)).toEqual([true, false]);
  await game.press(`${bar}/btn_wechat`);
  expect(game.root.find("Main/top/wechat_2")).toBeTruthy();
});
