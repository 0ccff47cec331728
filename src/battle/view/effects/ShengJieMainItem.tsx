import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, type Flash } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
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
      ...[0.12, 0.3].map(
        (from): Flash => ({
          picture: "effect/ring",
          color: "#fff0b0",
          additive: true,
          flat: true,
          scale: [0.6, 2.7],
          during: [from, from + 0.5],
        }),
      ),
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
        color: "#ffe9a8",
        additive: true,
        y: 250,
        wide: [0.5, 5],
        high: 2.4,
        ease: 4,
        fade: 0.6,
      },
      {
        picture: "effect/rays",
        color: "#fff0b0",
        additive: true,
        flat: true,
        scale: [0.4, 1.4],
        angle: [0, 30],
        during: [0.08, 0.5],
      },
      { picture: "effect/hand", y: [330, 40], scale: 1.3, during: [0, 0.42], ease: 2, fade: 0.3, pop: 0.2 },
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
