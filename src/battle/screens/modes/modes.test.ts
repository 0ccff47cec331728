import type { DescMessage } from "@bufbuild/protobuf";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Prefab } from "#engine";
import { GameCmd } from "../../../proto/GameCmd.ts";
import * as dragon from "../../../proto/gen/pro_dragon_pb.ts";
import * as element from "../../../proto/gen/pro_element_pb.ts";
import * as stage from "../../../proto/gen/pro_stage_pb.ts";
import type { VerfiyData } from "../../../proto/gen/verify_pb.ts";
import * as made from "../../../state/battleInput/index.ts";
import { CData } from "../../../state/CData.ts";
import { newPlayer } from "../../../state/fixtures.ts";
import { BattleResult, CmdType } from "../../sim/enums.ts";
import { replay } from "../../sim/replay.ts";
import type { BattleManager } from "../../view/BattleManager.ts";
import { FightScreen } from "../FightScreen.ts";
import * as fights from "../Fights.prefab.tsx";
import { Table } from "../fixtures.ts";
import { EpicFightPanel } from "./EpicFightPanel.ts";

const SEED = 4711;
const somebody = () => newPlayer();
const season = { battleId: 3, buffConfigId: 2 };

/** Each mode: how it is entered, of what its battle is made, and what its finish says. */
const modes: Record<
  string,
  {
    screen: Prefab;
    enter(manager: BattleManager): void;
    setup(): made.BattleSetup;
    command: GameCmd;
    asked: DescMessage;
    answer: DescMessage;
    result?: string;
    /** The stage whose story plays. */
    story?: number;
  }
> = {
  main: {
    screen: fights.mainFight,
    enter(manager) {
      CData.selectStageConfigId = 1001;
      manager.curStageInfo = { seed: SEED };
    },
    setup: () => made.mainBattle(somebody(), 1001),
    story: 1001,
    command: GameCmd.FinishStageCmd,
    asked: stage.CFinishStageSchema,
    answer: stage.SFinishStageSchema,
  },
  gold: {
    screen: fights.goldFight,
    enter: manager => manager.initGoldFight(SEED, 3),
    setup: () => made.goldBattle(somebody(), 3),
    command: GameCmd.FinishGoldStageCmd,
    asked: stage.CFinishGoldStageSchema,
    answer: stage.SFinishGoldStageSchema,
  },
  diamond: {
    screen: fights.diamondFight,
    enter: manager => manager.initDiamondFight(SEED, 4),
    setup: () => made.diamondBattle(somebody(), 4),
    command: GameCmd.FinishDiamondStageCmd,
    asked: stage.CFinishDiamondStageSchema,
    answer: stage.SFinishDiamondStageSchema,
  },
  elite: {
    screen: fights.epicFight,
    enter: manager => manager.initEliteFight(SEED, 2003),
    setup: () => made.eliteBattle(somebody(), 2003),
    command: GameCmd.FinishEpicStageCmd,
    asked: stage.CFinishEpicStageSchema,
    answer: stage.SFinishEpicStageSchema,
  },
  tower: {
    screen: fights.towerFight,
    enter: manager => manager.initTowerFight(SEED, 5),
    setup: () => made.towerBattle(somebody(), 5),
    command: GameCmd.FinishTowerStageCmd,
    asked: stage.CFinishTowerStageSchema,
    answer: stage.SFinishTowerStageSchema,
  },
  dragon: {
    screen: fights.dragonFight,
    enter(manager) {
      CData.dragonData = season as never;
      manager.initDragonFight(SEED, season);
    },
    setup: () => made.dragonBattle(somebody(), season),
    command: GameCmd.FinishDragonBattleCmd,
    asked: dragon.CFinishDragonBattleSchema,
    answer: dragon.SFinishDragonBattleSchema,
    result: "showDragonFightFinishPanel",
  },
  element: {
    screen: fights.elementFight,
    enter: manager => manager.initElementFight(SEED, 12),
    setup: () => made.elementBattle(somebody(), 12),
    command: GameCmd.FinishElementStageCmd,
    asked: element.CFinishElementStageSchema,
    answer: element.SFinishElementStageSchema,
  },
};

