import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, type Flash, thrown } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { Chaser } from "./Chaser.ts";

/** The radius that it is drawn with. */
const RADIUS = 60;
/** Pixels from its middle to the ground. */
const LIFT = -34;

const ball = (more: Partial<Flash>): Flash[] => [
  glow(lightOf.holy, 1.9, { alpha: 0.75, fade: 0, ...more, angle: 0 }),
  { picture: "effect/rays", color: "#fff0b0", additive: true, scale: 0.62, ease: 1, fade: 0, ...more },
  { picture: "effect/pearl", scale: RADIUS / 51.6, ease: 1, fade: 0, ...more },
];
const pearl = effect({
  start: { seconds: 0.25, flashes: ball({ pop: 1, angle: [-90, 0] }) },
  // the star in it looks the same after a quarter of a turn
  running: { seconds: 0.5, flashes: ball({ angle: [0, 90] }) },
  end: {
    seconds: 0.4,
    flashes: [
      glow(lightOf.holy, [1.9, 3.2], { ease: 3 }),
      { picture: "effect/rays", color: "#fff0b0", additive: true, scale: [0.62, 1], angle: [0, 30], ease: 3 },
      { picture: "effect/pearl", scale: [RADIUS / 51.6, 1.4], during: [0, 0.45], ease: 3, fade: 0.6 },
      { picture: "effect/holy/burst", scale: [0.5, 1.1], angle: [0, 40], during: [0.2, 0.9], ease: 4, fade: 0.3 },
      ...thrown("effect/holy/spark", 7, 130, { scale: [1.3, 0.6], during: [0.15, 1] }),
    ],
  },
});
const shadow = effect(
  Object.fromEntries(
    ["start", "running", "end"].map(name => [
      name,
      {
        seconds: 0.5,
        flashes: [
          { picture: "effect/shadow", y: LIFT, scale: 1.2, fade: name === "end" ? 1 : 0 },
          glow(lightOf.holy, 1.5, { y: LIFT, high: 0.5, alpha: 0.5, fade: name === "end" ? 1 : 0 }),
        ],
      },
    ]),
  ),
);

/** The holy orb (1015): it rolls from edge to edge. */
export class SacredPearItem extends Chaser {
  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.lay(this.range / RADIUS);
    this.skeletons[0].onComplete = animation => {
      if (animation === "start") this.play("running", true);
      else if (animation === "end") this.reset();
    };
    this.play("start");
    this.setSpeed();
  }

  override end() {
    this.play("end");
  }
}

enterView("sacredPear", "SacredPearItem", SacredPearItem, orb => (
  <node use={part(Skeleton, { puppet: pearl }, orb.skeletons[0])}>
    <node name="ground" node={orb.ground} use={part(Skeleton, { puppet: shadow }, orb.skeletons[1])} />
  </node>
));
