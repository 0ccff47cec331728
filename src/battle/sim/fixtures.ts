import { st_buff } from "../../config/battle/st_buff.ts";
import { type MonsterRow, st_monster } from "../../config/battle/st_monster.ts";
import { st_passive_skill } from "../../config/battle/st_passive_skill.ts";
import { st_skill_card } from "../../config/battle/st_skill_card.ts";
import { Battle } from "./Battle.ts";
import type { BattleCmd } from "./BattleCmd.ts";
import type { BattleInput, ChooseRule, HeroRecord } from "./BattleInput.ts";
import { BattleMode, CmdType } from "./enums.ts";
import { Point } from "./Point.ts";
import { RNG } from "./Util.ts";

const HERO_SKILLS = Array.from({ length: 15 }, (_, i) => 1001 + i);
const cards = Object.values(st_skill_card);

/** A new player's hero: hit points, attack and nothing else. */
export function newHero(changes: Partial<HeroRecord> = {}): HeroRecord {
  return {
    defaultSkill: 1001,
    inheritCards: [],
    skillLevels: Object.fromEntries(HERO_SKILLS.slice(0, 5).map(skill => [skill, { level: 1, isWish: false }])),
    attrs: [500, 100, 0, 50, 1500, 50, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0],
    roleSkills: {},
    initCardCount: 0,
    addCardPool: [],
    addLearnCards: [],
    passiveSkills: [],
    bossCard: 1,
    hp: 0,
    ...changes,
  };
}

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
  if (n <= 10) return newHero({ attrs: [hp, attack * strength, ...newHero().attrs.slice(2)].map(Math.floor) });
  const element = Math.min(12 * n, 500);
  const bonus = Math.min(4 * n, 200);
  const level = n >= 50 ? 30 : Math.max(Math.floor(0.3 * n), 1);
  return newHero({
    skillLevels: Object.fromEntries(HERO_SKILLS.map(skill => [skill, { level, isWish: false }])),
    attrs: [
      ...[hp, attack * strength, Math.min(10 * n, 400), 50 + Math.min(4 * n, 250), 1500, 50],
      ...[element, element, element, element, element],
      ...[bonus, 0, bonus, bonus, 0, 0, 0, 0, 0],
    ].map(Math.floor),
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
  player.defaultSkill = one(HERO_SKILLS);
  player.skillLevels[player.defaultSkill] ??= { level: any(1, 50), isWish: false };
  player.addCardPool = some(
    cards.filter(card => card.is_basic === 0).map(card => card.card_id),
    50,
  );
  player.passiveSkills = some(Object.values(st_passive_skill), 5).map(row => row.config_id);
  player.initCardCount = chance(30) ? any(1, 5) : 0;
  player.bossCard = any(0, 2);
  if (chance(40)) player.inheritCards = inherited(some(HERO_SKILLS, 25), some);
  if (chance(60)) {
    const role = any(6001, 6008);
    player.roleSkills = { [role]: { level: any(1, 10), cards: cardsOf(role).slice(0, any(0, 9)) } };
  }
  if (chance(60)) {
    const skillId = any(9001, 9005);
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
        archer: chance(50) ? { config_id: any(7001, 7025), skill_level: any(0, 11) } : null,
        wizard: chance(50) ? { config_id: any(7026, 7050), skill_level: any(1, 11) } : null,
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

/** A running battle to which nobody comes, with a hero who casts nothing. Tests add what they want to look at. */
export function emptyField(hero: Partial<HeroRecord> = {}, input: Partial<BattleInput> = {}) {
  const battle = new Battle(1001, { player: newHero(hero), ...input }, 12345);
  battle._stage!._round = battle._stage!._roundMonsters.length;
  battle._player._skills.length = 0;
  battle.Start();
  return battle;
}

/** Puts a monster on the field: 1000 hit points, 1 pixel a frame, no skills, unless it is changed. */
export function spawn(battle: Battle, changes: Partial<MonsterRow> = {}, x = 360, y = 0, boss = false) {
  const plain = { hp_base: 1000, skill1: 0, skill2: 0, skill3: 0, property1: 0, property2: 0, property3: 0 };
  const record = { hp_multi: 100, attack_multi: 100, hp_multi_boss: 100, attack_multi_boss: 100, boss, hp_base: 0 };
  battle.addEnemy({ ...record, cfg: { ...st_monster[1001], ...plain, ...changes } }, new Point(x, y));
  return battle._enemyList.at(-1)!;
}

/** Runs so many frames and answers what happened, without the commands that come in every frame. */
export function run(battle: Battle, frames = 1) {
  const news: (BattleCmd & { frame: number })[] = [];
  for (let i = 0; i < frames; i++) {
    battle.Run();
    for (const cmd of battle.AllCmd) {
      if (cmd.cmd !== CmdType.CMD_SKILL_CD && cmd.cmd !== CmdType.CMD_ENEMY_MOVE)
        news.push({ ...cmd, frame: battle.Frame });
    }
    battle.AllCmd.length = 0;
  }
  return news;
}
