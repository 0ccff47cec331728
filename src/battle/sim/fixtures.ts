import { type MonsterRow, st_monster } from "../../config/battle/st_monster.ts";
import { type SkillCardRow, st_skill_card } from "../../config/battle/st_skill_card.ts";
import { Battle } from "./Battle.ts";
import type { BattleCmd } from "./BattleCmd.ts";
import type { BattleInput, HeroRecord } from "./BattleInput.ts";
import { CmdType } from "./enums.ts";
import { Skill } from "./hero/Skill.ts";
import { Point } from "./Point.ts";

/** For tests: a hero, a skill, a monster, and an empty field to put them on. */

/** A new player's hero: hit points, attack and nothing else. */
export function newHero(changes: Partial<HeroRecord> = {}): HeroRecord {
  return {
    defaultSkill: 1001,
    inheritCards: [],
    skillLevels: Object.fromEntries([1001, 1002, 1003, 1004, 1005].map(skill => [skill, { level: 1, isWish: false }])),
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

/** A running battle to which nobody comes, with a hero who casts nothing. Tests add what they want to look at. */
export function emptyField(hero: Partial<HeroRecord> = {}, input: Partial<BattleInput> = {}) {
  const battle = new Battle(1001, { player: newHero(hero), ...input }, 12345);
  battle._stage!._round = battle._stage!._roundMonsters.length;
  battle._player._skills.length = 0;
  battle.Start();
  return battle;
}

/** What a rat of these tests can do, whatever one of the game can. */
const rat: Partial<MonsterRow> = {
  model_size_w: 48,
  model_size_h: 44,
  hp_base: 1000,
  attack_base: 20,
  attack_rate: 4000,
  base_move: 20,
  attack_range: 1,
  attack_speed: 0,
  skill1: 0,
  skill2: 0,
  skill3: 0,
  property1: 0,
  property2: 0,
  property3: 0,
};

/** Puts a monster on the field: 1000 hit points, 1 pixel a frame, no skills, unless it is changed. */
export function spawn(battle: Battle, changes: Partial<MonsterRow> = {}, x = 360, y = 0, boss = false) {
  const record = { hp_multi: 100, attack_multi: 100, hp_multi_boss: 100, attack_multi_boss: 100, boss, hp_base: 0 };
  battle.addEnemy({ ...record, cfg: { ...st_monster[1001], ...rat, ...changes } }, new Point(x, y));
  return battle._enemyList.at(-1)!;
}

/** A card of one effect with these arguments, whether or not the game has it. */
export const card = (card_effect: number, effect_arg1 = 0, effect_arg2 = 0, effect_arg3 = 0): SkillCardRow => ({
  ...st_skill_card[1001061],
  card_effect,
  effect_arg1,
  effect_arg2,
  effect_arg3,
});

/** Gives the hero a skill with such cards. */
export function learn(battle: Battle, id: number, ...made: Parameters<typeof card>[]) {
  const skill = new Skill(id, 1, 0, 0);
  skill._cards.push(...made.map(effect => card(...effect)));
  skill.updateData();
  (id < 6000 ? battle.player._skills : battle.player._roleSkills).push(skill);
  return skill;
}

/** Runs so many frames and returns what happened, without the commands that come in every frame. */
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
