import { afterAll, beforeEach, expect, test, vi } from "vitest";
import { Node } from "#engine";
import { st_skill } from "../../../config/battle/st_skill.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import { above } from "../../../core/Shell.ts";
import type { EffectRecord, SkillEffectCmd } from "../../sim/BattleCmd.ts";
import { CmdType } from "../../sim/enums.ts";
import type { BattlePools } from "../BattlePools.ts";
import type { EffectView } from "../effects/EffectView.ts";
import { damage, emptyScreen, monsters } from "../fixtures.tsx";

let field: ReturnType<typeof emptyScreen>;
beforeEach(() => {
  field = emptyScreen();
  heard();
});
afterAll(() => {
  above.BattleManager = undefined;
});
const heard = () => AudioManager.inst.playingShotSound.splice(0).map(path => path.replace("sound/", ""));

/** Stands for any effect view, and remembers what it was told. */
function dummy(fields: object = {}) {
  const calls = ["setData", "updatePos", "end", "resume", "doExplode", "resetTarget", "setEffectPrev"];
  return Object.assign({ node: new Node("dummy") }, Object.fromEntries(calls.map(name => [name, vi.fn()])), fields);
}
/** Makes a pool hand out dummies, and returns those that it has handed out. */
function watch(getter: keyof BattlePools) {
  const given: ReturnType<typeof dummy>[] = [];
  const next = () => given[given.push(dummy()) - 1];
  Object.assign(field.manager, { [getter]: next });
  return given;
}
const show = (skillId: number, effects: Partial<EffectRecord>[], isLast = true) => {
  const records = effects.map((effect, i) => ({ effectId: i + 1, pos: { x: 200, y: 700 }, isMain: true, ...effect }));
  const cmd: SkillEffectCmd = { cmd: CmdType.CMD_SKILL_EFFECT, skillId, effects: records, isLast };
  field.manager.doCmd(cmd, field.panel);
};

const [own, corner] = [
  { x: 200, y: -700 },
  { x: 0, y: 0 },
];
test.each<[skill: number, getter: keyof BattlePools, isMain: boolean, place: object, isRegistered: boolean]>([
  [1001, "getMissibleItem", true, own, true],
  [1004, "getWaveItem", true, own, true],
  [1009, "getFireImpactItem", true, own, false],
  [1009, "getFireUnderImpactItem", false, own, true],
  [1010, "getshengJieSpItem", false, own, true],
  [1011, "getelectricWebItem", true, { x: 360, y: -700 }, false],
  [1013, "getlightingStrokeItem", true, own, false],
  [1014, "getsnowStormItem", true, corner, true],
  [6003, "getwallLightShiningItem", true, own, false],
  [6007, "getSkill6007Item", true, { x: 200, y: -300 }, true],
  [6008, "getSkill6008Item", true, corner, true],
  [6008, "getSkill6008Branch", false, corner, true],
  [7003, "getWushiMissibleItem", true, own, true],
  [7010, "getWushiImpactItem", true, own, true],
])(
  "skill %i comes from %s (main record: %s)",
  (skill, getter, isMain, { x, y }: { x?: number; y?: number }, isRegistered) => {
    const given = watch(getter);
    show(skill, [{ isMain }]);
    const [view] = given;
    expect([view.node.x, view.node.y, field.panel.playerEffects.has(1)]).toEqual([x, y, isRegistered]);
    expect(view.node.parent!.name).toBe(getter === "getFireUnderImpactItem" ? "underEffectC" : "effectC");
    expect(view.setData.mock.calls[0][1]).toBe(st_skill[skill]);
  },
);

test.each<[skill: number, isExplode: boolean, boom: [scale: number, x: number] | null, sounds: string[]]>([
  [1001, true, [3, 100], ["special_1001"]],
  [1001, false, null, ["explode_1001"]],
  [1002, true, [6, 500], []],
  [1002, false, null, ["explode_1002"]],
  [1007, true, null, ["special_1007"]],
  [1008, false, null, []],
  [1010, false, null, ["explode_1010"]],
  [6004, true, [2.4, 500], ["explode_6004"]],
  [6005, false, [2, 500], ["explode_6005"]],
  [6007, false, [0.8, 500], ["explode_6007"]],
])("what is seen and heard when skill %i hits (exploding: %s)", (skill, isExplode, boom, sounds) => {
  const given = watch("getBoomItem");
  monsters(field, [1001]);
  const view = dummy({ skillCfg: st_skill[skill], range: 120, posX: 500, posY: -600, isSmall: true });
  field.panel.playerEffects.set(7, view as unknown as EffectView);
  field.manager.doCmd(damage([{}], { effectId: 7, isExplode, end: true }), field.panel);
  expect(given.map(({ node }) => [node.scale, node.x])).toEqual(boom ? [boom] : []);
  expect(given.flatMap(({ setData }) => setData.mock.calls)).toEqual(boom ? [[skill]] : []);
  expect(heard()).toEqual(sounds);
  expect([view.end.mock.calls.length, field.panel.playerEffects.size]).toEqual([1, 0]);
});

test("the focus beam follows its monster and shakes the ground only with its card", () => {
  const [beam] = [watch("getfocusLaserBoomItem")];
  monsters(field, [1001]);
  show(1012, [{ target: 1 }]);
  expect(beam[0].setData.mock.calls[0][2]).toEqual({ x: 100, y: -400 });
  Object.assign(beam[0], { skillCfg: st_skill[1012] });
  const explode = damage([{}], { effectId: 1, isExplode: true, shakeRange: 150 });
  field.manager.doCmd(explode, field.panel);
  Object.assign(field.manager.battle!, { Cards: [1012091] });
  field.manager.doCmd(explode, field.panel);
  field.manager.doCmd({ ...explode, isExplode: false }, field.panel);
  expect(beam[0].resetTarget).toHaveBeenCalledWith({ x: 100, y: -378 });
  expect(beam[0].doExplode.mock.calls).toEqual([[true], [true, 150], [false]]);
});

test("a ball of thunder hangs over the hero from the first shots of a cast to the last", () => {
  watch("getMissibleItem");
  const ball = new Node("ball");
  Object.assign(field.manager, { getthunderMasterBallItem: () => ball });
  const seen = [false, false, true].map(isLast => {
    show(6004, [{}], isLast);
    return ball.parent?.name;
  });
  expect(seen).toEqual(["effectC", "effectC", undefined]);
  show(6004, [{}], true); // a cast of one volley leaves it for the next one
  expect(ball.parent?.name).toBe("effectC");
});

test("a pet's entrance is shown once for all its breaths; without one they rise at once", () => {
  const breaths = watch("getPetSkillItem");
  const useDragonSkill = vi.fn();
  Object.assign(field.panel, { useDragonSkill });
  show(9003, [{}, {}]);
  expect([useDragonSkill.mock.calls.length, breaths.map(({ resume }) => resume.mock.calls.length)]).toEqual([
    1,
    [0, 0],
  ]);
  Object.assign(field.panel, { useDragonSkill: undefined });
  show(9003, [{}]);
  expect(breaths[2].resume).toHaveBeenCalledOnce();
});
