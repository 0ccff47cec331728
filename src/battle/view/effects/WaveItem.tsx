import { type Node, part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { effect, type Flash } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { Riser } from "./Riser.ts";

/** The card that makes a tide of the wave. */
const TIDE = 1004081;

/** Crests that follow each other: the first is the brightest. */
const crests = (count: number): Flash[] =>
  Array.from({ length: count }, (_, i): Flash[] => {
    const crest = { picture: "effect/holy/crescent", alpha: 1 - 0.28 * i, fade: 0, ease: 1 };
    const [wide, y] = [1.34 * (1 - 0.12 * i), -34 * i];
    return [
      { ...crest, y, wide, high: [1.25, 1.45], during: [0, 0.5] },
      { ...crest, y, wide, high: [1.45, 1.25], during: [0.5, 1] },
    ];
  })
    .reverse()
    .flat();
/** Glints that stay behind. */
const glints = (count: number): Flash[] =>
  Array.from({ length: count }, (_, i) => {
    const x = ((i * 0.618) % 1) * 250 - 125;
    const begin = (i / count) * 0.5;
    const y = 26 - (x / 125) ** 2 * 40;
    return {
      picture: i % 3 ? "effect/glint" : "effect/feather",
      x,
      y: [y, y - 130],
      angle: [0, i % 2 ? 120 : -120],
      scale: [1, 0.4],
      during: [begin, begin + 0.5],
      ease: 1,
    };
  });

const wave = effect({
  idle1: {
    seconds: 0.5,
    flashes: [glow(lightOf.holy, 1.5, { wide: 1.7, high: 0.8, fade: 0 }), ...crests(3), ...glints(6)],
  },
  idle2: {
    seconds: 0.5,
    flashes: [
      glow(lightOf.holy, 2.2, { wide: 1.5, high: 1, fade: 0 }),
      ...[-100, -50, 0, 50, 100].flatMap((x): Flash[] => {
        const ray = { picture: "effect/shaft", color: "#ffc870", additive: true, x, fade: 0, ease: 1 };
        const y = 60 - Math.abs(x) * 0.3;
        return [
          { ...ray, y, high: [0.5, 0.75], during: [0, 0.5] },
          { ...ray, y, high: [0.75, 0.5], during: [0.5, 1] },
        ];
      }),
      ...crests(5),
      ...glints(10),
    ],
  },
});

/** The holy wave (1004). */
export class WaveItem extends Riser {
  readonly defaultwidth = 289;
  wave!: Node;

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.wave.scale = this.range / this.defaultwidth;
    this.skeletons[0].play(this.holdsCard(TIDE) ? "idle2" : "idle1", true);
    this.setSpeed();
  }
}

enterView("waveItem", "WaveItem", WaveItem, item => (
  <node>
    <node name="wave" node={item.wave} use={part(Skeleton, { puppet: wave }, item.skeletons[0])} />
  </node>
));
