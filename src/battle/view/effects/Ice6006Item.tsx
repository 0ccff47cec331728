import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, FLAT, type Flash, thrown } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import { shock } from "../../../core/figures/explosions.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** The radius that it is drawn with. */
const RADIUS = 150;
const SECONDS = 1.7;
/** It hits five times, 0.3 seconds apart: a sword comes down for each. */
const swords = Array.from({ length: 5 }, (_, i) => {
  const angle = (i * 0.4 + 0.25) * 2 * Math.PI;
  return { x: Math.cos(angle) * 88, y: Math.sin(angle) * 88 * FLAT, lands: (0.1 + 0.3 * i) / SECONDS };
});

const above = effect({
  idle1: {
    seconds: SECONDS,
    flashes: [
      ...[...swords]
        .sort((a, b) => b.y - a.y)
        .flatMap(({ x, y, lands }): Flash[] => [
          {
            picture: "effect/blade",
            x: [x + 30, x],
            y: [y + 420, y],
            angle: -4,
            scale: 0.62,
            during: [Math.max(0, lands - 0.07), lands],
            ease: 1,
            fade: 0,
          },
          {
            picture: "effect/blade",
            x,
            y,
            angle: -4,
            scale: 0.62,
            during: [lands, 1],
            ease: 1,
            sink: 0.12 / (1 - lands),
          },
          {
            picture: "effect/star8",
            color: "#e6faff",
            x,
            y,
            scale: [0.4, 1.3],
            high: 0.7,
            during: [lands, lands + 0.1],
          },
        ]),
      ...thrown("effect/ice/chip", 6, 170, { during: [0.88, 1], scale: [1.4, 0.6] }),
    ],
  },
});
const below = effect({
  idle1: {
    seconds: SECONDS,
    flashes: [
      glow(lightOf.ice, [1, 3.2], { flat: true, ease: 4, fade: 0.15, alpha: 0.6 }),
      { picture: "effect/frost", flat: true, scale: [0.4, RADIUS / 93], ease: 12, fade: 0.15 },
      ...swords.map(({ x, y, lands }) =>
        shock("#c8f0ff", [0.2, 1.2], { flat: true, x, y: y / FLAT, during: [lands, lands + 0.18] }),
      ),
    ],
  },
});

/** The frost judgement (6006). */
export class Ice6006Item extends EffectView {
  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.lay(this.range / RADIUS);
    this.playOnce("idle1");
  }
}

enterView("ice6006", "Ice6006Item", Ice6006Item, judgement => (
  <node use={part(Skeleton, { puppet: above }, judgement.skeletons[0])}>
    <node name="ground" node={judgement.ground} use={part(Skeleton, { puppet: below }, judgement.skeletons[1])} />
  </node>
));
