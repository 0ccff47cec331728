import { type Puppet, puppet } from "#engine";
import { effect, type Flash, thrown } from "./effect.ts";
import { swell } from "./sways.ts";

/** Sparks leap along a bolt of the electric net, between the coils on both sides of the field. */
const crackle = (size: number, sparks: number): Flash[] => [
  ...[-348, 348].flatMap((x): Flash[] => [
    { picture: "effect/glow", color: "#ffb347", additive: true, x, scale: 0.7 * size, fade: 0.2 },
    { picture: "effect/thunder/orb", x, scale: [0.55 * size, 0.4 * size], fade: 0.2 },
  ]),
  ...Array.from({ length: sparks }, (_, i): Flash => {
    const x = -280 + 560 * ((i * 0.618) % 1);
    const from = (i / sparks) * 0.7;
    return {
      picture: "effect/thunder/spark",
      during: [from, from + 0.3],
      x,
      y: 14 * Math.sin(i * 5),
      scale: [0.4 * size, 1.1 * size],
      angle: [0, 45],
      fade: 0.5,
    };
  }),
];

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
  net: effect({
    idle1: { seconds: 0.6, flashes: crackle(0.8, 5) },
    idle2: { seconds: 0.6, flashes: crackle(1.2, 9) },
  }),
} satisfies Record<string, Puppet>;
