import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { type Node, storage } from "#engine";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CNet } from "../../net/CNet.ts";
import { GameCmd } from "../../proto/GameCmd.ts";
import { CFinishStageSchema, SFinishStageSchema } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";
import { MarqueeData } from "../../state/MarqueeData.ts";
import type { Battle } from "../sim/Battle.ts";
import type { BattleCmd } from "../sim/BattleCmd.ts";
import { CmdType } from "../sim/enums.ts";
import { BattleEvent } from "../view/BattleEvent.ts";
import { Table } from "./fixtures.ts";
import type { FightPanel } from "./modes/FightPanel.ts";

let table: Table;
let screen: FightPanel;

const cleared = { 1001: { stageId: 1001, star: 3, rewarded: [1, 1, 0] } };
async function begin(record = newPlayer({ stages: cleared }), stage = 1001) {
  table = new Table(record);
  screen = await table.openStage(stage);
}

beforeEach(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
});
afterEach(() => table.close());

describe("stepping", () => {
  /** Commands by step; what a step says besides is only how many have been run. */
  let script: Record<number, BattleCmd[]>;
  let steps: number;
  let played: number[];
  const levelUp = (level: number): BattleCmd => ({ cmd: CmdType.CMD_LEVELUP, level, count: 0 });
  const mark = (effectId: number): BattleCmd => ({
    cmd: CmdType.CMD_ENEMY_EFFECT_MOVE,
    effectId,
    pos: { x: 0, y: 0 },
  });

  beforeEach(async () => {
    await begin();
    script = {};
    steps = 0;
    played = [];
    const AllCmd: BattleCmd[] = [];
    const battle = { IsFinish: false, WaitTimes: 0, Run: () => AllCmd.push(...(script[++steps] ?? [])), AllCmd };
    table.manager.battle = battle as unknown as Battle;
    table.manager.usedTime = 0;
    vi.spyOn(table.manager, "doCmd").mockImplementation(cmd => {
      played.push(cmd!.cmd === CmdType.CMD_LEVELUP ? -cmd.level : (cmd as { effectId: number }).effectId);
    });
    screen.restTime = 0;
  });

  test.each([
    [1, 0.05],
    [1.8, 0.05 / 1.8],
    [2.5, 0.02],
  ])("at speed %f a step takes its part of the time, and what is left over is kept", (rate, step) => {
    table.manager.gameRate = rate;
    screen.resetGameRate();
    screen.onUpdate(step * 2.5);
    expect(steps).toBe(2);
    screen.onUpdate(step * 0.6);
    expect(steps).toBe(3);
    screen.onUpdate(step * 0.5);
    expect([steps, table.manager.usedTime]).toEqual([3, 3]);
  });

  test("a level stops the steps of its frame, gives back their time, and holds back what comes after it", () => {
    script = { 1: [mark(1)], 2: [mark(2), levelUp(2), mark(3), levelUp(3), mark(4)], 3: [mark(5)] };
    screen.onUpdate(0.251);
    expect([steps, played, screen.isLogicBattleRunning]).toEqual([2, [1, 2, -2], false]);
    expect(screen.restTime).toBeCloseTo(0.151);
    screen.isLogicBattleRunning = true; // as the playback does when there is nothing to choose
    screen.onUpdate(0);
    expect([steps, played]).toEqual([3, [1, 2, -2, 3, -3]]);
    screen.isLogicBattleRunning = true;
    screen.onUpdate(0);
    expect([steps, played]).toEqual([5, [1, 2, -2, 3, -3, 4, 5]]);
  });

  test("what can't be shown takes nothing else with it", () => {
    const report = vi.spyOn(console, "error").mockImplementation(() => {});
    script = { 1: [mark(1), mark(2)] };
    vi.mocked(table.manager.doCmd).mockImplementationOnce(() => {
      throw new Error("no such view");
    });
    screen.onUpdate(0.051);
    expect([played, report.mock.calls.length]).toEqual([[2], 1]);
  });
});

