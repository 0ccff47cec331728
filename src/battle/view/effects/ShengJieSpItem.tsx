import { part, Skeleton } from "#engine";
import { effect, type Flash } from "../../../core/figures/effect.ts";
import { glow, lightOf } from "../../../core/figures/effects.ts";
import { enterView } from "../Pool.ts";
import { RADIUS, ShengJieMainItem } from "./ShengJieMainItem.tsx";

const ringing = effect({
  animation: {
    seconds: 0.6,
    flashes: [
      glow(lightOf.holy, [0.8, 3.6], { flat: true, ease: 3 }),
      ...[0, 0.16, 0.32].map(
        (from, i): Flash => ({
          picture: "effect/holy/ring",
          high: 1.4,
          scale: [0.3, RADIUS / 106 - 0.3 * i],
          during: [from, from + 0.6],
        }),
      ),
    ],
  },
});
const note = effect({
  animation: {
    seconds: 0.6,
    flashes: [
      {
        picture: "effect/shaft",
        color: "#ffc870",
        additive: true,
        y: 125,
        wide: [0.4, 3],
        high: 1.2,
        ease: 3,
        fade: 0.7,
      },
      { picture: "effect/holy/spark", y: [20, 90], scale: [1, 4], angle: [0, 45], ease: 3, pop: 0.2 },
    ],
  },
});

/** An echo of the commandment (1010), smaller and quicker. */
export class ShengJieSpItem extends ShengJieMainItem {}

enterView("shengJieSp", "ShengJieSpItem", ShengJieSpItem, echo => (
  <node use={part(Skeleton, { puppet: note }, echo.skeletons[0])}>
    <node name="ground" node={echo.ground} use={part(Skeleton, { puppet: ringing }, echo.skeletons[1])} />
  </node>
));
