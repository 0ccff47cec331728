import { afterAll, beforeEach, expect, test } from "vitest";
import { type Node, type Point, Skeleton, sound, stage } from "#engine";
import { above } from "../../../core/Shell.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { CmdType } from "../../sim/enums.ts";
import { castForReal, damage, emptyScreen, monsters } from "../fixtures.tsx";
import type { PlainScreen } from "../PlainScreen.ts";
import type { EffectView } from "./EffectView.ts";
import { boltHeights } from "./ElectricWebItem.tsx";
import { SEGMENT } from "./Lighting.tsx";

let field: ReturnType<typeof emptyScreen>;
beforeEach(() => {
  field = emptyScreen();
});
afterAll(() => {
  above.BattleManager = undefined;
});

const hero = { x: 360, y: 1100 };
const cast = (skillId: number, record: Partial<EffectRecord> = {}) => {
  const effects = [{ effectId: 1, pos: hero, isMain: true, maxTimes: 8, range: 0, ...record }];
  field.manager.doCmd({ cmd: CmdType.CMD_SKILL_EFFECT, skillId, effects, isLast: true }, field.panel);
  return field.panel.playerEffects.get(1)!;
};
const move = (pos: Point, more: { startPos?: Point; end?: boolean } = {}) =>
  field.manager.doCmd({ cmd: CmdType.CMD_SKILL_EFFECT_MOVE, effectId: 1, pos, end: false, ...more }, field.panel);

/** A place in a node, as the simulation would name it. */
const placeOf = (node: Node, y: number) => {
  const at = node.pointTo(field.panel.effectC, 0, y);
  return [Math.round(at.x), Math.round(-at.y)];
};

const mirrors = [
  { x: 120, y: 1030 },
  { x: 600, y: 1030 },
];
test.each<
  [what: string, skill: number, record: Partial<EffectRecord>, lights: string[], length: number, from: Point[]]
>([
  ["focus beam", 1012, { target: 1 }, ["Tx_focuslaserboombase1"], 360, [hero]],
  [
    "three mirrors",
    6008,
    { pos: { x: 360, y: 1030 }, otherPos: mirrors, range: 150 },
    ["line0/light", "line1/light", "line2/light"],
    775,
    [{ x: 360, y: 1030 }, ...mirrors],
  ],
  ["refracted ray", 6008, { isMain: false, pos: { x: 500, y: 300 } }, ["line"], 315, [{ x: 500, y: 300 }]],
])(
  "the light of the %s goes from its source to its target, and follows it",
  (_, skill, record, lights, length, from) => {
    monsters(field, [1001]);
    const view = cast(skill, { toPos: { x: 100, y: 400 }, ...record });
    const ends = (y: number) => lights.map(path => placeOf(view.node.at(path), y));
    const starts = from.map(({ x, y }) => [x, y]);
    expect([ends(0), ends(length)]).toEqual([starts, lights.map(() => [100, 400])]);
    move({ x: 620, y: 150 }, { startPos: from[0] });
    expect([ends(0), ends(length)]).toEqual([starts, lights.map(() => [620, 150])]);
  },
);

test.each([
  [20, "bar_loading2", "bar_loading3", 1],
  [49, "bar_loading2", "bar_loading3", 2.45],
  [50, "bar_loading3", "bar_loading2", 2.5],
])("a fire ray %i wide shows %s, as wide as it burns, and turns with its end", (range, shown, hidden, mouth) => {
  const { node } = cast(1005, { range, toPos: { x: 360, y: 100 } });
  const bar = node.at(shown);
  expect([node.at(hidden).active, bar.width, bar.height, node.angle]).toEqual([false, range, 1280, 0]);
  expect(node.at("Tx_fireray1").scale).toBeCloseTo(mouth);
  move({ x: 720, y: 740 });
  expect([bar.height, node.angle].map(Math.round)).toEqual([789, -45]);
  expect([node.x, node.y]).toEqual([360, -1100]);
});

test.each<[skill: number, what: string, rate: number, seconds: number]>([
  [1005, "a fire ray", 1, 0.5],
  [1005, "a fire ray", 2.5, 0.5],
  [1012, "a focus beam", 1, 0],
  [1014, "a blizzard", 1, 2],
  [1014, "a blizzard", 2.5, 0.8],
  [6008, "mirrors", 1, 0.9],
  [6008, "mirrors", 1.8, 0.5],
])("skill %i: %s at speed %f: gone %f seconds after the end", (skill, _, rate, seconds) => {
  field.manager.gameRate = rate;
  const view = cast(skill, { range: 50, toPos: { x: 100, y: 400 }, otherPos: mirrors });
  field.game.seconds(0.4);
  move({ x: 100, y: 400 }, { end: true });
  if (seconds) {
    field.game.seconds(seconds - 0.05);
    expect(view.isUsed).toBe(true);
    field.game.seconds(0.1);
  }
  expect([view.isUsed, field.panel.effectC.children.length]).toEqual([false, 0]);
});

/** How far from a monster the light of a skill is seen that hits it. */
const lightTo: Record<number, (monster: Node, panel: PlainScreen, view: EffectView) => number> = {
  1005: (monster, { effectC }, { node, range }) => Math.abs(effectC.pointTo(node, monster.x, monster.y).x) - range / 2,
  1006: (monster, { lightenFrame }) =>
    Math.min(
      ...lightenFrame.node.children.map(segment => between(monster, segment.pointTo(lightenFrame.node, 0, SEGMENT))),
    ),
  1011: ({ y }, { effectC }) => {
    const [web] = effectC.children;
    const bolts = web.children.filter(({ name }) => name === "Electirc").map(bolt => web.y + bolt.y);
    return Math.max(Math.min(...bolts) - y, y - Math.max(...bolts));
  },
  1012: (monster, { effectC }, { node }) => between(monster, node.at("Tx_focuslaserboom1").pointTo(effectC, 0, 0)),
  1014: (_, _panel, { isUsed }) => (isUsed ? 0 : 999),
  6008: (monster, _, { node }) => between(monster, node.find("effect0") ?? node.at("effect")),
};
const between = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

