import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, type Flash } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { aim, onField } from "../onField.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** From the hero beyond the upper edge of the field, whatever way it goes. */
const LENGTH = 1300;
/** The light begins behind him, and shines about him. */
const HEART = 50;

const ray = (picture: string, width: number, size: number, more: Partial<Flash>): Flash => ({
  picture,
  y: LENGTH / 2,
  wide: [0.02 * (width / size), width / size],
  high: LENGTH / 15,
  ease: 6,
  fade: 0.5,
  ...more,
});

const shining = effect({
  idle1: {
    seconds: 0.8,
    flashes: [
      ray("effect/halo", 420, 64, { color: lightOf.holy, additive: true, alpha: 0.8 }),
      ray("effect/holy/pillar", 120, 120, { during: [0.06, 1] }),
      ray("effect/halo", 150, 64, { color: "#ffd890", additive: true, alpha: 0.5, during: [0.06, 0.7] }),
      ...Array.from({ length: 7 }, (_, i): Flash => {
        const side = i % 2 ? 1 : -1;
        return {
          picture: i % 3 ? "effect/holy/spark" : "effect/feather",
          x: [side * 30, side * (80 + 12 * i)],
          y: [200 + 110 * i, 290 + 110 * i],
          angle: [0, side * 90],
          scale: [1.3, 0.5],
          during: [0.1 + 0.03 * i, 0.75 + 0.03 * i],
        };
      }),
      glow(lightOf.holy, [1, 4.5], { y: HEART, ease: 4 }),
      {
        picture: "effect/rays",
        color: "#ffd890",
        additive: true,
        y: HEART,
        scale: [0.4, 1.9],
        angle: [0, 50],
        ease: 3,
      },
    ],
  },
});

/** The holy light (6003): a ray from the hero through his target to the field's edge. */
export class WallLightShining extends EffectView {
  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.node.angle = aim(onField(record.pos!), onField(record.toPos!));
    this.playOnce("idle1");
  }
}

enterView("wallLightShining", "WallLightShining", WallLightShining, light => (
  <node use={part(Skeleton, { puppet: shining }, light.skeletons[0])} />
));
