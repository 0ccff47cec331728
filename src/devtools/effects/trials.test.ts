/*
 * Runs the effects in a `Player` without a real screen, frame by frame, and checks what they draw
 * or how they move. Bolts and beams are random or long running, so the tests look at what holds in
 * every run: where strands end, how many frames draw, which widths appear. The crowd is tried in
 * the whole trial screen, through its own toggle and input.
 */
import { afterEach, expect, test, vi } from "vitest";
import { bundle, Drawing, Player, type Point } from "#engine";
import controller from "../../battle/view/BattleManager.prefab.tsx";
import { allPuppets } from "../../core/figures/index.ts";
import { LabelTest } from "./LabelTest.ts";
import lightning, { LightenItem } from "./LightenItem.tsx";
import beam from "./RollLaserItem.tsx";

// The spies sit on the prototype of `Drawing`, so they would otherwise outlast their test.
afterEach(() => void vi.restoreAllMocks());

test("a bolt leads from point to point, another way each frame, for 25 frames", () => {
  const game = new Player();
  const line = vi.spyOn(Drawing.prototype, "line");
  const clear = vi.spyOn(Drawing.prototype, "clear");
  const bolt = game.root.add(lightning.create()).get(LightenItem);
  game.frames(40);
  // `shineTimes` starts at 35 and each update from 35 down to 0 clears once, which makes 36.
  // Without points no line is drawn.
  expect([line.mock.calls.length, clear.mock.calls.length]).toEqual([0, 36]); // it was never told to shine

  /** What the next frame draws. */
  const frame = () => {
    // Forgets the earlier calls, so that only the lines of one frame are returned.
    line.mockClear();
    game.frames();
    return line.mock.calls.map(([points, , width]) => ({ points, width }));
  };
  /** Where strands begin and end: everywhere else two lines meet. */
  const ends = (lines: readonly { points: readonly Point[] }[]) => {
    // Both halves of a split strand end in the very same middle, so inner points count 2 and the
    // tip of a single strand counts 1.
    const met: Record<string, number> = {};
    for (const { x, y } of lines.flatMap(({ points }) => points)) met[`${x} ${y}`] = (met[`${x} ${y}`] ?? 0) + 1;
    return Object.fromEntries(Object.entries(met).filter(([, lines]) => lines !== 2));
  };

  bolt.doShine([
    { x: 0, y: 0 },
    { x: 100, y: 0 },
    { x: 100, y: 200 },
  ]);
  const first = frame();
  // Width 5 belongs to point 1. The three strands start 2 apart and all end exactly in it, hence
  // the 3.
  expect(ends(first.filter(({ width }) => width === 5))).toEqual({ "2 2": 1, "0 0": 1, "-2 -2": 1, "100 0": 3 });
  expect(ends(first.filter(({ width }) => width === 4.5))).toEqual({
    "102 2": 1,
    "100 0": 1,
    "98 -2": 1,
    "100 200": 3,
  });
  const others = Array.from({ length: 40 }, frame);
  expect(others[0]).not.toEqual(first);
  // `first` was one of the 25 frames, so 24 are left.
  expect(others.filter(lines => lines.length)).toHaveLength(24);

  bolt.doShine(Array.from({ length: 30 }, (_, x) => ({ x, y: 0 })));
  // Points 19 to 29 lie beyond the 19 listed widths and take the last one.
  expect(Math.min(...frame().map(({ width }) => width))).toBe(0.125);
  bolt.doShine([{ x: 0, y: 0 }]);
  expect(frame()).toEqual([]);
});

test("a beam swings from side to side and leaps over the middle", () => {
  const game = new Player();
  const node = game.root.add(beam.create());
  const widths = Array.from({ length: 240 }, () => {
    game.frames();
    return node.scaleX;
  });
  expect(widths.slice(0, 4)).toEqual([0.9, 0.8, 0.7, 0.6].map(width => expect.closeTo(width)));
  expect(Math.max(...widths)).toBeCloseTo(1, 0);
  expect(Math.min(...widths)).toBeCloseTo(-1, 0);
  // One thin frame is allowed: a width that rounding leaves just above 0.5 still steps to about
  // 0.4, and leaps in the next frame.
  const thin = widths.map(width => Math.abs(width) < 0.49);
  expect(thin.some((isThin, i) => isThin && thin[i + 1])).toBe(false);
  const turns = widths.filter((width, i) => i && width * widths[i - 1] < 0);
  expect(turns.length).toBeGreaterThan(15);
  expect(node.scaleY).toBe(1);
});

test("a crowd walks down in views that are used again, and its marks go by themselves", async () => {
  // The figures are registered before the screen is imported and created, in the same order as in
  // `main.ts`.
  for (const [home, path, puppet] of allPuppets()) bundle(home).addPuppet(path, puppet);
  const game = new Player();
  game.root.add(controller.create());
  const { default: screen } = await import("./Trials.prefab.tsx");
  game.root.add(screen.create());
  const crowd = game.at("Trials/crowd").get(LabelTest);
  const walking = () => crowd.walkMonster.filter(monster => monster !== null);

  game.frames();
  // `monsterDelay` starts above `monsterTime`, so the first three come in the first frame.
  expect(walking()).toHaveLength(3);
  game.seconds(10);
  const kinds = new Set(walking().map(monster => monster.configId));
  expect([...kinds].sort()).toEqual([1001, 1002, 1003, 1004, 1005, 1006]);

  game.tap("Trials/crowd/numbers/kind/toggle");
  game.type("Trials/crowd/numbers/kind/editBox", "77");
  // 77 is no monster, so the choice stays as it was.
  expect(crowd.selMonsterId).toBe(1001);
  game.type("Trials/crowd/numbers/kind/editBox", "1003");
  // Long enough for the mixed crowd to arrive and leave only the chosen kind walking.
  game.seconds(25);
  expect(new Set(walking().map(monster => monster.configId))).toEqual(new Set([1003]));
  const views = crowd.monsterPar.children.length;
  game.seconds(10);
  // By now arrivals free as many views as new monsters need, so none is made.
  expect(crowd.monsterPar.children.length).toBe(views);
  expect(crowd.numPar.children.length).toBeLessThan(60);
});
