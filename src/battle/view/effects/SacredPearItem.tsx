import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, type Flash } from "../../../core/figures/effect.ts";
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
    seconds: 0.3,
    flashes: [
      ...ball({ scale: [1.1, 1.5], ease: 3, fade: 0.8 }),
      { picture: "effect/holy/burst", scale: [0.3, 1.2], angle: [0, 40], ease: 3 },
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
