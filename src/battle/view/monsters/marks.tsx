import { type Puppet, part, Skeleton, Sprite } from "#engine";
import { marks } from "../../../core/figures/effects.ts";
import { enterMark } from "../Pool.ts";

/** What monsters wear: the signs of their buffs, and the shadow at their feet. */

/** Monsters are drawn larger than the box that is hit, by which signs are scaled. */
const sign =
  (name: string, puppet: Puppet, scale: number, y = 0) =>
  () => (
    <node name={name}>
      <node name="sp" y={y} scale={scale} use={part(Skeleton, { puppet })} />
    </node>
  );

enterMark("palsyBuff", "PalsyBuff", sign("palsyBuff", marks.palsy, 1.7, 10));
enterMark("stunBuff", "StunBuff", sign("stunBuff", marks.stun, 1.2, 22));
enterMark("fireBuff", "FireBuff", sign("fireBuff", marks.fire, 1.5, 18));
enterMark("freezeBuff", "FreezeBuff", sign("freezeBuff", marks.freeze, 1.35, 10));

enterMark("monsterShader", "MonsterShader", () => (
  <node name="monsterShader" use={part(Sprite, { picture: "effect/shadow" })} />
));
