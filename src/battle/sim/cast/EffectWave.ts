/*
 * Sweeps a horizontal line up the field and hits what the band of its latest step meets. `init`
 * fits the line into the field's width, `move` shifts it and keeps the previous height in
 * `_lastY`, and `effect` builds the band from both heights, so it has to follow `move`.
 */
import { Board, CmdType, DamageType, Global } from "../enums.ts";
import { Point } from "../Point.ts";
import { Rect } from "../Rect.ts";
import { SkillEffect } from "./SkillEffect.ts";

/** A line that runs up the field and hits everyone once. It strikes in a band below itself as high as its last step. */
export class EffectWave extends SkillEffect {
  _start!: Point;
  _end!: Point;
  _centerX = 0;
  /** Height of the line before this frame's step. */
  _lastY = 0;
  /**
   * Belongs to this wave alone, so two waves of one cast can both hit the same monster.
   */
  readonly _effectEnemys = new Set<number>();

  init({ x, y }: Point) {
    const half = this._skillUse.explodeRange / 2;
    // At x 40 with a range of 200 the left end would be at -60, so everything shifts by 60: the
    // line runs from 0 to 200 with its centre at 100.
    const shift = x - half < 0 ? half - x : x + half > Board.WIDTH ? Board.WIDTH - (x + half) : 0;
    this._start = new Point(x - half + shift, y);
    this._end = new Point(x + half + shift, y);
    this._centerX = x + shift;
    this._lastY = y;
    return this;
  }

  override canBeBlock() {
    return true;
  }

  override move() {
    const elapsed = this.elapsed();
    if (elapsed <= 0) return;
    const step = (elapsed * this._skillUse.effectSpeed) / Global.FPS;
    this._lastY = this._start.y;
    this._start.y -= step;
    this._end.y -= step;
    // The cast drops the wave only after the damage pass, so the band of this last step still
    // hits.
    if (this._start.y < 0) this._isOver = true;
    if (this._battle.IsNeedCmd) {
      this._battle.addCmd({
        cmd: CmdType.CMD_SKILL_EFFECT_MOVE,
        effectId: this._effectId,
        pos: { x: this._centerX, y: this._start.y },
        end: this._isOver,
      });
    }
  }

  override effect() {
    const { _start: start, _end: end, _lastY: lastY } = this;
    const band = new Rect(start.x, lastY, end.x - start.x, lastY - start.y);
    for (const enemy of this._battle._enemyList) {
      if (!enemy._rect.isInserectRect(band) || enemy.isInvalid() || this._effectEnemys.has(enemy.id)) continue;
      this.damage(enemy, DamageType.DT_MAIN);
      this._effectEnemys.add(enemy.id);
    }
  }

  override getCmd() {
    return {
      effectId: this._effectId,
      pos: { x: this._centerX, y: this._start.y },
      range: this._skillUse.explodeRange,
    };
  }
}
