import { create } from "@bufbuild/protobuf";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { Prefab } from "#engine";
import { constant } from "../../../config/accessors/constant.ts";
import { st_diamond_get } from "../../../config/economy/st_diamond_get.ts";
import { DateManager } from "../../../core/DateManager.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import type { PackageIn } from "../../../net/PackageIn.ts";
import { GameCmd } from "../../../proto/GameCmd.ts";
import { SDragonInfoSchema } from "../../../proto/gen/pro_dragon_pb.ts";
import { CFinishInfinityBattleSchema } from "../../../proto/gen/pro_infinity_pb.ts";
import { ElementDataSchema } from "../../../proto/gen/pro_player_pb.ts";
import { SStartPvpBattleSchema } from "../../../proto/gen/pro_pvp_pb.ts";
import { CData } from "../../../state/CData.ts";
import { newPlayer, richPlayer } from "../../../state/fixtures.ts";
import { heroRecord } from "../../../state/rules/heroRecord.ts";
import { CmdType, Dragon } from "../../sim/enums.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { FightScreen } from "../FightScreen.ts";
import {
  diamondFight,
  dragonFight,
  elementFight,
  endlessFight,
  epicFight,
  goldFight,
  mainFight,
  pvpFight,
  testFight,
  towerFight,
} from "../Fights.prefab.tsx";
import { Table } from "../fixtures.ts";
import { DragonFightPanel } from "./DragonFightPanel.ts";
import { ElementFight } from "./ElementFight.ts";
import { EndlessFightPanel } from "./EndlessFightPanel.ts";
import { PvpFightPanel } from "./PvpFightPanel.ts";

let table: Table;
const heard: string[] = [];

function begin(record = newPlayer()) {
  table = new Table(record);
  heard.length = 0;
  for (const event of [
    GameEvent.STAGE_BASE,
    GameEvent.GOLD_DUNGEON_FINISH,
    GameEvent.TOWER_DUNGEON_FINISH,
    GameEvent.ELEMENT_REFRESH,
    GameEvent.MAIN_BTN_STATE,
    GameEvent.INFINITY_BATTLE_OVER,
  ])
    FEvent.inst.on(event, () => heard.push(event), table);
}
beforeEach(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
});
afterEach(() => table.close());

const anyFight = FightScreen as abstract new () => FightScreen;
const reply = { getProtoFormatData: () => ({ rewards: [] }) } as unknown as PackageIn;

/** The end comes at once, won or lost. */
async function end(prefab: Prefab, isWin: boolean, star = isWin ? 2 : 0) {
  const screen = await table.open(prefab, anyFight);
  screen.isWin = isWin;
  table.manager.star = star;
  screen.onFightFinishBack(reply);
  expect(CData.battleSendOver).toBe(false);
}

describe("the dungeons", () => {
  const base = () => CData.playerInfo.stageBase;
  const had = { completeGoldStage: 5, completeDiamondStage: 5, goldTimes: 1, diamondTimes: 1 };

  test.each([
    ["a new level", 6, true, 6, 2],
    ["an old one", 2, true, 5, 2],
    ["a loss", 6, false, 5, 2],
  ])("gold, %s", async (_, level, isWin, best, times) => {
    begin(newPlayer({ stageBase: had }));
    table.manager.initGoldFight(1, level);
    await end(goldFight, isWin);
    expect([base().completeGoldStage, base().goldTimes, heard]).toEqual([best, times, [GameEvent.GOLD_DUNGEON_FINISH]]);
  });

  test.each([
    ["a new level", 6, true, 6, 2],
    ["the last one again", 5, true, 5, 2],
    ["a loss", 6, false, 5, 1],
  ])("diamonds, %s", async (_, level, isWin, best, times) => {
    begin(newPlayer({ stageBase: had }));
    table.manager.initDiamondFight(1, level);
    await end(diamondFight, isWin);
    expect([base().completeDiamondStage, base().diamondTimes, heard]).toEqual([best, times, [GameEvent.STAGE_BASE]]);
  });

  test.each([
    [true, [2001, 2002], [GameEvent.STAGE_BASE]],
    [false, [2001], []],
  ])("elite, won: %s", async (isWin, cleared, events) => {
    begin(newPlayer({ stageBase: { completeEpicStages: [2001] } }));
    table.manager.initEliteFight(1, 2002);
    await end(epicFight, isWin);
    expect([[...CData.epicStages], heard]).toEqual([cleared, events]);
  });

  test.each([
    [true, { towerLayer: 4, completeTowerLayer: 9, towerTimes: 0 }, []],
    [
      false,
      { towerLayer: 3, completeTowerLayer: 9, towerTimes: 1 },
      [GameEvent.STAGE_BASE, GameEvent.TOWER_DUNGEON_FINISH],
    ],
  ])("the tower, won: %s", async (isWin, record, events) => {
    begin(newPlayer({ stageBase: { towerLayer: 3, completeTowerLayer: 9 } }));
    table.manager.initTowerFight(1, 4);
    await end(towerFight, isWin);
    expect([base(), heard]).toMatchObject([record, events]);
  });

  test.each([true, false])("the element tower, won: %s", async isWin => {
    begin(newPlayer({ element: { chapter: 3 } }));
    table.manager.initElementFight(1, 8);
    await end(elementFight, isWin);
    expect([CData.playerInfo.element.chapter, heard]).toEqual([isWin ? 8 : 3, [GameEvent.ELEMENT_REFRESH]]);
  });

  test("a floor that is won after the tower's season is no step up in the new one", async () => {
    begin(newPlayer({ element: { endTime: 1, chapter: 3 } }));
    table.manager.initElementFight(1, 4);
    const screen = await table.open(elementFight, ElementFight);
    CData.playerInfo.element = create(ElementDataSchema, { endTime: 2 });
    screen.isWin = true;
    screen.onFightFinishBack(reply);
    expect(CData.playerInfo.element.chapter).toBe(0);
  });
});

