import { test } from "vitest";
import { readyPlayers } from "../../src/devtools/look/players.ts";
import { brawl } from "./brawl.ts";
import { type Mode, roads } from "./roads.ts";
import { told } from "./Walker.ts";
import { wander } from "./wander.ts";

/** `npm run bench wander SEED TAPS` asks for one long way; otherwise a few short ones are taken. */
const { WANDER_SEED, WANDER_TAPS } = process.env;
const seeds = WANDER_SEED ? [Number(WANDER_SEED)] : [1, 2, 3, 4, 5];
const taps = Number(WANDER_TAPS ?? 200);

const players = Object.entries(readyPlayers);

test.each(seeds)("whatever a player taps, the game goes on (seed %i)", async seed => {
  const [, player] = players[seed % players.length];
  const found = await wander(seed, taps, player);
  if (found) throw new Error(told(found));
});

const modes = Object.keys(roads) as Mode[];
/** One battle of each mode; on a long way, one for each few hundred taps. */
const rounds = Math.ceil(taps / 500);

test.each(modes)("whatever a player taps in a %s, it ends and leaves nothing behind", async mode => {
  for (let round = 0; round < rounds; round++) {
    const found = await brawl(1000 * seeds[0] + rounds * modes.indexOf(mode) + round, mode);
    if (found) throw new Error(told(found));
  }
});
