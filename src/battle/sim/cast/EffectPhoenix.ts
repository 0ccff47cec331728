/*
 * Hops from one landing point to the next, one flight per interval. Calls of effect before
 * _nextFrame do nothing; the call that is due strikes at the point chosen a flight earlier, then
 * picks the next monster, plans the way and announces it. The last flight leads back to the skill
 * use's own position. The functions below the class turn the two ends of a flight into five
 * control points and those into a path.
 */
import type { Battle } from "../Battle.ts";
import type { Pos } from "../BattleCmd.ts";
import { Board, CmdType, DamageType, Global } from "../enums.ts";
import { Point } from "../Point.ts";
import { getRandomEnemy, getRandomOtherEnemy } from "../queries.ts";
import { direction, distance } from "../Util.ts";
import { at, SkillEffect } from "./SkillEffect.ts";

/** Flies from monster to monster and strikes where it lands, which is where the monster was when it set out. */
export class EffectPhoenix extends SkillEffect {
  _point!: Point;
  /** Where it will land. */
  _tagPos: Point | null = null;
  _path: Pos[] = [];
  _nextFrame = 0;
  _lastId = 0;
  /** False on the way home, which hits nobody. */
  _isValid = true;

  init(point: Point) {
    // A draw of 1 shifts the start 9 to the left, one of 20 shifts it 10 to the right. The
    // caller's point stays as it was.
    this._point = new Point(point.x + this._battle.random1(1, 20) - 10, point.y);
    return this;
  }

  override effect() {
    const { _battle: battle, _skillUse: use } = this;
    if (battle.Frame < this._nextFrame) return;
    // The first call has no landing point yet, so it sets out without a strike.
    if (this._tagPos) {
      if (this._isValid) this.damageCircle(this._tagPos, use.explodeRange, DamageType.DT_MAIN);
      this._isOver = use.isEffectMaxTimes;
    }
    // If no other monster is found, any will do, so a lone one can be chosen again and again.
    const next = getRandomOtherEnemy(battle, this._lastId) ?? getRandomEnemy(battle);
    if (!next) this._isOver = true;
    if (!next || this._isOver) return;
    this._point = this._tagPos ?? this._point;
    if (use.isLastEffectTimes) {
      this._tagPos = use.pos.clone();
      this._isValid = false;
    } else this._tagPos = new Point(next.pos.x, Math.min(next.pos.y + 10, Board.WALLY));
    this._lastId = next.id;
    this._path = flight(battle, this._point, this._tagPos);
    this._nextFrame = battle.Frame + Math.floor(use.interval / Global.FRAME_MSEC);
    battle.addCmd({
      cmd: CmdType.CMD_SKILL_EFFECT_PREV,
      effectId: this._effectId,
      pos: at(this._point),
      path: this._path,
      interval: use.interval,
      valid: this._isValid,
    });
  }

  override getCmd() {
    return { effectId: this._effectId, pos: at(this._point), range: this._skillUse.explodeRange };
  }
}

/** The curve that it flies, in 101 points. It is drawn also when nobody watches: a flight on the spot takes draws. */
function flight(battle: Battle, from: Point, to: Point): Pos[] {
  // arc divides by the distance, so flights of 3 or less need the other shape.
  const [p1, p2, p3] = distance(from, to) > 3 ? arc(from, to) : figureEight(battle, from, to);
  return battle.IsNeedCmd ? curve([from, p1, p2, p3, to]) : [];
}

function arc(from: Point, to: Point): Pos[] {
  const n = distance(from, to);
  const a = (to.x - from.x) / n;
  const l = (to.y - from.y) / n;
  const x = from.x + a * 0.1 * n;
  const y = from.y + l * 0.1 * n;
  // Shares of the flight's length, along it and to its side, from a tenth of the way on: from (0,
  // 0) to (100, 0) the points are (43, 33), (76, -33) and (90, -33).
  const point = (along: number, aside: number) => ({
    x: x + a * along * n - l * aside * n,
    y: y + l * along * n + a * aside * n,
  });
  return [point(0.33, 0.33), point(0.66, -0.33), point(0.8, -0.33)];
}

function figureEight(battle: Battle, from: Point, to: Point): Pos[] {
  const u = direction(from, to);
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  // Gives -0.784 to 0.8 and takes a draw at each call, eight in a flight. Another number or order
  // of calls would shift the draws that come later.
  const sway = () => 0.4 * (0.01 * battle.random1(1, 100) - 0.5) * 4;
  const x = from.x + 0.5 * u.x + sway();
  const y = from.y + 0.5 * u.y + sway();
  const side = Math.abs(dx) > Math.abs(dy) ? (dx > 0 ? 1 : -1) : dy > 0 ? -1 : 1;
  const p1 = { x: x + 4 * u.x + sway(), y: y + 4 * u.y + sway() };
  const p2 = { x: p1.x + side * u.y * 8 + sway(), y: p1.y - side * u.x * 8 + sway() };
  const p3 = { x: p1.x - side * u.y * 8 + sway(), y: p1.y + side * u.x * 8 + sway() };
  return [p1, p2, p3];
}

/** A Bezier curve through five points. */
function curve(points: Pos[]): Pos[] {
  const path: Pos[] = [];
  // A hundred steps of 0.01 add up to slightly more than 1, so the loop stops after 100 points and
  // the exact landing point is added behind it.
  for (let s = 0; s <= 1; s += 0.01) {
    const r = 1 - s;
    // The weights add up to 1; halfway they are 1, 4, 6, 4 and 1 sixteenths.
    const weights = [r * r * r * r, 4 * r * r * r * s, 6 * r * r * s * s, 4 * r * s * s * s, s * s * s * s];
    path.push({
      x: weights.reduce((sum, weight, i) => sum + weight * points[i].x, 0),
      y: weights.reduce((sum, weight, i) => sum + weight * points[i].y, 0),
    });
  }
  path.push(at(points[4]));
  return path;
}
