import { st_buff } from "../../config/battle/st_buff.ts";
import { st_passive_skill } from "../../config/battle/st_passive_skill.ts";
import { st_skill_card } from "../../config/battle/st_skill_card.ts";
import { Battle } from "./Battle.ts";
import type { BattleInput, ChooseRule, HeroRecord } from "./BattleInput.ts";
import { BattleMode } from "./enums.ts";
import { newHero } from "./fixtures.ts";
import { replay } from "./replay.ts";
import { RNG } from "./Util.ts";

/** Random battles of all kinds, and how they are played without anybody at the screen. */

const HERO_SKILLS = Array.from({ length: 15 }, (_, i) => 1001 + i);
const cards = Object.values(st_skill_card);

/** The hero whom main stage 1000 + n expects, so many times as strong. */
export function heroOfStage(n: number, strength = 1): HeroRecord {
  const early = [
    [500, 100],
    [500, 100],
    [650, 150],
    [700, 170],
    [850, 210],
    [1000, 270],
    [1150, 320],
    [1250, 360],
    [1325, 400],
    [1400, 440],
  ];
  const [hp, attack] = early[n - 1] ?? [500 + 100 * (n - 1), n <= 30 ? 100 + 38 * (n - 1) : 1200 + 120 * (n - 30)];
  const strong = Math.floor(attack * strength);
  if (n <= 10) return newHero({ attrs: [hp, strong, ...newHero().attrs.slice(2)] });
  const element = Math.min(12 * n, 500);
  const bonus = Math.min(4 * n, 200);
  const level = n >= 50 ? 30 : Math.max(Math.floor(0.3 * n), 1);
  return newHero({
    skillLevels: Object.fromEntries(HERO_SKILLS.map(skill => [skill, { level, isWish: false }])),
    attrs: [hp, strong, Math.min(10 * n, 400), 50 + Math.min(4 * n, 250), 1500, 50].concat(
      [element, element, element, element, element],
      [bonus, 0, bonus, bonus, 0, 0, 0, 0, 0],
    ),
  });
}

export interface TrialBattle {
  group: number;
  input: BattleInput;
  seed: number;
  mode: BattleMode;
}

const rule = (randomCount: number, chooseCount: number, times: number): ChooseRule => ({
  randomCount,
  chooseCount,
  times,
});

/** A battle of any mode and a hero of any kind. Each number has its own. */
export function trialBattle(number: number): TrialBattle {
  const rng = new RNG(number);
  for (let i = 0; i < 5; i++) rng.next();
  const any = (min: number, max: number) => rng.randomInt(min, max);
  const chance = (percent: number) => any(1, 100) <= percent;
  const some = <T>(list: readonly T[], percent: number) => list.filter(() => chance(percent));
  const one = <T>(list: readonly T[]) => list[any(0, list.length - 1)];

  const [mode, group, stage] = one<() => [BattleMode, number, number]>([
    () => [BattleMode.NORMAL, 1001, 1],
    () => [BattleMode.NORMAL, 1000 + any(2, 12), any(2, 12)],
    () => [BattleMode.NORMAL, 3000 + any(1, 14), any(10, 70)],
    () => [BattleMode.NORMAL, 5000 + any(1, 50), any(20, 110)],
    () => [BattleMode.ELEMENT, 7000 + any(1, 400), any(50, 140)],
    () => [BattleMode.TOWER, 4000 + any(1, 100), any(10, 70)],
    () => [BattleMode.DRAGON, any(1, 60), any(10, 120)],
    () => [BattleMode.ENDLESS, any(6001, 6002), any(30, 100)],
  ])();

  const player = heroOfStage(stage, any(6, 20) / 10);
  for (const skill of HERO_SKILLS)
    if (chance(80)) player.skillLevels[skill] = { level: any(1, 50), isWish: chance(20) };
  player.defaultSkill = HERO_SKILLS[number % HERO_SKILLS.length];
  player.skillLevels[player.defaultSkill] ??= { level: any(1, 50), isWish: false };
  player.addCardPool = some(
    cards.filter(card => card.is_basic === 0).map(card => card.card_id),
    50,
  );
  player.passiveSkills = some(Object.values(st_passive_skill), 5).map(row => row.config_id);
  player.initCardCount = chance(30) ? any(1, 5) : 0;
  player.bossCard = any(0, 2);
  if (chance(50)) player.inheritCards = inherited(some(HERO_SKILLS, 30), some);
  if (chance(60)) {
    const role = 6001 + (number % 8);
    player.roleSkills = { [role]: { level: any(1, 10), cards: cardsOf(role).slice(0, any(3, 9)) } };
  }
  if (chance(60)) {
    const skillId = 9001 + (number % 5);
    player.pet = { skillId, skillLevel: any(1, 8), cards: cardsOf(skillId).slice(1, any(1, 8)) };
  }
  for (const i of [15, 16]) player.attrs[i] = any(0, 2000);

  return {
    group,
    mode,
    seed: any(1, 2 ** 31 - 1),
    input: {
      player,
      follower: {
        archer: chance(50) ? { config_id: 7001 + 10 * any(0, 4) + any(0, 4), skill_level: any(0, 11) } : null,
        wizard: chance(80) ? { config_id: 7006 + 10 * any(2, 4) + (number % 5), skill_level: any(1, 11) } : null,
      },
      enemy: chance(30) ? { enemyBuffs: some(MONSTER_BUFFS, 8), bossBuffs: some(MONSTER_BUFFS, 8) } : null,
      choose: chance(20)
        ? null
        : {
            union: one([null, rule(3, 1, 1), rule(4, 2, 2)]),
            start: one([null, rule(0, 0, 0), rule(4, 2, any(0, 6))]),
            level: one([null, rule(3, 1, 1), rule(4, 2, 2), rule(3, 1, 0)]),
          },
    },
  };
}

