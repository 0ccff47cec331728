/*
 * Damages monsters near a segment from a fixed start to an end on the field's border. init aims
 * the end, move swings it if the ray is not main and a rotation time is set, and effect strikes
 * along the segment as it stands until the skill use reports its maximum. An angle step of zero
 * marks a ray that stands still.
 */
import { Board, CmdType, DamageType, Global } from "../enums.ts";
import type { Enemy } from "../monster/Enemy.ts";
import { Point } from "../Point.ts";
import { acos, cos, sin } from "../trig.ts";
import { distance, linePointX, linePointY } from "../Util.ts";
import { at, SkillEffect } from "./SkillEffect.ts";

/** Degrees between which the second ray swings. */
const MIN_ANGLE = 10;
const MAX_ANGLE = 170;

/** A ray across the field. The second one may sweep. */
export class EffectFireLine extends SkillEffect {
  _start!: Point;
  /** On the field's top edge or on one of its sides. */
  _end!: Point;
  _isMain = false;
  _angle = 0;
  _angleDelta = 0;

  init(start: Point, target: Enemy | null | undefined, isMain: boolean) {
    this._start = start;
    this._isMain = isMain;
    this._end = new Point(target ? linePointX(start, target.pos, 0) : this._battle.random1(0, Board.WIDTH), 0);
    const { subLineRotateTime } = this._skillUse.data;
    if (subLineRotateTime > 0 && !isMain) {
      // Measured against the x axis: an end straight above the start gives 90 degrees.
      this._angle = (180 * acos((this._end.x - start.x) / distance(start, this._end))) / Math.PI;
      // Degrees a frame, so that a full swing takes subLineRotateTime: a time of 32 frames gives
      // 160 / 32 = 5.
      this._angleDelta = (MAX_ANGLE - MIN_ANGLE) / (subLineRotateTime / Global.FRAME_MSEC);
    }
    return this;
  }

  override move() {
    if (this._isMain || this._angleDelta === 0) return;
    this._angle += this._angleDelta;
    if (this._angle > MAX_ANGLE) this.turnBack(MAX_ANGLE);
    else if (this._angle < MIN_ANGLE) this.turnBack(MIN_ANGLE);
    const { _start: start, _end: end } = this;
    const angle = (this._angle * Math.PI) / 180;
    const along = new Point(start.x + cos(angle), start.y + sin(angle));
    end.x = linePointX(start, along, 0);
    end.y = 0;
    // The line can meet y 0 outside the field. The end then goes to the side that it crossed, at
    // the height where the line crosses it.
    if (end.x < 0) {
      end.x = 0;
      end.y = linePointY(start, along, 0);
    } else if (end.x > Board.WIDTH) {
      end.x = Board.WIDTH;
      end.y = linePointY(start, along, Board.WIDTH);
    }
    this._battle.addCmd({
      cmd: CmdType.CMD_SKILL_EFFECT_MOVE,
      effectId: this._effectId,
      skillId: this._skillUse.skillId,
      pos: at(end),
      end: this._isOver,
    });
  }

  private turnBack(bound: number) {
    // Mirrors what went past the bound, so no part of the swing is lost: 173 at bound 170 becomes
    // 340 - 173 = 167.
    this._angle = 2 * bound - this._angle;
    this._angleDelta = -this._angleDelta;
  }

  override effect() {
    const { _skillUse: use } = this;
    for (const enemy of this._battle._enemyList) {
      if (!enemy.isInvalid() && enemy.rect.isInserectLineRange(this._start, this._end, use.explodeRange)) {
        this.damage(enemy, DamageType.DT_MAIN);
      }
    }
    this._isOver = use.isEffectMaxTimes;
  }

  override getCmd() {
    const { explodeRange, maxTimes } = this._skillUse;
    return {
      effectId: this._effectId,
      pos: at(this._start),
      toPos: at(this._end),
      range: explodeRange,
      maxTimes,
      isMain: this._isMain,
    };
  }
}
