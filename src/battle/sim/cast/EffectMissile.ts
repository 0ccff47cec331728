/*
 * Moves a point along a straight line and looks for a hit on the stretch covered since the last
 * step. effect relies on move having set both ends of that stretch. A hit can set off a blast and,
 * for a main missile, follow-ups from the skill use. The hit count and the list of survivors last
 * for the whole flight, so a missile that goes through monsters does not strike the same one
 * twice.
 */
import { Board, CmdType, DamageType, Global } from "../enums.ts";
import type { Enemy } from "../monster/Enemy.ts";
import type { Point } from "../Point.ts";
import { bLog } from "../Util.ts";
import { at, SkillEffect } from "./SkillEffect.ts";

/** Flies straight and hits at most one monster a frame: of those on its way the one that was created first. */
export class EffectMissile extends SkillEffect {
  _point!: Point;
  /** Where it was before this frame's step. */
  _lastPoint!: Point;
  _dir!: Point;
  _isMain = false;
  /** Aimed at, not followed. */
  _target: Enemy | null = null;
  _isRefract = false;
  _hitCount = 0;
  _skipEnemy: Enemy | null = null;
  /** Monsters that survived a hit of it. */
  readonly _hitEnemys: number[] = [];

  init(point: Point, dir: Point, target: Enemy | null, isMain: boolean, isRefract: boolean) {
    this._point = point;
    // A copy, because move changes _point in place; with a shared object the stretch would have no
    // length.
    this._lastPoint = point.clone();
    this._dir = dir;
    this._target = target;
    this._isMain = isMain;
    this._isRefract = isRefract;
    return this;
  }

  setSkipEnemy(enemy: Enemy) {
    this._skipEnemy = enemy;
  }

  override canBeBlock() {
    return true;
  }

  override move() {
    const elapsed = this.elapsed();
    if (elapsed <= 0) return;
    const { _point: point, _dir: dir, _skillUse: use } = this;
    this._lastPoint.assign(point);
    const step = Math.floor((elapsed * use.effectSpeed) / Global.FPS);
    point.add(dir.x * step, dir.y * step);
    // Has to come before the edge checks: comparisons with NaN are false, so such a missile would
    // never count as outside.
    if (Number.isNaN(point.x) || Number.isNaN(point.y)) {
      bLog("missile ", this._effectId, " has no place");
      this._isOver = true;
      return;
    }
    if (point.x < 0 || point.x > Board.WIDTH || point.y <= 0) {
      // The missile ends here in any case. The skill use is asked for a refraction only if this
      // one is not refracted itself and left the field above PLAYERY.
      if (!this._isRefract && point.y < Board.PLAYERY) use.refract(point);
      this._isOver = true;
    }
    if (point.y < 0 || point.y >= Board.HEIGHT) this._isOver = true;
    if (this._battle.IsNeedCmd) {
      this._battle.addCmd({
        cmd: CmdType.CMD_SKILL_EFFECT_MOVE,
        effectId: this._effectId,
        skillId: use.skillId,
        pos: at(point),
        end: this._isOver,
      });
    }
  }

  override effect() {
    const enemy = this.findHit();
    if (!enemy) return;
    const isFirst = this._isMain && !this._isRefract && this._hitCount === 0;
    this.damage(enemy, isFirst ? DamageType.DT_FIRST : this._isMain ? DamageType.DT_MAIN : DamageType.DT_CHILD);
    this._hitCount += 1;
    if (!enemy.isDead) this._hitEnemys.push(enemy.id);
    const { _skillUse: use } = this;
    if (use.isExplode) {
      const kind = this._isMain ? DamageType.DT_EXPLODED : DamageType.DT_SUB_EXPLORED;
      // Centred on the end of this frame's step, not on the monster that was hit.
      this.damageCircle(this._point, use.explodeRange, kind);
    }
    if (this._isMain) use.effectMissileAfter(this._point, this._dir, enemy);
    // With through at 3 a main missile ends on its third hit; one that is not main ends on its
    // first.
    if (!this._isMain || this._hitCount >= use.through) this._isOver = true;
  }

  private findHit() {
    const { _lastPoint: from, _point: to } = this;
    // most monsters are nowhere near: their boxes are compared with the step's before its line is
    const left = Math.min(from.x, to.x);
    const right = Math.max(from.x, to.x);
    const top = Math.min(from.y, to.y);
    const bottom = Math.max(from.y, to.y);
    for (const enemy of this._battle._enemyList) {
      const { _rect: box } = enemy;
      if (box.y > bottom || box.y + box.height < top || box.x > right || box.x + box.width < left) continue;
      if (!box.isInserectLine(from, to) || enemy.isInvalid()) continue;
      // A monster that is skipped or was hit before does not use up the frame's hit: the search
      // goes on down the list.
      if (enemy !== this._skipEnemy && !this._hitEnemys.includes(enemy.id)) return enemy;
    }
  }

  override getCmd() {
    return {
      effectId: this._effectId,
      pos: at(this._point),
      dir: at(this._dir),
      isMain: this._isMain,
      isRefract: this._isRefract,
      range: this.explodeRange,
    };
  }
}
