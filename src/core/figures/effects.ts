import type { Puppet } from "#engine";
import { effect, type Flash, thrown } from "./effect.ts";

export const words = ["holy", "arcane", "fire", "ice", "thunder"] as const;
export type Word = (typeof words)[number];
/** The light of each element, by which glows are tinted. */
export const lightOf: Record<Word, string> = {
  holy: "#ffa030",
  arcane: "#8f4dff",
  fire: "#ff6c24",
  ice: "#6cc4ff",
  thunder: "#ffb620",
};

/** A soft light, 64 pixels in radius. */
export const glow = (color: string, scale: Flash["scale"], more: Partial<Flash> = {}): Flash => ({
  picture: "effect/glow",
  color,
  additive: true,
  scale,
  alpha: 0.8,
  ...more,
});

/** An explosion in an element's light: glow, burst, ring, and torn paper that flies. About 80 pixels in radius at scale 1. */
export const explosion = (word: Word, size = 1): Flash[] => [
  glow(lightOf[word], [0.8 * size, 2 * size]),
  { picture: `effect/${word}/burst`, scale: [0.3 * size, 1.1 * size], angle: [0, 20], ease: 3 },
  { picture: `effect/${word}/ring`, scale: [0.3 * size, 0.95 * size], during: [0.15, 0.8], ease: 2 },
  ...thrown(`effect/${word}/scrap`, 7, 100 * size, { scale: [size, 0.4 * size] }),
  ...thrown(`effect/${word}/chip`, 5, 80 * size, { scale: [0.9 * size, 0.3 * size] }),
];

const puff: Flash = { picture: "effect/star", color: "#fff6e0", scale: [0.2, 0.9], ease: 3, during: [0, 0.5] };
const elementals: [model: number, word: Word][] = [
  [1022, "holy"],
  [1023, "arcane"],
  [1024, "fire"],
  [1025, "ice"],
  [1026, "thunder"],
];

/** How monsters die, by the names that the views know: plainly, in a burst of paper, or in their element. */
export const deaths: Record<string, Puppet> = {
  dead0: effect({
    dead1: {
      seconds: 0.5,
      flashes: [puff, { picture: "effect/skull", y: [10, 60], scale: [0.6, 1], during: [0.1, 1] }],
    },
  }),
  dead2: effect({
    idle3: {
      seconds: 0.45,
      flashes: [
        { ...puff, scale: [0.2, 0.8] },
        { picture: "effect/slash", scale: [0.4, 1.1], during: [0, 0.35] },
        ...thrown("effect/arcane/scrap", 5, 62, { scale: [1, 0.4], color: "#e8dcff" }),
        ...thrown("effect/holy/chip", 4, 50, { scale: [0.9, 0.4] }),
      ],
    },
  }),
  dead3: effect(
    Object.fromEntries(elementals.map(([model, word]) => [`${model}`, { seconds: 0.6, flashes: explosion(word) }])),
  ),
};

/** Signs on monsters that last, and what is seen for a moment. */
export const marks: Record<string, Puppet> = {
  /** Stars go round the head. */
  stun: effect({
    idle1: {
      seconds: 1.2,
      flashes: [0, 1, 2, 3].flatMap(i =>
        Array.from({ length: 4 }, (_, quarter): Flash => {
          const [from, to] = [i + quarter, i + quarter + 1].map(step => ((step % 4) * Math.PI) / 2);
          const end = to || 2 * Math.PI;
          return {
            picture: "effect/dizzy",
            during: [quarter / 4, (quarter + 1) / 4],
            ease: 1,
            fade: 0,
            x: [Math.cos(from) * 38, Math.cos(end) * 38],
            y: [Math.sin(from) * 12 + 6, Math.sin(end) * 12 + 6],
            scale: Math.sin((from + end) / 2) > 0 ? 0.8 : 1,
          };
        }),
      ),
    },
  }),
  palsy: effect({
    idle1: {
      seconds: 0.6,
      flashes: [0, 1, 2].flatMap((i): Flash[] => [
        {
          picture: `effect/thunder/bolt${i + 1}`,
          during: [i / 3, i / 3 + 0.3],
          x: i * 34 - 34,
          angle: 20 - i * 20,
          scale: 0.5,
          fade: 0.2,
        },
        {
          picture: "effect/thunder/spark",
          during: [i / 3, i / 3 + 0.3],
          x: 30 - i * 30,
          y: i * 16 - 20,
          scale: [0.5, 1],
        },
      ]),
    },
  }),
  /** Light, tongues that lick up at its sides, and sparks that rise over its head. */
  fire: effect({
    idle1: {
      seconds: 0.7,
      flashes: [
        glow(lightOf.fire, 0.85, { alpha: 0.5, fade: 0 }),
        ...[-38, 0, 38].flatMap((x, i): Flash[] => {
          const [low, high] = [0.85 + i * 0.1, 1.1];
          const tongue: Flash = { picture: "effect/flame", x, y: -22, ease: 1, fade: 0 };
          return [
            { ...tongue, during: [0, 0.5], scale: [low, high], high: [0.9, 1.25] },
            { ...tongue, during: [0.5, 1], scale: [high, low], high: [1.25, 0.9] },
          ];
        }),
        ...[-26, 6, 30].map(
          (x, i): Flash => ({
            picture: "effect/fire/chip",
            x: [x, x * 0.6],
            y: [10, 74],
            during: [i * 0.25, i * 0.25 + 0.5],
            scale: [0.8, 0.3],
            angle: [0, 160],
            ease: 1,
          }),
        ),
      ],
    },
  }),
  freeze: effect({ idle1: { seconds: 1, flashes: [{ picture: "effect/ice", fade: 0 }] } }),
  /** Where a blow meets the wall. */
  attack: effect({
    animation: {
      seconds: 0.3,
      flashes: [
        { picture: "effect/claws", scale: [0.5, 1] },
        { picture: "effect/star8", color: "#fff2c4", scale: [0.1, 0.6], during: [0, 0.6] },
      ],
    },
  }),
  /** Punishes whom a critical strike has hit. */
  critStroke: effect({
    idle1: {
      seconds: 0.45,
      flashes: [
        { picture: "effect/slash", scale: [0.3, 1.5], angle: -10, during: [0, 0.6] },
        { picture: "effect/slash", scale: [0.3, 1.5], angle: 80, during: [0.25, 1] },
        ...explosion("fire", 0.5).slice(0, 2),
      ],
    },
  }),
  /** Coins spring from the boss of the gold mine. */
  gold: effect(
    Object.fromEntries(
      [1, 2].map(kind => [
        `idle${kind}`,
        {
          seconds: 0.7,
          flashes: [
            ...explosion("holy", 0.6).slice(0, 2),
            ...thrown("effect/coin", 5 + kind, 70 + kind * 20, { scale: [0.6, 1] }),
          ],
        },
      ]),
    ),
  ),
};
