import { type Puppet, part, Skeleton, Sprite } from "#engine";
import { marks } from "../../../core/figures/effects.ts";
import { enterMark } from "../Pool.ts";

/** What monsters wear: the signs of their buffs, and the shadow at their feet. */

/** A sign as large as the figure; `y` is where it hangs on one that is drawn as large as its box. */
const sign =
  (name: string, puppet: Puppet, scale: number, y = 0) =>
  () => (
    <node name={name}>
      <node name="figure">
        <node name="sp" y={y} scale={scale} use={part(Skeleton, { puppet })} />
      </node>
    </node>
  );

enterMark("palsyBuff", "PalsyBuff", sign("palsyBuff", marks.palsy, 1.15, 7));
enterMark("stunBuff", "StunBuff", sign("stunBuff", marks.stun, 0.8));
enterMark("fireBuff", "FireBuff", sign("fireBuff", marks.fire, 1, 12));
enterMark("freezeBuff", "FreezeBuff", sign("freezeBuff", marks.freeze, 0.95, 7));

enterMark("monsterShader", "MonsterShader", () => (
  <node name="monsterShader" use={part(Sprite, { picture: "effect/shadow" })} />
));