test.each([
  ["counts as one of today", 0, true],
  ["counts as none of today, when its season is over", 3, false],
])("a battle with the dragon %s", async (_, daysAgo, isCounted) => {
  begin();
  const startTime = DateManager.instance.nowTimestamp - 86400 * daysAgo;
  CData.dragonData = create(SDragonInfoSchema, { startTime, battleId: 1, buffConfigId: 1 });
  table.manager.initDragonFight(5, CData.dragonData);
  await end(dragonFight, false);
  expect(CData.playerInfo.dragon.battleTime > 0).toBe(isCounted);
});

test("the hero ducks when the dragon's head has come before him", async () => {
  begin();
  CData.dragonData = create(SDragonInfoSchema, { battleId: 1, buffConfigId: 1 });
  table.manager.initDragonFight(5, CData.dragonData);
  const screen = await table.open(dragonFight, DragonFightPanel);
  screen.startBattle();
  screen.isLogicBattleRunning = false;
  const hero = screen.rampart.people[2];
  const stands = hero.y;
  const head = { enemyId: 1, configId: Dragon.HEAD_ID, hp: 9, boss: false };
  const ducksAt = (y: number) => {
    table.manager.doCmd({ cmd: CmdType.CMD_CREATE_ENEMY, ...head, pos: { x: 360, y } }, screen);
    table.game.seconds(1);
    return hero.y < stands;
  };
  expect([500, 960].map(ducksAt)).toEqual([false, true]);
});

describe("the main stages", () => {
  const play = async (stage: number, isWin: boolean, star: number) => {
    CData.selectStageConfigId = stage;
    table.manager.curStageInfo = { seed: 1 };
    await end(mainFight, isWin, star);
  };

  test.each([
    ["more stars", 3, { star: 3, rewarded: [1, 1, 0] }],
    ["fewer stars", 1, { star: 2, rewarded: [1, 1, 0] }],
  ])("won again with %s", async (_, star, after) => {
    begin(newPlayer({ stages: { 1005: { stageId: 1005, star: 2, rewarded: [1, 1, 1] } } }));
    await play(1005, true, star);
    expect(CData.playerInfo.stages[1005]).toMatchObject(after);
  });

  test("whoever closed the game in the first battle and wins it later patrols from then on", async () => {
    begin(newPlayer({ stagePatrol: { claimIdleTime: 0 } }));
    await play(1001, true, 3);
    expect(CData.playerInfo.stagePatrol.claimIdleTime).toBeGreaterThan(0);
  });

  test("the first victories: treasure, passport, patrol and events", async () => {
    begin(newPlayer({ passport: { energyCost: 6 }, diamondGet: { level: 2 } }));
    const { diamond_min, diamond_per_battle } = st_diamond_get[1];
    CData.isNewPlayer = true;
    await play(1001, true, 3);
    const info = CData.playerInfo;
    expect(info.stages[1001]).toMatchObject({ stageId: 1001, star: 3, rewarded: [0, 0, 0] });
    expect([info.passport.energyCost, info.diamondGet.diamond, CData.isNewPlayer]).toEqual([
      6 + constant("main_chapter_energy_cost"),
      diamond_min + diamond_per_battle,
      false,
    ]);
    expect(info.stagePatrol.claimIdleTime).toBeGreaterThan(0);
    expect([table.sent.at(-1)!.command, heard]).toEqual([GameCmd.GuideCmd, [GameEvent.MAIN_BTN_STATE]]);
    table.game.root.find("Fight")!.destroy();
    table.game.frames();
    await import("../../../ui/shop/FirstPay.prefab.tsx");
    await play(1002, true, 1);
    expect(table.shell.calls).toContainEqual(["showCenterPanel", "shopPanel/first_pay"]);
    expect(info.diamondGet.diamond).toBe(diamond_min + 2 * diamond_per_battle);
  });

  test("a loss changes nothing but the passport", async () => {
    begin(newPlayer({ passport: {} }));
    await play(1001, false, 0);
    const { stages, passport, diamondGet } = CData.playerInfo;
    expect([stages, passport.energyCost, diamondGet.diamond, heard]).toEqual([
      {},
      constant("main_chapter_energy_cost"),
      0,
      [],
    ]);
  });
});

