/*
 * Strikes once the valid monsters whose boxes come within explodeRange of a segment, then ends.
 * The segment is fixed in init, so a target that moves afterwards does not turn the ray.
 */
import { Board, DamageType } from "../enums.ts";
import type { Enemy } from "../monster/Enemy.ts";
import { Point } from "../Point.ts";
import { linePointX } from "../Util.ts";
import { EffectArea } from "./EffectArea.ts";
import { at } from "./SkillEffect.ts";

/** A ray from the hero through its target to the top of the field. */
export class EffectArenaHolyLight extends EffectArea {
  _end!: Point;

  override init(target: Enemy | null, point: Point, isMain: boolean) {
    super.init(target, point, isMain);
    // The line is carried on to y 0: from (300, 800) through (350, 400) it ends at x 400. Without
    // a target it ends in the middle of the top edge.
    this._end = new Point(target ? linePointX(point, target.pos, 0) : Board.CENTERX, 0);
    return this;
  }

  override effect() {
    const { explodeRange } = this._skillUse;
    for (const enemy of this._battle._enemyList) {
      if (!enemy.isInvalid() && enemy.rect.isInserectLineRange(this._point, this._end, explodeRange)) {
        this.damage(enemy, DamageType.DT_MAIN);
      }
    }
    this._isOver = true;
  }

  override getCmd() {
    return {
      effectId: this._effectId,
      pos: at(this._point),
      toPos: at(this._end),
      range: this._skillUse.explodeRange,
      isMain: this._isMain,
    };
  }
}
