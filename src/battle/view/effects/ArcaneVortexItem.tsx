import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, FLAT, type Flash } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { Chaser } from "./Chaser.ts";

/** From this radius on it turns faster, and draws in more. */
const LARGE = 125;

/** The picture has six arms: after a sixth of a turn it looks as before. */
const ARM = -60;
const size = (turns: number, specks: number) => {
  const whirl = (more: Partial<Flash>): Flash[] => [
    glow(lightOf.arcane, 1.6, { flat: true, alpha: 0.7, fade: 0, ...more, angle: 0 }),
    { picture: "effect/whirl", flat: true, scale: 0.83, ease: 1, fade: 0, ...more },
  ];
  /** What it swallows comes in on a curve, from the edge to the middle. */
  const swallowed = Array.from({ length: specks }, (_, i): Flash => {
    const [from, to] = [i, i + 0.5].map(at => (at / specks) * 2 * Math.PI * 1.6);
    const start = (i / specks) * 0.6;
    return {
      picture: "effect/glint",
      color: "#e0ccff",
      during: [start, start + 0.4],
      x: [Math.cos(from) * 74, Math.cos(to) * 6],
      y: [Math.sin(from) * 74 * FLAT + 16, Math.sin(to) * 6],
      scale: [1, 0.3],
      angle: [0, -200],
      ease: 1,
      fade: 0.1,
    };
  });
  return {
    whirl: {
      start: { seconds: 0.25, flashes: whirl({ scale: [0.05, 0.83], angle: [-3 * ARM, 0], ease: 2 }) },
      running: { seconds: 1, flashes: whirl({ angle: [0, turns * ARM] }) },
      end: { seconds: 0.25, flashes: whirl({ scale: [0.83, 0.02], angle: [0, 3 * ARM], ease: 0.7 }) },
    },
    light: {
      start: { seconds: 0.25, flashes: [glow(lightOf.arcane, [0.2, 1], { alpha: 0.6 })] },
      running: { seconds: 1, flashes: swallowed },
      end: { seconds: 0.25, flashes: [glow(lightOf.arcane, [0.4, 1.3])] },
    },
  };
};
const [small, large] = [size(4, 6), size(7, 10)];
const both = (layer: "whirl" | "light") =>
  effect({
    ...small[layer],
    ...Object.fromEntries(Object.entries(large[layer]).map(([name, play]) => [`${name}2`, play])),
  });

/** The arcane vortex (1008): it wanders, and draws monsters in. */
export class ArcaneVortexItem extends Chaser {
  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.lay(this.range / 65);
    this.skeletons[0].onComplete = animation => {
      if (animation.startsWith("start")) this.play("running", true);
      else if (animation.startsWith("end")) this.reset();
    };
    this.play("start");
    this.setSpeed();
  }

  /** The large one has animations of its own. */
  protected override play(animation: string, loop = false) {
    super.play(this.range < LARGE ? animation : `${animation}2`, loop);
  }

  override end() {
    this.play("end");
  }
}

enterView("arcaneVortex", "ArcaneVortexItem", ArcaneVortexItem, vortex => (
  <node use={part(Skeleton, { puppet: both("light") }, vortex.skeletons[1])}>
    <node name="ground" node={vortex.ground} use={part(Skeleton, { puppet: both("whirl") }, vortex.skeletons[0])} />
  </node>
));
