import { expect, test } from "vitest";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { CData } from "../../state/CData.ts";
import { now } from "../../state/clock.ts";
import { newPlayer } from "../../state/fixtures.ts";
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
