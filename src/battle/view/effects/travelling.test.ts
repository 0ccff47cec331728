import { afterAll, beforeEach, expect, test } from "vitest";
import { type Point, Skeleton, Sprite } from "#engine";
import { above } from "../../../core/Shell.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { CmdType } from "../../sim/enums.ts";
import { emptyScreen } from "../fixtures.tsx";

let field: ReturnType<typeof emptyScreen>;
beforeEach(() => {
  field = emptyScreen();
});
afterAll(() => {
  above.BattleManager = undefined;
});

const hero = { x: 360, y: 1100 };
const cast = (skillId: number, record: Partial<EffectRecord> = {}) => {
  const effects = [{ effectId: 1, pos: hero, isMain: true, range: 0, dir: { x: 0, y: -1 }, ...record }];
  field.manager.doCmd({ cmd: CmdType.CMD_SKILL_EFFECT, skillId, effects, isLast: false }, field.panel);
  return field.panel.playerEffects.get(1)!;
};
const move = (pos: Point, end = false) =>
  field.manager.doCmd({ cmd: CmdType.CMD_SKILL_EFFECT_MOVE, effectId: 1, pos, end }, field.panel);
const placeOf = ({ node }: { node: Point }) => [Math.round(node.x), Math.round(node.y)];

/** What a missile looks like: its picture, its size at first and when it has grown, and how much smaller it is shown. */
const shape = (skill: number, record: Partial<EffectRecord>, rate: number) => {
  field.manager.gameRate = rate;
  const view = cast(skill, record);
  const { picture, node } = view.node.children.at(-1)!.get(Sprite);
  const size = () => [Math.round(node.width), Math.round(node.height)];
  const first = size();
  field.game.seconds(0.12 / rate + 0.01);
  return [picture, first, size(), view.node.scale];
};
test.each<
  [skill: number, record: Partial<EffectRecord>, picture: string, first: number[], grown: number[], scale: number]
>([
  [1001, { range: 0 }, "missile/1001", [38, 38], [38, 38], 1],
  [1001, { range: 35 }, "missile/10011", [38, 38], [38, 38], 1],
  [1001, { isMain: false }, "missile/1001", [38, 38], [38, 38], 0.5],
  [1002, { range: 50 }, "missile/1002", [0, 0], [52, 105], 1],
  [1003, {}, "missile/1003", [56, 0], [56, 274], 1],
  [1003, { isRefract: true }, "missile/10031", [22, 0], [22, 73], 1],
  [6004, { range: 90 }, "missile/6004", [46, 0], [46, 111], 1],
])("a missile of skill %i with %j is %s, %j and then %j in size", (skill, record, picture, first, grown, scale) => {
  expect(shape(skill, record, 1)).toEqual([picture, first, grown, scale]);
  move(hero, true);
  expect(shape(skill, record, 2.5)).toEqual([picture, first, grown, scale]);
});

test.each([
  [1001, { x: 0, y: -1 }, 0, 1200],
  [1002, { x: 0.6, y: -0.8 }, -37, 800],
  [1003, { x: 1, y: 0 }, -90, 1000],
  [7002, { x: 0, y: -1 }, -20, 1200],
  [7005, { x: -0.6, y: -0.8 }, 17, 1200],
])("skill %i flies toward %j, turned by %i degrees, at %i pixels a second", (skill, dir, angle, speed) => {
  for (const rate of [1, 1.8, 2.5]) {
    field.manager.gameRate = rate;
    const view = cast(skill, { dir });
    field.game.seconds(0.5);
    const far = speed * rate * 0.5;
    expect(placeOf(view)).toEqual([360 + dir.x * far, -1100 - dir.y * far].map(Math.round));
    expect(Math.round(view.node.angle)).toBe(angle);
    move(hero, true);
    expect([view.isUsed, view.node.parent]).toEqual([false, null]);
  }
});

test("a missile stands still in a pause and flies on in its direction, faster when the battle has become faster", () => {
  const view = cast(1001);
  field.game.seconds(0.5);
  move({ x: 360, y: 500 });
  view.pause();
  field.game.seconds(1);
  expect(placeOf(view)).toEqual([360, -500]);
  field.manager.gameRate = 2.5;
  view.resume();
  view.resume(); // a pause that ended before it reached the missile
  field.game.seconds(0.1);
  expect(placeOf(view)).toEqual([360, -200]);
});

