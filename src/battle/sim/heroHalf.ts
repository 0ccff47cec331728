import type { Battle } from "./Battle.ts";
import type { SkillUse } from "./cast/SkillUse.ts";
import { checkEnemyDead } from "./deaths.ts";
import { CmdType, PassiveType } from "./enums.ts";
import {
  addHurtType,
  addListenHurtTypeUse,
  addListenSkillUse,
  getCondSkills,
  getExtractSkills,
  getFollowSkills,
  getPetSkill,
  getReadySkills,
  getSkill,
  isDefaultSkill,
  onUseSkill,
  removeListenSkillUse,
  subSkillCD,
  subSkillCDPercent,
} from "./hero/casting.ts";
import type { Skill } from "./hero/Skill.ts";
import type { Enemy } from "./monster/Enemy.ts";
import type { Point } from "./Point.ts";
import { getEnemy, getNearestEnemy } from "./queries.ts";
import { byId } from "./Util.ts";

/** The hero's half of a frame: what is ready is cast, and everything that was cast goes on. */
export function playerAttack(battle: Battle) {
  if (!battle._isPause) castReadySkills(battle);
  runWaitingUses(battle);
  runUses(battle);
}

function castReadySkills(battle: Battle) {
  const hero = battle._player;
  const ready = getReadySkills(hero);
  const target = getNearestEnemy(battle);
  if (!target) return;
  const { dist } = target;

  // one normal cast a frame; it may throw others in
  const skill = ready.find(other => other.useRange >= dist || (!hero._isAuto && isDefaultSkill(hero, other.skillId)));
  if (skill) {
    cast(battle, skill, target, hero.pos.clone(), false);
    onUseSkill(hero);
    const thrownIn = byId(skill.data.useSkillExt).filter(([, chance]) => battle.probHapen(chance));
    for (const [skillId] of thrownIn) {
      const other = getSkill(hero, skillId);
      if (other) cast(battle, other, target, hero.pos.clone(), true);
    }
  }
  for (const extra of getExtractSkills(hero)) cast(battle, extra, target, hero.pos.clone(), true);

  // range is measured to the hero's target, even when a boss far away is aimed at
  const roleSkills = getCondSkills(hero);
  const roleTarget = target.isBoss ? target : (battle._boss[0] ?? target);
  for (const role of roleSkills) if (role.useRange >= dist) cast(battle, role, roleTarget, hero.pos.clone(), false);

  for (const follower of getFollowSkills(hero)) {
    if (follower.skill.useRange >= dist) cast(battle, follower.skill, target, follower.pos.clone(), false);
  }
  const pet = getPetSkill(hero);
  if (pet && pet.useRange >= dist) cast(battle, pet, target, hero.pos.clone(), false);
}

function cast(battle: Battle, skill: Skill, target: Enemy, origin: Point, isExtra: boolean) {
  const hero = battle._player;
  const use = skill.use(battle, origin, isExtra);
  if (hero._isAuto || !isDefaultSkill(hero, skill.skillId)) use.setTarget(target);
  else if (hero._defaultSkillTarget !== 0) use.setTarget(getEnemy(battle, hero._defaultSkillTarget) ?? null);
  else use.setTagDir(hero._defaultSkillDir, hero._defaultSkillPos);
  battle._skillUses.push(use);

  if (use.data.hurtTypeAdd.hurtType > 0) addHurtType(hero, use.data.hurtTypeAdd);
  for (const [skillId, ms] of byId(use.subOtherSkillCD)) subSkillCD(hero, skillId, ms);
  const quicken = skill.isNormal ? hero.getPassiveSkill(PassiveType.PT_SUB_SKILL_CD) : undefined;
  if (quicken && battle.probHapen(quicken.effect_arg1)) subSkillCDPercent(hero, skill.skillId, quicken.effect_arg2);
  if (!isExtra) tellListeners(battle, skill, use);
  useSkillCmd(battle, skill, hero.pos);
}

/** A cast joins the listeners before they are told of it, so it can react to itself. */
function tellListeners(battle: Battle, skill: Skill, use: SkillUse) {
  const hero = battle._player;
  addListenSkillUse(hero, use);
  addListenHurtTypeUse(hero, skill);
  const prolonged = hero._skillUseListener.get(skill.skillId);
  prolonged?.addMaxTimes(prolonged.data.useAddSkillTimes.times);
  hero._hurtTypeListener.get(skill.hurtType)?.addUseSkillDmgTimes();
}

function useSkillCmd(battle: Battle, skill: Skill, { x, y }: Point) {
  battle.addCmd({ cmd: CmdType.CMD_USE_SKILL, skillId: skill.skillId, pos: { x, y } });
}

/** Casts that are over but will hit once more. They go on when the time has come. */
function runWaitingUses(battle: Battle) {
  if (battle._waitSkillUses.length === 0) return;
  const waiting: SkillUse[] = [];
  for (const use of battle._waitSkillUses) {
    use.checkWaitTrigger();
    if (use.isWaiting) waiting.push(use);
    else if (!use.isFinish) battle._skillUses.push(use);
  }
  battle._waitSkillUses = waiting;
}

/** Casts that begin meanwhile have their turn in the same pass. */
function runUses(battle: Battle) {
  const running: SkillUse[] = [];
  for (const use of battle._skillUses) {
    use.update();
    checkEnemyDead(battle);
    if (!use.isFinish) {
      running.push(use);
      continue;
    }
    if (use.isWaiting) battle._waitSkillUses.push(use);
    removeListenSkillUse(battle._player, use);
  }
  battle._skillUses = running;
}

/** An effect casts a skill of the hero's at a monster, from where that stands. */
export function useBaseSkill(battle: Battle, skillId: number, enemy: Enemy) {
  const skill = getSkill(battle._player, skillId);
  if (!skill) return;
  castBase(battle, skill, enemy.pos.clone()).setTarget(enemy);
  useSkillCmd(battle, skill, battle._player.pos);
}

export function useBaseSkillByPos(battle: Battle, skillId: number, point: Point) {
  const skill = getSkill(battle._player, skillId);
  if (!skill) return;
  castBase(battle, skill, point);
  useSkillCmd(battle, skill, point);
}

function castBase(battle: Battle, skill: Skill, origin: Point) {
  const use = skill.useBase(battle, origin);
  use.setBase();
  battle._skillUses.push(use);
  return use;
}
