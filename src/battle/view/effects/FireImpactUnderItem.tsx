import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, FLAT, type Flash } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** The radius that it is drawn with. */
const RADIUS = 80;

const embers = (more: Partial<Flash> = {}): Flash[] => [
  glow(lightOf.fire, 1.7, { flat: true, alpha: 0.55, fade: 0, ...more }),
  { picture: "effect/scorch", flat: true, scale: RADIUS / 73, fade: 0, ...more },
];
/** Small flames here and there. Each grows in a quarter of a round and dies down in the next, so it never goes out. */
const flames = Array.from({ length: 12 }, (_, i): Flash[] => {
  const [angle, far] = [i * 2.4, (0.2 + 0.065 * i) * RADIUS];
  const flame = {
    picture: `effect/tongue${1 + (i % 2)}`,
    x: Math.cos(angle) * far,
    y: Math.sin(angle) * far * FLAT - 6,
    scale: 0.44 + 0.06 * (i % 3),
  };
  const [grows, dies] = [(i % 4) / 4, ((i + 1) % 4) / 4];
  return [
    { ...flame, high: [0.4, 1], during: [grows, grows + 0.25], pop: 0.6, fade: 0 },
    { ...flame, high: [1, 1.3], during: [dies, dies + 0.25], sink: 0.8, ease: 1 },
  ];
})
  .sort(([a], [b]) => Number(b.y) - Number(a.y))
  .flat();

const burning = effect({
  start: { seconds: 0.3, flashes: embers({ scale: [0.2, RADIUS / 73], ease: 3 }) },
  running: { seconds: 1, flashes: [...embers(), ...flames] },
  end: { seconds: 0.4, flashes: embers({ fade: 1 }) },
});

/** The ground burns where the fire impact was (1009). */
export class FireImpactUnderItem extends EffectView {
  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    const [sp] = this.skeletons;
    this.node.scale = this.range / RADIUS;
    sp.onComplete = animation => {
      if (animation === "start") sp.play("running", true);
      else if (animation === "end") this.reset();
    };
    sp.play("start");
    this.setSpeed();
  }

  override end() {
    this.skeletons[0].play("end");
  }
}

enterView("fireUnderImpact", "FireImpactUnderItem", FireImpactUnderItem, fire => (
  <node use={part(Skeleton, { puppet: burning }, fire.skeletons[0])} />
));
