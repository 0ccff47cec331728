import { addLayer, addRoom, type Layer, noiseFrom, RATE, type Room, saw } from "./synth.ts";

const TURN = 2 * Math.PI;

/** Played notes by name, each of a length of its own; those that a note is written for may ring on. */
type Instrument = "pluck" | "bell" | "flute" | "bass" | "pad" | "string" | "brass";
type Drum = "kick" | "snare" | "hat" | "taiko" | "crash" | "shaker" | "block";

/** What a voice plays in every bar. Steps are a bar in equal parts; "-" holds a note, "." rests. */
export interface Voice {
  gain: number;
  /** -1 left, 1 right. */
  pan?: number;
  /** Beats: "x" loud, "o" soft; `fill` takes the eighth bar. */
  drum?: Drum;
  fill?: string;
  instrument?: Instrument;
  /** Plays the line of that name, so many octaves higher. */
  line?: string;
  octave?: number;
  /** Holds the chord. */
  chord?: boolean;
  /** Without a line: notes of the chord by number, 0 its bass; numbers beyond go on in the next octave. */
  steps?: string;
}

export interface Section {
  /** A chord a bar, the bass note first. */
  chords: readonly string[];
  lines: Record<string, readonly string[]>;
}

export interface Song {
  beatsPerMinute: number;
  sections: Record<string, Section>;
  /** Which section follows which, and who plays; all when left out. */
  order: readonly { section: string; voices?: readonly string[] }[];
  voices: Record<string, Voice>;
  room: Room;
  gain: number;
}

