import { afterAll, expect, test } from "vitest";
import { each, type Point } from "#engine";
import { st_skill } from "../../../config/battle/st_skill.ts";
import { above } from "../../../core/Shell.ts";
import type { BattleCmd } from "../../sim/BattleCmd.ts";
import { CmdType } from "../../sim/enums.ts";
import { castForReal, type emptyScreen, STEP } from "../fixtures.tsx";

afterAll(() => {
  above.BattleManager = undefined;
});

function watch(skillId: number, rate: number) {
  const places = new Map<number, Point>();
  const learn = (cmd: BattleCmd) => {
    if (cmd.cmd === CmdType.CMD_SKILL_EFFECT) for (const { effectId, pos } of cmd.effects) places.set(effectId, pos!);
    if (cmd.cmd === CmdType.CMD_SKILL_EFFECT_MOVE) places.set(cmd.effectId, cmd.pos);
    if (cmd.cmd === CmdType.CMD_SKILL_EFFECT_PREV) places.set(cmd.effectId, cmd.path.at(-1)!);
  };
  const seen = ({ panel }: ReturnType<typeof emptyScreen>) => {
    const all: { x: number; y: number; scale: number }[] = [];
    for (const layer of [panel.effectC, panel.underEffectC])
      for (const child of layer.children)
        each(child, node => all.push({ ...node.pointTo(panel.effectC, 0, 0), scale: node.scale }));
    return all;
  };
  /** How far from each hit its effect is seen, and all sizes in which it is. */
  const misses: number[] = [];
  const sizes = new Set<number>();
  const field = castForReal(skillId, rate, (cmd, field) => {
    learn(cmd);
    const place = cmd.cmd === CmdType.CMD_SKILL_DAMAGE && cmd.effects.length && places.get(cmd.effectId);
    if (place) misses.push(Math.min(...seen(field).map(({ x, y }) => Math.hypot(x - place.x, y + place.y))));
    field.manager.doCmd(cmd, field.panel);
    if (cmd.cmd === CmdType.CMD_SKILL_EFFECT || place) for (const { scale } of seen(field)) sizes.add(scale);
  });
  return { misses, sizes, left: seen(field).length };
}

/** `drawn` is the radius or width of what has the size of the skill's reach: itself, or its explosion. */
test.each<[skill: number, drawn?: number]>([
  [1001],
  [1002, 20],
  [1003],
  [1004, 289],
  [1007, 360],
  [1008, 65],
  [1009, 80],
  [1010, 200],
  [1013, 120],
  [1015, 60],
  [6001],
  [6002],
  [6003],
  [6004, 50],
  [6005, 60],
  [6006, 150],
  [6007, 150],
  [7001],
  [7002],
  [7003],
  [7004],
  [7005],
  [7006, 150],
  [7007, 150],
  [7008, 150],
  [7009, 150],
  [7010, 150],
  [9001],
  [9005],
])("whoever skill %i hits sees it coming, as large as it is, and is soon rid of it", (skill, drawn) => {
  const { speed, explode_area } = st_skill[skill];
  for (const rate of [1, 2.5]) {
    const { misses, sizes, left } = watch(skill, rate);
    expect(misses.length).toBeGreaterThan(0);
    expect(Math.max(...misses)).toBeLessThanOrEqual(2 * speed * STEP);
    if (drawn) expect([...sizes]).toContain(explode_area / drawn);
    expect(left).toBe(0);
  }
});
