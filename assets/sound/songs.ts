import type { Song } from "./music.ts";

/** On the main screens: at ease, a little curious. F major, an hour and a half of a minute long. */
const calm: Song = {
  beatsPerMinute: 84,
  gain: 0.62,
  room: { wet: 0.55, size: 1.5, damp: 0.45, feedback: 0.84 },
  sections: {
    a: {
      chords: [
        "F2 F4 A4 C5",
        "E2 E4 G4 C5",
        "D2 F4 A4 D5",
        "Bb1 F4 Bb4 D5",
        "A1 F4 A4 C5",
        "G1 F4 Bb4 D5",
        "C2 F4 G4 C5",
        "C2 E4 G4 C5",
      ],
      lines: {
        tune: [
          "A4 - C5 - D5 - C5 A4",
          "G4 - - - C5 - A4 G4",
          "F4 - A4 - D5 - C5 A4",
          "F5 - D5 - C5 - Bb4 -",
          "A4 - C5 - D5 - C5 D5",
          "F5 - D5 - C5 - D5 -",
          "C5 - - A4 G4 - A4 -",
          "G4 - - - . . C5 D5",
        ],
      },
    },
    b: {
      chords: [
        "Bb1 F4 Bb4 D5",
        "C2 E4 G4 C5",
        "A1 E4 A4 C5",
        "D2 F4 A4 D5",
        "G1 D4 G4 Bb4",
        "C2 E4 G4 Bb4",
        "F2 F4 A4 C5",
        "F2 F4 G4 C5",
      ],
      lines: {
        tune: [
          "F5 - - D5 F5 - G5 -",
          "E5 - - C5 D5 - E5 -",
          "C5 - - A4 C5 - E5 -",
          "D5 - - - A4 - C5 -",
          "D5 - F5 - G5 - F5 D5",
          "E5 - G5 - C5 - D5 E5",
          "F5 - - C5 A4 - C5 -",
          "F4 - - - . . C5 -",
        ],
        high: [
          ". . . . . . . .",
          ". . . . G5 - - -",
          ". . . . . . . .",
          ". . . . F5 - - -",
          "Bb4 - - - - - - -",
          "G5 - - - - - - -",
          "A5 - - - - - - -",
          "G5 - - - - - - -",
        ],
      },
    },
  },
  order: [
    { section: "a", voices: ["pad", "harp", "bass", "tune"] },
    { section: "b", voices: ["pad", "harp", "bass", "tune", "shaker", "high"] },
    { section: "a", voices: ["pad", "harp", "bass", "flute", "shaker", "block"] },
    { section: "b", voices: ["pad", "harp", "bass", "tune", "flute", "shaker", "block"] },
  ],
  voices: {
    pad: { instrument: "pad", chord: true, gain: 0.16 },
    bass: { instrument: "bass", steps: "0 - - - - 0 - -", gain: 0.3, pan: 0 },
    harp: { instrument: "pluck", steps: "1 2 3 5 6 5 3 2", gain: 0.15 },
    tune: { instrument: "pluck", line: "tune", gain: 0.42, pan: 0.1 },
    flute: { instrument: "flute", line: "tune", gain: 0.17, pan: -0.2 },
    high: { instrument: "bell", line: "high", gain: 0.08, pan: 0.5 },
    shaker: { drum: "shaker", steps: "oxoxoxox", gain: 0.09, pan: 0.35 },
    block: { drum: "block", steps: "..x...xo", gain: 0.14, pan: -0.4 },
  },
};

/** In battle: strings that drive on, drums, and a call of brass. D minor. */
const battle: Song = {
  beatsPerMinute: 144,
  gain: 0.62,
  room: { wet: 0.28, size: 1.1, damp: 0.4, feedback: 0.76 },
  sections: {
    verse: {
      chords: [
        "D2 D4 F4 A4",
        "Bb1 D4 F4 Bb4",
        "C2 E4 G4 C5",
        "A1 E4 A4 C#5",
        "D2 D4 F4 A4",
        "G1 D4 G4 Bb4",
        "C2 E4 G4 C5",
        "A1 E4 A4 C#5",
      ],
      lines: {
        tune: [
          "D5 - - F5 - - E5 D5",
          "F5 - - - D5 - C5 -",
          "E5 - - G5 - - F5 E5",
          "C#5 - - - A4 - - -",
          "A5 - - G5 F5 - E5 F5",
          "G5 - F5 - D5 - F5 -",
          "E5 - - C5 E5 - G5 -",
          "A5 - - - C#5 - E5 -",
        ],
      },
    },
    high: {
      chords: [
        "F2 F4 A4 C5",
        "C2 E4 G4 C5",
        "G1 D4 G4 Bb4",
        "D2 D4 F4 A4",
        "Bb1 D4 F4 Bb4",
        "F2 F4 A4 C5",
        "G1 D4 G4 Bb4",
        "A1 E4 A4 C#5",
      ],
      lines: {
        tune: [
          "A5 - - C6 - - A5 G5",
          "G5 - - - E5 - G5 -",
          "Bb5 - - A5 G5 - A5 Bb5",
          "A5 - - - F5 - D5 -",
          "D5 - F5 - Bb5 - A5 G5",
          "A5 - - - C5 - F5 -",
          "G5 - - F5 G5 - Bb5 -",
          "A5 - - - E5 - C#5 -",
        ],
      },
    },
  },
  order: [
    { section: "verse", voices: ["kick", "hat", "strings", "bass", "taiko"] },
    { section: "verse", voices: ["kick", "snare", "hat", "strings", "bass", "taiko", "brass", "crash"] },
    { section: "high" },
    { section: "verse", voices: ["bass", "taiko", "pad", "bell"] },
    { section: "high", voices: ["kick", "hat", "bass", "strings", "pad", "bell"] },
    { section: "verse", voices: ["kick", "snare", "hat", "strings", "bass", "taiko", "brass", "bell", "crash", "pad"] },
  ],
  voices: {
    kick: { drum: "kick", steps: "x...x...x...x.o.", gain: 0.5 },
    snare: { drum: "snare", steps: "....x.......x...", fill: "....x..ox.x.xxxx", gain: 0.36 },
    hat: { drum: "hat", steps: "x.o.x.o.x.o.x.oo", gain: 0.14, pan: 0.3 },
    taiko: { drum: "taiko", steps: "x.....x...x.....", fill: "x..x..x.x.x.xxxx", gain: 0.34, pan: -0.2 },
    crash: { drum: "crash", steps: "................", fill: "...............x", gain: 0.3 },
    bass: { instrument: "bass", steps: "0 . 0 0 . 0 0 . 0 . 0 0 . 0 0 0", gain: 0.22, pan: 0 },
    strings: { instrument: "string", steps: "1 1 3 1 2 1 3 1 1 1 3 1 2 1 3 2", gain: 0.3 },
    pad: { instrument: "pad", chord: true, gain: 0.1 },
    brass: { instrument: "brass", line: "tune", gain: 0.4, pan: -0.08 },
    bell: { instrument: "bell", line: "tune", octave: 1, gain: 0.1, pan: 0.35 },
  },
};

/** The two pieces of music, by their names in /sound. */
export const songs: Record<string, Song> = { bgm_main: calm, bgm_battle: battle };
