import { effect, type Flash, thrown } from "./effect.ts";

/** Seconds of a gust, and the part of it in which a flake falls. */
const SECONDS = 1.1;
const FALL = 0.42;

/** Any number from 0 to 1, always the same for the same flake. */
const some = (i: number, of: number) => (i * of) % 1;

/** Snow that falls 420 pixels, each flake a little later than the one before. */
const falling = Array.from({ length: 14 }, (_, i): Flash => {
  const late = (i / 14) * 0.5;
  const x = 150 * (some(i, 0.618) - 0.5);
  const large = i % 3 === 0;
  return {
    picture: large ? "effect/snowflake" : "effect/circle",
    during: [late, late + FALL],
    x: [x + 30 * (some(i, 0.37) - 0.5), x],
    y: [420, -20],
    scale: large ? 0.7 + 0.5 * some(i, 0.73) : 0.08 + 0.09 * some(i, 0.29),
    angle: large ? [i * 50, i * 50 + 300] : 0,
    ease: 1,
    fade: 0.12,
  };
});
const wind = Array.from({ length: 6 }, (_, i): Flash => {
  const late = (i / 6) * 0.45;
  return {
    picture: "effect/streak",
    color: "#f2fbff",
    during: [late, late + 0.36],
    x: 170 * (some(i, 0.618) - 0.5),
    y: [560, 20],
    scale: 1.5 + some(i, 0.41),
    wide: 0.6,
    alpha: 0.85,
    ease: 1,
    fade: 0.3,
  };
});

/** A gust of the blizzard: how it comes, and what is seen where it lands. */
export const gust = effect({ idle1: { seconds: SECONDS, flashes: [...wind, ...falling] } });
export const landing = effect({
  idle1: {
    seconds: SECONDS,
    flashes: [
      { picture: "effect/glow", color: "#8fe1ff", additive: true, during: [0.35, 1], scale: [0.6, 1.7], alpha: 0.5 },
      {
        picture: "effect/snowcloud",
        during: [0.36, 1],
        x: [30, -70],
        y: [0, 30],
        scale: [0.2, 0.95],
        angle: [-60, 40],
        alpha: 0.95,
        fade: 0.6,
      },
      ...[40, -44].map(
        (x, i): Flash => ({
          picture: "effect/ice/puff",
          during: [0.42 + 0.05 * i, 0.95],
          x: [x / 4, x],
          y: [-6, -2],
          scale: [0.15, 0.5 + 0.1 * i],
          fade: 0.6,
        }),
      ),
      ...thrown("effect/circle", 7, 90, { during: [0.4, 0.85], scale: [0.16, 0.06] }),
    ],
  },
});
