import type { Puppet } from "#engine";
import { effect, type Flash, type Flashes, thrown } from "./effect.ts";

const GOLD = "#ffd76a";
const steady = { fade: 0, ease: 1 };

/** Light that turns behind something precious. */
const halo = (color: string, size: number): Flash[] => [
  { picture: "effect/glow", color, additive: true, scale: size, alpha: 0.7, ...steady },
  { picture: "effect/rays", color, additive: true, scale: size * 0.55, angle: [0, 360 / 14], alpha: 0.2, ...steady },
];
/** Glints that come and go, at places round the middle. */
const glints = (reach: number, count: number): Flash[] =>
  Array.from({ length: count }, (_, i) => {
    const angle = i * 2.4;
    const begin = (i / count) * 0.7;
    return {
      picture: "effect/glint",
      color: "#fffbe0",
      x: Math.cos(angle) * reach,
      y: Math.sin(angle) * reach * 0.9,
      during: [begin, begin + 0.3],
      scale: [0.2, 0.9],
      angle: [0, 60],
      fade: 0.5,
    };
  });
const shine = (color: string, size: number, seconds = 3): Flashes => ({
  seconds,
  flashes: [...halo(color, size), ...glints(size * 50, 6)],
});

const elements = { holy: "#ffd76a", arcane: "#a878ff", fire: "#ff7a2e", ice: "#8fe1ff", thunder: "#ffe45c" } as const;
const words = Object.keys(elements) as (keyof typeof elements)[];

/** What a draw brings is told by its colour first: light gathers, bursts, and stays behind it. By quality. */
const draws = ["#ffffff", "#b8ff70", "#4a8aff", "#b070ff", "#ffc21e", "#ff3e5a", "#ff7ad8"].map(color =>
  effect({
    gather: {
      seconds: 0.9,
      flashes: Array.from({ length: 16 }, (_, i): Flash => {
        const [x, y, begin] = [Math.cos(i * 2.4) * 330, Math.sin(i * 2.4) * 300, (i / 16) * 0.55];
        return {
          picture: "effect/glint",
          color: i % 3 ? color : "#fff6d8",
          additive: true,
          x: [x, 0],
          y: [y, 0],
          during: [begin, begin + 0.45],
          scale: [0.4, 1.3],
          ease: 0.6,
          fade: 0.2,
        };
      }),
    },
    burst: {
      seconds: 1,
      flashes: [
        { picture: "effect/glow", color, additive: true, scale: [2, 13], ease: 3, fade: 0.7 },
        { picture: "effect/rays", color, additive: true, scale: [1, 5.4], angle: [0, 24], ease: 3, fade: 0.7 },
        { picture: "effect/glow", additive: true, scale: [1, 5], during: [0, 0.5], ease: 3, fade: 0.8 },
        ...thrown("effect/glint", 22, 460, { color, scale: [2.4, 0.5], ease: 3 }),
        ...thrown("effect/glint", 12, 300, { color: "#fff6d8", scale: [1.6, 0.4], ease: 3 }),
      ],
    },
    idle1: {
      seconds: 4,
      flashes: [
        { picture: "effect/glow", color, additive: true, scale: 6.4, alpha: 0.75, ...steady },
        { picture: "effect/rays", color, additive: true, scale: 3.6, angle: [0, 360 / 14], alpha: 0.34, ...steady },
        ...glints(190, 9),
      ],
    },
  }),
);

