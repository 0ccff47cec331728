import crypto from "node:crypto";
import { syncBuiltinESMExports } from "node:module";
import { each, picture, Sprite } from "#engine";
import { RNG } from "../../src/battle/sim/Util.ts";
import { DateManager } from "../../src/core/DateManager.ts";
import { HeartBeatManger } from "../../src/net/HeartBeatManger.ts";
import type { SPlayerInfo } from "../../src/proto/gen/pro_player_pb.ts";
import { CData } from "../../src/state/CData.ts";
import { addPictures, SoloGame } from "./SoloGame.ts";
import "../../src/battle/prefabs.ts";

const start = Date.parse("2026-05-13T12:00:00+08:00");

export interface Mishap {
  seed: number;
  /** After how many steps it was seen. */
  step: number;
  last: string[];
  faults: string[];
}

/** Somebody who does at random, from a seed, what players do. All that the game draws by lot and reads from clocks is his. */
export class Walker {
  readonly game: SoloGame;
  readonly errors: string[] = [];
  readonly last: string[] = [];
  steps = 0;
  private time = start;
  private readonly rng: RNG;
  private readonly real = { now: Date.now, random: Math.random, randomInt: crypto.randomInt, error: console.error };

  constructor(seed: number, record: () => SPlayerInfo) {
    this.rng = new RNG(7919 * seed); // neighbours don't begin alike
    const { below } = this;
    Date.now = () => this.time;
    Math.random = () => this.rng.next();
    crypto.randomInt = ((from: number, to?: number) =>
      to === undefined ? below(from) : from + below(to - from)) as never;
    syncBuiltinESMExports();
    console.error = (...words) => {
      this.errors.push(words.map(word => (word instanceof Error ? word.stack : String(word))).join(" "));
    };
    this.game = new SoloGame(record(), { arrives: true });
    addPictures();
  }

  close() {
    this.game.close();
    Date.now = this.real.now;
    Math.random = this.real.random;
    console.error = this.real.error;
    crypto.randomInt = this.real.randomInt;
    syncBuiltinESMExports();
  }

  readonly below = (count: number) => Math.floor(this.rng.next() * count);
  readonly one = <Thing>(things: readonly Thing[]) => things[this.below(things.length)];

  /** Lets time pass, on the screen and on all clocks. */
  pass(seconds: number, dt = 0.1) {
    for (let left = seconds; left > 1e-9; left -= dt) {
      this.game.frames(1, dt);
      this.time += 1000 * dt;
    }
  }

  /** Shows frames until nothing stands in a player's way any more. */
  async rest() {
    const { mask, loading } = this.game.shell;
    for (let i = 0; i < 30; i++) {
      await this.game.thinking;
      await this.game.loads();
      this.pass(0.4);
      if (!mask.active && !loading.active) return;
    }
    this.errors.push(mask.active ? "The input mask stays up" : "The waiting sign stays up");
  }

  note(step: string) {
    this.last.push(step);
    if (this.last.length > 12) this.last.shift();
  }
  tap(path: string) {
    this.note(path);
    this.game.tap(path);
  }

  /** Does something while replies are late. */
  late(act: () => void) {
    this.note("(late)");
    this.game.hold();
    act();
    this.pass(0.5);
    this.game.release();
  }
  /** The line breaks over something, and takes the answer with it. */
  async lose(act: () => void) {
    this.note("(the answer is lost)");
    this.game.hold();
    act();
    await this.game.drop();
  }
  sleep() {
    this.note("(a new day)");
    this.time += 86_400_000;
    HeartBeatManger.instance.start(); // it sees that the day has changed
  }

  /** Every picture must be there and, once the game knows of a new day, its record be the same as the server's. */
  compare() {
    each(this.game.root, node => {
      const shown = node.live && node.seek(Sprite)?.picture;
      if (shown && !picture(shown)) this.errors.push(`${node.path}: there is no picture ${shown}`);
    });
    if (CData.nowDay === DateManager.instance.getDayIndex()) this.errors.push(...this.game.differences);
  }
}

/** Goes a way until it ends, or something happens that a player would call broken. The same seed goes the same way. */
export async function walk(seed: number, record: () => SPlayerInfo, way: (walker: Walker) => Promise<void>) {
  const walker = new Walker(seed, record);
  const { errors: faults, last } = walker;
  try {
    await way(walker);
  } catch (error) {
    faults.push((error as Error).stack ?? String(error));
  } finally {
    walker.close();
  }
  return faults.length ? { seed, step: walker.steps, last, faults } : undefined;
}

/** What was found, for people. */
export const told = ({ seed, step, last, faults }: Mishap) =>
  [`Seed ${seed}, step ${step}. The last ones:`, ...last.map(path => `  ${path}`), ...faults].join("\n");
