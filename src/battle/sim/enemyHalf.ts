/*
 * Plays the monsters' turn in a frame. Each monster that is alive and not stopped either strikes,
 * when in range, or walks. A strike adds a projectile to the battle's list, which is gone through
 * in the same call: those at the wall hit the hero, the others fly on. Only then are the dead
 * cleared away and the monsters sorted.
 */
import type { Battle } from "./Battle.ts";
import { checkEnemyDead, onEnemyDisappear } from "./deaths.ts";
import { CmdType, EnemySkillType } from "./enums.ts";
import { checkBuff } from "./monster/buffs.ts";
import type { EnemySkillEffect } from "./monster/EnemySkillEffect.ts";
import { checkBlink } from "./monster/enemySkills.ts";
import { getEnemy, removeEnemy, sortEnemys } from "./queries.ts";

/** The monsters' half of a frame: they walk or strike, then their blows land. Those summoned meanwhile act as well. */
export function enemyRun(battle: Battle) {
  const { IsNeedCmd, Frame: frame } = battle;
  for (const enemy of battle._enemyList) {
    // Buffs come before the test below, so a monster that dies or is stopped by them does nothing
    // more in this frame.
    if (frame >= enemy._calmUntil) checkBuff(enemy);
    if (enemy.isDead || enemy.isStoped) continue;
    if (enemy.isInAttackRange) {
      const effect = enemy.attack();
      if (!effect) continue;
      const { x, y } = effect.pos;
      battle.addCmd({
        cmd: CmdType.CMD_ENEMY_ATTACK,
        enemyId: enemy.id,
        effectId: effect.effectId,
        pos: { x, y },
      });
      battle._enemyEffects.push(effect);
      continue;
    }
    enemy.move(frame);
    // Stands outside the test for commands, so that the course of the battle does not hang on
    // whether anyone wants them.
    const blink = enemy._skills.size > 0 && checkBlink(enemy);
    if (IsNeedCmd) {
      const { x, y } = enemy.pos;
      battle.addCmd({ cmd: CmdType.CMD_ENEMY_MOVE, enemyId: enemy.id, pos: { x, y }, blink });
    }
  }
  if (battle._enemyEffects.length > 0) battle._enemyEffects = landBlows(battle);
  checkEnemyDead(battle);
  sortEnemys(battle);
}

/** Moves the monsters' projectiles and lets those at the wall hit. Returns the others. A dead hero ends it early. */
function landBlows(battle: Battle) {
  const flying: EnemySkillEffect[] = [];
  for (const effect of battle._enemyEffects) {
    if (effect.isNearWall) {
      hitWall(battle, effect);
      // Projectiles not yet reached are left out of the returned list and so are gone from the
      // battle.
      if (battle._player.isDead) break;
      continue;
    }
    effect.move(battle.Frame);
    flying.push(effect);
    const { x, y } = effect.pos;
    battle.addCmd({ cmd: CmdType.CMD_ENEMY_EFFECT_MOVE, effectId: effect.effectId, pos: { x, y } });
  }
  return flying;
}

function hitWall(battle: Battle, effect: EnemySkillEffect) {
  const hero = battle._player;
  // Defence of 500 halves a blow: 100 becomes 50000 / 1000 = 50. Without defence it lands in full.
  let damage = Math.floor((500 * effect.damage) / (500 + hero.defense));
  if (effect.takeSkill === EnemySkillType.EST_MAKE_LOSE) damage = hero.hp + 1;
  else if (effect.takeSkill === EnemySkillType.EST_DISAPPEAR) {
    const enemy = getEnemy(battle, effect.enemyId);
    if (enemy && !enemy.isDead) {
      onEnemyDisappear(battle, enemy.id);
      // Taken off the field at once and not through the list of the dead. Its blow still counts
      // below.
      removeEnemy(battle, enemy);
    }
  }
  battle.playerSubHp(damage, effect.enemyId, effect.effectId);
}