/** What stages give their monsters: immunities, shields, swiftness. */
const MONSTER_BUFFS = Object.keys(st_buff)
  .map(Number)
  .filter(id => id > 2000);

const cardsOf = (skill: number) => cards.filter(card => card.skill_id === skill).map(card => card.config_id);

const inherited = (skills: readonly number[], some: <T>(list: readonly T[], percent: number) => T[]) =>
  skills.flatMap(skill => [skill * 1000 + 11, ...some(cardsOf(skill).slice(1), 70)]);

/**
 * Plays a battle on with random picks and a refresh now and then, until it is over or has run so often.
 * `afterRun` may stop it.
 */
export function playOn(battle: Battle, picks: RNG, maxRuns = 25000, afterRun: () => boolean | undefined = () => false) {
  while (battle.WaitTimes > 0 && !battle.IsWaitChoose && battle.Frame === 0) pickCards(battle, picks);
  if (battle.Frame === 0) battle.Start();
  for (let runs = 0; runs < maxRuns && !battle.IsFinish; runs++) {
    battle.Run();
    if (afterRun()) return;
    while (battle.IsWaitChoose) pickCards(battle, picks);
  }
}

export function pickCards(battle: Battle, picks: RNG) {
  const offer = battle.RandomCards();
  if (picks.next() < 0.05) battle.RandomCards();
  const positions = offer.map((_, i) => i + 1);
  const chosen = Array.from({ length: battle.GetChooseCount() }, () =>
    positions.splice(picks.randomInt(0, positions.length - 1), 1),
  );
  battle.ChooseCards(chosen.flat());
}

/** Everything that a battle's end is judged by, and the state of both its streams. */
export const outcome = (battle: Battle) => ({
  frame: battle.Frame,
  won: battle.IsWin,
  stars: battle.GetStar(),
  level: battle.Level,
  kills: battle.KillCount,
  hp: battle.player.hp,
  cards: battle.Cards,
  damage: [...battle.SkillDamages],
  streams: [battle._seed1, battle._seed2],
});

/**
 * Fights a trial battle twice, side by side, and once more from its record with nobody watching. Throws where they
 * part, and where a number is none. Returns the battle.
 */
export function proveTrial(number: number, maxRuns: number) {
  const { group, seed, mode } = trialBattle(number);
  const sides = [1, 2].map(() => {
    const side = { battle: new Battle(group, trialBattle(number).input, seed, mode), picks: new RNG(number) };
    playOn(side.battle, side.picks, 0);
    return side;
  });
  const [{ battle }] = sides;
  const fail = (problem: string): never => {
    throw new Error(`trial battle ${number} (${BattleMode[mode]} ${group}), frame ${battle.Frame}: ${problem}`);
  };
  let runs = 0;
  for (; runs < maxRuns && !battle.IsFinish; runs++) {
    const [told, toldAgain] = sides.map(side => {
      side.battle.Run();
      const text = JSON.stringify(side.battle.AllCmd);
      side.battle.AllCmd.length = 0;
      return text;
    });
    if (told !== toldAgain) fail("two runs differ");
    // JSON says null for what is no number, and these two are null when there was no push
    if (/[:[,]null/.test(told.replaceAll(/"(hitback|transmit)":null/g, ""))) fail("a number is none");
    for (const side of sides) while (side.battle.IsWaitChoose) pickCards(side.battle, side.picks);
  }
  const again = replay({
    monsterGroupId: group,
    input: trialBattle(number).input,
    seed,
    mode,
    record: structuredClone(battle.Replay),
    refreshes: 9999,
    maxRuns: runs,
  });
  const [end, endAgain] = [battle, again.battle].map(ended => JSON.stringify(outcome(ended)));
  if (end !== endAgain) fail(`its replay ends otherwise:\n${end}\n${endAgain}`);
  return battle;
}

/** Nobody watches meanwhile: battles run ten times as fast. */
export function unwatched<T>(play: () => T): T {
  Battle.IsNeedCmd = false;
  try {
    return play();
  } finally {
    Battle.IsNeedCmd = true;
  }
}

/** The effect codes of all cards that the hero's side holds. */
export const heldEffects = ({ player }: Battle) =>
  [...player._skills, ...player._roleSkills, player._petSkill, player._archer?.skill, player._wizard?.skill].flatMap(
    skill => skill?._cards.map(card => card.card_effect) ?? [],
  );
