import { Component } from "./component.ts";
import { addressOf } from "./files.ts";
import { arriving, untilNextTry } from "./sheet.ts";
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

/** What all sounds together are turned down to, since the compressor behind them makes everything 5 dB louder. */
const LEVEL = 0.75;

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
  mixer: AudioNode | null = null;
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

  /**
   * Brings the files of all sounds before somebody asks for them: the named ones first, one at a time, and only while
   * no picture is awaited.
   */
  async prepare(first: readonly string[]) {
    if (typeof AudioContext === "undefined") return;
    for (const path of new Set([...first, ...Object.keys(await this.list())])) {
      while (arriving.count) await new Promise(resolve => setTimeout(resolve, 100));
      await this.bring(path).catch(untilNextTry); // what is lost is fetched when it is to sound
    }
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
    const wanted = this.paused || this.hidden ? context.suspend() : context.resume();
    wanted.catch(() => {}); // before the first touch the browser refuses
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

/** Seconds in which music dies away, so that the next piece, which must be decoded first, follows no hole. */
const FAREWELL = 1.2;
/** Seconds. Whatever is cut or changed at once clicks. */
const SOFT = 0.03;

/** Brings a gain there within so many seconds. */
const fade = ({ gain, context }: GainNode, to: number, seconds: number) =>
  gain.setTargetAtTime(to, context.currentTime, seconds / 4);

/** One sounding clip. */
class Voice {
  private node: AudioBufferSourceNode | null = null;
  private fader: GainNode | null = null;
  private begun = 0;
  private at: number;
  over = false;

  constructor(
    private clip: Clip,
    private loops: boolean,
    private out: GainNode | null,
    private onEnd: () => void,
    private pitch = 1,
  ) {
    this.at = (loops && clip.loop?.[0]) || clip.lead;
    this.go();
  }

  go() {
    const { clip, out, loops, pitch } = this;
    if (this.node || this.over || !out || !clip.samples) return;
    const node = new AudioBufferSourceNode(out.context, { buffer: clip.samples, loop: loops, playbackRate: pitch });
    if (loops && clip.loop) [node.loopStart, node.loopEnd] = clip.loop;
    const fader = new GainNode(out.context);
    node.connect(fader).connect(out);
    node.start(0, this.at);
    node.onended = () => {
      fader.disconnect();
      if (this.node === node) this.stop();
    };
    this.begun = out.context.currentTime - this.at / pitch;
    this.node = node;
    this.fader = fader;
  }

  halt() {
    const { node, clip, pitch } = this;
    if (!node) return;
    this.node = null;
    const { currentTime } = node.context;
    const seconds = clip.samples!.duration > LONG ? FAREWELL : SOFT;
    fade(this.fader!, 0, seconds);
    node.stop(currentTime + seconds);
    this.at = (currentTime - this.begun) * pitch;
    const [start, end] = clip.loop ?? [0, clip.samples!.duration];
    if (this.loops && this.at > end) this.at = start + ((this.at - start) % (end - start));
  }

  stop() {
    if (this.over) return;
    this.halt();
    this.over = true;
    this.onEnd();
  }
}

/** Sounds that belong to a node: one clip of its own, and any number of one-shots beside it. */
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
  private held = false;
  private requests = 0;

  /** 0 to 1, for all that sounds here. */
  get volume() {
    return this.loud;
  }
  set volume(volume) {
    this.loud = Math.min(1, Math.max(0, volume));
    if (this.gain) fade(this.gain, this.loud, SOFT);
  }

  /** The clip that plays, or will as soon as it has been loaded. */
  get playing() {
    return this.wanted;
  }

  /**
   * Starts the clip from its beginning. The last call wins: a clip that comes late, after another was asked for or
   * after `stop`, stays silent; during a pause it waits. A clip that can't be had reaches the caller.
   */
  async play() {
    this.stopMain();
    const { clip } = this;
    if (!clip) return;
    const mine = ++this.requests;
    this.wanted = clip;
    try {
      const loaded = await sound.load(clip);
      if (mine !== this.requests || !this.isValid) return;
      sound.hear({ path: clip, volume: this.loud, loops: this.loop });
      this.main = this.voice(loaded, this.loop, () => {
        this.main = null;
        this.wanted = null;
      });
    } catch (error) {
      if (mine === this.requests) this.wanted = null;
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
    const shot = this.voice(loaded, false, () => this.shots.delete(shot), pitch);
    if (loaded.samples) this.shots.add(shot);
  }

  pause() {
    this.held = true;
    for (const voice of this.voices) voice.halt();
  }
  /** Goes on with what `pause` halted. */
  resume() {
    this.held = false;
    for (const voice of this.voices) voice.go();
  }
  stop() {
    this.stopMain();
    for (const shot of [...this.shots]) shot.stop();
  }

  override onEnable() {
    if (this.autoplay && !this.wanted) this.play().catch(error => stage.report(error));
    else this.resume();
  }
  override onDisable() {
    for (const voice of this.voices) voice.halt();
  }
  override onDestroy() {
    this.stop();
    this.gain?.disconnect();
  }

  private get voices() {
    return this.main ? [this.main, ...this.shots] : [...this.shots];
  }

  private stopMain() {
    this.requests++;
    this.main?.stop();
    this.main = null;
    this.wanted = null;
  }

  private voice(clip: Clip, loops: boolean, onEnd: () => void, pitch = 1) {
    const card = sound.card();
    if (card && !this.gain) {
      this.gain = new GainNode(card, { gain: this.loud });
      this.gain.connect(sound.mixer!);
    }
    const voice = new Voice(clip, loops, this.gain, onEnd, pitch);
    if (this.held || !this.enabled) voice.halt();
    return voice;
  }
}
