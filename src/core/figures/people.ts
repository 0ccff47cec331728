import { type Creature, type Limb, type Point, pair } from "./creature.ts";
import type { Motion } from "./gaits.ts";
import { beat, bob, type Sway, swing, wave } from "./sways.ts";

const FEET: Point = [256, 552];

/** Stands and breathes; the head follows a little later, the staff sways in the hand. */
const standing = (seconds: number): Motion => ({
  seconds,
  pose(body, t) {
    body.scaleY *= 1 + 0.014 * wave(t);
    body.scaleX *= 1 - 0.008 * wave(t);
  },
});
const nod: Sway = (pose, t, seconds) => {
  bob(2.5, 2.4, 0.9)(pose, t, seconds);
  swing(1.6, 4.8)(pose, t, seconds);
};
const limbs = {
  hair: { joint: [256, 200], sway: swing(1.5, 2.4, 0.2) },
  staff: { joint: [300, 330], sway: swing(2.5, 2.4, 0.15), before: true },
  arm: { joint: [212, 330], sway: swing(2.5, 2.4, 0.5), before: true },
  head: { joint: [256, 316], sway: nod, before: true },
} satisfies Record<string, Limb>;

const { hair, ...everybody } = limbs;
const halo: Limb = { joint: [256, 34], sway: bob(5, 2.4, 0.4) };

/** A hero as large as on the character screen. */
const hero = (more: Record<string, Limb> = {}): Creature => ({
  size: 334,
  feet: FEET,
  animations: { idle1: standing(4.8), animation: standing(4.8) },
  limbs: { ...more, ...everybody },
});
const feathers = pair("wing", [190, 330], beat(0.06, 2.4, 9));

/** Their size in a battle, where they stand behind the wall. */
export const HERO_IN_BATTLE = 196 / 334;

export const heroes: Record<number, Creature> = {
  6001: hero(),
  6002: hero(),
  6003: hero({ halo, hair }),
  6004: hero(),
  6005: hero(feathers),
  6006: hero({ hair }),
  6007: hero({ ...pair("wing", [190, 300], beat(0.1, 1.6, 8)), hair }),
  6008: hero({ ...feathers, halo }),
};

/** The better they are, the livelier they stand: "wait1" for quality 2 to "wait5" for quality 6. */
const follower: Creature = {
  size: 146,
  feet: FEET,
  animations: Object.fromEntries([1, 2, 3, 4, 5].map(quality => [`wait${quality}`, standing(4.8 - quality * 0.3)])),
  limbs: everybody,
};
export const followers: Record<number, Creature> = Object.fromEntries(
  Array.from({ length: 10 }, (_, i) => [7001 + i, follower] as const),
);
