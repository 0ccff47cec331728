import { loudness } from "./loudness.ts";

/** Samples a second. */
export const RATE = 44100;
const TURN = 2 * Math.PI;

export type Wave = "sine" | "triangle" | "saw" | "square" | "noise";
/** One value, or two that the sound glides between over its length. */
export type Glide = number | readonly [from: number, to: number];

/** A single voice of a sound. Times in seconds, frequencies in hertz. */
export interface Layer {
  wave?: Wave;
  hz?: Glide;
  seconds: number;
  /** When it begins. */
  at?: number;
  gain?: number;
  /** How long it takes to rise, and how fast it falls away: 0 holds it to the end. */
  attack?: number;
  decay?: number;
  lowpass?: Glide;
  highpass?: Glide;
  /** Lets a band through rather than all below. */
  band?: boolean;
  /** Another sine that bends the pitch: how far, and how much faster it swings. */
  bend?: Glide;
  ratio?: number;
  vibrato?: number;
  tremolo?: number;
  /** Of vibrato and tremolo. */
  speed?: number;
}

/** The same noise every time, so that a sound is always the same file. */
export function noiseFrom(seed: number) {
  let state = seed;
  return () => {
    state = (state * 16807) % 2147483647;
    return state / 1073741823.5 - 1;
  };
}

/** Rounds the corners of saws and squares, which would sound harsh. */
function corner(phase: number, step: number) {
  if (phase < step) {
    const t = phase / step;
    return t + t - t * t - 1;
  }
  if (phase > 1 - step) {
    const t = (phase - 1) / step;
    return t * t + t + t + 1;
  }
  return 0;
}
export const saw = (phase: number, step: number) => 2 * phase - 1 - corner(phase, step);
const square = (phase: number, step: number) =>
  (phase < 0.5 ? 1 : -1) + corner(phase, step) - corner((phase + 0.5) % 1, step);

const glide = (value: Glide, part: number) =>
  typeof value === "number" ? value : value[0] * (value[1] / value[0]) ** part;

/** Adds a layer to what sounds already. */
export function addLayer(out: Float32Array, layer: Layer, noise: () => number) {
  const { wave = "sine", hz = 440, seconds, at = 0, gain = 0.5, attack = 0.003, decay = 4 } = layer;
  const { lowpass, highpass, band, bend, ratio = 2, vibrato = 0, tremolo = 0, speed = 6 } = layer;
  const length = Math.floor(seconds * RATE);
  const start = Math.floor(at * RATE);
  let phase = noise() * 0.5 + 0.5;
  let [bending, low, middle, under] = [0, 0, 0, 0];
  for (let i = 0; i < length && start + i < out.length; i++) {
    const time = i / RATE;
    const part = i / length;
    let pitch = glide(hz, part) * (1 + vibrato * Math.sin(TURN * speed * time));
    if (bend) {
      bending += (pitch * ratio) / RATE;
      pitch += Math.sin(TURN * bending) * glide(bend, part) * pitch;
    }
    phase = (phase + pitch / RATE) % 1;
    if (phase < 0) phase += 1;
    const step = Math.min(0.49, Math.abs(pitch) / RATE + 1e-9);
    let value =
      wave === "sine"
        ? Math.sin(TURN * phase)
        : wave === "noise"
          ? noise()
          : wave === "saw"
            ? saw(phase, step)
            : wave === "square"
              ? square(phase, step)
              : 1 - 4 * Math.abs(phase - 0.5);
    if (lowpass) {
      const c = 2 * Math.sin(Math.PI * Math.min(0.24, glide(lowpass, part) / RATE));
      low += c * middle;
      middle += c * (value - low - 0.9 * middle);
      value = band ? middle : low;
    }
    if (highpass) {
      under += (1 - Math.exp((-TURN * glide(highpass, part)) / RATE)) * (value - under);
      value -= under;
    }
    const fall = decay ? Math.exp(-decay * part) * (1 - part) ** 0.6 : Math.min(1, (length - i) / 882);
    const shake = tremolo ? 1 - tremolo * (0.5 + 0.5 * Math.sin(TURN * speed * 2 * time)) : 1;
    out[start + i] += value * Math.min(1, time / attack) * fall * shake * gain;
  }
}

export interface Room {
  /** How much of it is heard. */
  wet: number;
  size?: number;
  /** How soon high tones are lost, and how long all linger; 0 to 1. */
  damp?: number;
  feedback?: number;
}