const names = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };
/** "C#5" to its frequency. */
export function pitch(note: string) {
  const [, letter, sign, octave] = /^([A-G])([#b]?)(\d)$/.exec(note) ?? [];
  if (!letter) throw new Error(`"${note}" is no note`);
  const half = names[letter as keyof typeof names] + (sign === "#" ? 1 : sign === "b" ? -1 : 0);
  return 440 * 2 ** ((half + 12 * (Number(octave) - 4) - 9) / 12);
}

const rise = (time: number, seconds: number) => Math.min(1, time / seconds);
const ring = (time: number, speed: number) => Math.exp(-time * speed);

/** Plucked, struck and blown ones: the sample at a time of a note. */
const simple = {
  pluck: (hz: number, t: number) =>
    rise(t, 0.002) *
    (Math.sin(TURN * hz * t) * ring(t, 3.2) +
      0.34 * Math.sin(TURN * 2 * hz * t) * ring(t, 6.4) +
      0.16 * Math.sin(TURN * 3.01 * hz * t) * ring(t, 9) +
      0.1 * Math.sin(TURN * 5.43 * hz * t) * ring(t, 18)),
  bell: (hz: number, t: number) =>
    rise(t, 0.002) * ring(t, 2.2) * Math.sin(TURN * hz * t + 1.6 * ring(t, 5) * Math.sin(TURN * hz * 3.5 * t)),
  flute: (hz: number, t: number, length: number) =>
    rise(t, 0.06) *
    Math.min(1, Math.max(0, (length - t) / 0.12)) *
    (Math.sin(TURN * hz * t + 0.35 * Math.sin(TURN * 5.2 * t) * Math.min(1, t * 2.5)) +
      0.18 * Math.sin(TURN * 2 * hz * t)),
  bass: (hz: number, t: number, length: number) =>
    rise(t, 0.008) *
    Math.min(1, Math.max(0, (length - t) / 0.06)) *
    ring(t, 0.9) *
    Math.tanh(1.5 * (Math.sin(TURN * hz * t) + 0.3 * Math.sin(TURN * 2 * hz * t))),
};
const ringsOn = { pluck: 1.4, bell: 2.2, flute: 0.12, bass: 0.02 };

/** Choirs of saws, a little out of tune, behind a filter that closes. */
const choirs = {
  pad: { attack: 0.5, release: 1.1, filter: 1300, opens: 0, apart: 0.007, count: 3, vibrato: 0 },
  string: { attack: 0.008, release: 0.09, filter: 2400, opens: 5200, apart: 0.006, count: 2, vibrato: 0 },
  brass: { attack: 0.03, release: 0.12, filter: 2600, opens: 3600, apart: 0.004, count: 3, vibrato: 0.004 },
};

function choir(hz: number, length: number, kind: keyof typeof choirs, noise: () => number) {
  const { attack, release, filter, opens, apart, count, vibrato } = choirs[kind];
  const note = new Float32Array(Math.floor((length + release) * RATE));
  const phases = Array.from({ length: count }, () => noise() * 0.5 + 0.5);
  let [one, two] = [0, 0];
  for (let i = 0; i < note.length; i++) {
    const t = i / RATE;
    const now = hz * (1 + vibrato * Math.min(1, Math.max(0, t - 0.15) * 4) * Math.sin(TURN * 5.5 * t));
    let sum = 0;
    for (let k = 0; k < count; k++) {
      const step = (now * (1 + apart * (k - (count - 1) / 2))) / RATE;
      phases[k] = (phases[k] + step) % 1;
      sum += saw(phases[k], step);
    }
    const open = 1 - Math.exp((-TURN * Math.min(12000, filter + opens * ring(t, 7) * rise(t, 0.02))) / RATE);
    one += open * (sum / count - one);
    two += open * (one - two);
    note[i] = two * rise(t, attack) * Math.min(1, Math.max(0, (length + release - t) / release));
  }
  return note;
}

function playNote(instrument: Instrument, hz: number, length: number, noise: () => number) {
  if (instrument in choirs) return choir(hz, length, instrument as keyof typeof choirs, noise);
  const kind = instrument as keyof typeof simple;
  const note = new Float32Array(Math.floor((length + ringsOn[kind]) * RATE));
  for (let i = 0; i < note.length; i++)
    note[i] = simple[kind](hz, i / RATE, length) * Math.min(1, (note.length - i) / 800);
  return note;
}

const drums: Record<Drum, Layer[]> = {
  kick: [
    { hz: [170, 44], seconds: 0.3, gain: 1, decay: 5 },
    { wave: "noise", seconds: 0.012, gain: 0.3, lowpass: 4000 },
  ],
  snare: [
    { wave: "noise", seconds: 0.2, gain: 0.55, highpass: 900, lowpass: 8000, decay: 5 },
    { hz: [240, 170], seconds: 0.12, gain: 0.5 },
  ],
  hat: [{ wave: "noise", seconds: 0.05, gain: 0.25, highpass: 7000, decay: 5 }],
  taiko: [
    { hz: [130, 62], seconds: 0.55, gain: 1, decay: 5 },
    { wave: "noise", seconds: 0.05, gain: 0.4, lowpass: 900 },
  ],
  crash: [{ wave: "noise", seconds: 1.6, gain: 0.35, highpass: 4000, decay: 5 }],
  shaker: [{ wave: "noise", seconds: 0.07, gain: 0.16, highpass: 5000, attack: 0.025, decay: 3 }],
  block: [{ hz: [900, 820], seconds: 0.07, gain: 0.3, decay: 6 }],
};

function playDrum(drum: Drum, noise: () => number) {
  const sound = new Float32Array(Math.ceil(Math.max(...drums[drum].map(layer => layer.seconds)) * RATE));
  for (const layer of drums[drum]) addLayer(sound, layer, noise);
  const loudest = sound.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  return sound.map(value => value / loudest);
}

/** Music lies beneath the effects, at about -22 LUFS. */
const BENEATH = 0.6;

/**
 * Renders a song as a loop that is truly periodic: what rings on past its end is heard at its start, and the room is
 * as full there as at the end.
 */
export function renderSong({
  beatsPerMinute,
  sections,
  order,
  voices,
  room,
  gain,
}: Song): [left: Float32Array, right: Float32Array] {
  const bar = (4 * 60) / beatsPerMinute;
  const bars = order.reduce((sum, { section }) => sum + sections[section].chords.length, 0);
  const length = Math.round(bars * bar * RATE);
  const [left, right] = [new Float32Array(length), new Float32Array(length)];
  const noise = noiseFrom(11);
  const played = new Map<string, Float32Array>();
  const once = (key: string, play: () => Float32Array) => {
    const known = played.get(key) ?? play();
    played.set(key, known);
    return known;
  };

  const put = (sound: Float32Array, at: number, loud: number, pan: number) => {
    const start = Math.round(at * RATE);
    const [l, r] = [loud * Math.cos(((pan + 1) * Math.PI) / 4), loud * Math.sin(((pan + 1) * Math.PI) / 4)];
    for (let i = 0; i < sound.length; i++) {
      const place = (start + i) % length;
      left[place] += sound[i] * l;
      right[place] += sound[i] * r;
    }
  };
  const note = (instrument: Instrument, hz: number, at: number, seconds: number, loud: number, pan: number) =>
    put(
      once(`${instrument} ${hz.toFixed(2)} ${seconds.toFixed(3)}`, () => playNote(instrument, hz, seconds, noise)),
      at,
      loud,
      pan,
    );

  /** Calls back for each note of a line, with the steps that it is held for. */
  const walk = (line: string, begin: (word: string, step: number, held: number, steps: number) => void) => {
    const words = line.split(" ");
    words.forEach((word, i) => {
      if (word === "." || word === "-") return;
      let held = 1;
      while (words[i + held] === "-") held++;
      begin(word, i, held, words.length);
    });
  };

  let at = 0;
  for (const { section, voices: on } of order) {
    const { chords, lines } = sections[section];
    for (const [i, chord] of chords.entries()) {
      const notes = chord.split(" ");
      for (const [name, voice] of Object.entries(voices)) {
        if (on && !on.includes(name)) continue;
        const { drum, instrument, gain: loud, pan, octave = 0 } = voice;
        if (drum) {
          const beats = [...((i % 8 === 7 && voice.fill) || voice.steps!)];
          beats.forEach((beat, k) => {
            if (beat !== ".")
              put(
                once(drum, () => playDrum(drum, noise)),
                at + (k * bar) / beats.length,
                loud * (beat === "x" ? 1 : 0.55),
                pan ?? 0,
              );
          });
        } else if (voice.line) {
          const line = lines[voice.line]?.[i];
          if (line)
            walk(line, (word, k, held, steps) =>
              note(
                instrument!,
                pitch(word) * 2 ** octave,
                at + (k * bar) / steps,
                ((held * bar) / steps) * 0.96,
                loud,
                pan ?? 0,
              ),
            );
        } else if (voice.chord) {
          for (const [k, word] of notes.slice(1).entries())
            note(instrument!, pitch(word), at, bar, loud, (k - 1) * 0.6);
        } else {
          walk(voice.steps!, (word, k, held, steps) => {
            const number = Number(word);
            const hz = pitch(notes[number % notes.length]) * 2 ** (octave + Math.floor(number / notes.length));
            const accent = k % (steps / 4) ? 0.8 : 1;
            note(
              instrument!,
              hz,
              at + (k * bar) / steps,
              ((held * bar) / steps) * 0.92,
              loud * accent,
              pan ?? ((k % 4) - 1.5) * 0.25,
            );
          });
        }
      }
      at += bar;
    }
  }
  addRoom(left, room, 0, 2);
  addRoom(right, room, 23, 2);
  const level = (value: number) => BENEATH * Math.tanh(value * gain);
  return [left.map(level), right.map(level)];
}
