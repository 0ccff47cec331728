import { part, Skeleton, type Tween } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, type Flash } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** Seconds from its call to its impact. */
const FALL = 2;
/** It is seen to come from so much higher and farther aside than where the fall begins. */
const SKY = 620;
const ASIDE = 260;

/** Falls faster and faster; `behind` says how far it follows the stone. */
const falling = (behind = 0): Partial<Flash> => ({
  x: [ASIDE + behind * 0.2, behind * 0.2],
  y: [SKY + behind, behind],
  ease: 0.55,
  fade: 0,
});
const stone = effect({
  idle1: {
    seconds: FALL,
    flashes: [
      {
        picture: "effect/trail",
        color: lightOf.arcane,
        additive: true,
        ...falling(270),
        angle: 168,
        wide: 4,
        high: 3.2,
      },
      glow(lightOf.arcane, [0.8, 2.4], falling()),
      { picture: "effect/arcane/comet", ...falling(78), angle: 168, scale: [1, 2.3] },
      { picture: "effect/meteor", ...falling(), angle: [0, 400], scale: [0.35, 0.85] },
    ],
  },
});
/** Where it will strike. */
const target = effect({
  idle1: {
    seconds: FALL,
    flashes: [
      { picture: "effect/shadow", flat: true, scale: [0.4, 2.4], ease: 0.6, fade: 0 },
      ...[0, 0.33, 0.66].map(
        (from): Flash => ({
          picture: "effect/arcane/ring",
          high: 1.4,
          scale: [1.4, 0.5],
          during: [from, from + 0.33],
          ease: 1,
          fade: 0.5,
        }),
      ),
    ],
  },
});

/** The arcane meteor (6007). The playback shows its explosion. */
export class Skill6007Item extends EffectView {
  doTween: Tween<EffectView["node"]> | null = null;

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    const { ground, posX, posY } = this;
    this.lay(1);
    if (ground) {
      ground.place(posX, posY);
      ground.scale = this.range / 150;
    }
    for (const sp of this.skeletons) sp.play("idle1");
    this.setSpeed();
    this.fall();
  }

  private fall() {
    this.doTween?.stop();
    this.doTween = this.tween(this.node).to(FALL / this.gameRate, { x: this.posX, y: this.posY });
  }

  override updatePos() {}
  override pause() {
    super.pause();
    this.doTween?.stop();
  }
  override resume() {
    super.resume();
    this.fall();
  }
  override end() {
    this.reset();
  }
}

enterView("skill6007", "Skill6007Item", Skill6007Item, meteor => (
  <node use={part(Skeleton, { puppet: stone }, meteor.skeletons[0])}>
    <node name="ground" node={meteor.ground} use={part(Skeleton, { puppet: target }, meteor.skeletons[1])} />
  </node>
));
