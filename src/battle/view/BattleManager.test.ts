import { afterAll, beforeEach, expect, test, vi } from "vitest";
import { bundle, Label, Node, type Puppet, storage } from "#engine";
import { st_buff } from "../../config/battle/st_buff.ts";
import { above } from "../../core/Shell.ts";
import { Board } from "../sim/enums.ts";
import { BattleManager } from "./BattleManager.ts";
import { damage, emptyScreen, monsters } from "./fixtures.tsx";
import { greenFont, redFont, whiteFont } from "./numbers/fonts.ts";

let field: ReturnType<typeof emptyScreen>;
beforeEach(() => {
  field = emptyScreen();
});
afterAll(() => {
  above.BattleManager = undefined;
  vi.restoreAllMocks();
});

const labels = () => field.panel.numC.children.map(node => node.get(Label));
const origin = { x: 0, y: 0 };

test("a view is handed out until somebody begins it, and again when it is free", () => {
  const { manager, panel } = field;
  const first = manager.getMonsterItem();
  expect(manager.getMonsterItem()).toBe(first);
  monsters(field, [1001, 1002]);
  const [a, b] = panel.monsterC.children;
  field.panel.clearBattle();
  expect([a.parent, b.parent, panel.numC.children.length]).toEqual([null, null, 0]);
  monsters(field, [1003, 1004]);
  expect(panel.monsterC.children).toEqual([a, b]);
});

test("what went down with its layer is forgotten", () => {
  const { game, manager, panel } = field;
  monsters(field, [1001]);
  const gone = panel.monsters.get(1)!;
  panel.monsterC.destroy();
  game.frames();
  expect(manager.getMonsterItem()).not.toBe(gone);
});

test("one view that fails to end stops no other from it, and is reported", () => {
  const report = vi.spyOn(console, "error").mockImplementation(() => {});
  const { game, manager, panel } = field;
  monsters(field, [1001, 1001, 1001]);
  const [bad, other] = [panel.monsters.get(1)!, panel.monsters.get(3)!];
  const shadow = panel.monsterShaders.get(3)!;
  const problem = new Error("no way");
  vi.spyOn(bad, "reset").mockImplementation(() => {
    throw problem;
  });
  manager.onBattleEnd();
  expect([other.isUsed, shadow.parent]).toEqual([false, null]);
  expect(report).toHaveBeenCalledWith("reportError", problem);
  manager.onBattleEnd(true);
  game.frames();
  expect(other.isValid).toBe(false);
  expect(manager.getMonsterItem().isValid).toBe(true);
  report.mockRestore();
});

test("a monster used again carries nothing of its last use, and a figure that comes late isn't put on it", async () => {
  const { game, panel, manager } = field;
  let arrive = (_: Puppet) => {};
  const battle = bundle("Battle");
  const figure = battle.puppet("assets/spine/1002/1002")!;
  vi.spyOn(battle, "puppet").mockReturnValueOnce(undefined);
  vi.spyOn(battle, "load").mockReturnValueOnce(
    new Promise(resolve => {
      arrive = resolve;
    }),
  );
  monsters(field, [1002], 100, true);
  const view = panel.monsters.get(1)!;
  play({ buffs: [1008] }, { buffs: [1015], hp: 60 }, { hp: 0 });
  monsters(field, [1001]);
  expect(panel.monsters.get(1)).toBe(view);
  const worn = view.sp.puppet;
  arrive(figure);
  await game.loads();
  expect(view.sp.puppet).toBe(worn);
  expect([view.hpbarItem, view.buffIds, view.node.children.length, view.sp.timeScale]).toEqual([null, [], 1, 1]);
  expect(view.sp.material!.flash).toBe(0);

  function play(...hits: object[]) {
    for (const hit of hits) manager.doCmd(damage([hit]), panel);
  }
});

test("frozen twice: it stands still until the last frost is gone, at every speed", () => {
  monsters(field, [1001]);
  const monster = field.panel.monsters.get(1)!;
  for (const buff of [1008, 1024]) monster.addBuff(buff);
  field.manager.gameRate = 2.5;
  monster.setSpeed();
  monster.resume();
  monster.removeBuff(1008);
  monster.doMove();
  expect(monster.sp.timeScale).toBe(0);
  monster.removeBuff(1024);
  expect([monster.sp.timeScale, monster.sp.animation]).toEqual([2.5, "move1"]);
  monster.addBuff(1003);
  expect(monster.sp.timeScale).toBeCloseTo(2.5 * (1 - st_buff[1003].arg1 / 100));
});

test("at the wall a buff neither breaks a blow nor makes anybody walk; a stun does break it", () => {
  monsters(field, [1001]);
  const monster = field.panel.monsters.get(1)!;
  monster.updatePos(100, Board.WALLY);
  monster.doIdle();
  monster.addBuff(1003);
  expect(monster.sp.animation).toBe("idle1");
  monster.attack();
  monster.removeBuff(1003);
  expect(monster.sp.animation).toBe("attack1");
  monster.addBuff(1015);
  expect(monster.sp.animation).toBe("idle1");
});

test("numbers: white, red and larger when critical, green for heals, and what they say", () => {
  const { manager } = field;
  manager.showHurtNum(origin, 999.9);
  manager.showHurtNum(origin, 1_500_000, true);
  manager.showAddHpNum(origin, 2_000_000_000);
  expect(labels().map(({ text, font, size, spacing }) => [text, font, size, spacing])).toEqual([
    ["999", whiteFont, 28, -10],
    ["1=", redFont, 36, -14],
    ["2>", greenFont, 28, -10],
  ]);
  field.game.seconds(0.4);
  expect(labels().length).toBe(3);
  field.game.seconds(0.2);
  expect([labels().length, manager.numFloatPool!.inFlight]).toEqual([0, 0]);
});

test("more than 301 numbers of damage and 51 misses don't fly at once; heals and blocks always do", () => {
  const { manager } = field;
  for (let i = 0; i < 400; i++) manager.showHurtNum(origin, 1);
  for (let i = 0; i < 60; i++) manager.showMiss(origin);
  expect(labels().length).toBe(301 + 51);
  manager.showAddHpNum(origin, 1);
  manager.showBlock(origin);
  expect(labels().length).toBe(301 + 51 + 2);
});

test("numbers that were in the air when a battle was torn down hide none of the next", () => {
  const { game, manager, panel } = field;
  for (let i = 0; i < 400; i++) manager.showHurtNum(origin, 1);
  manager.destroyNumFloatNodes();
  manager.showHurtNum(origin, 1);
  const layer = panel.node.add(new Node("next"));
  manager.initNumFloatNodes(layer);
  manager.showHurtNum(origin, 7);
  game.seconds(0.3);
  expect([manager.numFloatPool!.inFlight, layer.children.length]).toEqual([1, 1]);
  game.seconds(1);
  expect([manager.numFloatPool!.inFlight, layer.children.length]).toEqual([0, 0]);
});

test('the player\'s switch hides every number: only "1" does', () => {
  const { manager } = field;
  for (const [stored, isShown] of [
    ["1", false],
    ["null", true],
    ["0", true],
  ] as const) {
    storage.set("isShowDamage", stored);
    manager.initBattleSetting();
    expect(manager.isShowDamage, stored).toBe(isShown);
  }
  manager.isShowDamage = false;
  manager.showHurtNum(origin, 1);
  manager.showAddHpNum(origin, 1);
  manager.showMiss(origin);
  manager.showBlock(origin);
  manager.showElmPassiveNum(origin, 1, 2002);
  expect(labels()).toEqual([]);
  expect(BattleManager.instance).toBe(manager);
});
