import { AudioSource, every, Node, sound, stage, storage } from "#engine";

/** What a mini-game host plays sounds with: one context a sound. */
export interface SoundContext {
  volume: number;
  loop: boolean;
  readonly paused: boolean;
  play(): void;
  pause(): void;
  stop(): void;
  seek(seconds: number): void;
}
/** Makes the context for a sound's path; `webAudio` suits short effects. */
export type SoundHost = (path: string, webAudio: boolean) => Promise<SoundContext>;

const mainTrack = "sound/bgm_main";
const battleTrack = "sound/bgm_battle";

/** What a battle plays over and over sounds a little different each time: how far its pitch may be off. */
const STRAY = 0.05;
const pitchOf = (path: string) =>
  /^sound\/(explode|dead|wall_hit)/.test(path) ? 1 + STRAY * (2 * Math.random() - 1) : 1;

/** Settings are stored as volume + 1, so that silence isn't taken for "never set". */
export const storedVolume = (key: "music" | "sound") => (Number(storage.get(key)) || 2) - 1;
export const storeVolume = (key: "music" | "sound", volume: number) => storage.set(key, String(volume + 1));

/** One looping track and any number of short effects, each as loud as the player wants it. */
export class AudioManager {
  static readonly inst = new AudioManager();

  musicVolume = 1;
  soundValume = 1;
  /** Effects asked for since the last flush. */
  playingShotSound: string[] = [];
  /** Set on hosts that have no audio of the page's kind. */
  host: SoundHost | null = null;
  currentBgm = "";
  /** The track that was asked for last. While music is off it waits. */
  private wanted = "";
  private muiscSource!: AudioSource;
  private soundSource!: AudioSource;
  private contexts = new Map<string, Promise<SoundContext>>();
  private requests = 0;
  private isPaused = false;

  /** Reads the volumes and begins to listen for effects. */
  init() {
    this.wanted = "";
    this.playingShotSound = [];
    this.muiscSource = stage.root.add(new Node("__muiscMgr__")).use(AudioSource, { loop: true });
    this.soundSource = stage.root.add(new Node("__soundMgr__")).use(AudioSource);
    this.updateMusicVolume(storedVolume("music"));
    this.updateSoundVolume(storedVolume("sound"));
    every(0.1, () => this.flush());
  }

  /** Has all sounds brought before they are asked for. A mini-game host brings its own. */
  async prepare() {
    if (!this.host) await sound.prepare([battleTrack]).catch(() => {}); // without a list they are fetched when they are to sound
  }

  /** Starts a track from its beginning, in place of the other. Without volume it waits until there is some. */
  play(path: string) {
    this.wanted = path;
    if (this.musicVolume === 0) return this.muiscSource.stop(); // or the old one would be heard first
    if (this.host) {
      this.playOnHost(path).catch(error => console.error(path, error));
      return;
    }
    this.muiscSource.clip = path;
    this.muiscSource.play().catch(error => console.error(path, error));
  }

  /** Asks for an effect. It sounds with the next flush, once, however often it was asked for. */
  playOneShot(path: string, _volume = 1) {
    if (this.soundValume > 0) this.playingShotSound.push(path);
  }

  stop() {
    this.requests++;
    this.currentBgm = this.wanted = "";
    this.muiscSource.stop();
    this.soundSource.stop();
    for (const track of [mainTrack, battleTrack]) this.withContext(track, context => context.stop());
  }

  /** Silence while an advertisement speaks. */
  pause() {
    this.isPaused = true;
    sound.pause();
    this.withContext(this.currentBgm, context => context.pause());
  }
  resume() {
    if (!this.isPaused) return;
    this.isPaused = false;
    sound.resume();
    this.withContext(this.currentBgm, context => context.play());
  }

  updateMusicVolume(volume: number) {
    this.musicVolume = volume;
    this.muiscSource.volume = volume;
    for (const track of [mainTrack, battleTrack])
      this.withContext(track, context => {
        context.volume = volume;
      });
    const playing = this.host ? this.currentBgm : this.muiscSource.playing;
    if (this.wanted && this.wanted !== playing) this.play(this.wanted);
  }
  updateSoundVolume(volume: number) {
    this.soundValume = volume;
    this.soundSource.volume = volume;
  }

  private flush() {
    const asked = new Set(this.playingShotSound);
    this.playingShotSound = [];
    for (const path of asked) {
      const playing = this.host ? this.playShotOnHost(path) : this.soundSource.playOnce(path, pitchOf(path));
      playing.catch(error => console.error(path, error));
    }
  }

  private async playOnHost(path: string) {
    const mine = ++this.requests;
    const other = path === mainTrack ? battleTrack : mainTrack;
    this.withContext(other, context => context.stop());
    this.currentBgm = path;
    const context = await this.context(path, false);
    if (mine !== this.requests) return;
    context.volume = this.musicVolume;
    context.loop = true;
    if (!this.isPaused) context.play();
  }

  private async playShotOnHost(path: string) {
    const isKnown = this.contexts.has(path);
    const context = await this.context(path, true);
    if (isKnown && !context.paused) context.seek(0);
    context.volume = this.soundValume;
    context.play();
  }

  /** Once it is made. Who asked for a context hears of its failure, nobody else does. */
  private withContext(path: string, act: (context: SoundContext) => void) {
    this.contexts.get(path)?.then(act, () => {});
  }

  private context(path: string, webAudio: boolean) {
    let context = this.contexts.get(path);
    if (!context) {
      context = this.host!(path, webAudio);
      this.contexts.set(path, context);
      context.catch(() => this.contexts.delete(path));
    }
    return context;
  }
}
