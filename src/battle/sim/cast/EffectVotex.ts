/*
 * Carries one round hitting area across the field from monster to monster. `init` sets the
 * starting place and, if it can, a target; after that the cast calls `move` before `effect`, so
 * hits are measured from the place just reached. A null `_dir` means that a new target is needed.
 */
import { Board, CmdType, DamageType, Global } from "../enums.ts";
import type { Enemy } from "../monster/Enemy.ts";
import { Point } from "../Point.ts";
import { getRandomEnemy } from "../queries.ts";
import { direction, distance } from "../Util.ts";
import { at, SkillEffect } from "./SkillEffect.ts";

/** Drifts from one place where a monster was to the next, and draws everyone in. */
export class EffectVotex extends SkillEffect {
  _point!: Point;
  _targetPoint!: Point;
  _dir: Point | null = null;
  _isMain = false;

  init(isMain: boolean) {
    this._isMain = isMain;
    const first = getRandomEnemy(this._battle);
    this._point = first?.pos.clone() ?? new Point(Board.CENTERX, 550);
    let second = getRandomEnemy(this._battle);
    // Draws only once more, so a lone monster can come up again; the target is then the starting
    // place.
    if (second && second === first) second = getRandomEnemy(this._battle);
    if (second) this.headFor(second);
    return this;
  }

  private headFor(enemy: Enemy) {
    this._targetPoint = enemy.pos.clone();
    this._dir = direction(this._point, this._targetPoint);
  }

  override move() {
    if (!this._dir) {
      const enemy = getRandomEnemy(this._battle);
      if (enemy) this.headFor(enemy);
    }
    if (!this._dir) return;
    const elapsed = this.elapsed();
    if (elapsed <= 0) return;
    const step = Math.floor((this._skillUse.effectSpeed * elapsed) / Global.FPS);
    // Landing on the target prevents overshooting: with 3 left and a step of 5 it stops there, and
    // the next `move` looks for a new monster.
    if (distance(this._point, this._targetPoint) < step) {
      this._point = this._targetPoint;
      this._dir = null;
    } else this._point.add(this._dir.x * step, this._dir.y * step);
    this._battle.addCmd({
      cmd: CmdType.CMD_SKILL_EFFECT_MOVE,
      effectId: this._effectId,
      pos: at(this._point),
      end: this._isOver,
    });
  }

  override effect() {
    const { _skillUse: use } = this;
    this.damageCircle(this._point, use.explodeRange, DamageType.DT_MAIN, this._point);
    // A continuous cast counts its tick before the damage pass, so the last tick still hits before
    // this ends the effect.
    this._isOver = use.isEffectMaxTimes;
  }

  override getCmd() {
    const { explodeRange, maxTimes } = this._skillUse;
    return { effectId: this._effectId, pos: at(this._point), range: explodeRange, maxTimes, isMain: this._isMain };
  }
}
