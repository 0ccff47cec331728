import { afterEach, expect, test, vi } from "vitest";
import { bundle } from "#engine";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { openScreen } from "../openScreen.ts";
import "../../battle/view/BattleManager.prefab.tsx";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { ErrInfo } from "../../proto/ErrInfo.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";
import { RaidPanel } from "./RaidPanel.ts";

afterEach(() => vi.restoreAllMocks());

const openers = ["showGoldFightPanel", "showDiamondFightPanel", "showTowerFightPanel", "showEpicFightPanel"] as const;

/** A raid's screen before a player; `fights` tells which fight screens it opened. */
async function enter(screen: "Gold" | "Diamond" | "Endless" | "Elite", record: ReturnType<typeof newPlayer>) {
  const path = screen === "Elite" ? "raidPanel/EliteStagePanel" : (`raidPanel/${screen}StageDesc` as const);
  const game = await openScreen(path, record);
  const { server, shell } = game;
  /** What was asked for; news of the dragon may come in between. */
  const asked = () => game.asked.filter(name => name !== "DragonInfoCmd");
  game.root.add(bundle("Battle").prefab("BattleManager")!.create());
  const fights: string[] = [];
  for (const opener of openers) vi.spyOn(shell, opener).mockImplementation(() => void fights.push(opener));
  const tap = async (button: string) => {
    await game.press(`Main/${button}`);
    expect(game.differences).toEqual([]);
  };
  return { game, server, asked, fights, tap };
}

const gold = "top/GoldStageDesc/bg/sheet/ways";
const diamond = "top/DiamondStageDesc/bg/sheet/ways";
const tower = "top/EndlessStageDesc/bg/sheet";

test.each([
  ["Gold", `${gold}/fight/Button_fight`, { completeGoldStage: 3 }, "StartGoldStageCmd", 3004],
  ["Diamond", `${diamond}/fight/Button_fight`, { completeDiamondStage: 20 }, "StartDiamondStageCmd", 5021],
  // the deepest level can be fought again, also by a record that has counted on
  ["Diamond", `${diamond}/fight/Button_fight`, { completeDiamondStage: 51 }, "StartDiamondStageCmd", 5050],
  ["Endless", `${tower}/Button_fight`, { completeTowerLayer: 4 }, "StartTowerStageCmd", 4001],
] as const)("%s: the fight begins with the server's seed %#", async (screen, button, stageBase, command, group) => {
  const { asked, fights, tap } = await enter(screen, richPlayer({ stageBase }));
  await tap(button);
  expect([asked(), fights]).toEqual([[command], [openers[["Gold", "Diamond", "Endless"].indexOf(screen)]]]);
  expect(BattleManager.instance.curStageCfg.monster_group).toBe(group);
});

test("an elite stage is fought from its description; a locked or cleared one isn't", async () => {
  const { game, asked, fights, tap } = await enter("Elite", richPlayer({ stageBase: { completeEpicStages: [2001] } }));
  const standard = (i: number) => `top/EliteStagePanel/ScrollView/view/content/#0/land/cells/difficulty${i}`;
  for (const i of [1, 3]) await tap(standard(i));
  expect(game.root.find("Main/center/EliteStageDesc")).toBeFalsy();
  await tap(`${standard(2)}/lootIcon/ItemIcon1`);
  game.at("Main/top/EliteStagePanel").active = false;
  await tap("center/EliteStageDesc/bg/prize/Button_fight");
  expect([asked(), fights]).toEqual([["StartEpicStageCmd"], ["showEpicFightPanel"]]);
  expect(game.root.find("Main/center/EliteStageDesc")).toBeFalsy();
});

test("what a victory over an elite stage wins and opens steps forth when the spell that it has brought was seen", async () => {
  const { game } = await enter("Elite", richPlayer({ stageBase: { completeEpicStages: [2001] } }));
  FEvent.emit(GameEvent.START_FIGHT);
  CData.epicStages.add(2002);
  FEvent.emit(GameEvent.STAGE_BASE);
  game.shell.showNewSkill(1006);
  FEvent.emit(GameEvent.END_FIGHT);
  FEvent.emit(BattleEvent.GAME_EXIT);
  game.frames();
  await game.rest();
  const standards = game.at("Main/top/EliteStagePanel/ScrollView/view/content/#0/land/cells");
  const sizes = () => ["difficulty1/get", "difficulty2/get", "difficulty3/open"].map(sign => standards.at(sign).scale);
  expect(sizes()).toEqual([1, 0, 0]);
  await game.press("Main/top/SkillNew");
  game.seconds(0.5);
  expect(sizes()).toEqual([1, 1, 1]);
});