describe("pause", () => {
  const back = () => table.game.tap("Fight/bottom_top_battle/backBtn");
  const runs = () => {
    const before = table.manager.usedTime;
    table.game.seconds(0.2);
    return table.manager.usedTime > before;
  };

  test("the battle rests until everything that holds it has closed", async () => {
    await begin(richPlayer(), 1120);
    expect(runs()).toBe(false); // cards are offered before the battle
    back();
    FEvent.emit(BattleEvent.GAME_CONTINUE);
    expect(runs()).toBe(false);
    table.fight(screen, () => screen.isStart);
    expect(runs()).toBe(true);
    expect(table.shell.calls.filter(([name]) => name === "showFightPausePanel")).toHaveLength(1);

    back();
    back(); // the pause screen is on its way already
    expect(runs()).toBe(false);
    expect(table.shell.calls.filter(([name]) => name === "showFightPausePanel")).toHaveLength(2);
    FEvent.emit(BattleEvent.SHOW_CHOOSED_SKILLS_DESC, 1001);
    FEvent.emit(BattleEvent.GAME_CONTINUE);
    expect(runs()).toBe(false);
    screen.choosedSkillsDescPanel.close();
    expect(runs()).toBe(true);
  });

  test("cards that come while the player looks at the owned ones wait until those have closed", async () => {
    await begin();
    const { chooseSkillPanel, choosedSkillsDescPanel } = screen;
    FEvent.emit(BattleEvent.SHOW_CHOOSED_SKILLS_DESC, 1001);
    chooseSkillPanel!.show();
    expect(chooseSkillPanel!.node.opacity).toBe(0);
    choosedSkillsDescPanel.close();
    expect(chooseSkillPanel!.node.opacity).toBe(255);
  });

  test("so does the next offer when the player looks while the card that he has taken flies to the hero", async () => {
    await begin(richPlayer(), 1120);
    const { chooseSkillPanel, choosedSkillsDescPanel } = screen;
    const { WaitTimes } = table.manager.battle!;
    table.game.seconds(1);
    table.decide(screen);
    FEvent.emit(BattleEvent.SHOW_CHOOSED_SKILLS_DESC, 1001);
    table.game.seconds(1);
    expect([table.manager.battle!.WaitTimes, chooseSkillPanel!.node.opacity]).toEqual([WaitTimes - 1, 0]);
    choosedSkillsDescPanel.close();
    expect(chooseSkillPanel!.node.opacity).toBe(255);
  });

  test("the light comes back over the field alone when given cards have been seen", async () => {
    await begin();
    screen.bossSkillGetPanel!.show([1001021]);
    table.decide(screen);
    expect(screen.node.at("dusk").siblingIndex).toBeLessThan(screen.skillCdPanel.node.siblingIndex);
  });

  test("a pet that comes while the player pauses doesn't let the battle run on beneath", async () => {
    await begin(richPlayer(), 1120);
    table.fight(screen, () => screen.isStart);
    screen.useDragonSkill();
    table.game.frames(5);
    expect(screen.dragonSkillPanel.petSp.animation).toMatch(/^cutin/);
    back();
    table.game.seconds(3);
    expect([screen.dragonSkillPanel.node.active, runs()]).toEqual([false, false]);
    FEvent.emit(BattleEvent.GAME_CONTINUE);
    expect(runs()).toBe(true);
    screen.useDragonSkill();
    table.game.seconds(3);
    expect(runs()).toBe(true);
  });

  test("a pet without a figure or an entrance holds nobody up", async () => {
    const record = richPlayer();
    record.pets[1].petId = 9001;
    await begin(record, 1120);
    table.fight(screen, () => screen.isStart);
    screen.useDragonSkill();
    expect(runs()).toBe(true);
  });
});

test("speed: the last choice holds for the next battle", async () => {
  await begin();
  const press = (button: number) => {
    table.game.tap(`Fight/bottom_top_battle/backSpeed_${button}`);
  };
  const shown = () => [1, 2, 3].map(i => screen.node.at(`bottom_top_battle/backSpeed_${i}`).active);
  expect([shown(), table.manager.gameRate]).toEqual([[true, false, false], 1]);
  press(1);
  expect([shown(), table.manager.gameRate, storage.get("isUseSpeed")]).toEqual([[false, true, false], 1.8, "1"]);
  table.close();

  table = new Table(newPlayer({ stages: cleared, monthCard: { unlimitCardTime: 1 } }));
  storage.set("isUseSpeed", "1");
  screen = await table.openStage();
  expect([shown(), table.manager.gameRate]).toEqual([[false, false, true], 2.5]);
  press(3);
  expect([shown(), table.manager.gameRate, storage.get("isUseSpeed")]).toEqual([[true, false, false], 1, "2"]);
});

test("the operator's notice is read in battles, too", async () => {
  await begin();
  const banner = screen.node.at("above/marquee");
  expect(banner.opacity).toBe(0);
  MarqueeData.notice = "今晚维护";
  FEvent.emit(GameEvent.MARQUEE_REFRESH);
  expect([banner.opacity, table.game.text("Fight/above/marquee/notice")]).toEqual([255, "今晚维护"]);
  table.game.seconds(10.1);
  expect([banner.opacity, MarqueeData.notice]).toEqual([0, undefined]);
});

test.each([1280, 1320, 1600])("on a screen %d high nothing of the field lies behind the top bar", async height => {
  await begin();
  const { root } = table.game;
  root.height = height;
  table.game.frames();
  const [top, hero, bar] = ["field/battleC", "field/battleC/rampart/hero1", "bottom_top_battle"].map(path =>
    screen.node.at(path),
  ) as [Node, Node, Node];
  expect(top.pointTo(root).y).toBeLessThanOrEqual(bar.pointTo(root, 0, -bar.height / 2).y);
  expect(hero.pointTo(root).y).toBeGreaterThan(-height / 2 + 130); // and he still looks over the wall
});