test.each(Object.keys(lightTo).map(Number))(
  "whoever skill %i hits stands in its light, and it goes out soon",
  skill => {
    for (const rate of [1, 2.5]) {
      const misses: number[] = [];
      const { panel } = castForReal(skill, rate, (cmd, { manager, panel }) => {
        if (cmd.cmd === CmdType.CMD_SKILL_DAMAGE)
          for (const { enemyId } of cmd.effects)
            misses.push(
              lightTo[skill](panel.monsters.get(enemyId)!.node, panel, panel.playerEffects.get(cmd.effectId)!),
            );
        manager.doCmd(cmd, panel);
      });
      expect(misses.length).toBeGreaterThan(0);
      expect(Math.max(...misses)).toBeLessThan(30);
      expect([panel.effectC.children, panel.lightenFrame.node.children]).toEqual([[], []]);
    }
  },
);

test("the focus beam burns, bursts or shakes the ground, one at a time", () => {
  monsters(field, [1001]);
  const { node } = cast(1012, { target: 1 });
  const seen = () => [1, 3, 4].filter(kind => node.at(`Tx_focuslaserboom${kind}`).active);
  const explode = damage([{}], { effectId: 1, isExplode: true, shakeRange: 150 });
  const after = [seen()];
  for (const Cards of [[], [1012091]]) {
    Object.assign(field.manager.battle!, { Cards });
    field.manager.doCmd(explode, field.panel);
    after.push(seen());
  }
  expect([after, node.at("Tx_focuslaserboom4").scale]).toEqual([[[1], [3], [4]], 0.75]);
  field.manager.doCmd(damage([{}], { effectId: 1 }), field.panel);
  expect(seen()).toEqual([1]);
});

test.each([
  [100, [20, 40, 80]],
  [160, [20, 40, 80, 140]],
  [80, [20, 60]],
  [60, [20, 40]],
])("an electric net %i high has its bolts at %j", (range, heights) => {
  expect(boltHeights(range)).toEqual(heights);
});

test("an electric net lies across the field, stronger with its card, and goes with its lowest bolt", () => {
  Object.assign(field.manager.battle!, { Cards: [1011062] });
  cast(1011, { range: 100, pos: { x: 90, y: 680 } });
  const web = field.panel.effectC.children[0];
  const bolts = () => web.children.filter(({ name }) => name === "Electirc");
  expect([web.x, web.y, bolts().map(({ x, y }) => [x, y])]).toEqual([360, -680, [20, 40, 80].map(y => [0, y])]);
  const [lowest] = bolts().map(bolt => bolt.components.concat(...bolt.children.map(c => c.components)));
  const sp = lowest.find(part => part instanceof Skeleton)!;
  expect(sp.animation).toBe("idle2");
  while (sp.animation) field.game.frames(1);
  expect([web.parent, bolts()]).toEqual([null, []]);
});

test("the blizzard snows once on each part of the field, then anew; after a pause more slowly", () => {
  const storm = cast(1014, { range: 360 });
  const fallen = new Set<Node>();
  const places: number[] = [];
  const gusts = (seconds: number) => {
    const before = places.length;
    for (let i = 0; i < seconds * 60; i++) {
      field.game.frames(1);
      for (const snow of storm.node.children.filter(({ name }) => name === "Snow")) {
        if (!fallen.has(snow)) places.push(Math.floor(snow.x / 120) + 6 * Math.floor(-snow.y / 206));
        fallen.add(snow);
      }
      for (const snow of fallen) if (!snow.parent) fallen.delete(snow);
    }
    return places.length - before;
  };
  expect([gusts(4.5), new Set(places).size]).toEqual([30, 30]);
  expect([gusts(0.15), gusts(0.15)]).toEqual([0, 1]);
  storm.pause();
  expect(gusts(1)).toBe(0);
  storm.resume();
  storm.resume(); // a pause that ended before it reached the storm
  expect(gusts(2)).toBe(4);
});

test("a battle that is cleared at any moment leaves no beam, no timer and no sound behind", async () => {
  monsters(field, [1001, 1001]);
  const all = [1005, 1006, 1011, 1012, 1014, 6008];
  const running = () => stage.running(() => true).length;
  const idle = running();
  for (const seconds of [0, 0.1, 0.5, 1.3]) {
    const views = all.flatMap(skill => {
      const record = { range: 100, target: 1, subTargets: [2], toPos: { x: 100, y: 400 }, otherPos: mirrors };
      return cast(skill, { ...record, effectId: skill }) ?? [];
    });
    for (const view of field.panel.playerEffects.values()) if (view.hum) expect(view.hum.volume).toBe(1);
    await field.game.loads();
    field.game.seconds(seconds);
    field.panel.playerEffects.get(1005)!.end();
    field.panel.clearBattle();
    expect([field.panel.effectC.children, field.panel.lightenFrame.node.children]).toEqual([[], []]);
    for (const view of views) expect([view.isUsed, view.hum?.volume ?? 0]).toEqual([false, 0]);
    expect(running(), `${seconds} s`).toBe(idle);
  }
  expect(sound.heard.filter(({ loops }) => loops).map(({ path }) => path)).toContain("sound/ray_1005");
});