/** A hall of four echoes and two that smear them. Run over a loop twice, it is as full at the start as at the end. */
export function addRoom(
  channel: Float32Array,
  { wet, size = 1, damp = 0.4, feedback = 0.8 }: Room,
  spread = 0,
  rounds = 1,
) {
  const echoes = [1116, 1188, 1277, 1356].map(delay => ({
    line: new Float32Array(Math.floor((delay + spread) * size)),
    at: 0,
    dull: 0,
  }));
  const smears = [556, 225].map(delay => ({ line: new Float32Array(delay + spread), at: 0 }));
  const room = new Float32Array(channel.length);
  for (let round = 0; round < rounds; round++)
    for (let i = 0; i < channel.length; i++) {
      const dry = channel[i] * 0.25;
      let sum = 0;
      for (const echo of echoes) {
        const heard = echo.line[echo.at];
        echo.dull = heard * (1 - damp) + echo.dull * damp;
        echo.line[echo.at] = dry + echo.dull * feedback;
        if (++echo.at === echo.line.length) echo.at = 0;
        sum += heard;
      }
      for (const smear of smears) {
        const heard = smear.line[smear.at];
        const kept = sum + heard * 0.5;
        smear.line[smear.at] = kept;
        if (++smear.at === smear.line.length) smear.at = 0;
        sum = heard - kept * 0.5;
      }
      room[i] = sum;
    }
  for (let i = 0; i < channel.length; i++) channel[i] += room[i] * wet;
}

/** A sound of layers. */
export interface Recipe {
  layers: readonly Layer[];
  /** As the ear hears it, in LUFS: taps -28, hits -25, casts -20, rewards -17, what decides a battle -15. */
  loud: number;
  room?: number;
  /** Seconds that the room may linger. */
  tail?: number;
  /** Runs on without a seam: what passes the end goes on at the start. */
  loops?: boolean;
}

/** No sample is louder, or it would crackle. */
const LOUDEST = 0.89;

export function renderSound({ layers, loud, room = 0, tail = 0, loops = false }: Recipe): Float32Array {
  const noise = noiseFrom(7);
  const end = Math.max(...layers.map(({ at = 0, seconds }) => at + seconds));
  const mixed = (some: readonly Layer[]) => {
    const sound = new Float32Array(Math.ceil((loops ? end : end + tail) * RATE));
    for (const layer of some) addLayer(sound, layer, noise);
    return sound;
  };
  let sound = mixed(loops ? [] : layers);
  if (loops) {
    const [noises, tones] = [layers.filter(l => l.wave === "noise"), layers.filter(l => l.wave !== "noise")];
    const [one, other] = [foldEnds(mixed(noises), Math.sqrt), foldEnds(mixed(tones), part => part)];
    sound = one.map((value, i) => value + other[i]);
  }
  if (room) addRoom(sound, { wet: room }, 0, loops ? 2 : 1);

  thin(sound, loops);
  const loudest = sound.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  const gain = Math.min(LOUDEST / loudest, 10 ** ((loud - loudness([sound], RATE)) / 20));
  const fade = loops ? 0 : Math.min(441, sound.length);
  return sound.map((value, i) => value * gain * (fade ? Math.min(1, (sound.length - i) / fade) : 1));
}

/** A phone's speaker plays little below 300 hertz: what lies there must not use up the loudness. */
function thin(sound: Float32Array, loops: boolean) {
  const open = 1 - Math.exp((-TURN * 350) / RATE);
  let low = 0;
  if (loops) for (const value of sound) low += open * (value - low); // as it is when the loop comes round
  for (let i = 0; i < sound.length; i++) {
    low += open * (sound[i] - low);
    sound[i] -= 0.7 * low;
  }
}

/** A steady sound's last part, which is laid under its first. */
const FOLD = 0.25;

/** Makes it periodic. Tones that swing a whole number of times add up as they are, noise by its power. */
function foldEnds(sound: Float32Array, weight: (part: number) => number): Float32Array<ArrayBuffer> {
  const over = Math.round(FOLD * RATE);
  const length = sound.length - over;
  return Float32Array.from({ length }, (_, i) =>
    i < over ? sound[i] * weight(i / over) + sound[length + i] * weight(1 - i / over) : sound[i],
  );
}
