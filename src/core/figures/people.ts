import type { Piece, Pose, Puppet } from "#engine";
import { type Creature, DRAWN, type Limb, type Point, pair, pictureOf, puppetOf } from "./creature.ts";
import { type Motion, smooth } from "./gaits.ts";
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
/** Draws back, then throws staff and arm up. */
const CAST = "cast1";
const casting: Motion = {
  seconds: 0.5,
  pose(body, t) {
    const [back, up] = throwing(t);
    body.scaleY *= 1 - 0.07 * back + 0.05 * up;
    body.scaleX *= 1 + 0.05 * back - 0.03 * up;
    body.y += 7 * up;
  },
  limbs({ staff, arm, head }, t) {
    const [back, up] = throwing(t);
    staff.angle += 14 * up - 12 * back;
    staff.y += 16 * up - 4 * back;
    arm.angle += 10 * back - 32 * up;
    head.angle += 3 * back - 4 * up;
  },
};
/** How far the arm is drawn back, and how far it is raised, 0 to 1. */
const throwing = (t: number) => {
  const thrown = smooth((t - 0.22) / 0.16);
  return [smooth(t / 0.2) * (1 - thrown), thrown * (1 - smooth((t - 0.55) / 0.45))] as const;
};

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

/** A hero or follower. `tip`: where the staff or bow ends. */
interface Person extends Creature {
  tip: Point;
}
const WAND: Point = [452, 212];
const ARROW: Point = [476, 316];

/** A hero as large as on the character screen. */
const hero = (more: Record<string, Limb> = {}): Person => ({
  tip: WAND,
  size: 334,
  feet: FEET,
  animations: { idle1: standing(4.8), animation: standing(4.8), [CAST]: casting },
  limbs: { ...more, ...everybody },
});
const feathers = pair("wing", [190, 330], beat(0.06, 2.4, 9));

/** Their size in a battle, where they stand behind the wall. */
export const HERO_IN_BATTLE = 196 / 334;

export const heroes: Record<number, Person> = {
  6001: hero(),
  6002: hero(),
  6003: hero({ halo, hair }),
  6004: hero(),
  6005: hero(feathers),
  6006: hero({ hair }),
  6007: hero({ ...pair("wing", [190, 300], beat(0.1, 1.6, 8)), hair }),
  6008: hero({ ...feathers, halo }),
};

/** "wait1" for quality 2 to "wait5" for quality 6: the higher, the faster they breathe. */
const follower = (tip: Point): Person => ({
  tip,
  size: 146,
  feet: FEET,
  animations: {
    ...Object.fromEntries([1, 2, 3, 4, 5].map(quality => [`wait${quality}`, standing(4.8 - quality * 0.3)])),
    [CAST]: casting,
  },
  limbs: everybody,
});
/** Five archers, then five wizards. */
export const followers: Record<number, Person> = Object.fromEntries(
  Array.from({ length: 10 }, (_, i) => [7001 + i, follower(i < 5 ? ARROW : WAND)] as const),
);

/** The set of pictures in which a hero has lost. */
export const BEATEN = "beaten";

/** The puppet of a hero, who has a face for a defeat besides his own. */
export function heroOf(name: string, figure: Person, scale = 1): Puppet {
  const head = pictureOf(name, "head");
  return {
    ...personOf(name, figure, scale),
    skins: { [BEATEN]: { head: { picture: `${head}/${BEATEN}`, rim: `${head}/rim` } } },
  };
}

/** The puppet of a hero or a follower. Light flashes at the tip of wand or arrow when a spell is thrown. */
export function personOf(name: string, figure: Person, scale = 1): Puppet {
  const { pieces, animations } = puppetOf(name, figure, scale);
  const unit = figure.size / DRAWN;
  const [x, y] = figure.tip;
  const tip = { parent: "staff", x: (x - FEET[0]) * unit, y: (FEET[1] - y) * unit, additive: true };
  const lights: Piece[] = [
    { name: "light", picture: "effect/glow", color: "#ffe0a0", ...tip },
    { name: "glint", picture: "effect/glint", ...tip },
  ];
  const lit = (animation: string, { seconds, pose }: Puppet["animations"][string]) => ({
    seconds,
    pose(t: number, poses: Record<string, Pose>) {
      pose(t, poses);
      const flash = animation === CAST ? smooth((t - 0.25) / 0.12) * (1 - smooth((t - 0.4) / 0.4)) : 0;
      for (const [i, { name }] of lights.entries()) {
        const light = poses[name];
        light.alpha = flash;
        light.scaleX = light.scaleY = ((i ? 2.4 : 1.3) * figure.size * (0.4 + 0.6 * flash)) / 200;
        light.angle = 60 * flash * i;
      }
    },
  });
  return {
    pieces: [...pieces, ...lights],
    animations: Object.fromEntries(Object.entries(animations).map(([name, motion]) => [name, lit(name, motion)])),
  };
}
