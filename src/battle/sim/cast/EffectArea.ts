/*
 * Deals one round of damage around a fixed point and then ends. init has to run before effect,
 * which strikes the target, then the area, then a second circle around the centre. The main flag
 * picks the damage kinds and, for one skill, the radius.
 */
import { DamageType, SkillType } from "../enums.ts";
import type { Enemy } from "../monster/Enemy.ts";
import type { Point } from "../Point.ts";
import { distance } from "../Util.ts";
import { at, SkillEffect } from "./SkillEffect.ts";

/** A blast around a point. For most skills the target takes a hit of its own and the blast leaves it out. */
export class EffectArea extends SkillEffect {
  _target: Enemy | null = null;
  _point!: Point;
  _isMain = false;
  /**
   * Read when the object is built, before init runs. If it is false, the target gets no hit of its
   * own and the blast treats it like everyone else.
   */
  readonly _hasMain: boolean = this._skillUse.skillTypeArg !== 0;

  init(target: Enemy | null, point: Point, isMain: boolean) {
    this._target = target;
    this._point = point;
    this._isMain = isMain;
    return this;
  }

  override effect() {
    this.hitTarget();
    this.hitArea();
    this.hitCenterAgain();
    this._isOver = true;
  }

  protected get kind() {
    return this._isMain ? DamageType.DT_EXPLODED : DamageType.DT_CHILD;
  }

  protected hitTarget() {
    if (!this._target || !this._hasMain || this._target.isDead) return;
    this.damage(this._target, this._isMain ? DamageType.DT_MAIN : DamageType.DT_CHILD);
  }

  protected hitArea() {
    for (const enemy of this._battle._enemyList) {
      if (!this.isInArea(enemy) || enemy.isInvalid() || this.isHitApart(enemy)) continue;
      this.damage(enemy, this.kind);
    }
  }

  /** It is the target, which had a hit of its own. */
  protected isHitApart(enemy: Enemy) {
    return this._hasMain && enemy === this._target;
  }

  protected isInArea(enemy: Enemy) {
    const { _point: point, range } = this;
    const { rect } = enemy;
    // This skill takes a horizontal band in which x plays no part: with y 500 and range 100, boxes
    // that touch 400 to 500 are in.
    if (this._skillUse.skillId === SkillType.SKILL_ELECT_NET)
      return rect.bottom >= point.y - range && rect.top <= point.y;
    return rect.isInserectCircle(point, range);
  }

  protected hitCenterAgain() {
    const { centerDmgAgainRange } = this._skillUse.data;
    // Measured to the monster's position, not its box, and the target is not left out, so one near
    // the centre is struck once more.
    if (centerDmgAgainRange <= 0) return;
    for (const enemy of this._battle._enemyList) {
      if (distance(enemy.pos, this._point) <= centerDmgAgainRange && !enemy.isInvalid()) this.damage(enemy, this.kind);
    }
  }

  protected get range() {
    const { _skillUse: use } = this;
    const isEcho = !this._isMain && use.skillId === SkillType.SKILL_SOUND;
    return isEcho ? use.data.getOriginExploreRange() : use.explodeRange;
  }

  override getCmd() {
    return { effectId: this._effectId, pos: at(this._point), range: this.range, isMain: this._isMain };
  }
}
