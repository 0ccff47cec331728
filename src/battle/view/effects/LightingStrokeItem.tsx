import { type Node, part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, thrown } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import { bolts, shock } from "../../../core/figures/explosions.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";
import { Bolt, type Zigzag } from "./Zigzag.tsx";

/** The radius that its blast is drawn with. */
const RADIUS = 120;
const SECONDS = 0.55;
/** Seconds in which the bolt is gone at last. */
const FADE = 0.15;
/** So far above the field's upper edge it begins. */
const SKY = 60;

const lightning = effect({
  animation: {
    seconds: SECONDS,
    flashes: [
      {
        picture: "effect/shaft",
        color: lightOf.thunder,
        additive: true,
        y: 600,
        wide: [3.4, 1.4],
        high: 4.8,
        alpha: 0.8,
        fade: 1,
      },
    ],
  },
});
const struck = effect({
  idle1: {
    seconds: SECONDS,
    flashes: [
      glow(lightOf.thunder, [1.4, 3.4], { ease: 4 }),
      shock("#ffe08a", [0.6, 2.4], { flat: true }),
      ...bolts(7, 170, [0.04, 0.4]),
      ...bolts(6, 150, [0.36, 0.75], 25),
      { picture: "effect/thunder/burst", scale: [0.5, 1.6], angle: [0, 40], ease: 6, during: [0, 0.85], fade: 0.3 },
      { picture: "effect/star8", color: "#ffffff", scale: [0.8, 2], during: [0, 0.22], ease: 3 },
      ...thrown("effect/thunder/scrap", 6, 210, { scale: [2.6, 1.2] }),
    ],
  },
});

/** Lightning from the sky (1013). */
export class LightingStrokeItem extends EffectView {
  blast!: Node;
  sky!: Node;
  bolt!: Zigzag;
  spark!: Zigzag;

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    const [light, blast] = this.skeletons;
    this.blast.scale = this.range / RADIUS;
    for (const zigzag of [this.bolt, this.spark]) zigzag.strike(SKY - this.posY);
    this.sky.opacity = 255;
    this.tween(this.sky)
      .wait((SECONDS - 2 * FADE) / this.gameRate)
      .to(FADE / this.gameRate, { opacity: 0 });
    light.onComplete = () => this.reset();
    light.play("animation");
    blast.play("idle1");
    this.setSpeed();
  }
  override resume() {}
  override pause() {}
}

enterView("lightingStroke", "LightingStrokeItem", LightingStrokeItem, stroke => (
  <node use={part(Skeleton, { puppet: lightning }, stroke.skeletons[0])}>
    <node name="sky" node={stroke.sky}>
      <Bolt width={14} way={{ stride: 50, aside: 26, bend: 0.06 }} zigzag={stroke.spark} />
      <Bolt width={30} way={{ stride: 64, aside: 24, bend: 0.03 }} zigzag={stroke.bolt} />
    </node>
    <node name="Tx_lightning2" node={stroke.blast} use={part(Skeleton, { puppet: struck }, stroke.skeletons[1])} />
  </node>
));
