/*
 * Strikes the valid monsters in a fixed circle at each call of effect, until the skill use reports
 * its maximum.
 */
import { DamageType } from "../enums.ts";
import type { Point } from "../Point.ts";
import { at, SkillEffect } from "./SkillEffect.ts";

/** Strikes a circle again and again, and hardest when one monster is alone in it. */
export class EffectFrozenJudgement extends SkillEffect {
  _point!: Point;

  init(point: Point) {
    this._point = point;
    return this;
  }

  override effect() {
    const { _skillUse: use, _point: point } = this;
    // Gathered before any damage is dealt, so the number at the start settles the kind for the
    // whole strike, whoever dies during it.
    const enemies = this._battle._enemyList.filter(
      enemy => !enemy.isInvalid() && enemy.rect.isInserectCircle(point, use.explodeRange),
    );
    const kind = enemies.length === 1 ? DamageType.DT_LONELY : DamageType.DT_MAIN;
    for (const enemy of enemies) this.damage(enemy, kind, point);
    this._isOver = use.isEffectMaxTimes;
  }

  override getCmd() {
    const { explodeRange, maxTimes } = this._skillUse;
    return { effectId: this._effectId, pos: at(this._point), range: explodeRange, maxTimes };
  }
}
