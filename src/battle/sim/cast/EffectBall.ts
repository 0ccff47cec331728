/*
 * Moves a point in straight legs inside a box that is inset by the radius, and damages what it
 * overlaps. init sets place and direction and aims the first leg; move goes along it and, on
 * arrival, turns and aims the next. Place, direction, next collision and distance left depend on
 * one another and have to change together. effect strikes from wherever the orb stands and ends it
 * once the skill use reports its maximum.
 */
import { Board, CmdType, DamageType, Global } from "../enums.ts";
import { Point } from "../Point.ts";
import { getRandomEnemyInRect } from "../queries.ts";
import { Rect } from "../Rect.ts";
import { cos, sin } from "../trig.ts";
import { distance, normalize, reflectVector } from "../Util.ts";
import { damage } from "./damage.ts";
import { at, SkillEffect } from "./SkillEffect.ts";

/** An orb that bounces between the field's edges and the wall. */
export class EffectBall extends SkillEffect {
  _point!: Point;
  _isMain = false;
  _dir!: Point;
  /** Where it bounces next, and how far that is. */
  _nextCollide!: Point;
  _dist = 0;
  readonly _radius = this._skillUse.explodeRange;
  readonly _left = this._radius;
  readonly _right = Board.WIDTH - this._radius;
  readonly _top = this._radius;
  readonly _bottom = Board.WALLY - this._radius;

  init(point: Point | null, isMain: boolean) {
    this._isMain = isMain;
    this._point = point ?? this.startPoint();
    // Drawn even if a fixed angle then replaces it, so the number of random draws here does not
    // depend on shootAngle.
    const drawn = this._battle.random1(1, 360);
    const { shootAngle } = this._skillUse.data;
    const angle = ((!isMain && shootAngle > 0 ? shootAngle : drawn) * Math.PI) / 180;
    // The minus is there because y grows downwards: 90 degrees gives (0, -1), straight up.
    this._dir = normalize(new Point(cos(angle), -sin(angle)));
    this.aim();
    return this;
  }

  private startPoint() {
    const box = new Rect(this._left, this._top, this._right - this._left, this._bottom - this._top);
    const enemy = getRandomEnemyInRect(this._battle, box);
    return enemy?.pos.clone() ?? new Point(Board.CENTERX, Board.WALLY - this._radius);
  }

  private aim() {
    this._nextCollide = this.nextWallPoint();
    this._dist = distance(this._point, this._nextCollide);
  }

  private nextWallPoint() {
    const { _point: point, _dir: dir, _left: left, _right: right, _top: top, _bottom: bottom } = this;
    if (dir.x === 0) return new Point(point.x, dir.y > 0 ? bottom : top);
    const side = dir.x > 0 ? right : left;
    if (dir.y === 0) return new Point(side, point.y);
    const k = dir.y / dir.x;
    // The side is tried first on the line y = kx + c. From (100, 500) with direction (0.6, -0.8)
    // and right at 600, y would be about -167, above the field, so the top counts: at top 20 the
    // orb meets it at x 460.
    const c = point.y - k * point.x;
    const y = side * k + c;
    if (top <= y && y <= bottom) return new Point(side, y);
    const edge = dir.y > 0 ? bottom : top;
    return new Point((edge - c) / k, edge);
  }

  override move() {
    const elapsed = this.elapsed();
    if (elapsed <= 0) return;
    const { _skillUse: use, _dir: dir } = this;
    const step = Math.floor((elapsed * use.effectSpeed) / Global.FPS);
    if (this._dist > step) {
      this._point.add(dir.x * step, dir.y * step);
      this._dist -= step;
    } else {
      // What is left of the step is dropped, so the orb stands on the wall for this frame. It
      // takes over the collision point itself; aim has to follow and make a new one, or later
      // steps would move both.
      this._point = this._nextCollide;
      this._dir = this.bounce();
      this.aim();
      if (this._isMain && use.data.isHitShake) use.setAddShake();
    }
    this._battle.addCmd({
      cmd: CmdType.CMD_SKILL_EFFECT_MOVE,
      effectId: this._effectId,
      skillId: use.skillId,
      pos: at(this._point),
      end: this._isOver,
    });
  }

  private bounce() {
    const { _point: point, _dir: dir } = this;
    const off = (x: number, y: number) => normalize(reflectVector(dir, new Point(x, y)));
    // The direction is tested too, so an orb already leaving a wall is not turned back into it. In
    // a corner one side turns it now, and the next leg of no length turns it at the other.
    if (point.x <= this._left && dir.x < 0) return off(1, 0);
    if (point.x >= this._right && dir.x > 0) return off(-1, 0);
    if (point.y <= this._top && dir.y < 0) return off(0, 1);
    if (point.y >= this._bottom && dir.y > 0) return off(0, -1);
    return dir;
  }

  /** Strikes by itself: bosses take one hit whatever other skills do to them. */
  override effect() {
    const { _skillUse: use } = this;
    const range = use.isShake ? use.shakeRange : use.explodeRange;
    for (const enemy of this._battle._enemyList) {
      if (enemy.rect.isInserectCircle(this._point, range)) damage(use, enemy, DamageType.DT_MAIN);
    }
    this._isOver = use.isEffectMaxTimes;
  }

  override getCmd() {
    const { explodeRange, maxTimes } = this._skillUse;
    return {
      effectId: this._effectId,
      pos: at(this._point),
      dir: at(this._dir),
      isMain: this._isMain,
      range: explodeRange,
      maxTimes,
    };
  }
}
