import type { Puppet } from "#engine";
import { effect, type Flash, thrown } from "./effect.ts";
import { glow, lightOf } from "./effects.ts";

/** A wave of pressure, 61 pixels in radius. */
export const shock = (color: string, scale: Flash["scale"], more: Partial<Flash> = {}): Flash => ({
  picture: "effect/shock",
  color,
  additive: true,
  scale,
  ease: 3,
  ...more,
});

/** Lightning that leaps out of the middle in all directions, each bolt as long as `reach`. */
export const bolts = (count: number, reach: number, during: readonly [number, number], turn = 0): Flash[] =>
  Array.from({ length: count }, (_, i) => {
    const angle = (i / count) * 360 + turn + 20 * Math.sin(i * 5);
    const way = (angle * Math.PI) / 180;
    return {
      picture: `effect/thunder/bolt${1 + (i % 3)}`,
      x: (-Math.sin(way) * reach) / 2,
      y: (Math.cos(way) * reach) / 2,
      angle,
      high: reach / 200,
      wide: Math.min(1, reach / 110),
      during,
      fade: 0.5,
    };
  });

/** What the meteor does to the ground, 150 pixels in radius. */
export const crater = effect({
  idle1: {
    seconds: 0.9,
    flashes: [
      { picture: "effect/crater", flat: true, scale: [0.6, 2], ease: 6, fade: 0.3 },
      shock("#d8c0ff", [0.5, 2.6], { flat: true, during: [0, 0.6] }),
    ],
  },
});

/** How missiles and flights of the hero's skills explode, by skill. */
export const explosions: Record<number, Puppet> = {
  /** Arcane missile, 40 pixels in radius: it springs apart into a star. */
  1001: effect({
    idle1: {
      seconds: 0.36,
      flashes: [
        glow(lightOf.arcane, [0.4, 1.1], { ease: 4 }),
        shock("#c9a8ff", [0.2, 0.75]),
        { picture: "effect/arcane/burst", scale: [0.15, 0.54], angle: [0, 60], ease: 4, fade: 0.25 },
        { picture: "effect/arcane/spark", scale: [0.6, 2], angle: 45, ease: 3, during: [0, 0.8] },
        ...thrown("effect/arcane/scrap", 4, 46, { scale: [0.8, 0.4] }),
      ],
    },
  }),
  /** Fireball, 20 pixels in radius: it is shown much larger. */
  1002: effect({
    animation: {
      seconds: 0.5,
      flashes: [
        glow(lightOf.fire, [0.2, 0.62], { ease: 4 }),
        { picture: "effect/fire/burst", scale: [0.1, 0.3], angle: [0, 25], ease: 5, during: [0, 0.85], fade: 0.25 },
        { picture: "effect/star", color: "#fff8dc", scale: [0.12, 0.26], ease: 3, during: [0, 0.24] },
        ...thrown("effect/fire/scrap", 7, 31, { scale: [0.32, 0.14] }),
        shock("#ffb648", [0.1, 0.42], { during: [0, 0.6] }),
      ],
    },
  }),
  /** Chain lightning, 50 pixels in radius. */
  1006: effect({
    idle1: {
      seconds: 0.4,
      flashes: [
        glow(lightOf.thunder, [0.4, 1.2]),
        ...bolts(5, 56, [0, 0.45]),
        ...bolts(4, 60, [0.4, 1], 40),
        { picture: "effect/thunder/burst", scale: [0.2, 0.42], angle: [0, 30], ease: 3 },
      ],
    },
  }),
  /** The thunder god's javelin, 50 pixels in radius. */
  6004: effect({
    idle1: {
      seconds: 0.45,
      flashes: [
        glow(lightOf.thunder, [0.6, 1.5], { ease: 4 }),
        shock("#ffd24a", [0.3, 0.9]),
        ...bolts(6, 68, [0, 0.45]),
        ...bolts(7, 60, [0.4, 0.85], 30),
        { picture: "effect/thunder/burst", scale: [0.2, 0.56], angle: [0, 20], ease: 5, during: [0, 0.9], fade: 0.25 },
        { picture: "effect/star8", color: "#ffffff", scale: [0.3, 0.7], during: [0, 0.25], ease: 3 },
      ],
    },
  }),
  /** The phoenix strikes, 60 pixels in radius: flames open like a flower. */
  6005: effect({
    idle1: {
      seconds: 0.6,
      flashes: [
        glow(lightOf.fire, [0.4, 1.7], { ease: 4 }),
        ...Array.from({ length: 8 }, (_, i): Flash => {
          const angle = i * 45;
          const way = (angle * Math.PI) / 180;
          const far = i % 2 ? 10 : 4;
          return {
            picture: "effect/tongue1",
            x: [0, -Math.sin(way) * far],
            y: [0, Math.cos(way) * far],
            angle: [angle, angle + 20],
            scale: [0.2, i % 2 ? 0.62 : 0.5],
            ease: 5,
            fade: 0.25,
          };
        }),
        { picture: "effect/fire/burst", scale: [0.1, 0.36], angle: [0, -40], ease: 5, during: [0, 0.8], fade: 0.25 },
        { picture: "effect/star", color: "#fff8dc", scale: [0.2, 0.6], during: [0, 0.25], ease: 3 },
      ],
    },
  }),
  /** The meteor, 150 pixels in radius: it is never turned, for it breaks the ground. */
  6007: effect({
    idle1: {
      seconds: 0.9,
      flashes: [
        glow(lightOf.arcane, [1, 3.6], { ease: 4 }),
        ...[-70, 66, -34, 30, 0].map(
          (x, i): Flash => ({
            picture: "effect/wisp",
            x,
            y: 34 - 5 * i,
            angle: -x * 0.5,
            scale: 0.9 + 0.16 * i,
            high: [0.5, 1.3],
            during: [0.02 * i, 0.75],
            pop: 0.3,
            sink: 0.4,
            ease: 4,
          }),
        ),
        { picture: "effect/star", color: "#ffffff", scale: [0.6, 2.2], high: 0.8, during: [0, 0.14], ease: 3 },
        ...thrown("effect/meteor", 7, 170, { scale: [0.26, 0.16], during: [0, 0.85] }),
      ],
    },
  }),
};
