import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, type Flash } from "../../../core/figures/effect.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** From this radius on it turns with two arms more. */
const LARGE = 125;
/** Rendered frames in which it catches up with the simulation, at normal speed. */
const CATCH_UP = 5;

/** Lies on the ground and swallows what comes near. Drawn with a radius of 65. */
const vortex = (() => {
  const turning = (angle: number, more: Partial<Flash>): Flash[] => [
    { picture: "effect/glow", color: "#8a4cff", additive: true, scale: 1.5, high: 0.6, fade: 0, ...more, angle: 0 },
    { picture: "effect/arcane/ring", scale: 0.72, fade: 0, ...more, angle: 0 },
    { picture: "effect/vortex", scale: 0.66, ease: 1, fade: 0, ...more, angle: [0, angle] },
  ];
  const size = (name: string, angle: number) => ({
    [`start${name}`]: { seconds: 0.25, flashes: turning(angle / 4, { scale: [0.1, 0.7], ease: 3 }) },
    [`running${name}`]: { seconds: 1, flashes: turning(angle, {}) },
    [`end${name}`]: { seconds: 0.25, flashes: turning(angle / 4, { scale: [0.7, 0.05], ease: 1 }) },
  });
  return effect({ ...size("", -360), ...size("2", -720) });
})();

/** The arcane vortex (1008): it wanders, and draws monsters in. */
export class ArcaneVortexItem extends EffectView {
  pixelPerDtX = 0.5;
  pixelPerDtY = 0.5;

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    const [sp] = this.skeletons;
    const size = this.range < LARGE ? "" : "2";
    this.node.scale = this.range / 65;
    sp.onComplete = animation => {
      if (animation === `start${size}`) sp.play(`running${size}`, true);
      else if (animation === `end${size}`) this.reset();
    };
    sp.play(`start${size}`);
    this.setSpeed();
  }

  override updatePos(x: number, y: number) {
    super.updatePos(x, y);
    const frames = CATCH_UP / this.gameRate;
    this.pixelPerDtX = Math.abs(x - this.node.x) / frames;
    this.pixelPerDtY = Math.abs(y - this.node.y) / frames;
  }

  override onUpdate() {
    const { node, posX, posY } = this;
    if (node.x !== posX || node.y !== posY)
      node.place(nearer(node.x, posX, this.pixelPerDtX), nearer(node.y, posY, this.pixelPerDtY));
  }

  override end() {
    this.skeletons[0].play(this.range < LARGE ? "end" : "end2");
  }
}

/** One step toward a goal, which is reached when it is within one. */
export const nearer = (from: number, to: number, step: number) =>
  !step || Math.abs(to - from) <= step ? to : from + Math.sign(to - from) * step;

enterView("arcaneVortex", "ArcaneVortexItem", ArcaneVortexItem, vortexItem => (
  <node use={part(Skeleton, { puppet: vortex }, vortexItem.skeletons[0])} />
));