let table: Table;
beforeEach(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  table = new Table(somebody());
});
afterEach(() => table.close());

test.each(Object.entries(modes))(
  "%s: a battle is played to its end, and its record fights it again exactly",
  async (_, mode) => {
    mode.enter(table.manager);
    const screen = await table.open(mode.screen, FightScreen as abstract new () => FightScreen);
    const { fightBuff } = screen as FightScreen & {
      fightBuff?: { node: { active: boolean }; confirmBtnClick(): void };
    };
    expect([CData.isBattle, CData.battleSendOver, !!fightBuff?.node.active]).toEqual([true, true, !!fightBuff]);
    if (fightBuff) {
      table.game.seconds(1);
      expect([screen.isStart, table.manager.usedTime]).toEqual([false, 0]);
      fightBuff.confirmBtnClick();
    }
    table.fight(screen, undefined, 0.5);
    const battle = table.manager.battle!;
    expect(battle.IsFinish).toBe(true);

    const finish = table.request(mode.command, mode.asked) as unknown as {
      seed: number;
      verifyData?: VerfiyData;
      verify?: VerfiyData;
    };
    const { replayData, skills, monsterGroupId } = (finish.verifyData ?? finish.verify)!;
    const { group, input, mode: kind } = mode.setup();
    expect([finish.seed, monsterGroupId]).toEqual([SEED, group]);
    const { unions, starts, levels } = replayData!;
    const again = replay({
      ...{ monsterGroupId: group, input, seed: SEED, mode: kind, record: { unions, starts, levels } },
      ...{ refreshes: 0, maxRuns: table.manager.usedTime, storyStage: mode.story },
    });
    expect([again.end, again.battle.IsWin, again.battle.TotalDamage, again.battle.Cards]).toEqual([
      "fought",
      battle.IsWin,
      battle.TotalDamage,
      battle.Cards,
    ]);
    expect(Object.keys(skills).map(Number)).toEqual([...again.battle.Skills].sort((a, b) => a - b));

    table.answer(mode.command, mode.answer, {});
    expect(table.opened.length).toBe(0); // the wall or the last monster falls first
    table.game.seconds(2);
    expect([CData.battleSendOver, table.opened.at(-1)]).toEqual([
      false,
      [mode.result ?? "showFightFinishPanel", battle.IsWin],
    ]);
  },
);

test("the last boss of an elite stage leaves cards, too: the result comes when they have been seen", async () => {
  const { screen: prefab, enter, command, answer } = modes.elite;
  enter(table.manager);
  const screen = await table.open(prefab, EpicFightPanel);
  screen.fightBuff.confirmBtnClick();
  table.fight(screen, () => screen.isStart);
  const battle = table.manager.battle!;
  vi.spyOn(battle, "Run").mockImplementationOnce(() => {
    battle.addCmd({ cmd: CmdType.CMD_BOSS_RANDOM_CARDS, cards: [1001021] });
    battle.finish(BattleResult.BR_WIN);
  });
  table.game.seconds(0.1);
  table.answer(command, answer, {});
  table.game.seconds(5);
  expect([screen.bossSkillGetPanel!.node.active, table.opened]).toEqual([true, []]);
  table.decide(screen);
  expect(table.opened).toEqual([["showFightFinishPanel", true]]);
});

test("an elite stage is fought in the land that its card shows", async () => {
  const grounds: unknown[] = [];
  for (const stage of [2001, 2004, 2007]) {
    table.manager.initEliteFight(SEED, stage);
    const screen = await table.open(fights.epicFight, FightScreen as abstract new () => FightScreen);
    grounds.push(screen.battleC.children[0]?.name);
    screen.node.destroy();
  }
  expect(grounds).toEqual(["marsh", "harvest", "volcano"]); // of the stages 5, 7 and 9
});
