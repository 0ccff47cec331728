import type { Puppet } from "#engine";
import { effect, FLAT, type Flash, type Flashes, thrown } from "./effect.ts";
import { glow, lightOf } from "./effects.ts";
import { bolts, shock } from "./explosions.ts";

/** Crystals that shoot out of the middle like a star. */
const crystals = Array.from({ length: 9 }, (_, i): Flash => {
  const angle = i * 40 + 12;
  const way = (angle * Math.PI) / 180;
  return {
    picture: "effect/icicle",
    x: [0, -Math.sin(way) * 26],
    y: [0, Math.cos(way) * 26 * FLAT],
    angle,
    scale: 1.15 + 0.35 * (i % 2),
    high: 1 - 0.25 * Math.abs(Math.cos(way)),
    during: [0.02 * (i % 3), 0.9],
    pop: 0.22,
    sink: 0.25,
    ease: 5,
  };
}).sort((a, b) => Math.abs(Number(a.angle) - 180) - Math.abs(Number(b.angle) - 180));

const strikes: Record<number, Flashes> = {
  /** Holy: the sun comes down. */
  7006: {
    seconds: 0.7,
    flashes: [
      {
        picture: "effect/shaft",
        color: "#ffc870",
        additive: true,
        y: 250,
        wide: [0.6, 4],
        high: 2.4,
        ease: 4,
        fade: 0.7,
      },
      glow(lightOf.holy, [1, 3], { ease: 4 }),
      { picture: "effect/rays", color: "#fff0b0", additive: true, scale: [0.3, 1.1], angle: [0, 40], ease: 3 },
      { picture: "effect/holy/burst", scale: [0.3, 1.35], angle: [0, 30], ease: 5, during: [0.02, 0.9] },
      shock("#ffcf80", [0.5, 2.4], { flat: true }),
    ],
  },
  /** Arcane: an orb tears, and the rift that it leaves draws everything in. */
  7007: {
    seconds: 0.7,
    flashes: [
      glow(lightOf.arcane, [1, 3], { ease: 4 }),
      { picture: "effect/whirl", flat: true, scale: [1.7, 0.1], angle: [0, -300], during: [0.3, 1], ease: 1, fade: 0 },
      shock("#d8c0ff", [0.4, 2.5], { during: [0, 0.6] }),
      { picture: "effect/arcane/burst", scale: [0.4, 1.8], angle: [0, -50], during: [0, 0.55], ease: 6, fade: 0.3 },
      { picture: "effect/star8", color: "#ffffff", scale: [0.4, 1.6], during: [0, 0.2], ease: 3 },
      ...thrown("effect/arcane/orb", 6, 170, { scale: [0.7, 0.3], during: [0.04, 0.8] }),
    ],
  },
  /** Fire: a bomb, and the clouds of fire that it leaves. */
  7008: {
    seconds: 0.7,
    flashes: [
      glow(lightOf.fire, [1, 3], { ease: 4 }),
      ...[-70, 62, -8].map(
        (x, i): Flash => ({
          picture: "effect/fire/puff",
          color: "#ffb08a",
          x: [x * 0.4, x],
          y: [10, 70 + 30 * i],
          scale: [0.4, 1.4],
          during: [0.08, 0.85],
          ease: 3,
          fade: 0.4,
        }),
      ),
      { picture: "effect/fire/burst", scale: [0.3, 1.75], angle: [0, 30], ease: 6, during: [0, 0.65], fade: 0.3 },
      { picture: "effect/star", color: "#fff8dc", scale: [0.3, 1.4], during: [0, 0.2], ease: 3 },
      ...thrown("effect/tongue1", 5, 120, { scale: [0.8, 0.35], during: [0.04, 0.9] }),
    ],
  },
  /** Ice: a star of crystals. */
  7009: {
    seconds: 0.7,
    flashes: [
      { picture: "effect/frost", flat: true, scale: [0.4, 1.5], ease: 5 },
      ...crystals,
      { picture: "effect/star8", color: "#ffffff", scale: [0.3, 1.5], during: [0, 0.18], ease: 3 },
      ...thrown("effect/snowflake", 5, 150, { scale: [1.4, 0.7], pop: 0.3 }),
    ],
  },
  /** Thunder: a ball that discharges. */
  7010: {
    seconds: 0.7,
    flashes: [
      glow(lightOf.thunder, [1, 2.6], { ease: 3 }),
      ...bolts(6, 150, [0, 0.35]),
      ...bolts(5, 165, [0.3, 0.7], 25),
      ...bolts(6, 130, [0.62, 1], 50),
      { picture: "effect/plasma", scale: [0.5, 1.5], angle: [0, 90], during: [0, 0.85], ease: 4, pop: 0.3 },
    ],
  },
};

/** What the wizards' blasts look like, by skill; 150 pixels in radius. Each animation has its skill's name. */
export const impacts: Record<number, Puppet> = Object.fromEntries(
  Object.entries(strikes).map(([skill, shown]) => [skill, effect({ [skill]: shown })]),
);