/** What shines, flashes and burns on screens, by the names that their layouts know. */
export const lights: Record<string, Puppet> = {
  /** The sparkle of a rare thing in its frame. */
  UI_chua1: effect({ idle1: { seconds: 2, flashes: glints(40, 5) } }),
  /** A line of text that has just changed. */
  UI_shua1: effect({
    idle1: {
      seconds: 0.5,
      flashes: [
        { picture: "effect/streak", color: "#fff6c8", additive: true, angle: 90, x: [-160, 160], wide: 2, high: 1.4 },
      ],
    },
  }),
  /** Behind an offer of cards. */
  offer: effect({
    animation: {
      seconds: 8,
      flashes: [
        { picture: "effect/glow", color: "#7a5cff", additive: true, scale: 7, alpha: 0.45, ...steady },
        {
          picture: "effect/rays",
          color: "#a78cff",
          additive: true,
          scale: 4.6,
          angle: [0, 360 / 14],
          alpha: 0.13,
          ...steady,
        },
      ],
    },
  }),
  /** A card that has been picked, for good or for now. */
  UI_GoldenCard1: effect({
    click1: {
      seconds: 0.5,
      flashes: [
        { picture: "effect/glow", color: GOLD, additive: true, scale: [1, 3] },
        ...thrown("effect/holy/spark", 8, 150, { scale: [1, 0.4] }),
      ],
    },
    click2: { seconds: 1.6, flashes: glints(100, 8) },
  }),
  /** The line that no monster may cross. */
  UI_deadline1: effect({
    animation: {
      seconds: 1.6,
      flashes: [-270, -90, 90, 270].map(
        (x, i): Flash => ({
          picture: "effect/glow",
          additive: true,
          x,
          wide: 2,
          high: 0.35,
          alpha: 0.5,
          during: [i * 0.15, i * 0.15 + 0.5],
          fade: 0.6,
        }),
      ),
    },
  }),
  /** A boss comes. */
  warning: effect({
    animation: {
      seconds: 2,
      flashes: [
        // the crowd around it may have any colour
        { picture: "effect/glow", color: "#1a0a2a", y: -30, wide: [2, 11], high: 3.6, ease: 9, fade: 0.15 },
        { picture: "effect/glow", color: "#1a0a2a", y: -30, wide: [2, 11], high: 2.8, ease: 9, fade: 0.15 },
        ...[0, 0.25, 0.5, 0.75].flatMap((begin): Flash[] => [
          {
            picture: "effect/glow",
            color: "#ff2e3e",
            additive: true,
            wide: 7,
            high: 2,
            during: [begin, begin + 0.25],
            fade: 0.7,
          },
          { picture: "effect/skull", y: 14, during: [begin, begin + 0.25], scale: [3.4, 2.8], ...steady },
        ]),
      ],
    },
  }),
  /** A chest or a task whose reward waits; a thing that has just been won. */
  reward: effect({ animation: shine(GOLD, 1.3), idle1: shine(GOLD, 2.2) }),
  power: effect({
    idle1: {
      seconds: 0.8,
      flashes: [
        { picture: "effect/glow", color: GOLD, additive: true, scale: [0.5, 3.4] },
        ...thrown("effect/holy/spark", 10, 190, { scale: [1.2, 0.4] }),
      ],
    },
  }),
  /** Rises from the circle out of which followers step; its origin is the circle's middle. */
  summon: effect({
    idle1: {
      seconds: 3,
      flashes: [
        { picture: "effect/glow", color: "#c88aff", additive: true, wide: 5.2, high: 1.7, alpha: 0.75, ...steady },
        {
          picture: "effect/glow",
          color: "#a878ff",
          additive: true,
          y: 130,
          wide: 3,
          high: 4.4,
          alpha: 0.45,
          ...steady,
        },
        ...Array.from(
          { length: 12 },
          (_, i): Flash => ({
            picture: "effect/glint",
            color: i % 3 ? "#e8ccff" : "#ffe9a8",
            additive: true,
            x: Math.cos(i * 2.4) * 190,
            y: [Math.sin(i * 2.4) * 46, 200 + ((i * 67) % 130)],
            during: [(i / 12) * 0.6, (i / 12) * 0.6 + 0.4],
            scale: [0.7, 0.25],
            ease: 1,
          }),
        ),
      ],
    },
  }),
  ...Object.fromEntries(draws.map((light, i) => [`draw${i + 1}`, light])),
  /** Behind the artifact that a pool is named after: qualities 5, 6 and 7. */
  shine5: effect({ idle1: shine("#ffd226", 3.4) }),
  shine6: effect({ idle1: shine("#ff4d67", 3.4) }),
  shine7: effect({ idle1: shine("#ff8ad8", 3.4) }),
  /** Torches at the wall and on the field. */
  ditu_fire: effect({
    animation: {
      seconds: 0.6,
      flashes: [
        { picture: "effect/glow", color: "#ff9a3e", additive: true, alpha: 0.6, ...steady },
        { picture: "effect/flame", during: [0, 0.5], scale: 0.6, high: [0.9, 1.15], ...steady },
        { picture: "effect/flame", during: [0.5, 1], scale: 0.6, high: [1.15, 0.9], ...steady },
      ],
    },
  }),
  /** Behind a pet that comes to fight, in its element, and the streaks before it. */
  cutin_back: effect(
    Object.fromEntries(
      words.map(word => [
        `cutin_back_${word}`,
        {
          seconds: 1.6,
          flashes: [
            { picture: "effect/glow", color: elements[word], wide: 8, high: [0.2, 3.4], ease: 5, fade: 0.15 },
            {
              picture: "effect/rays",
              color: elements[word],
              additive: true,
              scale: [1, 4],
              angle: [0, 30],
              alpha: 0.3,
              fade: 0.2,
            },
            ...thrown(`effect/${word}/scrap`, 12, 420, { scale: [2.4, 1], ease: 2 }),
          ],
        },
      ]),
    ),
  ),
  cutin_cover: effect({
    cutin_cover: {
      seconds: 1.6,
      flashes: Array.from(
        { length: 10 },
        (_, i): Flash => ({
          picture: "effect/streak",
          color: "#ffffff",
          angle: 90,
          x: [-600, 600],
          y: ((i * 137) % 420) - 210,
          during: [(i % 5) * 0.16, (i % 5) * 0.16 + 0.3],
          high: 1.6,
          ...steady,
        }),
      ),
    },
  }),
};
