import { type Pose, puppet } from "#engine";
import { swell, wave } from "./sways.ts";

/** A phoenix in flight, seen from above. Fanned by its fire it grows: "idle2". */
export const phoenix = puppet({
  pieces: [
    { name: "light", picture: "effect/glow", color: "#ff7a2e", additive: true, scale: 2.6 },
    { name: "trail", picture: "effect/trail", color: "#ff8a2e", additive: true },
    { name: "bird" },
    { name: "left", picture: "effect/phoenix/wing", parent: "bird" },
    { name: "right", picture: "effect/phoenix/wing", parent: "bird" },
    { name: "body", picture: "effect/phoenix/body", parent: "bird" },
  ],
  animations: {
    idle1: { seconds: 0.5, pose: (t, pieces) => fly(t, pieces, 1) },
    idle2: { seconds: 0.4, pose: (t, pieces) => fly(t, pieces, 1.35) },
  },
});

type Bird = Record<"light" | "trail" | "bird" | "left" | "right" | "body", Pose>;

function fly(t: number, { light, trail, bird, left, right, body }: Bird, size: number) {
  const beat = wave(t);
  bird.scaleX = bird.scaleY = size * (1 + 0.04 * beat);
  for (const [wing, side] of [
    [right, 1],
    [left, -1],
  ] as const) {
    wing.x = side * 8;
    wing.scaleX = side * (0.92 + 0.26 * beat);
    wing.scaleY = 1.05 - 0.1 * beat;
    wing.angle = side * (8 + 14 * beat);
  }
  body.scaleY = 1 + 0.04 * swell(t);
  light.alpha = 0.5 + 0.15 * swell(t);
  light.scaleX = light.scaleY = size;
  trail.scaleX = 2.4 * size;
  trail.scaleY = size * (1.3 + 0.2 * swell(t));
  trail.y = -85 * trail.scaleY;
}
