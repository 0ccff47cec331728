import { afterAll, expect, test } from "vitest";
import { above } from "../../core/Shell.ts";
import { CmdType } from "../sim/enums.ts";
import { emptyScreen, monsters } from "./fixtures.tsx";
import { NumFloat } from "./numbers/NumFloat.tsx";

afterAll(() => {
  above.BattleManager = undefined;
});

test("a crowd shows a few explosions at one place, and all of them elsewhere", () => {
  const field = emptyScreen();
  const { game, manager, panel } = field;
  monsters(field, [1001]);
  const strike = (x: number) => {
    const boom = manager.getBoomItem();
    panel.effectC.add(boom.node.place(x, -400));
    boom.setData(1001);
  };
  const seen = () => panel.effectC.children.filter(node => node.opacity).length;
  for (let i = 0; i < 40; i++) strike(100);
  expect(seen()).toBe(40);
  for (let i = 0; i < 10; i++) strike(100);
  expect(seen()).toBe(40);
  for (let i = 0; i < 3; i++) strike(400);
  expect(seen()).toBe(42);
  game.seconds(0.6);
  strike(100);
  expect(seen()).toBe(1);
});

test("numbers never cover each other: the greatest hits are read, and every heal", () => {
  const { manager, panel } = emptyScreen();
  const seen = () => panel.numC.children.filter(node => node.opacity).map(node => node.get(NumFloat));
  for (let i = 0; i < 60; i++) manager.showHurtNum({ x: 300, y: -400 }, i === 20 ? 9000 : 100 + i, false);
  const texts = seen().map(({ lab }) => lab.text);
  expect(texts).toContain("9<");
  expect(texts.length).toBeLessThan(12);
  manager.showAddHpNum({ x: 300, y: -400 }, 5);
  expect(seen().at(-1)!.lab.text).toBe("5");
  manager.showHurtNum({ x: 600, y: -400 }, 1, false);
  expect(seen().at(-1)!.lab.text).toBe("1");
});

test("in a storm of magic the monsters stand in front of it, until it has calmed down", () => {
  const { game, manager, panel } = emptyScreen();
  const { effectC, monsterC, battleC } = panel;
  const order = battleC.children.map(({ name }) => name);
  const orbs = (from: number, to: number) =>
    Array.from({ length: to - from }, (_, i) => ({ effectId: from + i, pos: { x: 360, y: 400 }, range: 60 }));
  const cast = (from: number, to: number) =>
    manager.doCmd({ cmd: CmdType.CMD_SKILL_EFFECT, skillId: 1015, effects: orbs(from, to), isLast: true }, panel);
  const end = (from: number, to: number) => {
    for (let id = from; id < to; id++) panel.playerEffects.get(id)!.reset();
  };
  const inFront = () => {
    game.seconds(0.5);
    return monsterC.siblingIndex > effectC.siblingIndex;
  };
  cast(0, 30);
  expect([inFront(), effectC.opacity]).toEqual([false, 255]);
  cast(30, 60);
  expect([inFront(), effectC.opacity]).toEqual([true, 165]);
  end(0, 40);
  expect(inFront()).toBe(true);
  end(40, 60);
  expect([inFront(), effectC.opacity, battleC.children.map(({ name }) => name)]).toEqual([false, 255, order]);
});
