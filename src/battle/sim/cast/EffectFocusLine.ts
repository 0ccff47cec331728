/*
 * Holds the end of a beam on a target's centre and strikes along it. effect looks for a new target
 * when the old one is missing or dead and sets the number of frames for the way; move counts them
 * down and shifts the end. While any are left, effect deals no damage.
 */
import { Board, CmdType, DamageType } from "../enums.ts";
import type { Enemy } from "../monster/Enemy.ts";
import { Point } from "../Point.ts";
import { getNearestEnemyByPos } from "../queries.ts";
import { direction, distance } from "../Util.ts";
import { at, SkillEffect } from "./SkillEffect.ts";

/** Pixels a frame on the way to a new target, and the most frames that takes. */
const GLIDE = 30;
const MAX_GLIDE_FRAMES = 4;

/** A beam that stays on its target until it is dead, and then glides on to the next. */
export class EffectFocusLine extends SkillEffect {
  _target: Enemy | null = null;
  _point!: Point;
  _toPos!: Point;
  _moveFrame = 0;

  init(target: Enemy | null, point: Point) {
    this._target = target;
    this._point = point;
    this._toPos = target?.center.clone() ?? new Point(Board.CENTERX, Board.WALLY - this._skillUse.useRange);
    return this;
  }

  override move() {
    const { _target: target, _toPos: toPos } = this;
    if (!target) return;
    if (this._moveFrame <= 0) {
      // Follows the target without a command; move only reports the frames of a glide.
      toPos.assign(target.center);
      return;
    }
    this._moveFrame -= 1;
    // The last frame jumps to the centre, which makes up for rounding and for a target that moved.
    if (this._moveFrame === 0) toPos.assign(target.center);
    else {
      const way = direction(toPos, target.center);
      toPos.add(GLIDE * way.x, GLIDE * way.y);
    }
    this._battle.addCmd({
      cmd: CmdType.CMD_SKILL_EFFECT_MOVE,
      effectId: this._effectId,
      pos: at(toPos),
      end: this._isOver,
    });
  }

  override effect() {
    if (!this._target || this._target.isDead) this.findTarget();
    if (this._target && this._moveFrame === 0) this.hit(this._target);
    this._isOver = this._skillUse.isEffectMaxTimes;
  }

  private findTarget() {
    const next = getNearestEnemyByPos(this._battle, this._toPos, this._target?.id ?? 0);
    this._target = next ?? null;
    // At 100 pixels it takes 3 frames, two steps of 30 and the jump. Below 30 it takes none, and
    // the new target is hit in the same call. At 300 the 10 frames are cut to 4.
    this._moveFrame = next ? Math.min(Math.floor(distance(this._toPos, next.center) / GLIDE), MAX_GLIDE_FRAMES) : 0;
  }

  /** Its target, then everyone on the beam, the target once more among them. */
  private hit(target: Enemy) {
    const { _skillUse: use } = this;
    this.damage(target, DamageType.DT_MAIN);
    for (const enemy of this._battle._enemyList) {
      if (enemy.isInvalid()) continue;
      if (enemy.rect.isInserectLine(this._point, target.center)) this.damage(enemy, DamageType.DT_SUB_MAIN);
      // Tested apart from the beam, so a monster can take both hits in one call.
      if (use.isExplode && enemy.rect.isInserectCircle(this._toPos, use.explodeRange)) {
        this.damage(enemy, DamageType.DT_EXPLODED);
      }
    }
  }

  override getCmd() {
    return {
      effectId: this._effectId,
      pos: at(this._point),
      toPos: at(this._toPos),
      target: this._target?.id ?? 0,
      range: this.explodeRange,
      maxTimes: this._skillUse.maxTimes,
      isMain: true,
    };
  }
}
