import { type MonsterRow, st_monster } from "../../../config/battle/st_monster.ts";
import { Board, EnemySkillType } from "../enums.ts";
import { Point } from "../Point.ts";
import { getNearEnemiesByPos, getNearestSameEnemyByPos } from "../queries.ts";
import { addBuffById, endBuffs } from "./buffs.ts";
import type { Enemy } from "./Enemy.ts";

export interface EnemySkill {
  arg1: number;
  arg2: number;
}

interface SkillSet {
  skills: Map<number, EnemySkill>;
  startSkills: EnemySkill[];
}

const skillSets = new WeakMap<MonsterRow, SkillSet>();

/** The skills of a kind of monsters by their codes. A code given twice keeps the later arguments; start skills all count. */
export function readSkills(cfg: MonsterRow): SkillSet {
  const known = skillSets.get(cfg);
  if (known) return known;
  const set: SkillSet = { skills: new Map(), startSkills: [] };
  for (const [code, arg1, arg2] of [
    [cfg.skill1, cfg.skill1_arg1, cfg.skill1_arg2],
    [cfg.skill2, cfg.skill2_arg1, cfg.skill2_arg2],
    [cfg.skill3, cfg.skill3_arg1, cfg.skill3_arg2],
  ]) {
    if (code === EnemySkillType.EST_START) set.startSkills.push({ arg1, arg2 });
    else if (code > 0) set.skills.set(code, { arg1, arg2 });
  }
  skillSets.set(cfg, set);
  return set;
}

/** Gives the effect of one of the monster's skills to a monster. */
export function skillAddBuff(enemy: Enemy, code: EnemySkillType, target: Enemy) {
  const skill = enemy._skills.get(code);
  if (skill) addBuffById(target, skill.arg1, code);
}

/** The skills that act at a death, and the one that throws off what holds the monster. */
export function checkUseSkill(enemy: Enemy, code: EnemySkillType) {
  const skill = enemy._skills.get(code);
  if (!skill) return;
  const { _battle: battle } = enemy;
  switch (code) {
    case EnemySkillType.EST_DEAD: {
      const kin = getNearestSameEnemyByPos(battle, enemy.pos, enemy.id, enemy.configId);
      if (kin) skillAddBuff(kin, EnemySkillType.EST_DEAD, kin);
      break;
    }
    case EnemySkillType.EST_DEAD_CALL:
      callEnemies(enemy, skill.arg1, skill.arg2);
      break;
    case EnemySkillType.EST_DEAD_ADD_HP: {
      const add = Math.floor((skill.arg2 * enemy._halfHp * 2) / 100);
      for (const near of getNearEnemiesByPos(battle, enemy.pos, skill.arg1)) near.addHp(add);
      break;
    }
    case EnemySkillType.EST_CLEAR_DECREASE:
      endBuffs(enemy, buff => buff.canDecrease);
      addBuffById(enemy, skill.arg1, 0);
      break;
  }
}

const SUMMON_RANGE = 100;

/** Summons monsters around this one, as strong as its wave's ordinary ones. */
export function callEnemies(enemy: Enemy, monsterId: number, count: number) {
  const battle = enemy._battle;
  const { x, y } = enemy.pos;
  const left = Math.max(x - SUMMON_RANGE, 0);
  const right = Math.min(x + SUMMON_RANGE, Board.WIDTH);
  const top = Math.max(y - SUMMON_RANGE, 0);
  const bottom = Math.min(y + SUMMON_RANGE, Board.WALLY - 5);
  for (let i = 0; i < count; i++) {
    const px = battle.random1(left, right);
    const py = battle.random1(top, bottom);
    battle.addEnemy({ ...enemy._data, cfg: st_monster[monsterId], boss: false }, new Point(px, py));
  }
}

/** Jumps toward the wall, in every frame in which it walks near enough. Returns whether it did. */
export function checkBlink(enemy: Enemy) {
  const skill = enemy._skills.get(EnemySkillType.EST_BLINK);
  if (!skill || enemy.dist > skill.arg2) return false;
  enemy._pointMulti.y += 100 * skill.arg1;
  enemy._point.y = Math.min(Math.floor(enemy._pointMulti.y / 100), Board.WALLY);
  enemy.fixRect();
  checkNearWallSkill(enemy);
  return true;
}

/** Once, when the monster walks or jumps across its line. Pushes don't count. */
export function checkNearWallSkill(enemy: Enemy) {
  const line = enemy._distSkill;
  if (!line || line.bottom >= line.maxBottom || enemy.bottom < line.maxBottom) return;
  skillAddBuff(enemy, EnemySkillType.EST_NEAR_WALL, enemy);
  line.bottom = enemy.bottom;
}

/** What its death does to other monsters and to the wall. */
export function whenDead(enemy: Enemy) {
  if (enemy._skills.size === 0) return;
  checkUseSkill(enemy, EnemySkillType.EST_DEAD);
  checkUseSkill(enemy, EnemySkillType.EST_DEAD_CALL);
  checkUseSkill(enemy, EnemySkillType.EST_DEAD_ADD_HP);
  const explosion = enemy._skills.get(EnemySkillType.EST_DEAD_EXPLODE);
  if (!explosion || enemy.dist > explosion.arg1) return;
  const { _battle: battle } = enemy;
  const damage = Math.floor((((500 * enemy.damage) / (500 + battle._player.defense)) * explosion.arg2) / 100);
  battle.playerSubHp(damage, enemy.id, 0);
}
