import { Component, part, Skeleton } from "#engine";
import { effect, type Flash } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import { bolts } from "../../../core/figures/explosions.ts";
import { enterMark } from "../Pool.ts";

/** It hangs over the hero's hat. */
const HAT = 262;

const ball = effect({
  idle1: {
    seconds: 0.6,
    flashes: [
      glow(lightOf.thunder, 2.4, { fade: 0, alpha: 0.7 }),
      ...[0, 1, 2, 3].flatMap((i): Flash[] => bolts(3, 88, [i / 4, (i + 1) / 4], i * 37)),
      { picture: "effect/plasma", scale: 0.95, angle: [0, 360 / 7], ease: 1, fade: 0 },
    ],
  },
});

/** Crackles as long as it is on the field. */
class Crackle extends Component {
  sp!: Skeleton;
  override onEnable() {
    this.sp.play("idle1", true);
  }
}

/** The ball of thunder from which the thunder god's javelins come (6004). */
enterMark("thunderMasterBall", "ThunderMasterBall", () => {
  const crackle = part(Crackle);
  return (
    <node use={crackle}>
      <node name="sp" y={HAT} use={part(Skeleton, { puppet: ball }, crackle.sp)} />
    </node>
  );
});
