import { Board, DamageType, Global } from "../enums.ts";
import type { Enemy } from "../monster/Enemy.ts";
import type { Point } from "../Point.ts";
import { getRandomEnemyInRange } from "../queries.ts";
import { SkillEffect } from "./SkillEffect.ts";

/** A bolt that jumps on from its target. It knows its whole way when it is made. */
export class EffectLightning extends SkillEffect {
  _target!: Enemy;
  readonly _subTargets: Enemy[] = [];

  init(target: Enemy) {
    this._target = target;
    const reached = new Set([target.id]);
    let from = target;
    for (let i = 0; i < this._skillUse.hitcount; i++) {
      const next = getRandomEnemyInRange(this._battle, from, Global.SEARCH_RANGE, reached);
      if (!next) break;
      this._subTargets.push(next);
      reached.add(next.id);
      from = next;
    }
    return this;
  }

  override effect() {
    this.strike(this._target, DamageType.DT_MAIN);
    let jumps = 0;
    for (const enemy of this._subTargets) {
      if (enemy.isInvalid()) continue;
      jumps += 1;
      // only a bolt that lost nobody on its way has a last jump
      this.strike(enemy, jumps === this._subTargets.length ? DamageType.DT_LAST : DamageType.DT_MAIN);
    }
    this._isOver = true;
  }

  private strike(enemy: Enemy, kind: DamageType) {
    this.damage(enemy, kind);
    if (this._skillUse.isExplode) this.explode(enemy.pos);
  }

  /** Reaches only those whom the cast has not hit before. */
  private explode(center: Point) {
    const { _skillUse: use } = this;
    for (const enemy of this._battle._enemyList) {
      if (!enemy.rect.isInserectCircle(center, use.explodeRange) || enemy.isInvalid()) continue;
      if (!use.isEnemyEffected(enemy.id)) this.damage(enemy, DamageType.DT_EXPLODED);
    }
  }

  override getCmd() {
    return {
      effectId: this._effectId,
      pos: { x: Board.CENTERX, y: Board.PLAYERY },
      target: this._target.id,
      subTargets: this._subTargets.map(enemy => enemy.id),
      range: this.explodeRange,
    };
  }
}
