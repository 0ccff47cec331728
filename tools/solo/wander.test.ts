import { test } from "vitest";
import { readyPlayers } from "../../src/devtools/look/players.ts";
import { told, wander } from "./wander.ts";

/** `npm run bench wander SEED TAPS` asks for one long way; otherwise a few short ones are taken. */
const { WANDER_SEED, WANDER_TAPS } = process.env;
const seeds = WANDER_SEED ? [Number(WANDER_SEED)] : [1, 2, 3, 4, 5];
const taps = Number(WANDER_TAPS ?? 200);

const players = Object.entries(readyPlayers);

test.each(seeds)("whatever a player taps, the game goes on (seed %i)", async seed => {
  const [, player] = players[seed % players.length]!;
  const found = await wander(seed, taps, player);
  if (found) throw new Error(told(found));
});
