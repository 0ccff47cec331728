import { type Puppet, part, Skeleton, Sprite } from "#engine";
import { marks } from "../../../core/figures/effects.ts";
import { enterMark } from "../Pool.ts";

/** What monsters wear: the signs of their buffs, and the shadow at their feet. */

const sign = (name: string, puppet: Puppet) => () => <node name={name} use={part(Skeleton, { puppet })} />;

enterMark("palsyBuff", "PalsyBuff", sign("palsyBuff", marks.palsy));
enterMark("stunBuff", "StunBuff", sign("stunBuff", marks.stun));
enterMark("fireBuff", "FireBuff", sign("fireBuff", marks.fire));
enterMark("freezeBuff", "FreezeBuff", sign("freezeBuff", marks.freeze));

enterMark("monsterShader", "MonsterShader", () => (
  <node name="monsterShader" use={part(Sprite, { picture: "effect/shadow" })} />
));
