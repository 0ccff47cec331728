import { part, Skeleton } from "#engine";
import { effect, thrown } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import { shock } from "../../../core/figures/explosions.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";
import type { Moment } from "./contracts.ts";

const SECONDS = 0.5;
/** 75 pixels in radius; it is seen two to four times as large. */
const ring = effect({
  idle1: {
    seconds: SECONDS,
    flashes: [
      glow(lightOf.holy, [0.4, 1.4], { flat: true, alpha: 0.6 }),
      shock("#ffb040", [0.2, 75 / 61], { flat: true }),
      shock("#ffd890", [0.1, 0.9], { flat: true, during: [0.12, 1] }),
    ],
  },
});
const stars = effect({
  idle1: {
    seconds: SECONDS,
    flashes: thrown("effect/dizzy", 8, 76, { scale: [0.15, 0.42] }).map(star => ({ ...star, flat: true })),
  },
});

/** The holy orb shakes the ground (1015). */
export class SacredPearShakeItem extends OneShot implements Moment {
  ring!: Skeleton;

  setData(scale: number) {
    this.lay(scale);
    this.playOnce("idle1");
    this.ring.timeScale = this.sp.timeScale;
    this.ring.play("idle1");
  }
}

enterView("sacredPearShake", "SacredPearShakeItem", SacredPearShakeItem, shake => (
  <node use={part(Skeleton, { puppet: stars }, shake.sp)}>
    <node name="ring" node={shake.ground} use={part(Skeleton, { puppet: ring }, shake.ring)} />
  </node>
));
