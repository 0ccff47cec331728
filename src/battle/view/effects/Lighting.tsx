import { part, Skeleton } from "#engine";
import { effect, type Flash } from "../../../core/figures/effect.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";

/** Length that a segment is drawn with, from its beginning upward. */
export const SEGMENT = 409;

const bolt = (shape: number, during: Flash["during"]): Flash[] => [
  {
    picture: "effect/ray",
    color: "#ffe45c",
    additive: true,
    alpha: 0.6,
    y: SEGMENT / 2,
    scale: 2,
    wide: 0.5,
    during,
    fade: 0.5,
  },
  { picture: `effect/thunder/bolt${shape}`, y: SEGMENT / 2, scale: SEGMENT / 200, wide: 0.6, during, fade: 0.3 },
];

/** A segment of the chain lightning: it flickers through three shapes. */
export class Lighting extends OneShot {
  setData() {
    this.playOnce("idle1");
  }
}

enterView("lightItem", "Lighting", Lighting, segment => (
  <node
    use={part(
      Skeleton,
      {
        puppet: effect({
          idle1: { seconds: 0.36, flashes: [...bolt(1, [0, 0.3]), ...bolt(2, [0.28, 0.6]), ...bolt(3, [0.58, 1])] },
        }),
      },
      segment.sp,
    )}
  />
));
