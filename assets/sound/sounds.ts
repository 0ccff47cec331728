import type { Glide, Layer, Recipe } from "./synth.ts";

// What sounds are put together from. Each element has a voice of its own.

/** A small bell. */
const bell = (hz: number, at: number, gain = 0.4, seconds = 0.5, more: Partial<Layer> = {}): Layer => ({
  hz,
  at,
  gain,
  seconds,
  bend: [1.2, 0.05],
  ratio: 3,
  decay: 5,
  ...more,
});
/** Several at once or one after another: holy light, and rewards. */
const chime = (notes: readonly number[], step: number, gain = 0.4, seconds = 0.6, at = 0): Layer[] =>
  notes.map((hz, i) => bell(hz, at + i * step, gain, i === notes.length - 1 ? seconds * 1.6 : seconds));
/** Ice rings out of tune. */
const shards = (notes: readonly number[], step: number, gain = 0.25, at = 0): Layer[] =>
  notes.map((hz, i) => bell(hz, at + i * step, gain, 0.3, { ratio: i % 2 ? 1.9 : 2.7 }));
/** Air or fire that rushes past. */
const rush = (lowpass: Glide, seconds: number, gain: number, more: Partial<Layer> = {}): Layer => ({
  wave: "noise",
  lowpass,
  seconds,
  gain,
  attack: seconds * 0.2,
  decay: 3,
  ...more,
});
/** An explosion: a blast of noise over a falling drum. */
const boom = (size = 1, at = 0): Layer[] => [
  { wave: "noise", seconds: 0.5 * size, gain: 0.9, lowpass: [3800, 180], at },
  { hz: [150, 38], seconds: 0.42 * size, gain: 0.9, at },
  { wave: "noise", seconds: 0.03, gain: 0.5, highpass: 2000, at },
];
/** Lightning: a falling saw and torn noise. */
const zap = (at = 0, seconds = 0.22, gain = 1): Layer[] => [
  { wave: "saw", hz: [1900, 160], seconds, gain: 0.45 * gain, bend: [2.5, 0.8], ratio: 0.37, highpass: 300, at },
  { wave: "noise", seconds: seconds * 0.8, gain: 0.5 * gain, highpass: [5000, 1500], tremolo: 0.8, speed: 34, at },
];
/** Arcane: a sine that bends as it glides. */
const warp = (hz: Glide, seconds: number, gain = 0.5, more: Partial<Layer> = {}): Layer => ({
  hz,
  seconds,
  gain,
  bend: [0.8, 0.1],
  ratio: 1.5,
  ...more,
});
/** Brass, for what decides a battle. */
const horn = (hz: number, at: number, seconds: number, gain = 0.28): Layer[] => [
  { wave: "saw", hz, at, seconds, gain, lowpass: [3200, 1400], decay: 1.8, vibrato: 0.004 },
  { wave: "saw", hz: hz / 2, at, seconds, gain: gain * 0.7, lowpass: 1500, decay: 2 },
];
/** A beast's voice. */
const growl = (hz: Glide, seconds: number, at = 0, gain = 0.5): Layer => ({
  wave: "saw",
  hz,
  seconds,
  at,
  gain,
  bend: [0.6, 1.4],
  ratio: 0.51,
  lowpass: [700, 2600],
  attack: 0.08,
  decay: 1.6,
  vibrato: 0.03,
});