test.each([
  [1004, 450],
  [6001, 300],
  [6002, 1000],
])("what skill %i raises comes to the upper edge in 1030 pixels at %i a second, also after a pause", (skill, speed) => {
  const view = cast(skill, { pos: { x: 200, y: 1030 }, range: 120 });
  field.game.seconds(515 / speed);
  const [x, half] = placeOf(view);
  expect([x, Math.abs(half + 515) < speed / 60]).toEqual([200, true]);
  view.pause();
  field.game.seconds(1);
  expect(placeOf(view)).toEqual([200, half]);
  field.manager.gameRate = 2.5;
  view.resume();
  field.game.seconds(-half / speed / 2.5 - 0.05);
  expect(view.node.y).toBeLessThan(-0.02 * speed);
  field.game.seconds(0.08);
  expect(view.node.y).toBe(0);
  move({ x: 200, y: 0 }, true);
  expect(view.isUsed).toBe(true);
  field.game.seconds(0.05);
  expect(view.isUsed).toBe(false);
});

test("a wave is as wide as it hits, and becomes a tide with its card", () => {
  const look = () => {
    const { children } = cast(1004, { range: 289 * 1.5 }).node;
    return [children[0].scale, children[0].get(Skeleton).animation];
  };
  expect(look()).toEqual([1.5, "idle1"]);
  Object.assign(field.manager.battle!, { Cards: [1004081] });
  expect(look()).toEqual([1.5, "idle2"]);
});

test("a meteor falls 400 pixels in two seconds; a pause makes it take the rest as slowly", () => {
  const view = cast(6007, { pos: { x: 200, y: 700 }, range: 150 });
  expect(placeOf(view)).toEqual([200, -300]);
  field.game.seconds(1);
  expect(placeOf(view)).toEqual([200, -500]);
  const target = field.panel.underEffectC.children[0];
  expect(placeOf({ node: target })).toEqual([200, -700]);
  view.pause();
  field.game.seconds(1);
  view.resume();
  field.game.seconds(1);
  expect(placeOf(view)).toEqual([200, -600]);
  move({ x: 200, y: 700 }, true);
  expect([view.isUsed, field.panel.underEffectC.children]).toEqual([false, []]);
});

test("a pet's breath waits unseen until the battle goes on, then rises over the field", () => {
  Object.assign(field.panel, { useDragonSkill() {} });
  const view = cast(9003, { pos: { x: 360, y: 1030 }, range: 720 });
  const breath = view.node.children[0];
  expect([view.node.active, breath.get(Skeleton).animation]).toEqual([false, "idle1"]);
  field.game.seconds(1);
  expect(breath.y).toBe(0);
  field.manager.gameRate = 2.5;
  view.resume();
  field.game.seconds(0.4);
  expect([view.node.active, Math.round(breath.y)]).toEqual([true, 600]);
  view.pause();
  field.game.seconds(0.4);
  expect([breath.get(Skeleton).timeScale, Math.round(breath.y)]).toEqual([0, 600]);
  view.resume();
  move({ x: 360, y: 0 }, true);
  field.game.seconds(0.75);
  expect([view.isUsed, Math.round(breath.y)]).toEqual([true, 1725]);
  field.game.seconds(0.1);
  expect(view.isUsed).toBe(false);
});

test("a phoenix takes the way that it is told, point by point, then what is added to it", () => {
  const way = (...path: [x: number, y: number][]) =>
    field.manager.doCmd(
      {
        cmd: CmdType.CMD_SKILL_EFFECT_PREV,
        effectId: 1,
        pos: hero,
        path: path.map(([x, y]) => ({ x, y })),
        interval: 1000,
        valid: path.length < 3,
      },
      field.panel,
    );
  Object.assign(field.manager.battle!, { Cards: [6005031] });
  const bird = cast(6005, { range: 100 });
  expect(bird.node.get(Skeleton).animation).toBe("idle2");
  way([360, 600], [160, 600]);
  field.game.seconds(0.5);
  expect([placeOf(bird), bird.node.angle, bird.posY]).toEqual([[360, -600], 0, -600]);
  bird.pause();
  field.game.seconds(1);
  expect(placeOf(bird)).toEqual([360, -600]);
  bird.resume();
  way([160, 800], [360, 800], [360, 1100]); // four points are left: a quarter of a second for each
  field.game.seconds(0.25);
  expect([placeOf(bird), Math.round(bird.node.angle)]).toEqual([[160, -600], 90]);
  field.game.seconds(0.75);
  expect([placeOf(bird), (bird as unknown as { isLastPath: boolean }).isLastPath]).toEqual([[360, -1100], true]);
  move(hero, true);
  field.game.seconds(0.1);
  expect([bird.isUsed, cast(6005) === bird, (bird as unknown as { isLastPath: boolean }).isLastPath]).toEqual([
    false,
    true,
    false,
  ]);
});
