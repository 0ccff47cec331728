import { part, Skeleton } from "#engine";
import { effect, type Flash, thrown } from "../../../core/figures/effect.ts";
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
      {
        picture: "effect/rays",
        color: "#ffe0a0",
        additive: true,
        scale: [0.2, 1],
        angle: [0, 30],
        during: [0, 0.7],
        ease: 4,
      },
      ...thrown("effect/holy/spark", 6, 170, { scale: [2, 1], during: [0.08, 1], pop: 0.3 }),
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
