import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, FLAT, type Flash, thrown } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import { shock } from "../../../core/figures/explosions.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** The radius that it is drawn with. */
const RADIUS = 80;

/** Flames that break out of the ground: a ring of them, and a tall one in the middle. */
const outbreak = [0.9, 0.35, -0.25, -0.8].flatMap((row, i): Flash[] =>
  (i % 2 ? [-0.55, 0.55] : i ? [-0.75, 0, 0.75] : [-0.3, 0.3]).map((column, k) => ({
    picture: `effect/tongue${1 + ((i + k) % 2)}`,
    x: column * RADIUS,
    y: row * RADIUS * FLAT * 0.8 - 12,
    scale: 0.85 - 0.25 * Math.abs(column),
    high: [0.7, 1.5],
    during: [0.04 + 0.03 * i + 0.05 * Math.abs(column), 0.72 + 0.06 * i],
    pop: 0.3,
    sink: 0.4,
    ease: 3,
  })),
);

const above = effect({
  idle1: {
    seconds: 0.75,
    flashes: [
      glow(lightOf.fire, [0.6, 2.4], { ease: 3 }),
      ...outbreak,
      { picture: "effect/fire/burst", scale: [0.3, 1.1], angle: [0, 20], during: [0, 0.2], ease: 4, fade: 0.25 },
      ...thrown("effect/fire/scrap", 6, 120, { scale: [1.1, 0.4], during: [0.05, 0.8] }),
    ],
  },
});
const below = effect({
  idle1: {
    seconds: 0.75,
    flashes: [
      { picture: "effect/scorch", flat: true, scale: [0.3, RADIUS / 73], ease: 5 },
      shock("#ffb648", [0.3, RADIUS / 61], { flat: true, during: [0, 0.6] }),
    ],
  },
});

/** The fire impact (1009): flames break out of the ground. */
export class FireImpactItem extends EffectView {
  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.lay(this.range / RADIUS);
    this.playOnce("idle1");
  }
}

enterView("fireImpact", "FireImpactItem", FireImpactItem, impact => (
  <node use={part(Skeleton, { puppet: above }, impact.skeletons[0])}>
    <node name="ground" node={impact.ground} use={part(Skeleton, { puppet: below }, impact.skeletons[1])} />
  </node>
));
