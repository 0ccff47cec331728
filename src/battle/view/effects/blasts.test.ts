import { afterAll, beforeEach, expect, test } from "vitest";
import { each, type Node, Skeleton, Sprite, stage } from "#engine";
import { sets } from "../../../../assets/pictures/sets.ts";
import { above } from "../../../core/Shell.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { CmdType } from "../../sim/enums.ts";
import { damage, emptyScreen, monsters } from "../fixtures.tsx";

let field: ReturnType<typeof emptyScreen>;
beforeEach(() => {
  field = emptyScreen();
});
afterAll(() => {
  above.BattleManager = undefined;
});

const place = { x: 200, y: 700 };
const cast = (skillId: number, record: Partial<EffectRecord> = {}) => {
  const effects = [
    { effectId: skillId, pos: place, isMain: true, dir: { x: 0, y: -1 }, toPos: { x: 360, y: 0 }, ...record },
  ];
  field.manager.doCmd({ cmd: CmdType.CMD_SKILL_EFFECT, skillId, effects, isLast: true }, field.panel);
  return field.panel.playerEffects.get(skillId);
};
const move = (skill: number, x: number, y: number, end = false) =>
  field.manager.doCmd({ cmd: CmdType.CMD_SKILL_EFFECT_MOVE, effectId: skill, pos: { x, y }, end }, field.panel);
const shown = () => [...field.panel.effectC.children, ...field.panel.underEffectC.children];
/** The animations that run in a tree. */
function playing(node: Node) {
  const found: (string | null)[] = [];
  each(node, n => found.push(...n.components.flatMap(c => (c instanceof Skeleton ? c.animation : []))));
  return found;
}

test.each<[skill: number, record: Partial<EffectRecord>, scale: number, animation: string]>([
  [1007, { range: 199 }, 199 / 360, "idle1"],
  [1007, { range: 200 }, 200 / 360, "idle2"],
  [1008, { range: 124 }, 124 / 65, "start"],
  [1008, { range: 125 }, 125 / 65, "start2"],
  [1009, { range: 120 }, 1.5, "idle1"],
  [1009, { range: 40, isMain: false }, 0.5, "start"],
  [1010, { range: 120 }, 0.6, "animation"],
  [1010, { range: 300, isMain: false }, 1.5, "animation"],
  [1013, { range: 60 }, 1, "animation"],
  [1015, { range: 90 }, 1.5, "start"],
  [6003, { range: 120 }, 1, "idle1"],
  [6006, { range: 180 }, 1.2, "idle1"],
  [7006, { range: 60 }, 0.4, "7006"],
  [7010, { range: 75 }, 0.5, "7010"],
])("skill %i with %j is shown %f times its size, playing %s", (skill, record, scale, animation) => {
  field.manager.gameRate = 1.8;
  cast(skill, record);
  for (const node of shown()) {
    expect([node.x, node.y, node.scale]).toEqual([200, -700, scale]);
    expect(new Set(playing(node))).toContain(animation);
    each(node, n => expect(n.seek(Skeleton)?.timeScale ?? 1.8).toBe(1.8));
  }
});

test("lightning strikes at full height; only its blast has the size of its reach", () => {
  cast(1013, { range: 60 });
  expect(shown()[0].at("Tx_lightning2").scale).toBe(0.5);
});

test.each([
  [1, 5],
  [1.8, 3],
  [2.5, 2],
])("at speed %f a vortex and an orb catch up with the simulation in %i frames", (rate, frames) => {
  field.manager.gameRate = rate;
  for (const skill of [1008, 1015]) {
    const view = cast(skill, { range: 60 })!;
    field.game.frames(3);
    expect(view.node.x).toBe(200);
    move(skill, 230, 660);
    field.game.frames(frames - 1);
    expect([view.node.x < 230, view.node.y < -660]).toEqual([true, true]);
    field.game.frames(1);
    const ground = field.panel.underEffectC.children[0];
    expect([view.node.x, view.node.y, ground.x, ground.y]).toEqual([230, -660, 230, -660]);
    move(skill, 230, 660, true);
    field.game.seconds(0.5);
    expect([view.isUsed, shown()]).toEqual([false, []]);
  }
});

test("what ends by itself is gone after its animation; what the simulation ends stays until then", () => {
  const alone = [1007, 1009, 1010, 1013, 6003, 6006, 7006, 7007, 7008, 7009, 7010];
  for (const skill of alone) cast(skill, { range: 100 });
  field.game.seconds(2);
  expect(shown()).toEqual([]);
  cast(1009, { range: 100, isMain: false });
  field.game.seconds(5);
  expect(shown().flatMap(playing)).toEqual(["running"]);
  move(1009, place.x, place.y, true);
  field.game.seconds(1);
  expect(shown()).toEqual([]);
});

test("in a pause a frost ring stands still; a commandment and what nobody looks after go on", () => {
  for (const skill of [1007, 1010, 1009, 1013]) cast(skill, { range: 100 });
  for (const view of field.panel.playerEffects.values()) view.pause();
  field.game.seconds(2);
  expect(new Set(shown().flatMap(playing))).toEqual(new Set(["idle1"]));
  for (const view of field.panel.playerEffects.values()) view.resume();
  field.game.seconds(2);
  expect(shown()).toEqual([]);
});

