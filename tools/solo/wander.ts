import crypto from "node:crypto";
import { syncBuiltinESMExports } from "node:module";
import type { Node } from "#engine";
import { RNG } from "../../src/battle/sim/Util.ts";
import { DateManager } from "../../src/core/DateManager.ts";
import { HeartBeatManger } from "../../src/net/HeartBeatManger.ts";
import type { SPlayerInfo } from "../../src/proto/gen/pro_player_pb.ts";
import { CData } from "../../src/state/CData.ts";
import { SoloGame } from "./SoloGame.ts";
import "../../src/battle/prefabs.ts";

/** Of a thousand taps, how many are followed by this. */
const mishaps = { late: 60, drop: 10, newDay: 4 };
/** Once in so many taps he drags instead. */
const drags = 12;
/** After so many taps the wanderer wants to go home. */
const stroll = 40;
/** Taps within which somebody who looks for the way back must have found it. */
const patience = 60;
const wayBack = /back|close|exit|later|cancel|confirm|mask|Button$/i;
const start = Date.parse("2026-05-13T12:00:00+08:00");

/** The wanderer starts battles, and leaves them as somebody does who closes the page: they have tests of their own. */
const fights = [
  "showFight",
  "showGoldFightPanel",
  "showDiamondFightPanel",
  "showEpicFightPanel",
  "showTowerFightPanel",
  "showDragonFightPanel",
  "showElementFight",
  "showEndlessFightPanel",
] as const;

export interface Mishap {
  seed: number;
  /** The number of the tap after which it was seen. */
  tap: number;
  last: string[];
  faults: string[];
}

/**
 * Somebody taps whatever can be tapped, at random from a seed, while lines drop, replies come late and days change.
 * Ends at the first thing that a player would call broken, and returns it. The same seed takes the same way.
 */
export async function wander(seed: number, taps: number, record: () => SPlayerInfo): Promise<Mishap | undefined> {
  const rng = new RNG(seed);
  const below = (count: number) => Math.floor(rng.next() * count);
  const real = { now: Date.now, random: Math.random, randomInt: crypto.randomInt, error: console.error };
  let time = start;
  const errors: string[] = [];
  Date.now = () => time;
  Math.random = () => rng.next();
  crypto.randomInt = ((from: number, to?: number) =>
    to === undefined ? below(from) : from + below(to - from)) as never;
  syncBuiltinESMExports();
  console.error = (...words) => {
    errors.push(words.map(word => (word instanceof Error ? word.stack : String(word))).join(" "));
  };
  const game = new SoloGame(record(), { arrives: true });
  const { shell } = game;
  const last: string[] = [];
  /** The popup layer's own nodes. */
  let lasting = new Set<Node>();

  const checkRewards = () => {
    const rewards = shell.top.find("LootPanel/icon/ScrollView/view/content");
    if (rewards && !rewards.children.length) errors.push("A reward window has no rewards");
  };

  /** Shows frames until nothing moves any more that would stop a player. */
  const rest = async () => {
    for (let i = 0; i < 30; i++) {
      await game.loads();
      game.frames(4, 0.1);
      time += 400;
      if (!shell.mask.active && !shell.loading.active) return checkRewards();
    }
    errors.push(shell.mask.active ? "The input mask stays up" : "The waiting sign stays up");
  };
  const note = (step: string) => {
    last.push(step);
    if (last.length > 12) last.shift();
  };
  const tap = (path: string) => {
    note(path);
    game.tap(path);
  };
  /** To see more of a list, if it was one. */
  const drag = (path: string) => {
    const by = below(2) ? 500 : -500;
    note(`(drags by ${by}) ${path}`);
    game.drag(path, 0, by);
  };
  /** What stands open above the main screen. */
  const open = () =>
    [...shell.center.children.slice(1), ...shell.top.children, ...shell.popup.children].filter(
      node => node.live && !lasting.has(node),
    );
  const isToday = () => CData.nowDay === DateManager.instance.getDayIndex();

  /** Most of all what was tapped least so far: long lists would take all the time. Rows of a list count as one. */
  const tapped = new Map<string, number>();
  const curious = (paths: string[]) => {
    const kind = (path: string) => path.replace(/#?\d+/g, "#");
    const count = (path: string) => tapped.get(kind(path)) ?? 0;
    const least = Math.min(...paths.map(count));
    const fresh = paths.filter(path => count(path) === least);
    const choice = below(4) ? fresh : paths;
    const path = choice[below(choice.length)]!;
    tapped.set(kind(path), count(path) + 1);
    return path;
  };

  /** Closes what is open, the topmost first, as a player would who has seen enough. */
  const goHome = async () => {
    for (let i = 0; i < patience && open().length && !errors.length; i++) {
      if (i % 5 === 4) {
        note("(the backdrop)");
        game.tapCorner(open());
        await rest();
        continue;
      }
      const topmost = open()
        .at(-1)!
        .path.replace(/^stage\//, "");
      const above = game.reachable().filter(path => path === topmost || path.startsWith(`${topmost}/`));
      const ways = above.filter(path => wayBack.test(path.split("/").at(-1)!));
      const choice = ways.length && i % 4 < 3 ? ways : above;
      if (choice.length) tap(choice[below(choice.length)]!);
      await rest();
    }
    if (open().length && !errors.length) errors.push(`There is no way back from ${open().map(node => node.name)}`);
  };

  let i = 0;
  try {
    shell.initBattleManger();
    for (const opener of fights) shell[opener] = () => {};
    shell.showMainPanel();
    await rest();
    lasting = new Set(shell.popup.children);
    for (; i < taps && !errors.length; i++) {
      if (i % stroll === stroll - 1) await goHome();
      const paths = game.reachable();
      if (!paths.length) errors.push("Nothing can be tapped");
      else {
        const luck = below(1000);
        const { late, drop, newDay } = mishaps;
        if (luck < late) game.hold();
        if (below(drags)) tap(curious(paths));
        else drag(paths[below(paths.length)]!);
        if (luck < late) {
          game.frames(5, 0.1);
          game.release();
        } else if (luck < late + drop) {
          note("(the line drops)");
          await game.drop();
        } else if (luck < late + drop + newDay) {
          note("(a new day)");
          time += 86_400_000;
          HeartBeatManger.instance.start(); // it sees that the day has changed
        }
        await rest();
      }
      if (isToday()) errors.push(...game.differences);
    }
  } catch (error) {
    errors.push((error as Error).stack ?? String(error));
  } finally {
    game.close();
    Object.assign(Date, { now: real.now });
    Math.random = real.random;
    console.error = real.error;
    crypto.randomInt = real.randomInt;
    syncBuiltinESMExports();
  }
  return errors.length ? { seed, tap: i, last, faults: errors } : undefined;
}

/** What was found, for people. */
export const told = ({ seed, tap, last, faults }: Mishap) =>
  [`Seed ${seed}, tap ${tap}. The last taps:`, ...last.map(path => `  ${path}`), ...faults].join("\n");