/** Everything that is heard once, by its name in /sound. Numbers are those of skills: what is heard when they are cast. */
export const sounds: Record<string, Recipe> = {
  button: {
    layers: [
      { hz: [620, 880], seconds: 0.06, gain: 0.6, decay: 5 },
      { wave: "noise", seconds: 0.012, gain: 0.25, highpass: 3000 },
    ],
    loud: -28,
  },
  /** What was asked for can't be had: two dull knocks behind the click, the second lower. */
  refusal: {
    layers: [392, 294].map(
      (hz, i): Layer => ({ wave: "square", hz, at: 0.07 + 0.09 * i, seconds: 0.09, lowpass: 1400 }),
    ),
    loud: -25,
  },
  merge_success: {
    layers: [
      rush([600, 6000], 0.45, 0.3, { highpass: 300 }),
      ...chime([784, 988, 1175, 1568], 0.08, 0.4, 0.7, 0.32),
      { wave: "noise", seconds: 0.8, gain: 0.1, highpass: 7000, at: 0.5, tremolo: 0.9, speed: 12 },
    ],
    room: 0.5,
    tail: 0.5,
    loud: -17,
  },
  /** Something was won, bought or claimed. It is in the key of the main screen's music, like the next one. */
  loot: {
    layers: [
      rush([1200, 6000], 0.14, 0.25, { highpass: 700 }),
      ...chime([1047, 1397, 1760, 2093], 0.06, 0.34, 0.4, 0.05),
    ],
    room: 0.35,
    tail: 0.25,
    loud: -18,
  },
  /** A level, a star, or one of many that a draw has brought. */
  rise: { layers: chime([1397, 2093], 0.05, 0.34, 0.3), room: 0.3, tail: 0.2, loud: -24 },
  /** Light gathers around what a draw will bring. */
  gather: {
    layers: [
      warp([175, 698], 1.15, 0.4, { attack: 0.9, decay: 0 }),
      rush([400, 5000], 1.15, 0.3, { attack: 1, decay: 0, tremolo: 0.6, speed: 9 }),
    ],
    room: 0.4,
    tail: 0.3,
    loud: -24,
  },
  /** The player has become stronger. */
  power: {
    layers: [warp([349, 1047], 0.28, 0.4, { attack: 0.05, decay: 2 }), ...chime([1047, 1397], 0.07, 0.28, 0.4, 0.16)],
    room: 0.3,
    tail: 0.2,
    loud: -20,
  },
  victory: {
    layers: [
      ...horn(523, 0, 0.22),
      ...horn(659, 0.16, 0.22),
      ...horn(784, 0.32, 0.22),
      ...horn(1046, 0.5, 1.3),
      { wave: "noise", seconds: 1.3, at: 0.5, gain: 0.18, highpass: 5000 },
      bell(2093, 0.5, 0.25, 1.2),
    ],
    room: 0.6,
    tail: 0.6,
    loud: -15,
  },
  defeat: {
    layers: [
      [392, 0],
      [349, 0.28],
      [311, 0.56],
      [262, 0.84],
    ].flatMap(([hz, at]): Layer[] => [
      {
        wave: "saw",
        hz: [hz, hz * 0.97],
        at,
        seconds: at > 0.8 ? 1.2 : 0.34,
        gain: 0.3,
        lowpass: [1500, 500],
        decay: 2,
        vibrato: 0.006,
      },
      { hz: hz / 2, at, seconds: 0.5, gain: 0.3 },
    ]),
    room: 0.6,
    tail: 0.6,
    loud: -16,
  },
  /** The wall breaks and goes down: three blows, and stones that roll on. */
  wall_fall: {
    layers: [
      ...boom(1.2),
      ...boom(1.5, 0.28),
      ...boom(2.2, 0.55),
      { wave: "noise", seconds: 1.5, at: 0.2, gain: 0.5, lowpass: [1100, 160], tremolo: 0.8, speed: 19, decay: 1.6 },
      ...[0.9, 1.04, 1.15, 1.31].map((at): Layer => ({ hz: [210 - 60 * at, 70], seconds: 0.12, at, gain: 0.35 })),
    ],
    room: 0.5,
    tail: 0.5,
    loud: -15,
  },
  /** Somebody strikes the wall. */
  wall_hit: {
    layers: [
      { wave: "triangle", hz: [330, 290], seconds: 0.4, gain: 0.9, decay: 5 },
      { wave: "triangle", hz: [497, 450], seconds: 0.3, gain: 0.6, decay: 5 },
      { wave: "noise", seconds: 0.05, gain: 0.5, lowpass: 2500 },
      ...[0.11, 0.19].map((at): Layer => ({ wave: "noise", seconds: 0.05, gain: 0.3, lowpass: 1800, band: true, at })),
    ],
    room: 0.3,
    tail: 0.1,
    loud: -18,
  },
  boss: {
    layers: [
      ...boom(1.6),
      ...boom(1.6, 0.5),
      { wave: "saw", hz: [82, 58], seconds: 1.4, gain: 0.5, lowpass: [300, 1400], decay: 1, vibrato: 0.02, at: 0.1 },
      { wave: "saw", hz: [123, 87], seconds: 1.4, gain: 0.35, lowpass: [300, 1100], decay: 1, at: 0.1 },
    ],
    room: 0.5,
    tail: 0.5,
    loud: -15,
  },
  boss_card: {
    layers: [
      rush([900, 7000], 0.16, 0.5, { highpass: 500 }),
      rush([900, 7000], 0.16, 0.4, { highpass: 500, at: 0.14 }),
      ...chime([880, 1109, 1319, 1760], 0.07, 0.36, 0.6, 0.22),
    ],
    room: 0.45,
    tail: 0.4,
    loud: -17,
  },
  /** Cards are dealt. */
  offer: {
    layers: [
      ...[0, 0.07, 0.14].map(at => rush([1500, 6500], 0.08, 0.45, { highpass: 700, at })),
      ...chime([659, 988], 0.09, 0.22, 0.5, 0.18),
    ],
    room: 0.3,
    tail: 0.3,
    loud: -23,
  },
  /** One of them is taken. */
  card: {
    layers: [...chime([988, 1319, 1976], 0.05, 0.34, 0.7), rush([3000, 9000], 0.5, 0.14, { highpass: 2500 })],
    room: 0.45,
    tail: 0.4,
    loud: -20,
  },

  // monsters die with a pop, each a little different
  dead_1: {
    layers: [
      { wave: "square", hz: [520, 90], seconds: 0.16, gain: 0.3, lowpass: 2400 },
      { wave: "noise", seconds: 0.14, gain: 0.5, lowpass: [5000, 600] },
    ],
    loud: -23,
  },
  dead_2: {
    layers: [
      { wave: "square", hz: [380, 70], seconds: 0.19, gain: 0.32, lowpass: 1900 },
      { wave: "noise", seconds: 0.12, gain: 0.45, lowpass: [4000, 500] },
    ],
    loud: -23,
  },
  dead_3: {
    layers: [
      { wave: "triangle", hz: [740, 120], seconds: 0.15, gain: 0.6 },
      { wave: "noise", seconds: 0.16, gain: 0.5, lowpass: [6500, 900] },
    ],
    loud: -23,
  },
  dead_4: {
    layers: [
      { wave: "saw", hz: [300, 60], seconds: 0.2, gain: 0.35, lowpass: [2600, 500] },
      { wave: "noise", seconds: 0.1, gain: 0.5, lowpass: [5200, 700] },
    ],
    loud: -23,
  },
  dead_gold: {
    layers: [
      ...chime([1976, 2637, 2349, 3136], 0.05, 0.4, 0.22),
      { wave: "noise", seconds: 0.12, gain: 0.3, lowpass: [5000, 800] },
    ],
    room: 0.2,
    tail: 0.15,
    loud: -20,
  },
  explode_gold: {
    layers: [...boom(0.6), ...chime([1568, 2093, 2637, 1976, 2349, 3136], 0.045, 0.34, 0.3, 0.06)],
    room: 0.3,
    tail: 0.2,
    loud: -20,
  },

  // arcane: missile, vortex, focused beam
  1001: { layers: [warp([1500, 420], 0.2), rush([6000, 1500], 0.16, 0.18, { band: true })], room: 0.15, loud: -24 },
  explode_1001: {
    layers: [warp([900, 260], 0.11, 0.5), { wave: "noise", seconds: 0.07, gain: 0.35, lowpass: [7000, 1500] }],
    loud: -29,
  },
  special_1001: {
    layers: [warp([520, 110], 0.4, 0.6), ...boom(0.55), warp([1800, 700], 0.2, 0.25, { at: 0.04 })],
    room: 0.3,
    tail: 0.2,
    loud: -21,
  },
  1008: {
    layers: [
      {
        wave: "saw",
        hz: [140, 480],
        seconds: 0.9,
        gain: 0.5,
        lowpass: [600, 4400],
        vibrato: 0.06,
        speed: 9,
        attack: 0.15,
        decay: 1.5,
      },
      rush([500, 3000], 0.9, 0.3, { band: true, tremolo: 0.7, decay: 1.5 }),
    ],
    room: 0.4,
    tail: 0.2,
    loud: -20,
  },
  1012: {
    layers: [
      warp([180, 1400], 0.5, 0.5, { attack: 0.05, decay: 1 }),
      warp([1420, 1380], 0.35, 0.3, { at: 0.42, vibrato: 0.02, speed: 18, decay: 2 }),
    ],
    room: 0.3,
    tail: 0.2,
    loud: -20,
  },

  // fire: ball, ray, eruption
  1002: {
    layers: [rush([800, 6400], 0.42, 0.9), { hz: [180, 380], seconds: 0.3, gain: 0.3, attack: 0.04 }],
    loud: -22,
  },
  explode_1002: { layers: boom(0.8), room: 0.25, tail: 0.15, loud: -21 },
  1005: {
    layers: [
      rush([600, 4200], 0.6, 0.8, { tremolo: 0.4, speed: 16, decay: 2 }),
      { hz: [70, 120], seconds: 0.5, gain: 0.4, attack: 0.06, decay: 2 },
    ],
    room: 0.15,
    tail: 0.1,
    loud: -20,
  },
  1009: { layers: [rush([200, 1200], 0.3, 0.5), ...boom(1.2, 0.18)], room: 0.3, tail: 0.3, loud: -18 },

  // ice: spear, ring, storm
  1003: {
    layers: [...shards([2400, 3100], 0.03, 0.3), { wave: "noise", seconds: 0.2, gain: 0.35, highpass: [6000, 2500] }],
    room: 0.25,
    tail: 0.15,
    loud: -23,
  },
  explode_1003: {
    layers: [...shards([3300, 2700, 3900], 0.018, 0.26), { wave: "noise", seconds: 0.09, gain: 0.5, highpass: 3500 }],
    room: 0.15,
    tail: 0.1,
    loud: -25,
  },
  1007: {
    layers: [
      { wave: "noise", seconds: 0.6, gain: 0.5, highpass: [1500, 6000], attack: 0.05, decay: 3 },
      ...shards([1800, 2250, 2700, 3400], 0.05, 0.22),
    ],
    room: 0.45,
    tail: 0.3,
    loud: -19,
  },
  special_1007: {
    layers: [
      ...shards([3600, 2900, 4200, 2500, 3300, 3900], 0.022, 0.26),
      { wave: "noise", seconds: 0.25, gain: 0.6, highpass: [2500, 6000] },
      { hz: [220, 80], seconds: 0.18, gain: 0.5 },
    ],
    room: 0.35,
    tail: 0.25,
    loud: -21,
  },
  1014: {
    layers: [
      rush([700, 2600], 1.5, 0.7, { highpass: 300, attack: 0.4, decay: 1.4, tremolo: 0.35, speed: 2.2 }),
      ...shards([2600, 3300, 2900, 3700], 0.24, 0.1, 0.2),
    ],
    room: 0.4,
    tail: 0.3,
    loud: -20,
  },

  // thunder: chain, net, strike
  1006: { layers: zap(), room: 0.2, tail: 0.15, loud: -21 },
  explode_1006: {
    layers: [...zap(0, 0.1, 0.8), { wave: "noise", seconds: 0.06, gain: 0.4, highpass: 2500 }],
    loud: -26,
  },
  1011: {
    layers: [
      ...zap(0, 0.5, 0.8),
      { wave: "square", hz: [110, 104], seconds: 0.7, gain: 0.3, lowpass: 1800, tremolo: 0.8, speed: 24, decay: 1.6 },
    ],
    room: 0.2,
    tail: 0.15,
    loud: -20,
  },
  1013: { layers: [...zap(0, 0.12), ...boom(1.1, 0.05)], room: 0.35, tail: 0.3, loud: -17 },

  // holy: wave, judgement, orb
  1004: {
    layers: [...chime([523, 784, 1046], 0.008, 0.35, 0.9), rush([1000, 8000], 0.7, 0.25, { highpass: 800, decay: 2 })],
    room: 0.6,
    tail: 0.4,
    loud: -20,
  },
  1010: {
    layers: [...chime([392, 587, 784, 1175], 0.02, 0.36, 1), { hz: [196, 190], seconds: 0.9, gain: 0.4, decay: 2 }],
    room: 0.7,
    tail: 0.5,
    loud: -19,
  },
  explode_1010: {
    layers: [
      ...chime([784, 1175], 0.01, 0.4, 0.3),
      { hz: [180, 60], seconds: 0.22, gain: 0.6 },
      { wave: "noise", seconds: 0.1, gain: 0.3, lowpass: 3000 },
    ],
    room: 0.3,
    tail: 0.2,
    loud: -22,
  },
  1015: {
    layers: [...chime([659, 988, 1319], 0.05, 0.36, 0.7), warp([330, 660], 0.5, 0.3, { decay: 2 })],
    room: 0.5,
    tail: 0.35,
    loud: -20,
  },
  special_1015: {
    layers: [
      { hz: [240, 70], seconds: 0.35, gain: 0.7 },
      ...chime([988, 1319], 0.01, 0.3, 0.4),
      rush([3000, 400], 0.3, 0.3, { attack: 0.01 }),
    ],
    room: 0.4,
    tail: 0.25,
    loud: -21,
  },

  // of single heroes: counter-strike, swarm, holy light, thunder ball, phoenix, meteor, mirror
  6001: {
    layers: [warp([300, 1500], 0.3, 0.5, { decay: 2 }), ...chime([1175, 1760], 0.04, 0.25, 0.35, 0.1)],
    room: 0.3,
    tail: 0.2,
    loud: -20,
  },
  6002: {
    layers: [0, 0.06, 0.12, 0.18].map(at => warp([1500 - at * 1500, 420], 0.2, 0.4, { at })),
    room: 0.25,
    tail: 0.15,
    loud: -20,
  },
  6003: {
    layers: [
      ...chime([523, 659, 784, 1046, 1319, 1568], 0.035, 0.32, 1.1),
      rush([1500, 9000], 1, 0.3, { highpass: 1200, decay: 2 }),
    ],
    room: 0.7,
    tail: 0.6,
    loud: -17,
  },
  explode_6004: {
    layers: [
      ...zap(0, 0.12, 1.2),
      { wave: "square", hz: [330, 250], seconds: 0.4, gain: 0.5, lowpass: 2600, tremolo: 0.9, speed: 17, decay: 2 },
      ...[0.13, 0.22, 0.29].flatMap(at => zap(at, 0.06, 0.5)),
      { hz: [150, 38], seconds: 0.25, gain: 0.5 },
    ],
    room: 0.25,
    tail: 0.15,
    loud: -21,
  },
  6005: {
    layers: [
      { wave: "triangle", hz: [900, 1900], seconds: 0.32, gain: 0.4, vibrato: 0.05, speed: 14, decay: 1.5 },
      { wave: "triangle", hz: [1900, 1100], seconds: 0.4, at: 0.3, gain: 0.35, vibrato: 0.04, speed: 16, decay: 2 },
      rush([500, 3800], 0.8, 0.6, { decay: 2 }),
    ],
    room: 0.4,
    tail: 0.3,
    loud: -18,
  },
  explode_6005: {
    layers: [...boom(0.7), rush([4000, 600], 0.3, 0.4, { attack: 0.01 })],
    room: 0.25,
    tail: 0.15,
    loud: -21,
  },
  explode_6007: {
    layers: [
      ...boom(1.9),
      warp([400, 60], 0.9, 0.5),
      { wave: "noise", seconds: 1.4, gain: 0.35, lowpass: [900, 120], at: 0.1, decay: 2.5 },
    ],
    room: 0.5,
    tail: 0.5,
    loud: -15,
  },
  6008: {
    layers: [
      ...chime([1319, 1568, 1976], 0.03, 0.3, 0.6),
      warp([2200, 2180], 0.5, 0.18, { vibrato: 0.01, speed: 22, decay: 2 }),
    ],
    room: 0.5,
    tail: 0.35,
    loud: -20,
  },
  explode_6008: {
    layers: [
      warp([700, 2400], 0.25, 0.4, { decay: 1.5 }),
      ...chime([1568, 2349], 0.02, 0.32, 0.5, 0.12),
      rush([2000, 9000], 0.5, 0.25, { highpass: 1500, at: 0.08 }),
    ],
    room: 0.45,
    tail: 0.3,
    loud: -19,
  },

  // an archer's bow
  7001: {
    layers: [
      { wave: "noise", seconds: 0.13, gain: 0.6, lowpass: [5000, 1200], band: true },
      { wave: "triangle", hz: [320, 180], seconds: 0.08, gain: 0.5 },
    ],
    loud: -28,
  },

  // the pet enters, then breathes in its element: holy, arcane, fire, ice, thunder
  pet_skill: {
    layers: [growl([110, 70], 1), rush([500, 3500], 1, 0.6, { decay: 2 }), ...boom(1.3, 0.45)],
    room: 0.45,
    tail: 0.4,
    loud: -15,
  },
  9001: {
    layers: [
      growl([160, 110], 0.7, 0, 0.35),
      ...chime([523, 784, 1046, 1568], 0.05, 0.34, 1.1, 0.1),
      rush([1200, 8000], 1.2, 0.4, { highpass: 800, decay: 1.6 }),
    ],
    room: 0.6,
    tail: 0.5,
    loud: -17,
  },
  9002: {
    layers: [
      growl([110, 80], 0.7, 0, 0.2),
      warp([280, 1800], 1.1, 0.5, { attack: 0.1, decay: 1.4, vibrato: 0.05, speed: 8 }),
      rush([400, 3200], 1.2, 0.35, { band: true, decay: 1.6 }),
    ],
    room: 0.5,
    tail: 0.4,
    loud: -17,
  },
  9003: {
    layers: [
      growl([120, 75], 0.8, 0, 0.45),
      rush([300, 4200], 1.4, 0.9, { tremolo: 0.25, speed: 13, decay: 1.5 }),
      { hz: [120, 190], seconds: 1.1, gain: 0.3, attack: 0.1, decay: 1.6 },
    ],
    room: 0.35,
    tail: 0.35,
    loud: -17,
  },
  9004: {
    layers: [
      growl([130, 90], 0.6, 0, 0.35),
      { wave: "noise", seconds: 1.3, gain: 0.6, highpass: [1200, 5000], attack: 0.15, decay: 1.6 },
      ...shards([1800, 2500, 2100, 3200, 2800], 0.12, 0.2, 0.15),
    ],
    room: 0.5,
    tail: 0.4,
    loud: -17,
  },
  9005: {
    layers: [growl([125, 80], 0.6, 0, 0.4), ...zap(0.1, 0.5), ...zap(0.42, 0.4, 0.8), ...boom(0.9, 0.3)],
    room: 0.35,
    tail: 0.3,
    loud: -17,
  },
};

/** What hums as long as a beam shines: the fire ray and the focused beam. */
export const hums: Record<string, Recipe> = {
  ray_1005: {
    layers: [
      { wave: "noise", seconds: 1.65, gain: 0.8, lowpass: 1500, attack: 0.001, decay: 0 },
      { hz: 80, seconds: 1.65, gain: 0.4, attack: 0.001, decay: 0 },
    ],
    loud: -28,
    loops: true,
  },
  ray_1012: {
    layers: [
      {
        wave: "saw",
        hz: 220,
        seconds: 1.65,
        gain: 0.3,
        lowpass: 1600,
        attack: 0.001,
        decay: 0,
        vibrato: 0.01,
        speed: 10,
      },
      { hz: 660, seconds: 1.65, gain: 0.25, bend: 0.4, ratio: 0.5, attack: 0.001, decay: 0 },
    ],
    loud: -29,
    loops: true,
  },
};
