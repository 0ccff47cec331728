import type { Puppet } from "#engine";
import { effect, type Flash, type Flashes, thrown } from "./effect.ts";
import { glow, lightOf, type Word, words } from "./effects.ts";
import { bolts, shock } from "./explosions.ts";

/** Things in a row over the field's whole width. */
const across = (count: number, place: (x: number, i: number) => Flash | Flash[]) =>
  Array.from({ length: count }, (_, i) => place(((i + 0.5) / count - 0.5) * 720, i)).flat();
/** The light along a breath's front. */
const front = (word: Word, y = 0) => [
  glow(lightOf[word], 4, { y: y - 30, wide: 1.6, high: 0.7, fade: 0, alpha: 0.75 }),
  glow(lightOf[word], 3, { y, x: -250, high: 0.6, fade: 0, alpha: 0.5 }),
  glow(lightOf[word], 3, { y, x: 250, high: 0.6, fade: 0, alpha: 0.5 }),
];
/** Goes one way in the first half of a round and back in the second. */
const sway = (flash: Flash, change: (back: boolean) => Partial<Flash>): Flash[] =>
  [false, true].map(back => ({ ease: 1, fade: 0, ...flash, ...change(back), during: back ? [0.5, 1] : [0, 0.5] }));
const pair = (back: boolean, a: number, b: number): [number, number] => (back ? [b, a] : [a, b]);

const steady = { ease: 1, fade: 0 };

/** A pet's breath fills the field's width and rises. One animation, round and round. */
const breaths: Record<Word, Flashes> = {
  holy: {
    seconds: 0.8,
    flashes: [
      ...front("holy"),
      ...across(7, (x, i) =>
        sway({ picture: "effect/trail", color: "#ffc870", additive: true, x: 0.64 * x, y: -96, wide: 2.4 }, back => ({
          high: i % 2 ? pair(back, 0.9, 1.2) : pair(back, 1.2, 0.9),
        })),
      ),
      ...[-1, 1].flatMap(side =>
        sway({ picture: "effect/holy/wing", x: side * 4, wide: side }, back => ({
          angle: pair(back, side * -4, side * 7),
          high: pair(back, 1, 1.12),
        })),
      ),
      { picture: "effect/rays", color: "#ffe0a0", additive: true, y: -20, scale: 0.9, angle: [0, 360 / 14], ...steady },
      { picture: "effect/pearl", y: -20, scale: 0.8, angle: [0, 90], ...steady },
      ...across(8, (x, i) => ({
        picture: i % 2 ? "effect/feather" : "effect/holy/spark",
        x: [x, x + 30],
        y: [10, -190],
        angle: [0, i % 2 ? 160 : 90],
        scale: [1.5, 0.7],
        during: [(i * 0.3) % 0.5, ((i * 0.3) % 0.5) + 0.5],
        ease: 1,
      })),
    ],
  },
  arcane: {
    seconds: 0.8,
    flashes: [
      ...front("arcane"),
      ...across(8, (x, i) =>
        sway({ picture: "effect/wisp", x, y: -20, scale: 1.9 }, back => ({
          high: i % 2 ? pair(back, 0.8, 1.2) : pair(back, 1.2, 0.8),
        })),
      ),
      ...across(4, (x, i) => ({
        picture: "effect/whirl",
        flat: true,
        x,
        y: -40,
        scale: 1.2,
        angle: [0, i % 2 ? -120 : -60],
        ease: 1,
        fade: 0,
      })),
      ...across(6, (x, i) => ({
        picture: "effect/arcane/spark",
        x,
        y: [-40, -200],
        scale: [1.4, 0.5],
        during: [(i * 0.3) % 0.5, ((i * 0.3) % 0.5) + 0.5],
        ease: 1,
      })),
    ],
  },
  fire: {
    seconds: 0.6,
    flashes: [
      ...front("fire", 20),
      ...across(8, (x, i) =>
        sway({ picture: `effect/tongue${1 + (i % 2)}`, x, y: -30, scale: 1.9 }, back => ({
          high: i % 2 ? pair(back, 0.8, 1.15) : pair(back, 1.15, 0.8),
        })),
      ),
      ...across(9, (x, i) =>
        sway({ picture: `effect/tongue${2 - (i % 2)}`, x, y: -80, scale: 1.5 }, back => ({
          high: i % 2 ? pair(back, 1.2, 0.85) : pair(back, 0.85, 1.2),
        })),
      ),
      ...across(7, (x, i) => ({
        picture: i % 2 ? "effect/fire/scrap" : "effect/fire/chip",
        x: [x, x + 20],
        y: [-80, -230],
        angle: [0, i % 2 ? 200 : -200],
        scale: [1.6, 0.7],
        during: [(i * 0.37) % 0.45, ((i * 0.37) % 0.45) + 0.55],
        ease: 1,
        fade: 0.8,
      })),
    ],
  },
  ice: {
    seconds: 1,
    flashes: [
      ...front("ice"),
      ...across(8, (x, i) =>
        sway({ picture: "effect/ice/puff", x, y: -70, scale: 1.5 }, back => ({
          x: i % 2 ? pair(back, x - 12, x + 12) : pair(back, x + 12, x - 12),
        })),
      ),
      ...across(13, (x, i) => ({
        picture: "effect/icicle",
        x,
        y: -40 + 14 * Math.sin(i * 2.1),
        angle: -x * 0.05,
        scale: 1.35 + 0.4 * Math.sin(i * 1.7),
        fade: 0,
      })),
      ...across(8, (x, i) => ({
        picture: "effect/snowflake",
        x: [x, x + (i % 2 ? 40 : -40)],
        y: [0, -210],
        angle: [0, 140],
        scale: [1.2, 0.7],
        during: [(i * 0.3) % 0.5, ((i * 0.3) % 0.5) + 0.5],
        ease: 1,
      })),
    ],
  },
  thunder: {
    seconds: 0.6,
    flashes: [
      ...front("thunder"),
      ...across(4, (x, i) =>
        [0, 1, 2].map(
          (k): Flash => ({
            picture: `effect/thunder/bolt${1 + ((i + k) % 3)}`,
            x,
            y: 6 * (k - 1),
            angle: 90,
            wide: 1.3,
            high: 0.95,
            during: [k / 3, (k + 1) / 3],
            fade: 0.2,
          }),
        ),
      ),
      ...across(9, (x, i) => ({
        picture: `effect/thunder/bolt${1 + (i % 3)}`,
        x,
        y: -96,
        wide: 1.3,
        during: [(i * 0.23) % 0.6, ((i * 0.23) % 0.6) + 0.35],
      })),
      ...across(5, (x, i) => ({
        picture: "effect/plasma",
        x,
        scale: i % 2 ? 0.95 : 1.15,
        angle: [0, 360 / 7],
        ease: 1,
        fade: 0,
      })),
    ],
  },
};

