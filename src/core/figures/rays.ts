import { type Puppet, puppet } from "#engine";
import { effect, thrown } from "./effect.ts";
import { swell } from "./sways.ts";

/** Where rays begin and end: lights that burn as long as the ray does. */
export const rays = {
  /** A small sun of fire, some 30 pixels in radius. */
  fire: puppet({
    pieces: [
      { name: "glow", picture: "effect/glow", color: "#ff7a2e", additive: true, scale: 1 },
      { name: "sun", picture: "effect/fire/burst", scale: 0.38 },
    ],
    animations: {
      idle1: {
        seconds: 0.6,
        pose(t, { glow, sun }) {
          sun.angle = 30 * t;
          sun.scaleX = sun.scaleY = 1 + 0.12 * swell(t * 3);
          glow.alpha = 0.5 + 0.2 * swell(t);
        },
      },
    },
  }),
  /** Where lightning strikes. */
  struck: effect({
    idle1: {
      seconds: 0.36,
      flashes: [
        { picture: "effect/glow", color: "#ffe45c", additive: true, scale: [0.5, 1.1] },
        { picture: "effect/thunder/burst", scale: [0.15, 0.42], angle: [0, 40], ease: 3, fade: 0.5 },
        ...thrown("effect/thunder/chip", 5, 60, { scale: [0.7, 0.3], fade: 0.5 }),
      ],
    },
  }),
} satisfies Record<string, Puppet>;
