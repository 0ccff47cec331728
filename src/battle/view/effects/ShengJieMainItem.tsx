import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import { shock } from "../../../core/figures/explosions.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** The radius that it is drawn with. */
export const RADIUS = 200;

/** The seal comes down on the ground, which rings with it. */
const sealed = effect({
  animation: {
    seconds: 0.9,
    flashes: [
      glow(lightOf.holy, [1, 4.2], { flat: true, ease: 3 }),
      { picture: "effect/seal", flat: true, scale: [2.6, RADIUS / 115], angle: [-50, 20], ease: 5, fade: 0.3 },
      ...[0.12, 0.3].map(from => shock("#ffcf80", [0.6, RADIUS / 61], { flat: true, during: [from, from + 0.5] })),
    ],
  },
});
/** Light falls from above, with the hand that gives it. */
const given = effect({
  animation: {
    seconds: 0.9,
    flashes: [
      {
        picture: "effect/shaft",
        color: "#ffc870",
        additive: true,
        y: 300,
        wide: [0.5, 5],
        high: 2.6,
        alpha: 0.6,
        ease: 4,
        fade: 0.8,
      },
      { picture: "effect/hand", y: [420, 90], scale: 1.5, during: [0, 0.7], ease: 9, fade: 0.2 },
    ],
  },
});

/** The commandment (1010): a seal that shakes all who stand on it. A pause doesn't hold it up. */
export class ShengJieMainItem extends EffectView {
  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.lay(this.range / RADIUS);
    this.playOnce("animation");
  }
  override resume() {}
  override pause() {}
}

enterView("shengJieMain", "ShengJieMainItem", ShengJieMainItem, commandment => (
  <node use={part(Skeleton, { puppet: given }, commandment.skeletons[0])}>
    <node name="ground" node={commandment.ground} use={part(Skeleton, { puppet: sealed }, commandment.skeletons[1])} />
  </node>
));
