import { expect, test } from "vitest";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { CData } from "../../state/CData.ts";
import { now } from "../../state/clock.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";

const stages = { 1001: { stageId: 1001, star: 2, rewarded: [0, 0, 0] } };
const chapter = "Main/top/stagePanel/content/chapter";

test("the next stage is fought, and a chest of a won one pays once", async () => {
  const game = await openScreen("stagePanel/stagePanel", newPlayer({ stages, player: { level: 1, energy: 6 } }));
  const { shell, server, asked } = game;
  BattleManager.instance = {} as BattleManager;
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
  expect(CData.playerInfo.stages[1001]!.rewarded).toEqual([1, 0, 0]);
  expect(server.record.stages[1001]!.rewarded).toEqual([1, 0, 0]);

  game.tap(`${chapter}/right`);
  await game.press(`${chapter}/btn_fight`);
  expect([fights, CData.selectStageConfigId, CData.playerInfo.player?.energy]).toEqual([1, 1002, 0]);
  expect(BattleManager.instance.curStageInfo?.seed).toBeTruthy();
  await game.press(`${chapter}/btn_fight`);
  expect([fights, game.text("Main/popup/Tips")]).toEqual([1, "体力不足"]);
});

test("a patrol is collected, and repeated for energy", async () => {
  const stagePatrol = { claimIdleTime: now() - 3600 };
  const game = await openScreen(
    "stagePanel/StagePatrolGet",
    newPlayer({ stages, stagePatrol, player: { level: 1, energy: 15 } }),
  );
  const { server, asked } = game;
  for (const button of ["btn_get", "btn_get", "quick/buttons/btn_patrol"]) {
    await game.press(`Main/top/StagePatrolGet/bg/${button}`);
    game.root.find("Main/top/LootPanel")?.destroy();
  }
  expect(asked).toEqual(["ClaimIdleRewardCmd", "ClaimPatrolRewardCmd"]);
  expect(CData.playerInfo.stagePatrol).toEqual(server.record.stagePatrol);
  expect(CData.playerInfo.diamondGet).toEqual(server.record.diamondGet);
});

test("whoever may buy a month card is led to it from the rewards of a patrol", async () => {
  const stagePatrol = { claimIdleTime: now() - 3600 };
  const unlocks = { 4: { unlockId: 4, unlockTime: 1 } };
  const game = await openScreen("stagePanel/StagePatrolGet", newPlayer({ stages, stagePatrol, unlocks }));
  await game.press("Main/top/StagePatrolGet/bg/btn_get");
  expect(game.at("Main/top/LootPanel/back").active).toBe(false);
  await game.press("Main/top/LootPanel/month/btn/btn_jump");
  expect(game.at("Main/top").children.map(({ name }) => name)).toEqual(["MonthcardPanel"]);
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
  const [player, diamondGet] = [
    { level: 1, ticket: 50 },
    { level: 1, diamond: 300 },
  ];
  const record = newPlayer({ stages, player, diamondGet, unlocks: opened(7) });
  const game = await openScreen("stagePanel/Treasure", record);
  await game.press("Main/top/Treasure/bg/btn_buy");
  expect(game.text("Main/popup/Confirm/bg/message/text")).toBe("钻石收集进度未满，是否花费50彩钻领取300钻石?");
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
        sevenDay: { startTime: now() - 9 * day, score: 100 },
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