test.each([
  ["Gold", "a victory", 1],
  ["Gold", "a defeat", 0],
  ["Diamond", "a victory", 1],
  ["Diamond", "a defeat", 0],
] as const)("%s: after %s so many new guards step forth: %i", async (mine, _, levels) => {
  const { game, tap, server } = await enter(mine, richPlayer({ stageBase: { [`complete${mine}Stage`]: 3 } }));
  await tap(`top/${mine}StageDesc/bg/sheet/ways/fight/Button_fight`);
  for (const { stageBase } of [CData.playerInfo, server.record]) stageBase[`complete${mine}Stage`] += levels;
  FEvent.emit(GameEvent.GOLD_DUNGEON_FINISH);
  if (mine === "Diamond") game.shell.showTopPanel("raidPanel/DiamondStageDesc"); // it has closed for the battle
  await game.loads();
  const guard = game.at(`Main/top/${mine}StageDesc/bg/scene/content/stand`);
  expect(guard.scale < 1).toBe(levels > 0);
  game.seconds(1);
  expect(guard.scale).toBe(1);
});

test.each([
  ["Gold", `${gold}/patrol/Button_partrol`, { completeGoldStage: 3 }, `${gold}/fight/Button_fight`],
  ["Diamond", `${diamond}/patrol/Button_partrol`, { completeDiamondStage: 50 }, `${diamond}/fight/Button_fight`],
] as const)("%s: the last try pays what the deepest level yields, and then there is none", async (...row) => {
  const [screen, patrol, won, fight] = row;
  const [goldTimes, diamondTimes] = [constant("gold_dungeon_times") - 1, constant("diamond_dungeon_times") - 1];
  const record = richPlayer({ stageBase: { ...won, goldTimes, diamondTimes } });
  const { game, asked, fights, tap, server } = await enter(screen, record);
  const { gold, diamond } = server.record.player;
  await tap(patrol);
  const { player } = CData.playerInfo;
  expect(player.gold + player.diamond).toBeGreaterThan(gold + diamond);
  expect(player).toMatchObject({ gold: server.record.player.gold, diamond: server.record.player.diamond });
  await tap("top/LootPanel/back");
  for (const button of [patrol, fight]) await tap(button);
  expect([asked().length, fights]).toEqual([1, []]);
  expect(game.text("Main/popup/Tips")).toBe("挑战次数不足");
  expect(game.text(`Main/top/${screen}StageDesc/bg/sheet/num/num`)).toMatch(/^0\//);
});

test("the tower's easy floors are swept at once, and the climb goes on above them", async () => {
  const { game, asked, fights, tap } = await enter("Endless", richPlayer({ stageBase: { completeTowerLayer: 7 } }));
  await tap(`${tower}/Button_fast_fight`);
  await tap("top/LootPanel/back");
  await tap(`${tower}/Button_fight`);
  expect([asked(), fights]).toEqual([["SweepOutTowerStageCmd", "StartTowerStageCmd"], ["showTowerFightPanel"]]);
  expect(BattleManager.instance.curStageCfg.monster_group).toBe(4004);
  expect(game.root.find("Main/top/EndlessStageDesc")).toBeFalsy();
});

test("so many lost runs end the day in the tower", async () => {
  const { game, asked, tap } = await enter(
    "Endless",
    newPlayer({ stageBase: { towerTimes: constant("tower_dungeon_times") } }),
  );
  await tap(`${tower}/Button_fight`);
  expect([asked(), game.text("Main/popup/Tips")]).toEqual([[], "挑战次数不足"]);
});

test("the dragon is fought from its cave", async () => {
  const game = await openScreen("raidPanel/raidPanel", richPlayer());
  const { server, shell, asked } = game;
  server.ledger.dragon = { season: 1, battleId: 1, group: 0 };
  game.root.add(bundle("Battle").prefab("BattleManager")!.create());
  const fight = vi.spyOn(shell, "showDragonFightPanel").mockImplementation(() => {});
  game.at("Main/top/raidPanel").get(RaidPanel).btnClick(5);
  for (const _ of ["the season", "its screen"]) await game.rest();
  game.at("Main/top/raidPanel").active = false;
  await game.press("Main/center/DragonStagePanel/sheet/btn_battle");
  expect([asked.at(-1), fight.mock.calls.length]).toEqual(["StartDragonBattleCmd", 1]);
});

const opened = (...features: number[]) =>
  Object.fromEntries(features.map(unlockId => [unlockId, { unlockId, unlockTime: 1 }]));
const hub = "Main/top/raidPanel/safearea/ScrollView/view/content";

test("the raids tell how long the dragon stays, and ask again after a refusal", async () => {
  const game = await openScreen("raidPanel/raidPanel", newPlayer({ unlocks: opened(17) }));
  const season = `${hub}/raid_5/unlock/season`;
  const reopen = async () => {
    for (const active of [false, true]) game.at("Main/top/raidPanel").active = active;
    await game.rest();
    return game.at(season).active;
  };
  expect(game.text(`${season}/fight_num`)).toMatch(/^[0-2]天\d+小时$/);
  CData.dragonData = null;
  game.refuse(ErrInfo.ERR_SERVER_ERROR);
  expect([await reopen(), await reopen()]).toEqual([false, true]);
});

test.each([
  ["nothing used", 0, [true, true, true]],
  ["one of each used", 1, [true, false, true]],
  ["more than all", 99, [false, false, false]],
])("tries and dots of the raids: %s", async (_, used, dots) => {
  const stageBase = { goldTimes: used, towerTimes: used, diamondTimes: used };
  const most = (["gold", "tower", "diamond"] as const).map(raid => constant(`${raid}_dungeon_times`));
  const game = await openScreen("raidPanel/raidPanel", newPlayer({ unlocks: opened(8, 9, 12), stageBase }));
  const counters = ["raid_2/unlock/tries/fight_num", "raid_3/unlock/tries/stage_num", "raid_4/unlock/tries/fight_num"];
  expect(counters.map(path => game.text(`${hub}/${path}`))).toEqual(
    most.map(tries => `今日挑战次数${Math.max(0, tries - used)}/${tries}`),
  );
  expect([2, 3, 4].map(i => game.at(`${hub}/raid_${i}/unlock/redpoint`).active)).toEqual(dots);
  expect([1, 5].map(i => game.at(`${hub}/raid_${i}/lock`).active)).toEqual([true, true]);
  expect(game.at(`${hub}/raid_fire`).active).toBe(false);
});

test("the infinity mode opens with its ranking, and calls while something waits there", async () => {
  const goods = StaticShopProxy.getShopTypeById(15).map(configId => [configId, { configId, buyTimes: 1 }]);
  const record = newPlayer({ unlocks: opened(30), infinity: { times: 1 }, shops: Object.fromEntries(goods) });
  const game = await openScreen("raidPanel/raidPanel", record);
  const panel = game.at("Main/top/raidPanel").get(RaidPanel);
  const dot = game.at(`${hub}/raid_fire/unlock/redpoint`);
  const dots = [{ times: 1 }, { times: 0 }].map(infinity => {
    Object.assign(CData.playerInfo.infinity, infinity);
    panel.updateInfo();
    return dot.active;
  });
  CData.playerInfo.infinity.times = 1;
  expect(dots).toEqual([false, true]);
  panel.btnClick(6);
  for (const _ of ["the ranking", "its screen"]) await game.rest();
  expect(game.asked).toEqual(["GetRankDataCmd"]);
  expect(game.root.find("Main/top/Fire")).toBeTruthy();
});

test.each([
  ["a floor to be won", { towerLayer: 4, completeTowerLayer: 4 }, "第5层", false],
  ["one won on another day", { towerLayer: 3, completeTowerLayer: 7 }, "第4层", true],
  ["the top, won today", { towerLayer: 300, completeTowerLayer: 300 }, "第300层", true],
])("the tower's first prize is paid once: %s", async (_, stageBase, floor, isPaid) => {
  const game = await openScreen("raidPanel/EndlessStageDesc", newPlayer({ stageBase }));
  const screen = "Main/top/EndlessStageDesc/bg";
  expect(game.text(`${screen}/tower/now/bottom_skilltitle/title`)).toBe(floor);
  expect(game.at(`${screen}/sheet/reward/frist/get`).active).toBe(isPaid);
  await game.press(`${screen}/tower/now/monster/2`);
  expect(game.root.find("Main/top/MonsterDesc")).toBeTruthy();
});
