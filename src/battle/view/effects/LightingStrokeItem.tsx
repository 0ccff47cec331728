import { type Node, part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, type Flash, thrown } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import { bolts, shock } from "../../../core/figures/explosions.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** The radius that its blast is drawn with. */
const RADIUS = 120;
/** Height of a piece of lightning, and how far aside the next one begins. */
const PIECE = 400;
const ASIDE = [32, -24];

/** From beyond the upper edge of the field to the ground. */
function sky(first: 0 | 1, during: readonly [number, number]): Flash[] {
  let x = 0;
  return [0, 1, 2].map(i => {
    const kind = (first + i) % 2;
    const piece: Flash = {
      picture: `effect/strike${kind + 1}`,
      x,
      y: i * PIECE,
      scale: PIECE / 326,
      during,
      fade: 0.35,
    };
    x += ASIDE[kind]!;
    return piece;
  });
}

const lightning = effect({
  animation: {
    seconds: 0.45,
    flashes: [
      {
        picture: "effect/shaft",
        color: "#ffe45c",
        additive: true,
        y: 600,
        wide: [3, 1.4],
        high: 4.8,
        alpha: 0.7,
        fade: 1,
      },
      ...sky(0, [0, 0.4]),
      ...sky(1, [0.38, 1]),
    ],
  },
});
const struck = effect({
  idle1: {
    seconds: 0.45,
    flashes: [
      glow(lightOf.thunder, [1, 2.6], { ease: 4 }),
      shock("#ffffff", [0.4, 2], { flat: true }),
      ...bolts(7, 130, [0.05, 0.6]),
      { picture: "effect/thunder/burst", scale: [0.4, 1.1], angle: [0, 40], ease: 5 },
      ...thrown("effect/thunder/scrap", 5, 170, { scale: [2, 0.8] }),
    ],
  },
});

/** Lightning from the sky (1013). */
export class LightingStrokeItem extends EffectView {
  blast!: Node;

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    const [bolt, blast] = this.skeletons;
    this.blast.scale = this.range / RADIUS;
    bolt.onComplete = () => this.reset();
    bolt.play("animation");
    blast!.play("idle1");
    this.setSpeed();
  }
  override resume() {}
  override pause() {}
}

enterView("lightingStroke", "LightingStrokeItem", LightingStrokeItem, stroke => (
  <node use={part(Skeleton, { puppet: lightning }, stroke.skeletons[0])}>
    <node name="Tx_lightning2" node={stroke.blast} use={part(Skeleton, { puppet: struck }, stroke.skeletons[1])} />
  </node>
));
