import { type Pose, type Puppet, puppet } from "#engine";
import { effect, type Flash, thrown } from "./effect.ts";
import { swell, wave } from "./sways.ts";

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

/** Lengths that beams are drawn with. */
const [NEEDLE, CONE, BRANCH] = [360, 775, 315];
/** How far from the wall a mirror hangs, over everybody's head; it is shown a little smaller. */
const MIRROR = 200 / 0.7;

/** Flecks of light that run along a beam, one after the other. */
const pulses = ["pulse1", "pulse2", "pulse3"];
function run(pieces: Record<string, Pose>, t: number, length: number, size: number) {
  for (const [i, name] of pulses.entries()) {
    const far = (t + i / pulses.length) % 1;
    const fleck = pieces[name];
    fleck.y = far * length;
    fleck.alpha = swell(far);
    fleck.scaleX = size * (1.8 - far);
    fleck.scaleY = size;
  }
}
const glow = (color: string, scale: Flash["scale"]): Flash => ({
  picture: "effect/glow",
  color,
  additive: true,
  scale,
  fade: 0,
});

/** Where rays begin and end: lights that burn as long as the ray does. */
export const rays = {
  /** A small sun of fire, some 30 pixels in radius. */
  fire: puppet({
    pieces: [
      { name: "glow", picture: "effect/glow", color: "#ff7a2e", additive: true, scale: 1 },
      { name: "sun", picture: "effect/fire/burst", scale: 0.31 },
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
  /** The focused beam, 360 pixels long. Light runs along it, to its end. */
  needle: puppet({
    pieces: [
      { name: "glow", picture: "effect/halo", color: "#8a4cffc0", additive: true, y: NEEDLE / 2 },
      { name: "beam", picture: "effect/arcane/needle", y: NEEDLE / 2 },
      ...pulses.map(name => ({ name, picture: "effect/streak", color: "#f0e4ff", additive: true })),
    ],
    animations: {
      idle1: {
        seconds: 0.5,
        pose(t, pieces: Record<string, Pose>) {
          const { glow, beam } = pieces;
          glow.scaleX = 1.6 + 0.3 * swell(t * 2);
          glow.scaleY = NEEDLE / 16;
          beam.scaleX = 1 + 0.12 * swell(t * 2);
          beam.scaleY = NEEDLE / 180;
          run(pieces, t, NEEDLE, 0.8);
        },
      },
    },
  }),
  /** The crystal that gathers the beam, over the hero's hat. */
  lens: puppet({
    pieces: [
      { name: "glow", picture: "effect/glow", color: "#8a4cff", additive: true, scale: 1.2 },
      { name: "ring", picture: "effect/arcane/ring", scale: 0.42 },
      { name: "orb", picture: "effect/arcane/orb", scale: 0.62 },
      { name: "spark", picture: "effect/arcane/spark", scale: 0.7 },
    ],
    animations: {
      idle1: {
        seconds: 1,
        pose(t, { glow, ring, orb, spark }) {
          glow.alpha = 0.6 + 0.3 * swell(t * 2);
          ring.scaleX = 1 + 0.15 * swell(t);
          ring.scaleY = 1 - 0.3 * swell(t);
          orb.scaleX = orb.scaleY = 1 + 0.06 * swell(t * 2);
          spark.angle = 90 * t;
        },
      },
    },
  }),
  /** Where the beam ends: "idle1" it burns, "idle2" it bursts, "idle3" it shakes the ground, 200 pixels around. */
  focus: effect({
    idle1: {
      seconds: 0.3,
      flashes: [
        glow("#a878ff", 0.8),
        { picture: "effect/arcane/burst", scale: [0.28, 0.36], angle: [0, 30], ease: 1, fade: 0 },
        ...thrown("effect/arcane/chip", 4, 46, { scale: [0.7, 0.3] }),
      ],
    },
    idle2: {
      seconds: 0.3,
      flashes: [
        glow("#a878ff", [0.8, 1.3]),
        { picture: "effect/arcane/ring", scale: [0.2, 0.7], ease: 2 },
        { picture: "effect/arcane/burst", scale: [0.35, 0.62], angle: [0, 30], ease: 3, fade: 0.3 },
        ...thrown("effect/arcane/scrap", 6, 80, { scale: [1, 0.4] }),
      ],
    },
    idle3: {
      seconds: 0.3,
      flashes: [
        glow("#a878ff", [2, 4]),
        { picture: "effect/arcane/ring", scale: [0.5, 1.9], ease: 2 },
        { picture: "effect/arcane/ring", scale: [0.2, 1.2], ease: 2, during: [0.2, 1] },
        { picture: "effect/arcane/burst", scale: [0.8, 1.8], angle: [0, 30], ease: 3, fade: 0.3 },
        ...thrown("effect/arcane/scrap", 9, 220, { scale: [2.4, 1] }),
      ],
    },
  }),
  /** A mirror's light, 775 pixels long and 100 wide where it begins. */
  cone: puppet({
    pieces: [
      { name: "glow", picture: "effect/halo", color: "#ffb347a0", additive: true, y: CONE / 2 },
      { name: "light", picture: "effect/holy/cone", y: CONE / 2 },
      ...pulses.map(name => ({ name, picture: "effect/streak", color: "#fff6d0", additive: true })),
    ],
    animations: {
      idle1: {
        seconds: 0.8,
        pose(t, pieces: Record<string, Pose>) {
          const { glow, light } = pieces;
          glow.scaleX = 1.6;
          glow.scaleY = CONE / 16;
          glow.alpha = 0.6 + 0.4 * swell(t * 2);
          light.scaleX = 0.9 + 0.1 * swell(t * 2);
          light.scaleY = CONE / 256;
          light.alpha = 0.8 + 0.2 * swell(t * 2);
          run(pieces, t, CONE, 1.2);
        },
      },
    },
  }),
  /** The mirror itself, in front of its light. */
  mirror: puppet({
    pieces: [
      { name: "glow", picture: "effect/glow", color: "#ffd76a", additive: true, y: MIRROR, scale: 2 },
      { name: "rays", picture: "effect/rays", color: "#fff0b0", additive: true, y: MIRROR, scale: 0.9 },
      { name: "mirror", picture: "effect/mirror", y: MIRROR, scale: 1.5 },
      { name: "glint", picture: "effect/glint", additive: true, x: 30, y: MIRROR + 40 },
    ],
    animations: {
      idle1: {
        seconds: 1.6,
        pose(t, { glow, rays, mirror, glint }) {
          glow.alpha = 0.6 + 0.3 * swell(t * 2);
          rays.angle = 360 * t;
          rays.alpha = 0.5;
          mirror.angle = 4 * wave(t);
          glint.scaleX = glint.scaleY = 1.5 * swell(t * 2);
          glint.angle = 45 * t;
        },
      },
    },
  }),
  /** Where the mirrors' light meets: "idle1" on the monster, "idle2" 250 pixels around it. */
  blaze: effect({
    idle1: {
      seconds: 0.4,
      flashes: [
        glow("#ffd76a", 1.2),
        { picture: "effect/holy/burst", scale: [0.42, 0.5], angle: [0, 30], ease: 1, fade: 0 },
        ...thrown("effect/holy/chip", 5, 70, { scale: [0.9, 0.3] }),
      ],
    },
    idle2: {
      seconds: 0.5,
      flashes: [
        { ...glow("#ffb347", 3.2), alpha: 0.5 },
        { picture: "effect/wave", color: "#ffe9a0", scale: [0.6, 2.5], ease: 2, alpha: 0.9 },
        { picture: "effect/wave", color: "#ffffff", scale: [0.3, 1.7], ease: 2, during: [0.2, 1], alpha: 0.8 },
        ...thrown("effect/holy/spark", 7, 240, { scale: [1.8, 0.6] }),
      ],
    },
  }),
  /** A ray that leaps from one monster to another, 315 pixels long. */
  refracted: puppet({
    pieces: [
      { name: "glow", picture: "effect/halo", color: "#ffd76ac0", additive: true, y: BRANCH / 2 },
      { name: "ray", picture: "effect/holy/spectrum", y: BRANCH / 2 },
      ...pulses.map(name => ({ name, picture: "effect/streak", color: "#ffffff", additive: true })),
    ],
    animations: {
      idle1: {
        seconds: 0.5,
        pose(t, pieces: Record<string, Pose>) {
          const { glow, ray } = pieces;
          glow.scaleY = ray.scaleY = BRANCH / 16;
          ray.scaleX = 0.45 + 0.1 * swell(t * 2);
          run(pieces, t, BRANCH, 0.6);
        },
      },
    },
  }),
} satisfies Record<string, Puppet>;