describe("the infinity mode", () => {
  const open = async (isHard: boolean) => {
    CData.selectStageConfigId = isHard ? 6002 : 6001;
    table.manager.curStageInfo = { seed: 5 };
    return table.open(endlessFight, EndlessFightPanel, isHard);
  };

  test("the hard one: buffs, then given cards, then those to choose, and only then the battle", async () => {
    begin(richPlayer());
    const screen = await open(true);
    expect([CData.isBattle, CData.battleSendOver]).toEqual([true, true]);
    expect(screen.fightBuff.current.content.children).toHaveLength(3);
    screen.fightBuff.confirmBtnClick();
    expect(screen.bossSkillGetPanel!.cards.length).toBeGreaterThanOrEqual(20);
    table.game.seconds(1);
    expect([screen.isStart, table.manager.usedTime]).toEqual([false, 0]);
    table.fight(screen, () => screen.isStart);
    table.fight(screen, () => table.manager.usedTime > 40);
    expect(screen.stageTitle!.text).toMatch(/^第\d+波$/);

    screen.onBack();
    FEvent.emit(BattleEvent.GAME_FINISH);
    const { TotalDamage } = table.manager.battle!;
    const { score } = table.request(GameCmd.FinishInfinityBattleCmd, CFinishInfinityBattleSchema);
    expect([score, table.manager.star]).toEqual([Math.floor(Math.sqrt(TotalDamage) * 3), 3]);
    const rewards = [{ rewardType: 1, rewardId: 120, rewardNum: 41 }];
    screen.onFightFinishBack({ getProtoFormatData: () => ({ rewards }) } as unknown as PackageIn);
    expect(table.manager.curStageResult).toEqual({ rewards });
    expect([table.opened.at(-1), heard]).toEqual([["showFightFinishPanel", true], [GameEvent.INFINITY_BATTLE_OVER]]);
  });

  test("an end that the server refuses can be told again by leaving", async () => {
    begin();
    const screen = await open(false);
    expect(screen.fightBuff.node.active).toBe(false);
    table.fight(screen, undefined, 0.5);
    expect([table.manager.battle!.IsFinish, table.sent.length]).toEqual([true, 1]);
    screen.onBack();
    expect(table.opened).toEqual([]);
    const { sequence } = table.sent.pop()!; // refused
    screen.onBack();
    FEvent.emit(BattleEvent.GAME_FINISH);
    expect(table.sent).toMatchObject([{ sequence }]);
  });
});

test("a test fight needs no server", async () => {
  begin();
  CData.selectStageConfigId = 1001;
  table.manager.curStageInfo = { seed: 5 };
  const screen = await table.open(testFight, anyFight);
  expect(screen.stageTitle!.text).toBe("测试本-1001");
  screen.onBack();
  FEvent.emit(BattleEvent.GAME_FINISH);
  screen.onBack(); // the result is on its way
  expect([table.sent, table.manager.star, table.opened.at(-1)]).toEqual([[], 3, ["showFightFinishPanel", true]]);
});

test("a duel: lanes turn when somebody leads them for good, and the server's verdict holds", async () => {
  begin();
  const { pet, ...battleDataSelf } = heroRecord(CData.playerInfo);
  const segments = (damages: number[]) => Array.from({ length: 120 }, () => damages).flat();
  table.manager.initPvpFightPanel(
    create(SStartPvpBattleSchema, {
      ...{ seed: 3, taticId: 1, battleDataSelf, isWin: true },
      ...{ posDamagesSelf: segments([1, 2, 3, 0, 5]), posDamagesOpp: segments([2, 2, 1, 0, 15]) },
    }),
  );
  const screen = await table.open(pvpFight, PvpFightPanel, { name: "bob" });
  const turn = (steps: number) => table.fight(screen, () => table.manager.usedTime >= steps, 0.05);
  turn(80);
  expect([screen.nowDamageIdx, screen.ownChesses]).toEqual([4, [true, true, true, true, true]]);
  turn(100);
  expect([screen.ownChesses, screen.monsters.get(1)!.sp.animation]).toEqual([
    [false, true, true, true, false],
    "change1",
  ]);
  expect(screen.pvpBars.map(({ hpRange }) => hpRange.fill)).toEqual([1 / 3, 0.5, 0.75, 1, 0.25]);
  table.fight(screen, undefined, 0.5);
  expect([screen.ownDamges, table.manager.usedTime, table.sent]).toEqual([
    [120, 240, 360, 0, 600],
    expect.closeTo(2400, -2),
    [],
  ]);
  expect(table.opened).toEqual([]); // the last blow is seen first
  table.game.seconds(1);
  expect(table.opened).toEqual([["showPvpFightFinishPanel", true, { name: "bob" }]]);
});