test("each skill explodes in its own way, at its own pace and turned by chance; only a meteor lies as it fell", () => {
  field.manager.gameRate = 2.5;
  const looks = new Set<unknown>();
  for (const skill of [1001, 1002, 1006, 6004, 6005, 6007]) {
    const boom = field.manager.getBoomItem();
    field.panel.effectC.add(boom.node);
    boom.setData(skill);
    const sp = boom.node.get(Skeleton);
    looks.add(sp.puppet);
    expect([sp.animation, sp.timeScale, boom.node.angle === 0]).toEqual([
      skill === 1002 ? "animation" : "idle1",
      1,
      skill === 6007,
    ]);
  }
  expect(looks.size).toBe(6);
  field.game.seconds(1);
  expect(shown()).toEqual([]);
});

test("a pet's breath marks those it reaches, as large as they are", () => {
  monsters(field, [1001, 2003]);
  cast(9002, { range: 720 });
  field.manager.doCmd(damage([{}, { enemyId: 2 }], { effectId: 9002 }), field.panel);
  const marks = shown().filter(({ name }) => name === "PetSkillHurt");
  const sizes = [1, 2].map(id => field.panel.monsters.get(id)!.cfg.model_size_w / 200);
  expect(marks.map(({ scale }) => scale)).toEqual(sizes);
  field.game.seconds(1);
  expect(marks.map(({ parent }) => parent)).toEqual([null, null]);
});

/** All skills, as they look at first and when they are much larger or of the other kind. */
const all: [skill: number, record: Partial<EffectRecord>, other: Partial<EffectRecord>][] = [
  [1001, { range: 0 }, { isMain: false, range: 80, dir: { x: 0.6, y: -0.8 } }],
  [1002, { range: 50 }, { isMain: false }],
  [1003, { range: 0 }, { isRefract: true, isMain: false }],
  ...[1004, 1007, 1008, 1009, 1010, 1013, 1015, 6001, 6002, 6003, 6005, 6006, 6007, 7006, 7010, 9001].map(
    (skill): [number, object, object] => [skill, { range: 60 }, { range: 270, toPos: { x: 0, y: 0 } }],
  ),
  [6004, { range: 90 }, { isMain: false }],
  [7003, { range: 0 }, { isMain: false, dir: { x: -0.6, y: -0.8 } }],
  [1005, { range: 20 }, { range: 80, toPos: { x: 0, y: 300 } }],
  [1012, {}, { pos: { x: 500, y: 900 } }],
  [6008, { range: 150, otherPos: [place, place] }, { range: 270, otherPos: [place, { x: 600, y: 900 }] }],
  [6008, { isMain: false }, { isMain: false, pos: { x: 500, y: 900 } }],
];

/** Everything that can be seen of the effects on the field. */
function look() {
  const seen: unknown[] = [];
  for (const node of shown())
    each(node, ({ name, x, y, scaleX, scaleY, angle, opacity, live, width, height, components }) => {
      if (!live) return;
      const parts = components.map(c =>
        c instanceof Sprite ? [c.picture, c.color] : c instanceof Skeleton ? [c.animation, c.timeScale] : 0,
      );
      seen.push([name, x, y, scaleX, scaleY, angle, opacity, width, height, parts]);
    });
  return seen;
}

test.each(all)(
  "skill %i looks as new when its view has been used before, and leaves no timer",
  (skill, record, other) => {
    const see = () => {
      cast(skill, record)?.resume();
      const first = look();
      field.game.seconds(0.2);
      return [first, look()];
    };
    const fresh = see();
    const idle = stage.running(({ owner }) => !!owner?.live).length;
    for (const seconds of [0, 0.05, 0.4]) {
      field.panel.clearBattle();
      field.manager.gameRate = 2.5;
      const view = cast(skill, other);
      field.game.seconds(seconds);
      view?.pause();
      view?.end();
      field.panel.clearBattle();
      expect(shown()).toEqual([]);
      field.manager.gameRate = 1;
      expect(see()).toEqual(fresh);
      expect(stage.running(({ owner }) => !!owner?.live).length).toBe(idle);
    }
  },
);

test("every picture that an effect shows has been drawn", () => {
  const drawn = new Set(sets.effects().pictures.map(({ name }) => name));
  const missing = new Set<string>();
  const look = () => {
    for (const node of shown())
      each(node, n => {
        const pieces = n.seek(Skeleton)?.puppet?.pieces ?? [];
        const names = [...pieces.map(({ picture }) => picture), n.seek(Sprite)?.picture].flatMap(name => name ?? []);
        for (const name of names) if (!drawn.has(name)) missing.add(name);
      });
    field.panel.clearBattle();
  };
  for (const [skill, ...records] of all)
    for (const record of records) {
      cast(skill, record);
      cast(skill, { ...record, isMain: false });
      look();
    }
  for (const skill of [7001, 7002, 7004, 7005, 7007, 7008, 7009]) {
    cast(skill);
    look();
  }
  for (const skill of [1001, 1002, 1006, 6004, 6005, 6007]) {
    const boom = field.manager.getBoomItem();
    field.panel.effectC.add(boom.node);
    boom.setData(skill);
    look();
  }
  expect([...missing]).toEqual([]);
});
