import { part, Skeleton } from "#engine";
import { marks } from "../../../core/figures/effects.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";

/** Where a monster's blow lands on the wall. */
export class MonsterAttackEffectItem extends OneShot {
  setData() {
    this.playOnce("animation");
  }
}

enterView("monsterAttackEffect", "MonsterAttackEffectItem", MonsterAttackEffectItem, blow => (
  <node use={part(Skeleton, { puppet: marks.attack }, blow.sp)} />
));
