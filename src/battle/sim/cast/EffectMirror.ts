/*
 * Runs main beams and side rays with the same code, told apart by the main flag. move renews a
 * lost target and brings the ends of the ray up to date, and effect then strikes along them. A
 * main beam hits its target several times, may explode there and may ask for a side ray; a side
 * ray lasts only while both of its monsters live. The skill use's maximum ends either kind.
 */
import type { EffectRecord } from "../BattleCmd.ts";
import { Board, CmdType, DamageType } from "../enums.ts";
import type { Enemy } from "../monster/Enemy.ts";
import { Point } from "../Point.ts";
import { getHpMaxEnemyInRange, getRandomOtherEnemy } from "../queries.ts";
import { at, SkillEffect } from "./SkillEffect.ts";

/** Rays of the main beam that meet in its target. */
const RAYS = 3;

/** Three rays from three mirrors on the strongest monster, or a single ray that leaps from one monster to another. */
export class EffectMirror extends SkillEffect {
  _target: Enemy | null = null;
  _point!: Point;
  /** Both sides of each of the three rays at their start. */
  _startGroup: Point[] = [];
  _toPos!: Point;
  _isMain = false;
  /** The monster that a side ray leaves. */
  _fromEnemy: Enemy | null = null;

  init(target: Enemy | null, fromEnemy: Enemy | null, point: Point, isMain: boolean) {
    const { _skillUse: use } = this;
    this._target = target;
    this._fromEnemy = fromEnemy;
    this._point = point;
    this._isMain = isMain;
    this._toPos = target?.center.clone() ?? new Point(Board.CENTERX, Board.WALLY - use.useRange);
    if (isMain) {
      // The points lie in pairs, left and right side of each ray, and meets reads them two by two.
      // A startWidth of 21 gives a half of 10, so a ray at x 200 starts from 190 to 210.
      const half = Math.floor(use.data.startWidth / 2);
      this._startGroup = [Board.MIRROR_LEFT, point.x, Board.MIRROR_RIGHT].flatMap(x => [
        new Point(x - half, point.y),
        new Point(x + half, point.y),
      ]);
    }
    return this;
  }

  override move() {
    // Side rays get a new target in this way too. With nobody to be found, the end stays where it
    // was and no command goes out.
    if (!this._target || this._target.isDead) this._target = getHpMaxEnemyInRange(this._battle, 0) ?? null;
    if (!this._target) return;
    this._toPos.assign(this._target.center);
    // Changes in place the point that was handed to init, so that object should not be shared with
    // anything that has to stay put.
    if (!this._isMain && this._fromEnemy) this._point.assign(this._fromEnemy.center);
    this._battle.addCmd({
      cmd: CmdType.CMD_SKILL_EFFECT_MOVE,
      effectId: this._effectId,
      pos: at(this._toPos),
      ...(this._isMain ? {} : { startPos: at(this._point) }),
      end: this._isOver,
    });
  }

  override effect() {
    const { _skillUse: use, _battle: battle, _target: target } = this;
    if (target) {
      const rays = this._isMain ? RAYS : 1;
      // Stops as soon as the target is dead, so a main beam deals it one to three hits here.
      for (let ray = 0; ray < rays && !target.isDead; ray++) this.damage(target, DamageType.DT_MAIN);
      for (const enemy of battle._enemyList) {
        if (enemy !== this._fromEnemy && enemy !== target && this.meets(enemy, target)) {
          this.damage(enemy, DamageType.DT_MAIN);
        }
      }
      if (this._isMain && use.isExplode) this.damageCircle(this._toPos, use.explodeRange, DamageType.DT_EXPLODED);
    }
    this._isOver = use.isEffectMaxTimes;
    if (this._isOver) return;
    if (!this._isMain) {
      // Checked after the hits, so a side ray that kills its target ends in the same call.
      this._isOver = !target || target.isDead || !this._fromEnemy || this._fromEnemy.isDead;
    } else if (use.data.isMirrorRefact && target && !target.isDead) {
      const other = getRandomOtherEnemy(battle, target.id);
      if (other) use.mirrorRefract(target, other);
    }
  }

  /** The main rays cover everyone between the left mirror and the target, at any height. */
  private meets(enemy: Enemy, target: Enemy) {
    if (!this._isMain) return enemy.rect.isInserectLine(this._point, target.center);
    for (let i = 0; i < this._startGroup.length; i += 2) {
      // The first match is enough: a monster touched by several rays still takes one hit from
      // them.
      if (enemy.rect.isInserectTaper(this._startGroup[i], this._startGroup[i + 1], this._toPos)) return true;
    }
    return false;
  }

  override getCmd(): EffectRecord {
    const { _skillUse: use, _point: point, _isMain: isMain } = this;
    const record: EffectRecord = { effectId: this._effectId, pos: at(point) };
    if (isMain) record.otherPos = [Board.MIRROR_LEFT, Board.MIRROR_RIGHT].map(x => ({ x, y: point.y }));
    record.toPos = at(this._toPos);
    record.target = this._target?.id ?? 0;
    record.range = isMain ? this.explodeRange : 0;
    // Side rays are announced with a count of their own, and without a blast range.
    record.maxTimes = isMain ? use.maxTimes : use.data.subRayTimes;
    record.isMain = isMain;
    return record;
  }
}
