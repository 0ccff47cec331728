import { Battle } from "../../src/battle/sim/Battle.ts";
import type { BattleInput } from "../../src/battle/sim/BattleInput.ts";
import { BattleMode } from "../../src/battle/sim/enums.ts";
import { cardEffectCodes } from "../../src/battle/sim/hero/cardEffects.ts";
import { heldEffects, heroOfStage, playOn, proveTrial, unwatched } from "../../src/battle/sim/trialBattles.ts";
import { RNG } from "../../src/battle/sim/Util.ts";

/** How many times faster than a player the server must replay a main stage. */
const limit = 10_000;
const proofs = 1000;

const rule = (randomCount: number, chooseCount: number, times: number) => ({ randomCount, chooseCount, times });

interface Fight {
  name: string;
  group: number;
  /** The stage whose hero it is made for. */
  hero: number;
  mode?: BattleMode;
  choose?: BattleInput["choose"];
  passives?: number[];
}

const fights: Fight[] = [
  ...[6, 10, 20, 36, 50, 100, 160].map(n => ({ name: `stage ${1000 + n}`, group: 1000 + n, hero: n })),
  { name: "gold mine 8", group: 3008, hero: 30, choose: { start: rule(4, 2, 5), level: rule(4, 2, 2) } },
  { name: "diamond mine 20", group: 5020, hero: 58 },
  {
    name: "tower floor 30",
    group: 4030,
    hero: 26,
    mode: BattleMode.TOWER,
    choose: { start: rule(4, 2, 11), level: rule(3, 1, 0) },
  },
  { name: "element floor 40", group: 7040, hero: 50, mode: BattleMode.ELEMENT, passives: [200101] },
  { name: "dragon 20", group: 20, hero: 52, mode: BattleMode.DRAGON },
  { name: "endless", group: 6001, hero: 36, mode: BattleMode.ENDLESS },
];

const count = (n: number) => Math.round(n).toLocaleString("en");
const median = (numbers: number[]) => numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)];

function fight({ group, hero, mode, choose, passives = [] }: Fight, seed: number) {
  const player = { ...heroOfStage(hero), passiveSkills: passives };
  const battle = new Battle(group, { player, choose }, seed * 104729, mode);
  const begun = process.cpuUsage();
  unwatched(() => playOn(battle, new RNG(seed), 60_000));
  const spent = process.cpuUsage(begun).user / 1e6;
  const seconds = battle.Frame / 20;
  return { seconds, speed: seconds / spent, won: battle.IsWin };
}

/** Random picks of cards, nobody watching. Then a thousand battles of all kinds, each fought three times alike. */
export async function battle() {
  // a server has been running for a while
  for (let seed = 1; seed <= 30; seed++) fight(fights[seed % 7], seed);

  const main: number[] = [];
  const rounds = 20;
  for (const one of fights) {
    const fought = Array.from({ length: rounds }, (_, i) => fight(one, i + 1));
    const speeds = fought.map(({ speed }) => speed);
    if (one.name.startsWith("stage")) main.push(...speeds);
    const wins = fought.filter(({ won }) => won).length;
    const seconds = median(fought.map(({ seconds }) => seconds)).toFixed(0);
    console.log(`${one.name}: ${wins} of ${rounds} won, ${seconds} s, ${count(median(speeds))} times as fast`);
  }
  const speed = median(main);
  console.log(`main stages: ${count(speed)} times as fast as they are played (median)`);
  if (speed < limit) throw new Error(`less than ${limit} times as fast`);

  const reached = new Set<number>();
  for (let number = 0; number < proofs; number++)
    for (const code of heldEffects(proveTrial(number, 1200))) reached.add(code);
  const missed = cardEffectCodes.filter(code => !reached.has(code));
  if (missed.length > 0) throw new Error(`no battle had the card effects ${missed}`);
  console.log(`${proofs} battles of all kinds: two runs told the same, and the replay ended the same`);
}
