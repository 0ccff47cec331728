import { Component } from "./component.ts";
import { addressOf } from "./files.ts";
import { bringAhead } from "./sheet.ts";
import { stage } from "./stage.ts";

/** A sound that has been loaded. In Node it has no samples. */
export interface Clip {
  path: string;
  samples: AudioBuffer | null;
  /** Seconds of silence at its beginning, which every encoder leaves there. */
  lead: number;
  /** Seconds between which it repeats without a seam. */
  loop: readonly [start: number, end: number] | null;
}

/** Seconds. What is longer is decoded anew whenever it begins: the samples of one track take 30 MB, its file one. */
const LONG = 20;

/** Seconds. Whatever begins, ends or changes in the midst of a wave clicks. */
const SOFT = 0.03;

/** What all sounds together are turned down to, since the compressor behind them makes everything 5 dB louder. */
const LEVEL = 0.75;

/** Brings a gain there within so many seconds. */
const fade = ({ gain, context }: GainNode, to: number, seconds = SOFT) =>
  gain.setTargetAtTime(to, context.currentTime, seconds / 4);

/** What was heard, for tests in Node: every start of a sound, in order. */
export interface Heard {
  path: string;
  volume: number;
  loops: boolean;
}

/**
 * The sound card: silent in Node, closed in a browser until the first touch.
 * A sound at path "sound/button" is the file /sound/button.mp3. /sound/index.json names them all, and tells where
 * those that repeat do so: { "sound/button": [], "sound/bgm_main": [0.25, 91.68] }, in seconds.
 */
class SoundCard {
  heard: Heard[] = [];
  context: AudioContext | null = null;
  /** Where all sources meet. */
  mixer: GainNode | null = null;
  private files = new Map<string, Promise<ArrayBuffer>>();
  private clips = new Map<string, Promise<Clip>>();
  private index: Promise<Record<string, readonly [number, number] | readonly []>> | null = null;
  private paused = false;
  private hidden = false;

  /** Everything that sounds stops where it is. */
  pause() {
    this.paused = true;
    this.follow();
  }
  /** It goes on; without an earlier pause nothing happens. */
  resume() {
    this.paused = false;
    this.follow();
  }
  get isPaused() {
    return this.paused;
  }

  /** For the page: a player who looks elsewhere hears nothing. */
  hide(hidden: boolean) {
    this.hidden = hidden;
    this.follow();
  }

  /** For the page: browsers let a page sound from the first touch on. */
  touched() {
    if (this.context?.state !== "running") this.follow();
  }

  /** Sounds asked for now would come late, all at once. */
  get isDeaf() {
    return this.context !== null && this.context.state !== "running" && !this.paused;
  }

  hear(start: Heard) {
    if (!this.context) this.heard.push(start);
  }

  card() {
    if (typeof AudioContext === "undefined") return null;
    if (!this.context) {
      this.context = new AudioContext();
      this.mixer = new GainNode(this.context, { gain: LEVEL });
      // a dozen explosions at once are held down, or they would crackle
      const held = { threshold: -9, knee: 0, ratio: 20, attack: 0.001, release: 0.1 };
      this.mixer.connect(new DynamicsCompressorNode(this.context, held)).connect(this.context.destination);
    }
    return this.context;
  }

  load(path: string): Promise<Clip> {
    let clip = this.clips.get(path);
    if (!clip) {
      clip = this.decode(path);
      this.clips.set(path, clip);
      clip.then(
        ({ samples }) => samples && samples.duration > LONG && this.clips.delete(path),
        () => this.clips.delete(path),
      );
    }
    return clip;
  }

  /** Brings the files of all sounds ahead, the named ones first. */
  async prepare(first: readonly string[]) {
    if (typeof AudioContext === "undefined") return;
    await bringAhead([...first, ...Object.keys(await this.list())], path => this.bring(path));
  }

  reset() {
    this.heard = [];
    this.paused = false;
  }

  private async decode(path: string): Promise<Clip> {
    const card = this.card();
    if (!card) return { path, samples: null, lead: 0, loop: null };
    const [file, index] = await Promise.all([this.bring(path), this.list()]);
    const samples = await card.decodeAudioData(file.slice()); // it takes what it is given
    const loop = index[path];
    return { path, samples, lead: leadOf(samples), loop: loop?.length ? loop : null };
  }

  private list() {
    this.index ??= fetch(addressOf("sound/index.json")).then(answer => (answer.ok ? answer.json() : {}));
    this.index.catch(() => {
      this.index = null;
    });
    return this.index;
  }

  /** A sound's file, fetched once. After a failure it can be tried again. */
  private bring(path: string) {
    let file = this.files.get(path);
    if (!file) {
      file = fetchSound(path);
      this.files.set(path, file);
      file.catch(() => this.files.delete(path));
    }
    return file;
  }

  private follow() {
    const { context } = this;
    if (!context) return;
    const rests = () => this.paused || this.hidden;
    fade(this.mixer!, rests() ? 0 : LEVEL);
    if (rests())
      setTimeout(() => rests() && context.suspend(), 100); // once it is silent
    else context.resume().catch(() => {}); // before the first touch the browser refuses
  }
}

