/*
 * Applies what a hit causes besides its damage: buffs first, then displacement, then a buff
 * refresh, a scheduled second hit and a passive's buff. New buffs go through `enemyAddBuff`, which
 * weighs toughness and derives burn damage from the hit, while `push` scales its distances by
 * toughness. What took effect is noted in `entry`, which may be null, so the outcome must not
 * depend on it.
 */
import { st_buff } from "../../../config/battle/st_buff.ts";
import type { DamageEntry } from "../BattleCmd.ts";
import { BuffType, DamageType, EnemyAttr, Global, PassiveType, SkillKind } from "../enums.ts";
import { Buff } from "../monster/Buff.ts";
import { addBuff } from "../monster/buffs.ts";
import type { Enemy } from "../monster/Enemy.ts";
import type { Point } from "../Point.ts";
import { bLog, direction } from "../Util.ts";
import type { SkillUse } from "./SkillUse.ts";

/** What a hit of `sub` damage does to a monster that lives on: buffs, pushes, and what comes later. */
export function afterHit(
  use: SkillUse,
  enemy: Enemy,
  kind: DamageType,
  sub: number,
  entry: DamageEntry | null,
  point?: Point,
) {
  const { _battle: battle, _data: data } = use;
  const frame = battle.Frame;
  for (const buffId of data.buffs) hitAddsBuff(use, enemy, buffId, sub, entry);
  if (data.shake.buff > 0 && use.isShake) hitAddsBuff(use, enemy, data.shake.buff, sub, entry);
  if (!battle.IsDragon && !battle.IsPvP) push(use, enemy, entry, point);

  const { refreshBuff } = data;
  if (refreshBuff.buff > 0 && battle.probHapen(refreshBuff.rate)) {
    enemy.getBuff(refreshBuff.buff)?.refresh(frame, enemy.getAttr(EnemyAttr.ATTR_TOUGH));
    // Cleared even when the monster doesn't carry that buff.
    enemy._calmUntil = 0;
  }
  if (data.timeForUseAgain > 0 && kind !== DamageType.DT_CHILD) {
    // Rounded up to whole frames, so the second hit never comes early. The cast has a single wait
    // frame, so a later hit also sets the time anew for monsters already waiting.
    use._waitFrame = frame + Math.ceil(data.timeForUseAgain / Global.FRAME_MSEC);
    use._waitEnemys.push(enemy.id);
  }
  // `effect_arg1` serves as the chance and `effect_arg2` as the buff to add.
  const curse = battle._player.getPassiveSkill(PassiveType.PT_ROLE_SKILL_BUFF);
  const { skill_type } = data.cfg;
  if (
    curse &&
    (skill_type === SkillKind.HERO || skill_type === SkillKind.ROLE) &&
    battle.probHapen(curse.effect_arg1)
  ) {
    hitAddsBuff(use, enemy, curse.effect_arg2, sub, entry);
  }
}

function hitAddsBuff(use: SkillUse, enemy: Enemy, buffId: number, sub: number, entry: DamageEntry | null) {
  if (enemyAddBuff(use, enemy, buffId, use._battle.Frame, sub)) entry?.buffs?.push(buffId);
}

/** Puts a buff of this cast on a monster; `dmg` is the hit that brought it. Returns whether the monster took it. */
export function enemyAddBuff(use: SkillUse, enemy: Enemy, buffId: number, frame: number, dmg: number) {
  const { _data: data } = use;
  const row = st_buff[buffId];
  if (!row) {
    bLog("[ERR] not config buff ", buffId, " of skill ", use.skillId);
    return false;
  }
  // Only rows with `can_decrease` 1 feel toughness, and 1000 or more refuses them outright; other
  // buffs go in with toughness 0.
  const tough = row.can_decrease === 1 ? enemy.getAttr(EnemyAttr.ATTR_TOUGH) : 0;
  if (tough >= 1000) return false;
  const buff = new Buff(row, frame, use.skillId, tough);
  if (row.buff_type === BuffType.BUFF_BURN || row.buff_type === BuffType.BUFF_BURN2) {
    // A hit of 250 with a `burnRate` of 30 gives a burn damage of 75.
    buff.damage = Math.floor((dmg * data.burnRate) / 100);
  }
  return addBuff(enemy, buff, data.isBuffDamageAdd);
}

/** Toughness takes its share of every push. */
const felt = (enemy: Enemy, pixels: number) =>
  Math.floor((pixels * (1000 - enemy.getAttr(EnemyAttr.ATTR_TOUGH))) / 1000);

/**
 * Copies the coordinates, so a later move of the monster can't alter the record.
 */
const placeOf = ({ pos: { x, y } }: Enemy) => ({ pos: { x, y } });

/** A knock-back, or else a pull toward the point, and a chance of being sent back. */
function push(use: SkillUse, enemy: Enemy, entry: DamageEntry | null, point?: Point) {
  const { hitback, pull, transRate } = use._data;
  if (hitback > 0) {
    // Immunity gives 0 and does not fall through to the pull. Toughness 300 turns 30 pixels into
    // 21; above 1000 the result is negative, which the check below discards.
    const pixels = enemy.hasBuff(BuffType.BUFF_IMMUNE_TOUGH) ? 0 : felt(enemy, hitback);
    if (pixels >= 1) {
      enemy.forceMove(0, -pixels);
      if (entry) entry.hitback = placeOf(enemy);
    }
  } else if (pull > 0 && point) {
    const pixels = felt(enemy, pull);
    if (pixels >= 1) {
      const way = direction(enemy.pos, point);
      enemy.forceMove(pixels * way.x, pixels * way.y);
      if (entry) entry.hitback = placeOf(enemy);
    }
  }
  // Decided apart from the branches above, so one hit can both knock a monster back and send it
  // back, and the record then holds both places.
  if (transRate.dist > 0 && use._battle.probHapen(enemy.isBoss ? transRate.boss : transRate.enemy)) {
    const pixels = felt(enemy, transRate.dist);
    if (pixels > 0) {
      enemy.forceMove(0, -pixels);
      if (entry) entry.transmit = placeOf(enemy);
    }
  }
}
