import { type Creature, type Limb, type Point, pair } from "./creature.ts";
import type { Motion } from "./gaits.ts";
import { beat, bob, breathe, spin, swell, swing, wave } from "./sways.ts";

const FEET: Point = [256, 522];

/** Sits, breathes and gives a little hop now and then. */
const playing = (hop: number): Motion => ({
  seconds: 3.2,
  pose(pet, t) {
    pet.scaleY *= 1 + 0.02 * wave(t * 2);
    pet.scaleX *= 1 - 0.012 * wave(t * 2);
    const jump = t > 0.7 && t < 0.85 ? swell((t - 0.7) / 0.15) : 0;
    pet.y += hop * jump;
    pet.scaleY *= 1 + 0.06 * jump;
  },
});

/** Comes in from the left, rears up before the player and is gone to the right. */
const cutIn: Motion = {
  seconds: 1.6,
  pose(pet, t) {
    const [come, leave] = [Math.max(0, 1 - t / 0.22), Math.max(0, (t - 0.8) / 0.2)];
    pet.x += 700 * (leave ** 2 - come ** 2);
    const rear = t > 0.22 && t < 0.8 ? swell((t - 0.22) / 0.58) : 0;
    const size = 1.5 + 0.35 * rear;
    pet.scaleX *= size;
    pet.scaleY *= size;
    pet.angle += 8 * come - 8 * leave + 4 * rear;
  },
};

const head = { joint: [256, 320] as const, sway: swing(3, 3.2), before: true };
const worn = (joint: Point, shownIn: string[], more: Partial<Limb> = {}): Limb => ({
  joint,
  sway: () => {},
  before: true,
  shownIn,
  ...more,
});

const hatchling: Creature = {
  size: 200,
  feet: FEET,
  animations: { idle1: playing(10), idle2: playing(14) },
  limbs: {
    ...pair("wing", [200, 320], beat(0.2, 0.5, 14)),
    head: { ...head, sway: bob(4, 1.6), before: false },
    bow: worn([256, 352], ["idle2"]),
  },
};
const young: Creature = {
  ...hatchling,
  limbs: {
    ...pair("wing", [210, 330], beat(0.2, 0.6, 12)),
    tail: { joint: [340, 430], sway: swing(7, 1.1) },
    head,
    bow: worn([256, 352], ["idle2"], { sway: swing(3, 3.2) }),
  },
};
const [silver, gold] = [
  ["idle2", "cutin2"],
  ["idle3", "cutin3"],
];
const grown: Creature = {
  size: 230,
  feet: FEET,
  animations: { idle1: playing(6), idle2: playing(6), idle3: playing(8), cutin1: cutIn, cutin2: cutIn, cutin3: cutIn },
  limbs: {
    sun: { joint: [256, 236], sway: spin(16), shownIn: gold },
    ...pair("wing", [200, 280], beat(0.16, 0.9, 12)),
    tail: { joint: [340, 430], sway: swing(7, 1.1) },
    head,
    silver: worn([256, 352], silver, { sway: breathe(0.02, 1.6) }),
    gold: worn([256, 352], gold, { sway: breathe(0.02, 1.6) }),
    tiara: worn([256, 320], silver, { sway: head.sway }),
    crown: worn([256, 320], gold, { sway: head.sway }),
  },
};

const words = ["holy", "arcane", "fire", "ice", "thunder"];

/** "pet_holy1" to "pet_thunder3": a hatchling, a young and a grown dragon of each element. */
export const pets: Record<string, Creature> = Object.fromEntries(
  words.flatMap(word => [hatchling, young, grown].map((stage, i) => [`pet_${word}${i + 1}`, stage] as const)),
);
