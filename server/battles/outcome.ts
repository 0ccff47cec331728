import { type Battle, ReplayEnd } from "../../src/battle/sim/index.ts";

/** How a battle has ended, as far as rewards depend on it. */
export interface Outcome {
  /** The battle came to its end: it was won or lost. Else the player had left it. */
  isFought: boolean;
  isWin: boolean;
  stars: number;
  level: number;
  kills: number;
  damage: number;
  /** Hit points that the boss has lost, in per cent: as the game reckons it, where a dead one counts for nothing. */
  bossHpPercent: number;
  isBossDead: boolean;
  hp: number;
  cards: number[];
  /** Cards of each skill, and the damage that it did. */
  skills: { [skill: number]: number };
  damages: [skill: number, damage: number][];
  /** Between players: the damage in each of five lanes, second by second. */
  lanes: number[][];
}

export function outcomeOf(battle: Battle, end: ReplayEnd): Outcome {
  const cards = battle.Cards;
  return {
    isFought: end === ReplayEnd.FOUGHT,
    isWin: battle.IsWin,
    stars: battle.GetStar(),
    level: battle.Level,
    kills: battle.KillCount,
    damage: battle.TotalDamage,
    bossHpPercent: battle.DamageBossHpPercent,
    isBossDead: battle._stage?.isFinish === true && battle._boss.length === 0,
    hp: battle.player.hp,
    cards,
    skills: Object.fromEntries(
      battle.Skills.map(skill => [skill, cards.filter(card => Math.floor(card / 1000) === skill).length]),
    ),
    damages: [...battle.SkillDamages],
    lanes: battle.PvpDamage,
  };
}
