import { expect, test } from "vitest";
import { Battle } from "../../src/battle/sim/Battle.ts";
import { heroOfStage, unwatched } from "../../src/battle/sim/trialBattles.ts";
import { RNG } from "../../src/battle/sim/Util.ts";
import { ways } from "./cards.ts";
import { live } from "./life.ts";

/**
 * Main stages, and how strong players are who come there: so many times the trial hero of that stage, who fights without
 * followers and pets. Whoever changes monsters and finds them right in the bench changes these with them.
 *
 * Here they are a fifth weaker still. So the choice of cards decides, and the test holds with any dice: every new card
 * throws them anew.
 */
const arrivals = [
  [8, 0.7],
  [20, 0.6],
  [45, 0.7],
  [90, 0.9],
  [150, 1.1],
  [250, 1.2],
] as const;
const WEAKER = 0.8;
const BATTLES = 8;

/** Battles at all of these stages with one way to choose cards: the share that is won, and that in which the wall is hit. */
function fight(way: string) {
  const count = { won: 0, hit: 0 };
  for (const [stage, strength] of arrivals)
    for (let seed = 1; seed <= BATTLES; seed++) {
      const choose = ways[way](new RNG(31 * seed));
      const battle = new Battle(1000 + stage, { player: heroOfStage(stage, WEAKER * strength) }, 104729 * seed);
      unwatched(() => {
        battle.Start();
        while (!battle.IsFinish) {
          battle.Run();
          while (battle.IsWaitChoose) battle.ChooseCards(choose(battle, battle.RandomCards(), 1, false)!);
        }
      });
      if (battle.IsWin) count.won++;
      if (battle.player.hp < battle.MaxHp) count.hit++;
    }
  const all = arrivals.length * BATTLES;
  return { won: count.won / all, hit: count.hit / all };
}

test("main stages are won by good cards, more seldom by random ones, and hardly ever without danger", () => {
  const [good, random] = [fight("well"), fight("at random")];
  expect(good.won).toBeGreaterThan(0.5);
  expect(good.won).toBeLessThan(0.95);
  expect(random.won).toBeLessThan(good.won);
  expect((good.hit + random.hit) / 2).toBeGreaterThan(0.85);
});

test.each(Object.keys(ways))("somebody new who chooses cards %s has a good first day", way => {
  const { battles, evenings } = live(way, 1, 1);
  const lost = battles.filter(({ mode, won }) => mode === "main" && !won).map(({ stage }) => stage);
  expect(lost.filter(stage => stage <= 3)).toEqual([]);
  expect(evenings[0].stage).toBeGreaterThanOrEqual(10);
});
