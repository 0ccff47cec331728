import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, FLAT, type Flash, type Flashes, thrown } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import { shock } from "../../../core/figures/explosions.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import type { FrostRing } from "./contracts.ts";
import { EffectView } from "./EffectView.ts";

/** From this radius on it has more thorns. */
const LARGE = 200;
/** The radius that it is drawn with. */
const RADIUS = 360;

/** Thorns spring up all round, one after the other, from the rear to the front. */
function thorns(count: number, tall: number, side: "rear" | "front"): Flash[] {
  return Array.from({ length: count }, (_, i) => (i / count) * 2 * Math.PI + 0.2)
    .filter(angle => Math.sin(angle) > 0 === (side === "rear"))
    .sort((a, b) => Math.sin(b) - Math.sin(a))
    .map(angle => {
      const late = 0.04 + 0.1 * (1 - Math.sin(angle));
      return {
        picture: "effect/icicle",
        x: Math.cos(angle) * (RADIUS - 22),
        y: Math.sin(angle) * (RADIUS - 22) * FLAT,
        angle: -18 * Math.cos(angle),
        scale: tall * (0.85 + 0.3 * Math.abs(Math.sin(angle * 7))),
        during: [late, 0.94],
        pop: 0.2,
        sink: 0.14,
      };
    });
}
const ring = (count: number, tall: number): Record<"ground" | "front", Flashes> => ({
  ground: {
    seconds: 1,
    flashes: [
      glow(lightOf.ice, [2, 7.6], { flat: true, ease: 4, alpha: 0.7 }),
      { picture: "effect/frost", flat: true, scale: [0.6, RADIUS / 93], ease: 6, fade: 0.3 },
      ...thorns(count, tall, "rear"),
    ],
  },
  front: {
    seconds: 1,
    flashes: [
      shock("#c8f0ff", [0.8, RADIUS / 61], { flat: true, during: [0, 0.36] }),
      ...thorns(count, tall, "front"),
      ...thrown("effect/snowflake", 8, 330, { scale: [2.4, 1], during: [0.04, 0.8], pop: 0.3 }),
    ],
  },
});
const [small, large] = [ring(16, 2), ring(26, 1.5)];
const both = (layer: "ground" | "front") => effect({ idle1: small[layer], idle2: large[layer] });

/** The frost ring (1007): the ground freezes, and thorns shut it in. */
export class FrozenRingItem extends EffectView implements FrostRing {
  get isSmall() {
    return this.range < LARGE;
  }

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.lay(this.range / RADIUS);
    this.playOnce(this.isSmall ? "idle1" : "idle2");
  }
}

enterView("frozenRing", "FrozenRingItem", FrozenRingItem, ring => (
  <node use={part(Skeleton, { puppet: both("front") }, ring.skeletons[0])}>
    <node name="ground" node={ring.ground} use={part(Skeleton, { puppet: both("ground") }, ring.skeletons[1])} />
  </node>
));