/** What the breath leaves on those it reaches, 100 pixels in radius. */
const marks: Record<Word, readonly Flash[]> = {
  holy: [
    { picture: "effect/rays", color: "#fff0b0", additive: true, scale: [0.2, 0.9], angle: [0, 50], ease: 3 },
    { picture: "effect/holy/burst", scale: [0.3, 0.9], angle: [0, 30], ease: 4 },
    { picture: "effect/feather", x: [0, 60], y: [0, 90], angle: [0, -120], scale: 1.6 },
  ],
  arcane: [
    { picture: "effect/whirl", scale: [1.3, 0.2], angle: [0, -240], ease: 1, fade: 0.2 },
    { picture: "effect/arcane/burst", scale: [0.2, 1], angle: [0, 40], during: [0.4, 1], ease: 4 },
  ],
  fire: [-42, 42, 0].map((x, i) => ({
    picture: `effect/tongue${1 + (i % 2)}`,
    x,
    y: -60 - 8 * i,
    scale: i === 2 ? 1.7 : 1.2,
    high: [0.7, 1.3],
    during: [0.06 * i, 1],
    pop: 0.3,
    sink: 0.3,
  })),
  ice: [
    { picture: "effect/ice", scale: [0.8, 1.5], pop: 0.2, fade: 0.3 },
    ...thrown("effect/snowflake", 4, 100, { scale: [1.3, 0.7], during: [0.3, 1] }),
  ],
  thunder: [...bolts(5, 110, [0, 0.5]), ...bolts(4, 120, [0.45, 1], 35)],
};

/** The breaths by the skills of the pets, 9001 on; the marks have the same name with "_1". */
export const petSkills: Record<string, Puppet> = Object.fromEntries(
  words.flatMap((word, i) => [
    [`${9001 + i}`, effect({ idle1: breaths[word] })],
    [`${9001 + i}_1`, effect({ idle1: { seconds: 0.6, flashes: [shock(lightOf[word], [0.4, 1.7]), ...marks[word]] } })],
  ]),
);
