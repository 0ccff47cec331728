import { part, Skeleton } from "#engine";
import { effect, thrown } from "../../../core/figures/effect.ts";
import { shock } from "../../../core/figures/explosions.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";
import type { Moment } from "./contracts.ts";

/** 75 pixels in radius. */
const ring = effect({
  idle1: {
    seconds: 0.5,
    flashes: [
      shock("#ffd76a", [0.3, 1.3], { flat: true }),
      { picture: "effect/holy/ring", high: 1.4, scale: [0.15, 0.71], ease: 3 },
      { picture: "effect/holy/ring", high: 1.4, scale: [0.1, 0.5], ease: 3, during: [0.15, 1] },
      ...thrown("effect/dizzy", 7, 78, { scale: [0.3, 0.8] }),
    ],
  },
});

/** The holy orb shakes the ground (1015). */
export class SacredPearShakeItem extends OneShot implements Moment {
  setData(scale: number) {
    this.node.scale = scale;
    this.playOnce("idle1");
  }
}

enterView("sacredPearShake", "SacredPearShakeItem", SacredPearShakeItem, shake => (
  <node use={part(Skeleton, { puppet: ring }, shake.sp)} />
));
