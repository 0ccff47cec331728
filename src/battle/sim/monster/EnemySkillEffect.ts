import type { Battle } from "../Battle.ts";
import { Board, Global } from "../enums.ts";
import { Point } from "../Point.ts";
import type { Enemy } from "./Enemy.ts";

/** A monster's blow on its way to the wall. A melee blow starts there. */
export class EnemySkillEffect {
  readonly _effectId: number;
  readonly _enemyId: number;
  _frame: number;
  readonly _point: Point;
  _dmg: number;
  /** Pixels, with their fraction. */
  readonly _moveByFrame: number;
  /** The skill that it carries to the wall, 0 for none. */
  _takeSkill = 0;

  constructor(battle: Battle, attacker: Enemy) {
    this._effectId = battle.getEffectId();
    this._enemyId = attacker.id;
    this._frame = battle.Frame;
    this._dmg = attacker.damage;
    this._moveByFrame = attacker.skillSpeed / Global.FPS;
    this._point = new Point(attacker.pos.x, attacker.skillSpeed > 0 ? attacker.bottom : Board.WALLY);
  }

  get effectId() {
    return this._effectId;
  }
  get enemyId() {
    return this._enemyId;
  }
  get pos() {
    return this._point;
  }
  get damage() {
    return this._dmg;
  }
  get takeSkill() {
    return this._takeSkill;
  }
  get isNearWall() {
    return this._point.y >= Board.WALLY;
  }

  move(frame: number) {
    if (frame <= this._frame) return;
    this._point.y += (frame - this._frame) * this._moveByFrame;
    this._frame = frame;
  }

  addDmg(percent: number) {
    this._dmg = (this._dmg * (100 + percent)) / 100;
  }

  setTakeSkill(code: number) {
    this._takeSkill = code;
  }
}