/** Where the file of a sound lies. */
export const soundFile = (path: string) => addressOf(`${path.split("/").map(encodeURIComponent).join("/")}.mp3`);

async function fetchSound(path: string) {
  const answer = await fetch(soundFile(path));
  if (!answer.ok || !answer.headers.get("content-type")?.startsWith("audio")) throw new Error(`no sound ${path}`);
  return answer.arrayBuffer();
}

function leadOf(samples: AudioBuffer) {
  const first = samples.getChannelData(0).findIndex(sample => Math.abs(sample) > 0.002);
  return Math.max(0, first) / samples.sampleRate;
}

export const sound = new SoundCard();
export const loadClip = (path: string) => sound.load(path);

/** Seconds in which a track dies away under the next one. */
const FAREWELL = 0.8;

/** One sounding clip. */
class Voice {
  private node: AudioBufferSourceNode | null = null;
  private fader: GainNode | null = null;

  constructor({ samples, lead, loop }: Clip, out: GainNode | null, { loops = false, pitch = 1 }, onEnd: () => void) {
    if (!out || !samples) return;
    const { context } = out;
    const node = new AudioBufferSourceNode(context, { buffer: samples, loop: loops, playbackRate: pitch });
    if (loops && loop) [node.loopStart, node.loopEnd] = loop;
    const fader = new GainNode(context, { gain: loops ? 0 : 1 });
    fade(fader, 1); // what repeats begins with the echo of its end
    node.connect(fader).connect(out);
    node.start(0, (loops && loop?.[0]) || lead);
    node.onended = () => {
      fader.disconnect();
      onEnd();
    };
    this.node = node;
    this.fader = fader;
  }

  stop(seconds = SOFT) {
    if (!this.node) return;
    fade(this.fader!, 0, seconds);
    this.node.stop(this.node.context.currentTime + seconds);
  }
}

/** Sounds that belong to a node and end with it: one clip of its own, and any number of one-shots beside it. */
export class AudioSource extends Component {
  override bound = ["clip", "loop", "volume", "autoplay"];
  /** Path of the clip that `play` starts: "sound/bgm_main". */
  clip: string | null = null;
  loop = false;
  /** Plays whenever its node is active. */
  autoplay = false;
  private loud = 1;
  private gain: GainNode | null = null;
  private main: Voice | null = null;
  private shots = new Set<Voice>();
  /** One-shots whose clips are on their way. */
  private awaited = new Set<string>();
  private wanted: string | null = null;
  private requests = 0;

  /** 0 to 1, for all that sounds here. */
  get volume() {
    return this.loud;
  }
  set volume(volume) {
    this.loud = Math.min(1, Math.max(0, volume));
    if (this.gain) fade(this.gain, this.loud);
  }

  /** The clip that plays, or will as soon as it has been loaded. */
  get playing() {
    return this.wanted;
  }

  /**
   * Starts the clip from its beginning. What played before goes on until then, or there would be a hole. The last call
   * wins: a clip that comes late, after another was asked for or after `stop`, stays silent. A clip that can't be had
   * reaches the caller.
   */
  async play() {
    const { clip } = this;
    if (!clip) return this.stopMain();
    const mine = ++this.requests;
    this.wanted = clip;
    try {
      const loaded = await sound.load(clip);
      if (mine !== this.requests || !this.isValid) return;
      sound.hear({ path: clip, volume: this.loud, loops: this.loop });
      this.main?.stop(FAREWELL);
      this.main = this.voice(loaded, { loops: this.loop }, () => {
        if (mine === this.requests) this.wanted = null;
      });
    } catch (error) {
      if (mine === this.requests) this.stopMain();
      throw error;
    }
  }

  /**
   * Plays a sound once, beside whatever sounds, at this source's volume. A pitch of 2 is an octave higher. What is asked
   * for again before its clip has come is still heard once: all of it together would be a bang.
   */
  async playOnce(path: string, pitch = 1) {
    if (this.awaited.has(path)) return;
    this.awaited.add(path);
    const loaded = await sound.load(path).finally(() => this.awaited.delete(path));
    if (sound.isDeaf || !this.isValid) return;
    sound.hear({ path, volume: this.loud, loops: false });
    const shot = this.voice(loaded, { pitch }, () => this.shots.delete(shot));
    if (loaded.samples) this.shots.add(shot);
  }

  stop() {
    this.stopMain();
    for (const shot of this.shots) shot.stop();
  }

  override onEnable() {
    if (this.autoplay) this.play().catch(error => stage.report(error));
  }
  override onDisable() {
    this.stop();
  }

  private stopMain() {
    this.requests++;
    this.main?.stop();
    this.main = null;
    this.wanted = null;
  }

  private voice(clip: Clip, how: { loops?: boolean; pitch?: number }, onEnd: () => void) {
    const card = sound.card();
    if (card && !this.gain) {
      this.gain = new GainNode(card, { gain: this.loud });
      this.gain.connect(sound.mixer!);
    }
    return new Voice(clip, this.gain, how, onEnd);
  }
}