test("nothing hides a golden dragon; its blow and a boss's warning outlast the cards that come with them", async () => {
  await begin();
  screen.isLogicBattleRunning = false;
  const { rampart, turnStartPanel: countdown } = screen;
  const hero = rampart.people[2];
  const [dragon, stands] = [{ enemyId: 99 }, hero.y];
  const comesTo = (y: number) => {
    table.manager.doCmd({ cmd: CmdType.CMD_ENEMY_MOVE, pos: { x: 400, y }, ...dragon }, screen);
    screen.updateSibling();
    table.game.seconds(0.3);
    return [hero.y < stands, countdown.node.opacity];
  };
  const born = { configId: 1021, hp: 9, boss: false, pos: { x: 400, y: 0 } };
  table.manager.doCmd({ cmd: CmdType.CMD_CREATE_ENEMY, ...born, ...dragon }, screen);
  countdown.show();
  expect([500, 800, 1010].map(comesTo)).toEqual([
    [false, 255],
    [false, 180],
    [true, 255],
  ]);
  table.manager.doCmd({ cmd: CmdType.CMD_ENEMY_DISAPPEAR, ...dragon }, screen);
  table.manager.doCmd({ cmd: CmdType.CMD_CREATE_ENEMY, ...born, enemyId: 98, boss: true }, screen);
  const isSeen = () => [!rampart.rubble.over, screen.warning.active];
  screen.pauseGame();
  table.game.seconds(3);
  expect(isSeen()).toEqual([true, true]);
  screen.resumeGame();
  table.game.seconds(3);
  expect(isSeen()).toEqual([false, false]);
});

describe("the end", () => {
  const finish = () => table.request(GameCmd.FinishStageCmd, CFinishStageSchema);
  const answer = () => table.answer(GameCmd.FinishStageCmd, SFinishStageSchema, {});

  test("a request whose answer was lost is sent again under its number, and a victory can't be left any more", async () => {
    await begin();
    table.fight(screen, undefined, 0.5);
    const first = finish();
    screen.onBack();
    FEvent.emit(BattleEvent.GAME_FINISH);
    expect(table.sent).toHaveLength(1);
    FEvent.emit(GameEvent.BATTLE_RE_SEND);
    expect(table.sent).toHaveLength(2);
    expect(finish()).toEqual(first);
    expect(first.star).toBe(table.manager.battle!.GetStar());
    answer();
    expect(CData.battleSendOver).toBe(false);
    table.game.seconds(3); // a wall that was lost falls first
    expect(table.opened).toEqual([["showFightFinishPanel", screen.isWin]]);
  });

  test("a battle that ends while the session is away waits for it", async () => {
    await begin();
    table.fight(screen, () => table.manager.usedTime > 100);
    CNet.isConnect = false;
    table.fight(screen, undefined, 0.5);
    expect([table.sent.length, table.shell.waiting, table.shell.texts]).toEqual([0, true, []]);
    CNet.isConnect = true;
    FEvent.emit(GameEvent.BATTLE_RE_SEND);
    expect(finish().seed).toBe(7);
  });

  test("a retreat loses, and nothing goes on after it", async () => {
    await begin();
    table.fight(screen, () => table.manager.battle!.Level === 3);
    screen.onBack();
    FEvent.emit(BattleEvent.GAME_CONTINUE); // whoever has let it run on beneath the question
    FEvent.emit(BattleEvent.GAME_FINISH);
    FEvent.emit(BattleEvent.GAME_CONTINUE);
    screen.onBack(); // the answer is on its way: there is nothing more to ask
    expect([screen.isLogicBattleRunning, table.opened.length]).toEqual([false, 1]);
    expect(screen.dusk.live).toBe(true); // the field doesn't flash up before the result
    expect(finish()).toMatchObject({ star: 0, gameLevel: 3 });
    answer();
    FEvent.emit(BattleEvent.GAME_FINISH); // the result is on its way
    expect(table.sent).toEqual([]);
    expect(table.opened.at(-1)).toEqual(["showFightFinishPanel", false]);
    expect(CData.playerInfo.stages[1001]).toMatchObject({ star: 3, rewarded: [1, 1, 0] });
  });

  test.each([
    ["the result is closed", () => FEvent.emit(BattleEvent.GAME_EXIT)],
    [
      "the screen is taken away, as by a new day",
      () => {
        screen.node.destroy();
        table.game.frames();
      },
    ],
  ])("nothing is left behind when %s", async (_, leave) => {
    const music = vi.spyOn(AudioManager.prototype, "play");
    await begin();
    table.fight(screen, () => screen.monsters.size > 2);
    const { monsters } = screen;
    const [monster] = monsters.values();
    leave();
    table.game.frames(2);
    expect([monsters.size, monster.node.live, table.manager.numC]).toEqual([0, false, null]);
    expect([table.manager.gameRate, table.game.root.find("Fight")]).toEqual([1, null]);
    expect(music.mock.calls.length).toBeLessThan(2);
    FEvent.emit(GameEvent.BATTLE_RE_SEND);
    expect(table.sent).toEqual([]);
  });
});
