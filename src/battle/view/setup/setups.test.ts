import { create } from "@bufbuild/protobuf";
import { afterAll, beforeEach, expect, test } from "vitest";
import { Player, storage } from "#engine";
import { StaticElementProxy } from "../../../config/accessors/StaticElementProxy.ts";
import { DateManager } from "../../../core/DateManager.ts";
import { above } from "../../../core/Shell.ts";
import { SStartPvpBattleSchema } from "../../../proto/gen/pro_pvp_pb.ts";
import { CData } from "../../../state/CData.ts";
import { newPlayer, play, richPlayer } from "../../../state/fixtures.ts";
import { BattleMode } from "../../sim/enums.ts";
import controller from "../BattleManager.prefab.tsx";
import { BattleManager } from "../BattleManager.ts";
import { FightType } from "../FightType.ts";

let manager: BattleManager;
beforeEach(() => {
  DateManager.instance.init(Date.now() / 1000);
  const game = new Player();
  game.root.add(controller.create());
  manager = BattleManager.instance;
  manager.curStageInfo = { seed: 77 };
});
afterAll(() => {
  above.BattleManager = undefined;
});

const season = { battleId: 3, buffConfigId: 1 };

test.each<[string, () => void, FightType, BattleMode, object]>([
  ["main", () => manager.init(), FightType.MAIN, BattleMode.NORMAL, { config_id: 1002 }],
  ["gold", () => manager.initGoldFight(77, 2), FightType.GOLD, BattleMode.NORMAL, { name: "难度2" }],
  ["elite", () => manager.initEliteFight(77, 2001), FightType.ELITE, BattleMode.NORMAL, { config_id: 2001 }],
  ["tower", () => manager.initTowerFight(77, 7), FightType.TOWER, BattleMode.TOWER, { config_id: 7 }],
  ["diamond", () => manager.initDiamondFight(77, 5), FightType.DIAMOND, BattleMode.NORMAL, { config_id: 5 }],
  ["dragon", () => manager.initDragonFight(77, season), FightType.DRAGON, BattleMode.DRAGON, { config_id: 3 }],
  ["element", () => manager.initElementFight(77, 9), FightType.ELEMENT, BattleMode.ELEMENT, { chapter_id: 9 }],
  [
    "endless",
    () => manager.initEndlessFightPanel(false),
    FightType.ENDLESS,
    BattleMode.ENDLESS,
    { chapter_name: "无尽模式" },
  ],
  ["test", () => manager.initCheatFightPanel(), FightType.ENDLESS, BattleMode.NORMAL, { chapter_name: "测试本" }],
])("%s: the battle is ready, and nothing of the last one is left", (_, setUp, fightType, mode, stage) => {
  play(richPlayer());
  CData.selectStageConfigId = 1002;
  Object.assign(manager, { usedTime: 9, star: 3, gameLevel: 8, chooseCards: [{}], curChoseCard: {} });
  setUp();
  expect(manager).toMatchObject({
    fightType,
    randomSeed: 77,
    usedTime: 0,
    star: 0,
    gameLevel: 0,
    chooseCards: [],
    curChoseCard: null,
    chooseCardRefreshTimes: 9,
  });
  expect(manager.curStageCfg).toMatchObject(stage);
  const battle = manager.battle!;
  expect([battle._mode, battle.Frame, battle._player.maxHp > 0]).toEqual([mode, 0, true]);
  expect(manager.stageLvs).toEqual(battle.Levels);
  expect(manager.playerData!.player.attrs.length).toBe(20);
});

test("the tower's next floor goes on with the draws, cards and hit points that are left", () => {
  play(richPlayer());
  manager.initTowerFight(1, 4);
  manager.advRefresh = true;
  manager.chooseCardRefreshTimes = 2;
  manager.createTowerNextFight(2, 5, 123, [1001011, 1001021]);
  expect([manager.chooseCardRefreshTimes, manager.advRefresh, manager.battle!.player.hp]).toEqual([2, true, 123]);
  expect(manager.battle!.Cards).toEqual(expect.arrayContaining([1001011, 1001021]));
});

test("hard endless waves announce their buffs, and don't ask for an advertisement anew", () => {
  play(richPlayer());
  manager.advRefresh = true;
  manager.initEndlessFightPanel(true);
  expect(manager.curStageCfg).toMatchObject({ buff1: 5001, buff2: 5002, buff3: 5003 });
  expect([manager.advRefresh, manager.playerData!.enemy]).toEqual([true, { enemyBuffs: [], bossBuffs: [] }]);
});

test("an element floor's row takes its buffs under the names that other stages use", () => {
  play(richPlayer());
  manager.initElementFight(77, 9);
  const row = StaticElementProxy.getChapter(9);
  expect(manager.curStageCfg).toBe(row);
  expect([row.buff1, row.buff2, row.buff3]).toEqual([row.monster_buff1, row.monster_buff2, row.monster_buff3]);
});

test("a duel without a line-up ends at once, as the server's affair", () => {
  play(richPlayer());
  const battleDataSelf = { ...CData.getPlayerdata(), pet: undefined };
  const reply = create(SStartPvpBattleSchema, { seed: 5, taticId: 31, battleDataSelf });
  manager.initPvpFightPanel(reply);
  expect([manager.fightType, manager.pvpData, manager.chooseCardRefreshTimes]).toEqual([FightType.PVP, reply, 0]);
  manager.battle!.Start();
  manager.battle!.Run();
  expect([manager.battle!.IsFinish, manager.battle!.IsWin]).toEqual([true, false]);
});

test.each([
  ["a newcomer casts by hand", false, null, "false"],
  ["even one who had chosen otherwise", false, "true", "false"],
  ["later the hero casts alone", true, null, "true"],
  ["unless the player said no", true, "false", "false"],
])("%s", (_, hasWon, stored, expected) => {
  play(hasWon ? richPlayer() : newPlayer());
  CData.selectStageConfigId = 1001;
  if (stored) storage.set("Auto_Skill", stored);
  manager.init();
  expect(storage.get("Auto_Skill")).toBe(expected);
});
